/*
 * Shows what an expedition still needs before it can start, and starts it. Fixed texts, buttons
 * and panels are made once; initBeforeShow takes the expedition from the parameters and fills the
 * title and rewards; each refresh reads the orders, points, duration and start button again. Both
 * start buttons lead to start, which either closes the window and sends the expedition off or has
 * the traveller say how many points are missing. TravellerExpeditionBase holds the points and
 * decides on readiness; the window only asks.
 */
using larkmoor.businesslogic.traveller.models;
using larkmoor.businesslogic.traveller.views.icons;
using larkmoor.businesslogic.traveller.views.parts;
using larkmoor.utils;

namespace larkmoor.businesslogic.traveller.views;

/// <summary>The basket: three orders that fill it, how full it is, and what the journey will bring.</summary>
public sealed class TravellerPrepareWindow : UIWindow
{
    private const int REWARDS_IN_VIEW = 3, ORDERS_IN_VIEW = 3, POINTS_ICON = 50, LOYALTY_ICON = 65;

    private const float POPUP_TEXT_VIEW_WIDTH_MULT_FOR_PERSIAN = 0.6f;
    private const float POPUP_TEXT_VIEW_OFFSETX_FOR_PERSIAN = 30;

    /// <summary>The number whose word form goes with most others.</summary>
    private const int MANY = 10;

    private static readonly Vec2 REWARD = new(86, 100), ORDER = new(459, 154);

    [Element] private readonly IZephObject CloseButtonView = null!;
    [Element] private readonly IZephObject RateButtonView = null!;
    [Element] private readonly IZephObject MapButtonView = null!;
    [Element] private readonly ITextFieldZephObject TitleTextView = null!;
    [Element] private readonly IZephObject TasksPanelAnchorView = null!;
    [Element] private readonly ITextFieldZephObject ExpeditionTitleTextView = null!;
    [Element] private readonly ITextFieldZephObject ReadyProgressTitleTextView = null!;
    [Element] private readonly IZephObject ProgressBarView = null!;
    [Element] private readonly ITextFieldZephObject RewardTitleTextView = null!;
    [Element] private readonly IZephObject RewardsAnchorView = null!;
    [Element("TravellerPopupView/TravellerPopupTextView")] private readonly ITextFieldZephObject TravellerPopupTextView = null!;
    [Element] private readonly IZephObject LeftArrowView = null!;
    [Element] private readonly IZephObject RightArrowView = null!;
    [Element] private readonly IZephObject LeftArrowBackView = null!;
    [Element] private readonly IZephObject RightArrowBackView = null!;
    [Element] private readonly IZephObject LoyaltyProgressBarView = null!;
    [Element] private readonly ITextFieldZephObject LoyaltyProgressTitleTextView = null!;
    [Element] private readonly ITextFieldZephObject TimerTitleTextView = null!;
    [Element] private readonly IZephObject TimerBackWhiteView = null!;
    [Element("TimerBackWhiteView/TimerTextView")] private readonly ITextFieldZephObject TimerTextView = null!;
    [Element] private readonly IZephObject ActiveStartButtonView = null!;
    [Element] private readonly IZephObject DisableStartButtonView = null!;

    /// <summary>
    /// Null until initBeforeShow. Whatever reads expedition has to run after that, which is why
    /// initWindowResources touches nothing of the journey.
    /// </summary>
    private TravellerExpeditionWindowData _data = null!;
    private ProgressBarBase _expeditionProgressBar = null!;
    private JourneyRewards _rewardsPanel = null!;
    private InfiniteScrollablePanelBase _tasksPanel = null!;

