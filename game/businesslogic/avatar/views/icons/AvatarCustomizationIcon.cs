/*
 * Shows one garment of the wardrobe list, found by its item id. setup turns the id into a meta,
 * and onRefresh draws from it the rarity paper, the picture, the marks for new and worn, and the
 * tooltip. Mouse handlers scale the paper that onRefresh has picked, and a click selects the card,
 * which lets the window react.
 */
namespace larkmoor.businesslogic.avatar.views.icons;

/// <summary>A piece of clothing, on paper in the colour of its rarity.</summary>
public sealed class AvatarCustomizationIcon : GameItemIconBase
{
    private const float ICON_WIDTH = 130;
    private const float ICON_HEIGHT = 130;
    private const float GROWTH = 1.05f;
    private const int NOTHING = -1;

    [Element("Backgrounds")] private readonly IZephObject _backgroundsView = null!;
    [Element("Backgrounds/BackOutline")] private readonly IZephObject _backOutlineView = null!;
    [Element("IconAnchor")] private readonly IZephObject _iconAnchorView = null!;
    [Element("SelectedItemIcon")] private readonly IZephObject _selectedItemIconView = null!;
    [Element("NewIcon")] private readonly IZephObject _newIconView = null!;

    private List<IZephObject> _backgroundsList = [];
    private IZephObject? _currentBackground;
    private Vec3 _iconScale = new(1, 1, 1);
    private int _itemId = NOTHING;

    public ItemMeta? CustomizationItemMeta { get; private set; }

    public override IZephObject? imageHolder => _iconAnchorView;
    public override IZephObject? onMouseOverObject => loadedView;

    protected override void initResourcesIcon()
    {
        // Picks the papers by name; BackOutline lies under the same parent but lacks the word
        // Background, so the rarity loop doesn't touch it.
        _backgroundsList = [.. _backgroundsView.children.Where(child => child.name.Contains("Background", StringComparison.Ordinal))];
        _backOutlineView.active = false;
        // Read once, so growth under the mouse starts from the same scale each time.
        _iconScale = _backgroundsView.getScale();
    }

    public override void setup(object? data)
    {
        // Anything but an int becomes -1, and a negative id gives no meta, which makes onRefresh
        // leave the card hidden.
        _itemId = data is int id ? id : NOTHING;
        CustomizationItemMeta = _itemId < 0 ? null : ObjectManager.getMetaById(_itemId);
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Hidden first, so a card that gets no piece doesn't go on showing its last one.
        _selectedItemIconView.active = loadedView!.active = false;
        if (CustomizationItemMeta is not { } item)
            return;
        loadedView.active = true;
        _currentBackground = null;
        foreach (var background in _backgroundsList)
        {
            // The rarity is sought inside the name without regard to case: "rare" would match a
            // child called BackgroundRare. The match is kept as the paper that hovering scales.
            background.active = background.name.Contains(item.shopSubDepartment ?? "", StringComparison.OrdinalIgnoreCase);
            if (background.active)
                _currentBackground = background;
        }
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), ICON_WIDTH, ICON_HEIGHT);
        _newIconView.active = item.newItem;
        _selectedItemIconView.active = AvatarCustomizationManager.instance.isCurrentAvatarItem(item);
        setTooltip(_iconAnchorView, item.description ?? "", 1, align: Align.LowerLeft);
        // Set again from isSelected, because a refresh may follow new data in the same card.
        _backOutlineView.active = isSelected;
        base.onRefresh();
    }

    public override void onSelect() => _backOutlineView.active = true;

    public override void onUnSelect()
    {
        _backOutlineView.active = false;
        // Resets the scale directly, since settle would do nothing if isSelected were still true
        // here.
        _currentBackground?.setScale(_iconScale);
    }

    protected override void onMouseOver(IZephObject element)
    {
        if (!isSelected)
            _currentBackground?.setScale(_iconScale.x * GROWTH, _iconScale.y * GROWTH, _iconScale.z);
    }

    protected override void onMouseOut(IZephObject element) => settle();

    protected override void onMouseDown(IZephObject element, float x, float y) => settle();

    private void settle()
    {
        if (!isSelected)
            _currentBackground?.setScale(_iconScale);
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => setSelected(true);
}
