/*
 * Shows one clan improvement with its present and next bonus, its progress, and the way to pay for
 * another point. onRefresh first switches all optional parts off and then turns on those for one
 * state: finished, too few members, player's level too low, a point to buy, or no points.
 * showPrices fills the two buttons and the reward list, and a tap on either button goes through
 * invest to the manager. The widths changed for progress and for Persian depend on the layout's
 * own sizes, which are read once in initResourcesIcon.
 */
using engine.core.rules.clans;
using larkmoor.businesslogic.unions.views.parts;

namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>Something that the clan gets better at: what it brings now and next, and what a point for it costs.</summary>
public sealed class UnionBuffsListItemIcon : GameItemIconBase
{
    private const float CURRENCY = 35;
    /// <summary>
    /// The bar is never drawn shorter than 7 percent of its full width, so it stays visible even
    /// with no progress.
    /// </summary>
    private const float LEAST_PROGRESS = 0.07f;
    private const float OBJECTS_SCALE_FOR_PERSIAN = 0.8f;
    private const float IMPROVE_UNION_TEXT_HEIGHT_OFFSET_FOR_PERSIAN = 10;
    private const string GREY = "#666666";
    private const string PLAIN = "#FFFFFF";

    private static readonly Vec2 RESEARCH_IMPROVEMENT_REWARDS_LIST_ICON_SIZE = new(116, 50);
    private static readonly Vec2 RESEARCH_IMPROVEMENT_REWARDS_LIST_CORRECTION = new(18, 0);

    [Element] private readonly ITextFieldZephObject ImprovementNameText = null!;
    [Element] private readonly ITextFieldZephObject ImprovementLevelText = null!;
    [Element] private readonly PictureSlot ImprovementImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject ImprovementDescriptionText = null!;
    [Element] private readonly IZephObject ResearchImprovementProgressBar = null!;
    [Element] private readonly ITextFieldZephObject ResearchImprovementProgressBarText = null!;
    [Element] private readonly PictureSlot CurrentImprovementBonusAnchor = null!;
    [Element] private readonly ITextFieldZephObject CurrentImprovementBonusText = null!;
    [Element] private readonly PictureSlot NextImprovementBonusAnchor = null!;
    [Element] private readonly IZephObject NextImprovementBonusLockIcon = null!;
    [Element] private readonly ITextFieldZephObject NextImprovementBonusText = null!;
    [Element] private readonly IZephObject ResearchImprovementContainer = null!;
    [Element("ResearchImprovementContainer/ResearchImprovementTitleText")] private readonly ITextFieldZephObject ResearchImprovementTitleText = null!;
    [Element("ResearchImprovementContainer/ResearchImprovementForCoinsButton")] private readonly IZephObject ResearchImprovementForCoinsButton = null!;
    [Element("ResearchImprovementContainer/ResearchImprovementForPremiumButton")] private readonly IZephObject ResearchImprovementForPremiumButton = null!;
    [Element("ResearchImprovementContainer/ResearchImprovementRewardsListAnchor")] private readonly IZephObject ResearchImprovementRewardsListAnchor = null!;
    [Element] private readonly IZephObject RequirementNotCompleteContainer = null!;
    [Element("RequirementNotCompleteContainer/RequiredImproveUnionText")] private readonly ITextFieldZephObject RequiredImproveUnionText = null!;
    [Element("RequirementNotCompleteContainer/RequiredMembersNumberText")] private readonly ITextFieldZephObject RequiredMembersNumberText = null!;
    [Element] private readonly IZephObject ImprovementPointsNotEnoughContainer = null!;
    [Element("ImprovementPointsNotEnoughContainer/ImprovementPointsNotEnoughText")] private readonly ITextFieldZephObject ImprovementPointsNotEnoughText = null!;

    private ScrollablePanelBase _researchImprovementRewardsList = null!;
    /// <summary>
    /// The full width of the bar as the layout has it. Progress is always reckoned from this and
    /// not from the present width, which would shrink with each refresh.
    /// </summary>
    private float _indicatorStartWidth;

    public UnionBuffBase? data { get; private set; }

