/*
 * Shows an expedition under way and lets the player shorten it by hurrying, by video or for gold.
 * The buttons are wired once, initBeforeShow then takes the expedition from the parameters, and
 * each refresh starts a countdown to its current deadline. The countdown calls draw, which moves
 * the ship and sets the bar and the price from the time left. The handlers read _data only when
 * clicked, so it must be set before the window can be used. Removing the window clears the
 * countdown.
 */
using engine.core.managers.random;
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.businesslogic.traveller.models;
using larkmoor.businesslogic.traveller.views.parts;

namespace larkmoor.businesslogic.traveller.views;

/// <summary>The traveller is on her way, and has a radio: how far she is, what she has to say, and how she could be back earlier.</summary>
public sealed class TravellerExpeditionWindow : UIWindow
{
    private const int HURRY_UP_CHANGE_TEXT_DELAY_MS = 2000;
    private const int VIDEO_ICON_IMAGE_WIDTH = 74;
    private const int VIDEO_ICON_IMAGE_HEIGHT = 65;
    private const int GOLD_ICON = 70, WHOLE = 100;

    /// <summary>One more than there are texts of each kind.</summary>
    private const int ON_THE_WAY = 4, ANSWERS = 12;

    [Element] private readonly IZephObject CloseButtonView = null!;
    [Element] private readonly IZephObject RateButtonView = null!;
    [Element] private readonly IZephObject MapButtonView = null!;
    [Element] private readonly ITextFieldZephObject TitleTextView = null!;
    [Element] private readonly IZephObject HurryButtonView = null!;
    [Element] private readonly ITextFieldZephObject ExpeditionTitleTextView = null!;
    [Element] private readonly IZephObject ProgressBarView = null!;
    [Element] private readonly ITextFieldZephObject ProgressBarTitleTextView = null!;
    [Element] private readonly IZephObject SpeedUpButtonView = null!;
    [Element] private readonly ITextFieldZephObject SpeedUpTextView = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element] private readonly IZephObject SpeedUpForVideoButton = null!;
    [Element] private readonly IZephObject SpeedUpByVideoButton = null!;
    [Element] private readonly IZephObject FlightView = null!;
    [Element("FlightView/ShipView")] private readonly IZephObject ShipView = null!;
    [Element("TravellerPopupView/TravellerPopupTextView")] private readonly ITextFieldZephObject TravellerPopupTextView = null!;

    private ProgressBarBase _progressBar = null!;
    private TravellerExpeditionWindowData _data = null!;
    private DeadlineCountDown? _journey;
    /// <summary>
    /// Clock time of the click that last changed the radio text, not of the last click. It outlives
    /// a refresh, so refreshing doesn't shorten the pause.
    /// </summary>
    private long _lastHurryUpClickTimeMs = -1;

    private TravellerExpeditionBase expedition => _data.expeditionItem;
    private static TravellerManager traveller => TravellerManager.instance;

    protected override void initWindowResources()
    {
        _progressBar = new(ProgressBarView);
        _progressBar.init(0, WHOLE);
        TitleTextView.text = GameContext.text["expedition"];
        ProgressBarTitleTextView.text = GameContext.text["uiTransactionsBalanceTitle"];
        SpeedUpTextView.text = GameContext.text["btnSpeeding"];
        TravellerPopupTextView.text = "";
        ButtonHelper.setupButton(MapButtonView, closeWindowHandler, GameContext.text["map"]);
        ButtonHelper.setupButton(CloseButtonView, closeWindowHandler);
        ButtonHelper.setupButton(RateButtonView, TravellerMap.openRates);
        ButtonHelper.setupButton(HurryButtonView, hurry, GameContext.text["to_hasten"]);
        // The price starts at 0 as a filler; draw writes the real one as soon as it knows how much
        // time is left.
        ButtonHelper.setupPremiumButton(SpeedUpButtonView, (_, _, _) => askForGold(), 0, GOLD_ICON, GOLD_ICON);
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, VIDEO_ICON_IMAGE_WIDTH, VIDEO_ICON_IMAGE_HEIGHT, SpeedUpByVideoButton);
        // The lambda looks the expedition up at the click. Passing it directly would fail here,
        // since _data is still null at this point.
        ButtonHelper.setupButton(SpeedUpByVideoButton, () => ExpeditionManager.speedUpExpeditionByVideo(expedition));
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _data = (TravellerExpeditionWindowData)parameters![TravellerExpeditionWindowData.EXPEDITION_PARAM_NAME]!;
        MapButtonView.active = GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.TasksListWindow); // it leads back there
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        VideoButton.active = SpeedUpForVideoButton.active = false;
        SpeedUpByVideoButton.active = expedition.isInterstitialVideoEnable;
        // The countdown and the title are for a journey under way; in any other state they are
        // left as they were.
        if (!expedition.isActive)
            return;
        // Filled only when empty, so that a later refresh doesn't wipe out a radio answer that
        // hurry has put there.
        if (TravellerPopupTextView.text == "")
            TravellerPopupTextView.text = randomText("expedition_in_progress_text_", ON_THE_WAY);
        ExpeditionTitleTextView.text = expedition.description;
        // The deadline may have moved since the last refresh, so the countdown is made anew. The
        // old one has to be cleared first, or two of them would call draw.
        _journey?.clear();
        _journey = new(expedition.deadline);
        _journey.start(draw);
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        GameContext.sound?.playSound(Sounds.travellerClickOn);
    }

    protected override void onWindowRemoveFromScene()
    {
        // Without this the countdown could go on calling draw for a window that has left the
        // scene.
        _journey?.clear();
        GameContext.sound?.stopObjectSounds(this);
        base.onWindowRemoveFromScene();
    }

    /// <param name="_">The window asks the journey itself, which may have become shorter.</param>
    private void draw(long _)
    {
        // The time left is -1 once she has arrived or is no longer under way, so the checks below
        // treat both as the end.
        long left = _data.timeToFinishSec, total = expedition.expeditionTotalTimeSec;
        SpeedUpButtonView.active = SpeedUpTextView.active = left > 0;
        fly(left > 0 ? 1 - ((float)left / total) : 1);
        if (left <= 0)
        {
            _journey?.stop();
            _progressBar.init(WHOLE, WHOLE);
            _progressBar.setText(GameContext.text["completed"]);
            return;
        }
        // The cast cuts the share still to go, so the bar rounds up: with 50 of 120 seconds left,
        // 41.67 becomes 41 and the bar stands at 59.
        _progressBar.init(WHOLE - (int)((float)left / total * WHOLE), WHOLE);
        _progressBar.setText(Date.getFormattedTimeTickString(left, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY));
        // The price follows the time left, so the label is written again at each draw.
        ButtonHelper.setupButtonLabel(SpeedUpButtonView, $"{traveller.priceOfWait(left)}");
    }

    /// <summary>Out in the first half, where she can still be hurried, and home in the second.</summary>
    private void fly(float done)
    {
        // The way out maps 0 to 0.5 onto the full width and the way home maps 0.5 to 1 back over
        // it. At 0.25 and at 0.75 the bracket gives 0.5 and x is 0, the middle; at 0 and 1 x is
        // minus half the free width, at 0.5 plus half. The negative scale mirrors the ship for the
        // flight home.
        bool isOut = done < 0.5f;
        ShipView.x = ((isOut ? 2 * done : 2 - (2 * done)) - 0.5f) * (FlightView.width - ShipView.width);
        ShipView.setScale(isOut ? 1 : -1, 1, 1);
    }

    /// <param name="bound">One more than there are.</param>
    private static string randomText(string key, int bound) => GameContext.text[key + RandomManager.instance.getUnsafeRandom(1, bound).ToString(CultureInfo.InvariantCulture)];

    // ---- the radio ----

    private void hurry()
    {
        // The expedition decides whether hurrying is allowed. Either way the code goes on to the
        // radio text below, so a refused click can get an answer too.
        if (expedition.canSpeedUp())
        {
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(LarkmoorCommand.SPEED_UP_EXPEDITION, null, expedition);
            GameContext.sound?.playSound(Sounds.travellerClickOff);
        }
        else
        {
            GameContext.uiContext.showSingleNotification(GameContext.text["can_not_hasten"]);
            GameContext.sound?.playSoundOnObject(this, Sounds.travellerLoop);
        }
        long now = GameRoot.current.clock.milliseconds;
        // The pause holds back the text alone; the command or the notice above has already gone
        // out. After an answer at 10000 ms, a click at 12000 still keeps the text and one at 12001
        // changes it.
        if (_lastHurryUpClickTimeMs + HURRY_UP_CHANGE_TEXT_DELAY_MS >= now)
            return;
        TravellerPopupTextView.text = randomText("expedition_radio_answer_", ANSWERS);
        _lastHurryUpClickTimeMs = now;
    }

    // ---- home at once ----

    private void askForGold()
    {
        // Worked out again at the click rather than read from the label. The check for enough gold
        // and the question to the player both use this one figure.
        int price = traveller.priceOfWait(_data.timeToFinishSec);
        if (!GameContext.gameShopUtils.isEnoughPremiumCurrency(price, true))
            return;
        // Nothing is spent before the player agrees: the speed-up runs from the callback given to
        // openFinishWindow, which hands on its own argument. The last condition ties the question
        // to time still being left, as she may arrive while it is open.
        GameContext.uiContext.askAreYouSure(StringHelper.TryFormat(GameContext.text["are_you_shure_spend_gold"], $"{price}"), () =>
            expedition.openFinishWindow(starts => expedition.speedUpFullExpedition(new URLVariables("source", "speed_up_button"), starts)),
            isStillAsked: () => _data.timeToFinishSec > 0);
    }
}
