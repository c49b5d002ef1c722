/*
 * Shows the park's attractiveness level, the way to the next one, its rewards and the four sources
 * that add up behind it. Texts, hints, buttons and the panel of sources are set up once in
 * initWindowResources; whatever changes with play is read again from the park and the user in
 * onRefreshWindow. The width of the full bar is measured at setup and every later fill is reckoned
 * from it. Taking the reward only queues a level-up command, which carries the places of the
 * pictures along with it.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;
using larkmoor.ui.controls;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.users.controllers;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>How pretty the park is, why, and what there is for it.</summary>
public sealed class FirAttractivenessWindow : ParkWindow
{
    private static readonly Vec2 ROW = new(0, 90);
    private static readonly Vec2 CORRECTION = new(0, -14);

    [Element("windowName")] private readonly ITextFieldZephObject title = null!;
    [Element] private readonly IZephObject bonusSphere = null!;
    [Element("bonusSphere/bonusPercentage")] private readonly ITextFieldZephObject bonusPercentage = null!;
    [Element("bonusSphere/bonusBonusText")] private readonly ITextFieldZephObject bonusBonusText = null!;
    [Element] private readonly IZephObject closeButton = null!;
    [Element] private readonly IZephObject yellowBtn = null!;
    [Element] private readonly ITextFieldZephObject questionMark = null!;
    [Element("rewardsBack/LeftCountPanel")] private readonly IZephObject LeftCountPanel = null!;
    [Element("rewardsBack/leftForLevelText")] private readonly ITextFieldZephObject leftForLevelText = null!;
    [Element("rewardsBack/attractivenessLevelText")] private readonly ITextFieldZephObject attractivenessLevelText = null!;
    [Element("rewardsBack/yellowIndicator")] private readonly IZephObject yellowIndicator = null!;
    [Element("rewardsBack/indicatorText")] private readonly ITextFieldZephObject indicatorText = null!;
    [Element("rewardsBack/indicatorPopupAnchor")] private readonly IZephObject indicatorPopupAnchor = null!;
    [Element("rewardsBack/leftText")] private readonly ITextFieldZephObject leftText = null!;
    [Element("rewardsBack/leftAttractivenessPointText")] private readonly ITextFieldZephObject leftAttractivenessPointText = null!;
    [Element("rewardsBack/rewardForLevelText")] private readonly ITextFieldZephObject rewardForLevelText = null!;
    [Element("rewardsBack/staffIcon")] private readonly IZephObject staffIcon = null!;
    [Element("rewardsBack/staffQuantity")] private readonly ITextFieldZephObject staffQuantity = null!;
    [Element("rewardsBack/giftIcon")] private readonly IZephObject giftIcon = null!;
    [Element("rewardsBack/giftQuantity")] private readonly ITextFieldZephObject giftQuantity = null!;
    [Element] private readonly IZephObject signBonus = null!;
    [Element("rewardsBack/signBonusText")] private readonly ITextFieldZephObject signBonusText = null!;
    [Element("rewardsBack/rewardBonusText")] private readonly ITextFieldZephObject rewardBonusText = null!;
    [Element("rewardsBack/getRewardButton")] private readonly IZephObject getRewardButton = null!;
    [Element("attractivenessComponentsBack/bigDescriptionText")] private readonly ITextFieldZephObject bigDescriptionText = null!;
    [Element("attractivenessComponentsBack/panelAnchor")] private readonly IZephObject panelAnchor = null!;

    private ScrollablePanelBase _attractivenessDetailPanel = null!;
    /// <summary>
    /// Width of the full bar, measured once before any fill. Measuring it later would take an
    /// already shortened bar for the full one.
    /// </summary>
    private float _indicatorStartWidth;
    /// <summary>
    /// Experience as the bar shows it, capped at what the level needs. The refresh sets it and the
    /// hint of the bar reads it.
    /// </summary>
    private float _shown;

    /// <summary>The rewards fly out of the pictures that promised them.</summary>
    private Dictionary<string, object> flights => new()
    {
        ["santa_staff"] = from(staffIcon), ["fir_big_gift_box"] = from(giftIcon), ["attractiveness_bonus"] = from(signBonus),
    };

    /// <summary>
    /// Start of a flight: the world position and the size of the picture as they are at the moment
    /// of the call.
    /// </summary>
    private static DropParams from(IZephObject picture) => new(picture.getWorldPosition(), startSize: new Vec3(picture.width, picture.height, 0));

    /// <summary>
    /// Each row carries a function rather than a figure, so the quantity is worked out when a row
    /// asks for it, not when the list is made.
    /// </summary>
    public static List<FirAttractivenessDetailData> getAttractivenessDetailsData() =>
    [
        new("objectsAttractiveness", "helpFCAttractivenessItem1", static () => $"{park.objectsAttractiveness}"),
        new("decorsAttractiveness", "helpFCAttractivenessItem2", static () => $"{park.createDecorAttractiveness}"),
        new("slideAttractiveness", "helpFCAttractivenessItem3", static () => $"{park.slideAttractiveness}"),
        new("decoratingAttractiveness", "helpFCAttractivenessItem4", static () => $"{park.decoratingAttractiveness}"),
    ];

    /// <summary>
    /// Sets up what stays the same while the window lives. The bar is measured and the panel is
    /// filled here, since onRefreshWindow uses both.
    /// </summary>
    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(closeButton, yellowBtn, "helpFCAttractivenessWindow");
        _indicatorStartWidth = yellowIndicator.width;
        LeftCountPanel.active = false;
        questionMark.text = "?";
        signBonusText.text = "%";
        title.text = GameContext.text["attractivenessWindowTitle"];
        bonusBonusText.text = GameContext.text["uiBonus"].ToUpper(CultureInfo.CurrentCulture);
        attractivenessLevelText.text = GameContext.text["attractiveness_level"];
        leftText.text = GameContext.text["uiTransactionsBalanceTitle"] + ":";
        rewardForLevelText.text = GameContext.text["attractivenessLevelReward"];
        // Written at setup only; the refresh leaves this percentage alone, unlike the quantities
        // of the staff and the box.
        rewardBonusText.text = $"+{park.getAttractivenessBonusRewardQuantity()}%";
        bigDescriptionText.setWrapAndFitText(GameContext.text["componentsOfAttractivenessDescription"]);
        UIAlignHelper.changeLineSpacingForJapaneseLanguage(bigDescriptionText, 1);
        ButtonHelper.setupButton(bonusSphere, () => explain("helpAttractivenessBonusText"));
        ButtonHelper.setupButton(getRewardButton, onRewardButtonClick, GameContext.text["btnTake"]);
        explainAll();
        // Four rows in one column, one for each entry of getAttractivenessDetailsData. A fifth
        // entry would need this table looked at too.
        _attractivenessDetailPanel = new ScrollablePanelBase(this, new Table(4, 1));
        _attractivenessDetailPanel.place<FirAttractivenessDetailIcon>(panelAnchor, ROW, CORRECTION);
        _attractivenessDetailPanel.reloadPanelData(getAttractivenessDetailsData());
    }

    /// <summary>
    /// Hints given as functions look their text up when asked; the staff and the box hand over
    /// their item, found once here.
    /// </summary>
    private void explainAll()
    {
        hint(leftForLevelText, static () => GameContext.text["attractiveness_level"]);
        hint(leftAttractivenessPointText, static () => ObjectManager.getMetaById(FirClickerManager.ATTRACTIVENESS_EXP).descriptionText ?? "");
        hint(staffIcon, ObjectManager.getMetaByName("santa_staff"));
        hint(giftIcon, ObjectManager.getMetaByName("fir_big_gift_box"));
        hint(signBonusText, static () => GameContext.text["tooltipFCBonusImage"]);
        // Must stay a function that reads the field: the number shown changes with each refresh,
        // and a text built here would keep the 0 from before the first one.
        hint(indicatorPopupAnchor, () => StringHelper.TryFormat(GameContext.text["page_k_from_n"], _shown.ToString(CultureInfo.InvariantCulture), $"{park.attractivenessExpMax}"));
    }

    /// <summary>
    /// Reads the level, experience and rewards afresh, so that it can run again after a reward is
    /// taken. The panel comes last and only refreshes its rows, as its list was loaded at setup.
    /// </summary>
    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        bool canTake = park.isAttractivenessLevelReached();
        // The button can be pressed only when the park says that the level is reached, and it is
        // shaded by the same answer.
        getRewardButton.enable = canTake;
        getRewardButton.shade(!canTake, FirCardIcon.LOCKED);
        long level = park.attractivenessLevel, exp = LarkmoorUserManager.instance.specificProjectGameUser.attractivenessExp;
        // The bar covers the present level alone: it begins at the limit of the level below and
        // ends at this level's limit.
        long before = park.maxAttractivenessExpForLevel(level - 1), next = park.attractivenessExpMax;
        bonusPercentage.text = $"{park.attractivenessBonus}%";
        leftForLevelText.text = $"{level + 1}";
        staffQuantity.text = $"{park.getStaffRewardQuantity()}";
        giftQuantity.text = $"{park.getFirBigGiftRewardQuantity()}";
        indicatorText.text = $"{exp}/{next}";
        // Experience may run past the limit before the reward is taken; what is left then stays at
        // 0 instead of going negative.
        leftAttractivenessPointText.text = $"{Math.Max(next - exp, 0)}";
        _shown = Math.Min(exp, next);
        // With limits 100 and 300 and 150 gained, the fill is (150 - 100) / (300 - 100) = 0.25. If
        // the two limits don't differ, the bar stays as it was, which avoids a division by zero.
        if (next - before >= 1)
            yellowIndicator.fillTo(_indicatorStartWidth, (_shown - before) / (next - before));
        _attractivenessDetailPanel.refreshPageContent();
    }

    /// <summary>
    /// The flights are built at the click, so the rewards start from where the pictures stand then.
    /// Nothing is changed here directly; the command goes through the queue.
    /// </summary>
    private void onRewardButtonClick() => GameActionProcessor.instance.actionsQueue.enqueueAction(LarkmoorCommand.ATTRACTIVENESS_LEVEL_UP, clientParams: flights);
}
