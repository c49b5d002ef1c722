using engine.core.ui.panel;
using larkmoor.businesslogic.achievements.controllers;
using larkmoor.businesslogic.achievements.views.icons;

namespace larkmoor.businesslogic.achievements.views.part;

/// <summary>The shelf of medals: a page of the window with the quests.</summary>
public sealed class AchievementsWindowPart : WindowPart
{
    private const int ACHIEVEMENT_ROWS_COUNT = 1;
    private const int ACHIEVEMENT_COLUMNS_IN_ROW = 4;
    private const float ARROW_MARGIN = 8;

    private static readonly Vec2 ACHIEVEMENT_ITEM_SIZE = new(318, 452);
    private static readonly Vec2 ACHIEVEMENTS_LIST_OFFSET = new(0, 20);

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

    private readonly ScreenFrame _frame;
    private readonly InfiniteScrollablePanelBase _list;

    public AchievementsWindowPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        TextHeaderTitleView.text = GameContext.text["achievement"];
        ButtonHelper.setupSilentButton(CloseButtonView, parent.closeWindowHandler);
        _list = new(
            parent, typeof(AchievementsListItemIcon), Orientation.Horizontal, new Table(ACHIEVEMENT_ROWS_COUNT, ACHIEVEMENT_COLUMNS_IN_ROW), ACHIEVEMENT_COLUMNS_IN_ROW,
            ACHIEVEMENTS_LIST_OFFSET, ACHIEVEMENT_ITEM_SIZE, centerByOrientation: true, fullScrollScreenByX: true, masked: false);
        _list.attachArrows(LeftArrow, RightArrow);
        _list.attachPanel(AchievementsAnchor);
        _frame = new ScreenFrame(movie).around(TopLeftBackgroundView, TopRightBackgroundView, BottomLeftBackgroundView, BottomRightBackgroundView)
            .pin(HeaderContainerView, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(RightTopContainerView, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12)
            .pin(LeftArrow, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.NotChange, ARROW_MARGIN, 0)
            .pin(RightArrow, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.NotChange, ARROW_MARGIN, 0).dress();
    }

    protected override bool needSubscribeForParentRefresh => false;

    public void alignPosition() => _frame.align();

    public override void onRefresh()
    {
        alignPosition();
        _list.reloadPanelData(LarkmoorAchievementManager.instance.achievementsData.FindAll(achievement => achievement.isAvailbaleForLocation));
        _list.refreshPageContent();
    }
}