    /// <summary>
    /// The layout goes by another name than this class, so the name is written out here.
    /// </summary>
    public override string resourceClass => "UnionImprovementsListItemIcon";

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    protected override void initResourcesIcon()
    {
        RequiredImproveUnionText.text = GameContext.text["needMoreUnionMembersLock"];
        // Has to be read before the first showProgress overwrites the width.
        _indicatorStartWidth = ResearchImprovementProgressBar.width;
        _researchImprovementRewardsList = new ScrollablePanelBase(this, new Table(1, 2), 2) { centerByX = true };
        _researchImprovementRewardsList.place<ResearchUnionImprovementRewardIcon>(
            ResearchImprovementRewardsListAnchor, RESEARCH_IMPROVEMENT_REWARDS_LIST_ICON_SIZE, RESEARCH_IMPROVEMENT_REWARDS_LIST_CORRECTION);
        // The price of 0 is only a placeholder for the setup; showPrices writes the label for the
        // improvement in the row.
        ButtonHelper.setupCoinsButton(ResearchImprovementForCoinsButton, (button, _, _) => invest(button, false), 0, CURRENCY, CURRENCY);
        ButtonHelper.setupPremiumButton(ResearchImprovementForPremiumButton, (button, _, _) => invest(button, true), 0, CURRENCY, CURRENCY);
        // Everything after this return is for Persian alone, so set-up meant for all languages
        // belongs above it.
        if (!GameContext.text.isPersianLanguage)
            return;
        // The text gets narrower, and x moves by half of what is lost so that it stays centred: a
        // width of 200 becomes 160 and x grows by 20. x must be changed first, while width still
        // has its old value. These steps build on the present values, so they may run only once
        // for each icon.
        ImprovementDescriptionText.x += ImprovementDescriptionText.width * (1 - OBJECTS_SCALE_FOR_PERSIAN) / 2;
        ImprovementDescriptionText.width *= OBJECTS_SCALE_FOR_PERSIAN;
        RequiredImproveUnionText.height += IMPROVE_UNION_TEXT_HEIGHT_OFFSET_FOR_PERSIAN;
    }

    public override void setup(object? data)
    {
        this.data = data as UnionBuffBase;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (data is not { } buff)
            return;
        // The row is used again for other improvements, and the branches below only turn parts on.
        // A part missing from these two lines would stay visible from the item before.
        NextImprovementBonusLockIcon.active = ResearchImprovementContainer.active = RequirementNotCompleteContainer.active = ImprovementPointsNotEnoughContainer.active = false;
        ResearchImprovementForCoinsButton.active = ResearchImprovementForPremiumButton.active = ResearchImprovementRewardsListAnchor.active = false;
        ImprovementNameText.text = buff.description;
        // Levels count from 0 inside and from 1 on the screen, so a currentLevel of 0 is shown as
        // 1.
        ImprovementLevelText.text = text(buff.currentLevel + 1);
        ImprovementDescriptionText.text = buff.descriptionText;
        ResearchImprovementTitleText.text = GameContext.text["researchUnionText"];
        ImprovementImageAnchor.show(buff.improvementIconUrl);
        CurrentImprovementBonusAnchor.show(buff.improvementBonusIconUrl);
        NextImprovementBonusAnchor.show(buff.improvementBonusIconUrl);
        // showNext may turn this grey and never turns it back, so it is reset here.
        NextImprovementBonusAnchor.grey = false;
        CurrentImprovementBonusText.text = bonus(buff.currentLevelAsFloatEffect);
        showProgress(buff);
        if (buff.isMaxLevel)
        {
            NextImprovementBonusText.text = GameContext.text["unionMax"];
            // The container is shown for its title only; the buttons and the rewards in it were
            // switched off above and stay off.
            ResearchImprovementContainer.active = true;
            ResearchImprovementTitleText.text = GameContext.text["completed"];
            explain("msgMaxLevel");
        }
        else
        {
            NextImprovementBonusText.text = bonus(buff.nextLevelEffect);
            showNext(buff);
        }
        base.onRefresh();
    }

