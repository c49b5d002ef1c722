using engine.core.ui.controls.paginator;

namespace engine.core.ui.panel;

/// <summary>
/// A fixed grid of icons that shows a list page by page. The window gives it its list with <see cref="reloadPanelData"/>
/// and has it drawn with <see cref="refreshPageContent"/>.
/// </summary>
public partial class ScrollablePanelBase : PanelBase, IPaginatorTarget
{
    private readonly int _scrollItemsCount;
    private readonly SearchedItems _items = new();
    private IPaginator? _paginator;
    private Dictionary<int, object?>? _iconsSpecificDataHash;

    /// <param name="parent">The window, part or icon around the list.</param>
    /// <param name="tableSize">Rows and columns of a page.</param>
    /// <param name="scrollItemsCount">How many items an arrow moves on; 0 is a page.</param>
    /// <param name="onUpdateIconDataHandlerCallback">Fills an icon with an item, instead of the icon itself.</param>
    public ScrollablePanelBase(
        IParentPanel? parent, Table tableSize, int scrollItemsCount = 0, Action<object?, GameItemIconBase>? onUpdateIconDataHandlerCallback = null,
        string name = "ScrollablePanelBase") : base(tableSize, name)
    {
        this.parent = parent;
        parent?.executeWhenRemoveFromScene += onRemoveFromScene;
        parent?.executeWhenAddToScene += onAddToScene;
        this.onUpdateIconDataHandlerCallback = onUpdateIconDataHandlerCallback;
        _scrollItemsCount = scrollItemsCount;
    }

    public event Action? onScrollCallback;
    public event Action? onUpdatePaginatorCallback;
    public event Action? onBeforeRefreshCallBack;
    public event Action? onFinishRefreshCallback;
    public event Action<object?, GameItemIconBase>? onUpdateIconDataHandlerCallback;

    /// <summary>The first item of the page. After a step back it may lie before the list.</summary>
    public int currentScrollIndex { get; private set; }
    public int currentScrollPage => currentScrollIndex / step;
    public int itemsQuantity => itemsData.Count;
    public IReadOnlyList<object?> itemsData => _items.shown;
    public override int itemsPerPage => _itemsPerPage - (_iconsSpecificDataHash?.Count ?? 0);

    /// <summary>Fills cells that the list leaves over.</summary>
    public object? defaultData { get; set; }
    public int scrollMinIndex { get; set; }
    public bool dontHideArrowOnEnd { get; set; }
    public IZephObject? leftUIArrow { get; set; }
    public IZephObject? leftUIArrowBackground { get; set; }
    public IZephObject? rightUIArrow { get; set; }
    public IZephObject? rightUIArrowBackground { get; set; }

    /// <summary>How many cells the list fills now.</summary>
    public int countVisiblesIcons { get; protected set; }
    protected object? lastSelectedIconData { get; private set; }

    private int step => Math.Max(1, _scrollItemsCount > 0 ? _scrollItemsCount : itemsPerPage);
    private int scrollCount => (itemsQuantity + step - 1) / step;
    private bool canScrollLeft => scrollMinIndex < currentScrollIndex;
    private bool canScrollRight => currentScrollIndex + itemsPerPage < itemsQuantity - scrollMinIndex;

    /// <summary>Puts the page up, with an icon in each cell.</summary>
    /// <param name="correction">Where the first cell is, from the middle of the anchor.</param>
    public void place<TIcon>(IZephObject anchor, Vec2 cellSize, Vec2? correction = null) where TIcon : GameItemIconBase, new()
    {
        attachPanel(anchor);
        setupCorrection(cellSize, correction ?? Vec2.zero);
        createPanelPage<TIcon>();
    }

    public void attachPanel(IZephObject parentView) => parentView.addChild(view);

    public void attachArrows(IZephObject? leftArrow, IZephObject? rightArrow) => (leftUIArrow, rightUIArrow) = (leftArrow, rightArrow);

    public void attachPaginator(IPaginator paginator) => _paginator ??= paginator;

    // ---- the list ----

    /// <summary>Takes a new list. The place in it is kept as far as it reaches.</summary>
    /// <param name="items">What it shows from now on.</param>
    /// <param name="of">Whose list it is, such as a quest; that of the window's map object unless told. The list of another one begins at its start.</param>
    public virtual void reloadPanelData(IReadOnlyList<object?> items, object? of = null)
    {
        if (_items.replace(items, of ?? HostOf.window(parent)?.target))
            currentScrollIndex = 0;
        if (_items.text is { } text)
            _items.filter(text, passes);
        if (currentScrollIndex > 0 && currentScrollIndex >= itemsQuantity)
            currentScrollIndex = Math.Max(0, step * (scrollCount - 1));
        recreateArrows();
    }

    /// <summary>Draws the page.</summary>
    public virtual void refreshPageContent()
    {
        beginRefresh();
        forEachCell((icon, isInUse, item) =>
        {
            if (!isInUse)
                return;
            fill(icon, item);
            icon.visible = true;
        });
        alignIcons();
        endRefresh();
    }

