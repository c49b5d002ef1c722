/*
 * Extends the decoration window for a PresentFactory with its total profit and a second countdown,
 * for the time until its life ends. draw lets the base draw first and then, for items with a
 * limited life, fills the extra panel and signs onTotalSecond up for ticks. showTotalTime writes
 * the time at each tick and signs off at zero; removing the window from the scene signs off too.
 * The countdown to the next reward stays with the base class and runs independently.
 */
namespace larkmoor.businesslogic.building.views.decor;

/// <summary>For what stands there for some days: also what it will have given in the end, and how long it stays.</summary>
public sealed class DecorDescriptionWindow : DecorWindowBase<PresentFactory>
{
    private const float DESCRIPTION_PANEL_DESCRIPTION_AND_TOTAL_REWARD_OFFSET = 12;
    private const float TOTAL_SIZE = 85;

    [Element] private readonly IZephObject TotalRewardPanel = null!;
    [Element] private readonly ITextFieldZephObject TotalRewardMotivationText = null!;
    [Element] private readonly IZephObject TotalRewardIconAnchor = null!;
    [Element] private readonly ITextFieldZephObject TotalRewardCountText = null!;
    [Element] private readonly IZephObject TotalTimerPanel = null!;
    [Element] private readonly ITextFieldZephObject TotalTimerText = null!;
    [Element] private readonly IZephObject LastRewardTotalTimerPanel = null!;
    [Element] private readonly ITextFieldZephObject LastRewardTotalTimerText = null!;
    [Element] private readonly IZephObject LastRewardPanel = null!;
    [Element] private readonly ITextFieldZephObject LastRewardText = null!;

    private ImageItem? _rewardSmallImage;

    protected override int STATE_REWARD => PresentFactory.STATE_REWARD;
    protected override string rewardCommand => "collect";
    protected override bool isRewardReady => _decorItem?.isReadyToGivePresent == true;
    /// <summary>
    /// When there is no decoration the argument is not evaluated either, so reading _decorItem
    /// inside it needs no check of its own.
    /// </summary>
    protected override string decorDescription => _decorItem?.japaneseHint($"{_decorItem.description}\n{_decorItem.descriptionText}") ?? "";
    /// <summary>
    /// The borders and the gap make 17 + 12 + 17 = 46. With a text of 60 and a total panel of 90
    /// the height is 196.
    /// </summary>
    protected override float decorDescriptionPanelHeight =>
        DESCRIPTION_PANEL_TOP_BORDER_OFFSET + DESCRIPTION_PANEL_DESCRIPTION_AND_TOTAL_REWARD_OFFSET + DESCRIPTION_PANEL_BOTTOM_BORDER_OFFSET
        + textHeight + TotalRewardPanel.height;

    /// <summary>
    /// The base hides these at the start of each refresh, so the code here mostly has to switch on
    /// what applies.
    /// </summary>
    protected override IEnumerable<IZephObject> ownParts => [TotalRewardPanel, TotalTimerPanel, LastRewardTotalTimerPanel, LastRewardPanel];

    protected override void initWindowResources()
    {
        base.initWindowResources();
        TotalRewardMotivationText.text = GameContext.text["totalRewardMotivation"];
        LastRewardText.text = GameContext.text["lastRewardNewText"];
    }

    /// <summary>
    /// Once the lifetime has run out, the note about the last reward takes the place of the usual
    /// text. The base calls this from draw, where the decoration is known to exist.
    /// </summary>
    protected override void drawReady() => (_decorItem!.getFinishLifeTime <= 0 ? LastRewardPanel : TakeRewardText).active = true;

    protected override void draw(PresentFactory decor, ItemMeta item)
    {
        base.draw(decor, item);
        // A timeLife of zero or less means no limit to count down, so neither the total panel nor
        // its timer is started.
        if (item.timeLife <= 0)
            return;
        TotalRewardPanel.active = true;
        ImageItem.show(ref _rewardSmallImage, rewardIcon(item), TOTAL_SIZE, TOTAL_SIZE, TotalRewardIconAnchor);
        TotalRewardCountText.text = $"{item.totalProfit}";
        // draw runs at each refresh; signing off first keeps a repeated refresh from adding the
        // handler twice.
        stopTotalTimer();
        GlobalCountDownTimer.instance.addMeOnTick(TotalTimerText, onTotalSecond);
        // Shows the time at once instead of leaving the panel hidden until the first tick.
        showTotalTime();
    }

    protected override void onWindowRemoveFromScene()
    {
        stopTotalTimer();
        base.onWindowRemoveFromScene();
    }

    // ---- how long it stays ----

    private void onTotalSecond(GameFrameTimer timer) => showTotalTime();

    private void stopTotalTimer() => GlobalCountDownTimer.instance.removeMeFromTick(TotalTimerText, onTotalSecond);

    private void showTotalTime()
    {
        // In milliseconds; no decoration counts as no time left.
        long left = (long)(_decorItem?.getFinishLifeTime ?? 0);
        if (left > 0)
        {
            TotalTimerText.text = Date.getFormattedTimeTickString(left / 1000, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY);
            TotalTimerPanel.active = true;
            return;
        }
        // No further tick is needed at zero. The running timer gives way to a panel with a fixed
        // 00 and 00.
        stopTotalTimer();
        LastRewardTotalTimerText.text = $"00{GameContext.text["m"]} 00{GameContext.text["s"]}";
        (TotalTimerPanel.active, LastRewardTotalTimerPanel.active) = (false, true);
    }
}