    private void showProgress(UnionBuffBase buff)
    {
        // At the highest level the points needed stand on both sides of the slash, so the text
        // reads as full whatever currentPoints is.
        ResearchImprovementProgressBarText.text = $"{(buff.isMaxLevel ? buff.pointsForNextLevel : buff.currentPoints)}/{buff.pointsForNextLevel}";
        // Kept as a float so that the division below does not cut off the fraction.
        float way = buff.pointsForNextLevel - buff.pointsForCurrentLevel;
        // The share of the way from the present level's points to the next one's. With 100 and 300
        // as bounds, 150 points give 50 / 200 = 0.25, and 102 points give 0.01, which is raised to
        // 0.07. The test for a way of 0 avoids a division by zero and fills the bar.
        float progress = buff.isMaxLevel || way == 0 ? 1 : Math.Clamp((buff.currentPoints - buff.pointsForCurrentLevel) / way, LEAST_PROGRESS, 1);
        ResearchImprovementProgressBar.width = _indicatorStartWidth * progress;
    }

    private void showNext(UnionBuffBase buff)
    {
        // Only the first obstacle is shown, in this order: members, the player's level, points.
        // Prices appear when none of them is left.
        if (!buff.hasEnoughUnionMembers)
        {
            // The lock and the grey picture go with this obstacle only; the others are told in
            // words by explain.
            RequirementNotCompleteContainer.active = NextImprovementBonusLockIcon.active = NextImprovementBonusAnchor.grey = true;
            RequiredMembersNumberText.text = text(buff.unionMembersForNextLevel);
        }
        else if (GameContext.gameManager.userManager.player.level < manager.unionSkillUpgradeBlockingLevel)
            explain("unionSkillUpgradeBlockingText", manager.unionSkillUpgradeBlockingLevel);
        else if (buff.hasPoints)
            showPrices(buff);
        else
            explain("noUnionPointsMessage");
    }

    private void showPrices(UnionBuffBase buff)
    {
        ResearchImprovementContainer.active = ResearchImprovementForCoinsButton.active = ResearchImprovementForPremiumButton.active = ResearchImprovementRewardsListAnchor.active = true;
        // When coins cannot be used the button stays in view but is disabled and greyed, and its
        // label below shows the time left on the manager's day timer instead of a price. The
        // premium button is not affected.
        ResearchImprovementForCoinsButton.enable = !buff.withoutCoinsCost;
        (ResearchImprovementForCoinsButton as IImageZephObject)?.color = buff.withoutCoinsCost ? GREY : PLAIN;
        ButtonHelper.setupButtonLabel(
            ResearchImprovementForCoinsButton, buff.withoutCoinsCost ? UnionImprovementWindowPart.timeText(manager.updateDayTimeTick.evalSecondsToFinish) : text(buff.coinsCost));
        ButtonHelper.setupButtonLabel(ResearchImprovementForPremiumButton, text(buff.goldCost));
        // The list must hold this improvement's rewards before a tap, since dropParams takes its
        // starting points from the icons in it.
        _researchImprovementRewardsList.reloadPanelData(buff.pointRewards);
        _researchImprovementRewardsList.refreshPageContent();
    }

    /// <summary>
    /// level is filled into the text; callers whose text needs no number leave it at 0. The
    /// container must have been switched off by onRefresh, as nothing here hides it.
    /// </summary>
    private void explain(string textKey, int level = 0)
    {
        ImprovementPointsNotEnoughText.text = StringHelper.TryFormat(GameContext.text[textKey], level);
        ImprovementPointsNotEnoughContainer.active = true;
    }

    /// <summary>The clan's room is told whole, the others as what they add.</summary>
    private string bonus(float effect) => (data!.isMultiplyBuff ? "x" : data.name == ClanRules.ROOM ? "" : "+") + effect.ToString("0.##", CultureInfo.InvariantCulture);

    private static string text(int number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- giving a point ----

    /// <summary>Where the rewards of the next point fly from.</summary>
    public List<DropParams> dropParams =>
        [.. _researchImprovementRewardsList.objectsIcons!.Where(icon => icon.visible).Select(icon => new DropParams(icon.imageGlobalPos) { screenDrop = true })];

    private void invest(IZephObject button, bool isGold)
    {
        // dropParams is worked out before the call, so the rewards start from where the icons
        // stood at the tap. The button goes away only if the manager accepts the point, and comes
        // back when a later refresh reaches showPrices; a refused tap leaves it in place for
        // another try.
        if (manager.unionBuffInvest(data!, isGold, dropParams))
            button.active = false;
    }
}
