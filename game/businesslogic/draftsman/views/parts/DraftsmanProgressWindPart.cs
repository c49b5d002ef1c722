/*
 * Shows the running research of a FactoryDraftsman with a bar that moves each second, and offers
 * to finish it for gems or by a video. The window sets the house through setup and calls refresh
 * while the slot is crafting; onRefresh then fills the texts and joins the global countdown, whose
 * ticks lead to showTime. The listener is taken off again when the time is up, when the part
 * leaves the scene and when the research is finished early. Both ways of hurrying end in finishIf,
 * which closes the window only on success.
 */
namespace larkmoor.businesslogic.draftsman.views.parts;

/// <summary>What somebody is thinking about, how long that will take, and two ways to hurry him.</summary>
public sealed class DraftsmanProgressWindPart : WindowPart
{
    /// <summary>
    /// The least number of seconds the bar shows as passed, so that it is not empty at the start.
    /// </summary>
    private const int BEGINNING = 5;
    private const float VIDEO_ICON_WIDTH = 74;
    private const float VIDEO_ICON_HEIGHT = 65;

    [Element] private readonly PictureSlot ImageAnchor = null!;
    [Element] private readonly IZephObject ProgressBar = null!;
    [Element] private readonly IZephObject ButtonCompleteResearch = null!;
    [Element] private readonly ITextFieldZephObject ProgressText = null!;
    [Element] private readonly ITextFieldZephObject TitleText = null!;
    [Element] private readonly ITextFieldZephObject DescriptionText = null!;
    [Element] private readonly IZephObject SpeedUpByVideoButton = null!;

    private readonly ProgressBarBase _bar;
    private FactoryDraftsman? _draftsman;

    public DraftsmanProgressWindPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        UIAlignHelper.changeTextAlignForPersianLanguage(ProgressText, Align.MiddleRight);
        UIAlignHelper.changeTextAlignForPersianLanguage(TitleText, Align.MiddleRight);
        _bar = new(ProgressBar);
        _bar.init(0, 100);
        ButtonHelper.setupButton(ButtonCompleteResearch, onPremium);
        ButtonHelper.setupSilentButton(SpeedUpByVideoButton, () => onVideo());
        GameContext.gameManager?.seasonsManager?.loadVideoIcon(null, VIDEO_ICON_WIDTH, VIDEO_ICON_HEIGHT, SpeedUpByVideoButton);
    }

    /// <summary>The window decides when it shows, and refreshes it then.</summary>
    protected override bool needSubscribeForParentRefresh => false;

    /// <summary>
    /// Seconds; 0 if there is no house or nothing in its slot, which showTime treats as time up.
    /// </summary>
    private long secondsLeft => _draftsman?.singleItem?.finishStatusTime ?? 0;

    protected override void onSetup(object? data) => _draftsman = data as FactoryDraftsman;

    protected override void onRemoveFromScene()
    {
        leaveCountDown();
        base.onRemoveFromScene();
    }

    public override void onRefresh()
    {
        SpeedUpByVideoButton.active = _draftsman?.isInterstitialVideoEnable == true;
        // Off the scene no listener may be added, because onRemoveFromScene, which takes it off,
        // has already run or is still to come after a showing.
        if (!onScene || _draftsman?.singleItem is not { itemMeta: { } item })
            return;
        ImageAnchor.show(item);
        TitleText.text = item.description ?? "";
        DescriptionText.text = item.descriptionText ?? "";
        ProgressText.text = GameContext.text["researchProgress"];
        // Refreshes come repeatedly, so the old listener goes before the new one is added;
        // otherwise each refresh could add one more.
        leaveCountDown();
        GlobalCountDownTimer.instance.addMeOnTick(ProgressBar, onSecond);
        showTime();
    }

    private void onSecond(GameFrameTimer timer) => showTime();

    private void leaveCountDown() => GlobalCountDownTimer.instance.removeMeFromTick(ProgressBar, onSecond);

    private void showTime()
    {
        // The crafting time is in milliseconds and the rest in seconds, hence the division.
        long left = secondsLeft, all = (_draftsman?.slotCraftableTime ?? 0) / 1000;
        // Only the ticking ends here. Closing is left to the window, which sees the finished slot
        // at its next refresh.
        if (left < 1)
        {
            leaveCountDown();
            return;
        }
        // With 600 seconds in all and 598 left, 2 have passed and the bar shows 5; with 300 left
        // it shows 300 of 600.
        _bar.init((int)Math.Max(all - left, BEGINNING), (int)all);
        _bar.setText(Date.getFormattedTimeTickString(left, DateFormattedTimeType.DEFAULT));
        // The cost is worked out anew at each tick from the time still left.
        ButtonHelper.setupButtonLabel(ButtonCompleteResearch, $"{_draftsman!.getSpeedUpCost(left)}");
    }

    // ---- hurrying ----

    private void onPremium()
    {
        if (_draftsman is not { } house)
            return;
        string question = StringHelper.TryFormat(GameContext.text["msgSpeedForSimple"], LanguageHelper.inGems((long)house.getSpeedUpCost(secondsLeft)));
        // The answer goes to the house that was asked about, even if the part has been given
        // another one since. The question stands only while that house is still crafting.
        MessageBoxUtil.showAsk(question, GameContext.text["btnYes"], () => finishIf(house.trySpeedUpSlot()), GameContext.text["btnNo"], isStillAsked: () => house.isSlotCrafting);
    }

    private void onVideo() => finishIf(_draftsman?.trySpeedUpSlotByVideo() == true);

    private void finishIf(bool hadSlot)
    {
        if (hadSlot)
            onCraftFinish();
    }

    public void onCraftFinish()
    {
        leaveCountDown();
        parent.closeWindow();
    }
}
