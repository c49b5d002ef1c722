/*
 * Lists the products now being crafted in the workshops, so that one can be chosen for the game to
 * hurry. The list is gathered anew at each refresh and handed to the scrolling panel, whose icons
 * are BubblesCraftIcon. When nothing is being made, a text takes the panel's place.
 */
using larkmoor.businesslogic.bubbles.views.icons;
using larkmoor.businesslogic.factory.models;

namespace larkmoor.businesslogic.bubbles.views;

/// <summary>What is being made on the farm: one of it can be hurried.</summary>
public sealed class BubblesCraftWindow : UIWindow
{
    /// <summary>
    /// So many products are seen side by side, in one row.
    /// </summary>
    private const int CRAFTS = 4;

    private static readonly Vec2 CRAFT = new(145, 292), CRAFT_SPACING = new(220, 0);

    [Element("CloseButton")] private readonly IZephObject _closeButton = null!;
    [Element("TitleText")] private readonly ITextFieldZephObject _titleText = null!;
    [Element("DescriptionText")] private readonly ITextFieldZephObject _descriptionText = null!;
    [Element("ScrollDesc")] private readonly ITextFieldZephObject _scrollDesc = null!;
    [Element("CraftPanelAnchor")] private readonly IZephObject _craftPanelAnchor = null!;
    [Element("LeftArrow")] private readonly IZephObject _leftArrow = null!;
    [Element("RightArrow")] private readonly IZephObject _rightArrow = null!;

    private InfiniteScrollablePanelBase _craftPanel = null!;

    /// <summary>
    /// Walks through all workshops at each reading and gives a new list, so callers should keep the
    /// result. Slots with a finishStatusTime below 1 are left out, as hardly anything could be
    /// saved on them. askForCraft reads it too, to open this window only when there is something to
    /// choose.
    /// </summary>
    public static List<FactorySlotItem> crafts =>
    [
        .. GameContext.world.objects.getAllByClass(typeof(FactoryBase)).OfType<FactoryBase>()
            .SelectMany(static workshop => workshop.items.Where(static slot => slot is { isCrafting: true, finishStatusTime: >= 1 })),
    ];

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _titleText.text = GameContext.text["BubblesCraftWndTitul"];
        _descriptionText.text = GameContext.text["BubblesCraftWndDescription"];
        _scrollDesc.text = GameContext.text["BubblesCraftScrollDesc"];
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
        _craftPanel = new InfiniteScrollablePanelBase(this, typeof(BubblesCraftIcon), Orientation.Horizontal, new Table(1, CRAFTS), 1, CRAFT_SPACING, CRAFT);
        _craftPanel.attachPanel(_craftPanelAnchor);
        _craftPanel.attachArrows(_leftArrow, _rightArrow);
        screenFrame.dress();
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Read once, so that the panel and the two switches below agree on the same list.
        var found = crafts;
        _craftPanel.reloadPanelData(found);
        _craftPanel.refreshPageContent();
        // Panel and text exclude each other: with one product the panel shows, with none the text.
        _craftPanelAnchor.active = found.Count > 0;
        _scrollDesc.active = found.Count == 0;
    }
}
