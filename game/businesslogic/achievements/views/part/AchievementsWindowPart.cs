/*
 * Shows the achievements available for the location as a single row of cards, four to a page, with
 * those that can be taken in front. The constructor fills the title, the frame and the list once;
 * onRefresh then hands the sorted data to show. That data is read from LarkmoorAchievementManager
 * whenever it is asked for, so no copy is kept here. The isNeedHelp flags lie in the manager's
 * data too, which is why leaving the page has to clear them there.
 */
using engine.core.managers.achievements.uidata;
using larkmoor.businesslogic.achievements.controllers;
using larkmoor.businesslogic.achievements.views.icons;

namespace larkmoor.businesslogic.achievements.views.part;

/// <summary>The shelf of medals: a page of the window with the quests.</summary>
public sealed class AchievementsWindowPart : CardsWindowPart
{
    private const int ACHIEVEMENT_ROWS_COUNT = 1;
    /// <summary>
    /// Goes into buildList twice, as the table's width and as the count after it, so both change
    /// together.
    /// </summary>
    private const int ACHIEVEMENT_COLUMNS_IN_ROW = 4;

    private static readonly Vec2 ACHIEVEMENT_ITEM_SIZE = new(318, 452);

    [Element] private readonly IZephObject TopLeftBackgroundView = null!;
    [Element] private readonly IZephObject TopRightBackgroundView = null!;
    [Element] private readonly IZephObject BottomLeftBackgroundView = null!;
    [Element] private readonly IZephObject BottomRightBackgroundView = null!;
    [Element] private readonly IZephObject HeaderContainerView = null!;
    [Element("HeaderContainerView/TextHeaderTitleView")] private readonly ITextFieldZephObject TextHeaderTitleView = null!;
    [Element] private readonly IZephObject RightTopContainerView = null!;
    [Element("RightTopContainerView/CloseButtonView")] private readonly IZephObject CloseButtonView = null!;
    [Element("AchievementsList/LeftArrow")] private readonly IZephObject LeftArrow = null!;
    [Element("AchievementsList/AchievementsAnchor")] private readonly IZephObject AchievementsAnchor = null!;
    [Element("AchievementsList/RightArrow")] private readonly IZephObject RightArrow = null!;

    public AchievementsWindowPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        TextHeaderTitleView.text = GameContext.text["achievement"];
        buildFrame(
            TopLeftBackgroundView, TopRightBackgroundView, BottomLeftBackgroundView, BottomRightBackgroundView, HeaderContainerView, RightTopContainerView, CloseButtonView);
        buildList(
            typeof(AchievementsListItemIcon), new Table(ACHIEVEMENT_ROWS_COUNT, ACHIEVEMENT_COLUMNS_IN_ROW), ACHIEVEMENT_COLUMNS_IN_ROW, ACHIEVEMENT_ITEM_SIZE,
            AchievementsAnchor, LeftArrow, RightArrow);
    }

    /// <summary>Medals that can be taken stand in front.</summary>
    private static List<AchievementIconData> shown =>
        [.. LarkmoorAchievementManager.instance.achievementsData.Where(achievement => achievement.isAvailbaleForLocation).OrderByDescending(canTake)];

    /// <summary>
    /// Looks only at the current task. As a descending sort key, true comes before false and equals
    /// keep their order: no, yes, no, yes becomes yes, yes, no, no.
    /// </summary>
    private static bool canTake(AchievementIconData achievement) => achievement.getCurrentTask().canCompleteTask;

    public override void onRefresh() => show(shown);

    /// <summary>A medal that can be taken is in view.</summary>
    public override void onSelect()
    {
        base.onSelect();
        // Since the sort puts such a medal first, page 0 is sure to hold one. With none to take,
        // the page isn't turned here.
        if (shown.Exists(canTake))
            turnTo(0);
    }

    /// <summary>Whoever comes back finds all help closed, also that of other pages. It would hide that a medal can be taken.</summary>
    protected override void onRemoveFromScene()
    {
        // Goes through all the data and not just what is shown, so medals filtered out of this
        // page are cleared too.
        LarkmoorAchievementManager.instance.achievementsData.ForEach(static achievement => achievement.isNeedHelp = false);
        base.onRemoveFromScene();
    }
}