    private TravellerExpeditionBase expedition => _data.expeditionItem;
    private static ItemMeta points => ObjectManager.getMetaByName(LarkmoorResourceNames.EXPEDITION_PREPARATION_POINTS)!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        // In Persian the text keeps its height but only 0.6 of its width, so 300 becomes 180; the
        // next line then moves it.
        UIAlignHelper.changeObjectSizeForPersianLanguage(TravellerPopupTextView, TravellerPopupTextView.height, TravellerPopupTextView.width * POPUP_TEXT_VIEW_WIDTH_MULT_FOR_PERSIAN);
        UIAlignHelper.swapObjectPositionForPersianLanguage(TravellerPopupTextView, POPUP_TEXT_VIEW_OFFSETX_FOR_PERSIAN);
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(TimerTitleTextView, TimerBackWhiteView, new Vec2(30, 0), new Vec2(20, 0));
        _expeditionProgressBar = new(ProgressBarView);
        // An empty bar to begin with; the true points and total arrive with the first refresh,
        // when the expedition is known.
        _expeditionProgressBar.init(0, 1);
        _expeditionProgressBar.tryUpdateImage(points, POINTS_ICON, POINTS_ICON);
        // A local variable is enough, because this bar isn't updated later: it stays at zero under
        // its "coming soon" text.
        var loyalty = new ProgressBarBase(LoyaltyProgressBarView);
        loyalty.tryUpdateImage(ObjectManager.getMetaByName(LarkmoorResourceNames.TRAVELLER_LOYALTY_POINTS)!, LOYALTY_ICON, LOYALTY_ICON);
        loyalty.init(0, 1);
        loyalty.setText(GameContext.text["toolTipComingSoon"]);
        ButtonHelper.setupButton(CloseButtonView, closeWindowHandler);
        ButtonHelper.setupButton(MapButtonView, closeWindowHandler, GameContext.text["map"]);
        ButtonHelper.setupButton(RateButtonView, TravellerMap.openRates);
        // The button for a basket that isn't full gets the same handler, since start is also what
        // explains why the journey can't begin.
        foreach (var button in (IZephObject[])[ActiveStartButtonView, DisableStartButtonView])
            ButtonHelper.setupButton(button, start, GameContext.text["btnStartExpedition"]);
        DisableStartButtonView.showReady(false);
        foreach (var (field, key) in ((ITextFieldZephObject, string)[])[
            (TitleTextView, "expedition"), (ReadyProgressTitleTextView, "expedition_prepare_progress"), (RewardTitleTextView, "expedition_reward"),
            (TravellerPopupTextView, "expedition_description"), (TimerTitleTextView, "expedition_durration_text"), (LoyaltyProgressTitleTextView, "loyalty_points")])
            field.text = GameContext.text[key];
        _rewardsPanel = new(this, typeof(TravellerExpeditionRewardIcon), REWARDS_IN_VIEW, REWARD, RewardsAnchorView, [LeftArrowView, RightArrowView, LeftArrowBackView, RightArrowBackView]);
        // One column of three rows, to match the three orders an expedition has.
        _tasksPanel = new(this, typeof(TravellerExpeditionTaskIcon), Orientation.Vertical, new Table(ORDERS_IN_VIEW, 1), 1, new Vec2(0, 0), ORDER);
        _tasksPanel.attachPanel(TasksPanelAnchorView);
        screenFrame.dress();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _data = (TravellerExpeditionWindowData)parameters![TravellerExpeditionWindowData.EXPEDITION_PARAM_NAME]!;
        ExpeditionTitleTextView.text = expedition.description;
        // Set once per showing, unlike the orders, which change while the basket is being filled
        // and are therefore loaded at each refresh.
        _rewardsPanel.show(expedition.getRewards(), expedition);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        (ActiveStartButtonView.active, DisableStartButtonView.active) = (expedition.canStart(), !expedition.canStart());
        // The panel gets its new orders here, and its page is refreshed at the end of the method,
        // after the data is in place.
        _tasksPanel.reloadPanelData(expedition.ordersWindowData, expedition);
        TimerTextView.text = Date.getFormattedTimeTickString(expedition.expeditionTotalTimeSec, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY);
        // The points are long and the bar takes int, so both casts assume values within the int
        // range.
        _expeditionProgressBar.updateProgress((int)expedition.currentPreparationPoints, (int)expedition.totalPreparationPoints());
        _tasksPanel.refreshPageContent();
    }

    private void start()
    {
        // Asked again at the click instead of trusting which button was visible, as the points may
        // have changed since the last refresh.
        if (expedition.canStart())
        {
            // The return below matters: without it a journey just started would also be met with
            // the talk of missing points.
            closeWindow();
            expedition.startExpedition();
            return;
        }
        // With 30 of 50 points gathered the traveller asks for 20 more.
        long missing = expedition.totalPreparationPoints() - expedition.currentPreparationPoints;
        // The word for the points has the form that goes with MANY, whatever the number; the
        // number itself is filled in separately.
        LarkmoorWindowProvider.instance.showCharacterDialogWindow(
            LarkmoorCharactersHelper.TRAVELER_CHARACTER_ID, StringHelper.TryFormat(GameContext.text["not_enough_resource"], LanguageHelper.getObjectsPluralForm(points, MANY), $"{missing}"));
    }

    /// <summary>Shows the points of an order on their way into the bar. Nobody has them anywhere else.</summary>
    public RewardItem takePseudoTimeReward(long preparationPoints)
    {
        // The drop sets out from where the pointer is now, so this should be called while handling
        // the click that hands the order over.
        var pointer = GameContext.userInputProvider;
        // The amount appears only in the notification, as "+15" for 15 points. The item itself
        // carries a quantity of 0, so the bar has to get its real value from the expedition at a
        // refresh.
        return new RewardItem(points, 0, -1, null, new DropParams(new Vec3(pointer.mousePositionX, pointer.mousePositionY, 0), ProgressBarView.localToGlobal(new Vec3(0, 0, 0)))
        {
            visualizeNegative = true, needDropNotification = true, notificationString = $"+{preparationPoints}", needSplitDrop = false,
        });
    }
}