    /// <summary>One cell always shows the same.</summary>
    public void applySpecificIconData(int iconIndex, object? data) => (_iconsSpecificDataHash ??= [])[iconIndex] = data;

    protected void beginRefresh()
    {
        onBeforeRefreshCallBack?.Invoke();
        if (selectedIcon is { IconDataEntity: { } item } selected)
        {
            lastSelectedIconData = item;
            selected.setSelected(false);
        }
    }

    protected void endRefresh()
    {
        recreateArrows();
        onFinishRefreshCallback?.Invoke();
    }

    /// <summary>Goes through the cells with the items that belong into them. One that stays empty is emptied and hidden.</summary>
    protected void forEachCell(Action<GameItemIconBase, bool, object?> visit)
    {
        countVisiblesIcons = 0;
        int next = currentScrollIndex;
        for (int i = 0; i < _itemsPerPage && i < objectsIcons!.Count; i++)
        {
            var icon = objectsIcons[i];
            if (_iconsSpecificDataHash != null && _iconsSpecificDataHash.TryGetValue(i, out object? special))
            {
                visit(icon, true, special);
                continue;
            }
            int place = next++;
            if (place >= 0 && place < itemsQuantity)
            {
                countVisiblesIcons++;
                visit(icon, true, itemsData[place]);
            }
            else if (defaultData != null)
            {
                visit(icon, true, defaultData);
            }
            else
            {
                icon.visible = false;
                icon.desetup();
                icon.processIconWithoutData();
                if (icon == selectedIcon)
                    resetSelectedIcon();
                visit(icon, false, null);
            }
        }
    }

    protected void fill(GameItemIconBase icon, object? item)
    {
        icon.desetup();
        if (onUpdateIconDataHandlerCallback is { } handler)
            handler(item, icon);
        else
            icon.setup(item);
        // The selection goes with the item, whatever cell it is in now.
        if (item != null && ReferenceEquals(item, lastSelectedIconData))
            icon.setSelected(true);
    }

    // ---- from page to page ----

    public void scrollLeft(IZephObject? clicked = null, float x = 0, float y = 0)
    {
        if (canScrollLeft)
            scrollTo(currentScrollIndex - step);
    }

    public void scrollRight(IZephObject? clicked = null, float x = 0, float y = 0)
    {
        if (canScrollRight)
            scrollTo(currentScrollIndex + step);
    }

    /// <summary>To the next page, and from the last one to the first.</summary>
    public void scroll(IZephObject? clicked = null, float x = 0, float y = 0) => scrollTo(canScrollRight ? currentScrollIndex + step : 0);

    public void scrollAtDataIndex(int index)
    {
        int place = index + scrollMinIndex;
        currentScrollIndex = place >= scrollMinIndex && place < itemsQuantity ? place : scrollMinIndex;
        refreshPageContent();
    }

    /// <summary>Makes the item of a cell the first one.</summary>
    public void scrollAtByIconIndex(int iconIndex)
    {
        currentScrollIndex += Math.Abs(iconIndex - scrollMinIndex);
        refreshPageContent();
    }

    public void resetPage(bool withRefresh = true)
    {
        currentScrollIndex = 0;
        if (withRefresh)
            refreshPageContent();
    }

    private void scrollTo(int index)
    {
        currentScrollIndex = index;
        refreshPageContent();
        onScrollCallback?.Invoke();
    }

    private void recreateArrows()
    {
        setArrow(leftUIArrow, canScrollLeft, scrollLeft);
        setArrow(rightUIArrow, canScrollRight, scrollRight);
        onUpdatePaginatorCallback?.Invoke();
        _paginator?.update(currentScrollPage);
        bool isOnePage = !canScrollLeft && !canScrollRight;
        leftUIArrowBackground?.active = !isOnePage;
        rightUIArrowBackground?.active = !isOnePage;

        void setArrow(IZephObject? arrow, bool leads, Action<IZephObject, float, float> onClick)
        {
            if (arrow is null)
                return;
            arrow.active = leads || dontHideArrowOnEnd;
            ButtonHelper.setupButtonExt(arrow, onClick, sound: Sounds.windowPageScroll);
        }
    }

    public override void destroyPanel()
    {
        parent?.executeWhenRemoveFromScene -= onRemoveFromScene;
        parent?.executeWhenAddToScene -= onAddToScene;
        onScrollCallback = onUpdatePaginatorCallback = onBeforeRefreshCallBack = onFinishRefreshCallback = null;
        onUpdateIconDataHandlerCallback = null;
        onScrollAtStringFilterCallback = onScrollAtDataFilterCallback = null;
        defaultData = null;
        ButtonHelper.cleanUpButton(rightUIArrow);
        ButtonHelper.cleanUpButton(leftUIArrow);
        rightUIArrow = leftUIArrow = null;
        _items.reset();
        _items.replace([]);
        base.destroyPanel();
    }
}
