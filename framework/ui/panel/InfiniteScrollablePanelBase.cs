using engine.core.ui.controls.paginator;

namespace engine.core.ui.panel;

/// <summary>
/// A scrolling grid of any length, the list of most windows. Only what is in view has icons. On each refresh the window
/// gives it its items with <c>reloadPanelData</c> and has them drawn with <c>refreshPageContent</c>.
/// </summary>
public class InfiniteScrollablePanelBase : ScrollListBase, IPaginatorTarget
{
    private readonly IZephScrollObject _scrollView;
    private readonly Table _tableSize;
    private readonly Vec2 _itemsCellSize;
    private readonly int _scrollItemsCount;
    private readonly int _lineLength;
    private readonly bool _fullScrollScreenByX;
    private readonly bool _fullScrollScreenByY;
    private int _currentScrollPage;
    private bool _isOnePage;
    private bool _isWaitingForItems;
    private IPaginator? _paginator;
    private IZephObject? _leftUIArrow;
    private IZephObject? _rightUIArrow;
    private IZephObject? _leftUIArrowBackground;
    private IZephObject? _rightUIArrowBackground;
    private float _leftUIArrowBackgroundAlpha = 1;
    private float _rightUIArrowBackgroundAlpha = 1;

    /// <param name="parent">The window, part or icon around the list.</param>
    /// <param name="iconType">The class of the icons.</param>
    /// <param name="orientation">Which way it scrolls.</param>
    /// <param name="tableSize">Rows and columns in view.</param>
    /// <param name="scrollItemsCount">How many items an arrow moves on.</param>
    /// <param name="deltaPosition">Where in its parent view it stands.</param>
    /// <param name="itemsCellSize">The size of a cell.</param>
    /// <param name="centerByOrientation">Centres a list that is shorter than the view.</param>
    /// <param name="maskViewPortShift">How far the view ends before its edges.</param>
    /// <param name="fullScrollScreenByX">As wide as the screen, less the paddings.</param>
    /// <param name="fullScrollScreenByY">As high as the screen, less the paddings.</param>
    /// <param name="masked">Cuts icons off at the edges.</param>
    /// <param name="onScroll">Hears how far the list has moved.</param>
    /// <param name="topShadow">Seen while there is something before the view.</param>
    /// <param name="bottomShadow">Seen while there is something behind the view.</param>
    public InfiniteScrollablePanelBase(
        IParentPanel? parent, Type iconType, Orientation orientation, Table tableSize, int scrollItemsCount, Vec2 deltaPosition, Vec2 itemsCellSize,
        bool centerByOrientation = false, Vec2? maskViewPortShift = null, bool fullScrollScreenByX = false, bool fullScrollScreenByY = false,
        bool masked = true, int fullScreenPaddingX = 0, int fullScreenPaddingY = 0, Action<float>? onScroll = null, IZephObject? topShadow = null,
        IZephObject? bottomShadow = null) : base("InfinityScroll", masked, parent, iconType)
    {
        parent?.executeWhenAddToScene += () => forEachIcon(icon => icon.invokeOnAddToScene());
        _itemsCellSize = itemsCellSize;
        _tableSize = tableSize;
        _scrollItemsCount = scrollItemsCount;
        (_fullScrollScreenByX, _fullScrollScreenByY) = (fullScrollScreenByX, fullScrollScreenByY);
        _lineLength = orientation == Orientation.Horizontal ? tableSize.row : tableSize.column;
        _scrollView = (IZephScrollObject)view;
        _scrollView.onScroll += onScroll;
        if (fullScrollScreenByY)
            _scrollView.onEndsChanged += refreshArrows;
        view.x += deltaPosition.x;
        view.y += deltaPosition.y;
        _scrollView.init(
            parent, orientation, itemsCellSize, topShadow, bottomShadow, _lineLength, createItem, initItem, freeItem, centerByOrientation,
            maskViewPortShift);
        if (isPaged)
            _scrollView.linesPerPage = itemsPerPage / _lineLength; // or the last page would begin with cards of the one before
        view.width = itemsCellSize.x * tableSize.column;
        view.height = itemsCellSize.y * tableSize.row;
        FullScreenFit.keep(view, fullScrollScreenByX, fullScrollScreenByY, fullScreenPaddingX, fullScreenPaddingY, () => bind(itemsQuantity));
        view.active = true;
    }

    /// <summary>Another page is in view.</summary>
    public event Action<int>? onPanelPageChanged;

    public int itemsPerPage => _tableSize.itemsPerTable;

    /// <summary>Fills the last line, and at least a page.</summary>
    public object? defaultData { get; set; }
    public override bool scrollEnabled { get => _scrollView.scrollEnabled; set => _scrollView.scrollEnabled = value; }

    private bool isPaged => _scrollItemsCount == itemsPerPage;
    private bool canScrollLeft => scrollEnabled && (_fullScrollScreenByY ? _scrollView.hasMoreBefore : currentScrollIndex > 0);
    private bool canScrollRight => scrollEnabled && (_fullScrollScreenByY ? _scrollView.hasMoreBehind : isMoreBehindPage);

    /// <summary>A list as high as the screen isn't asked: it shows more or less than a page, and pieces of items.</summary>
    private bool isMoreBehindPage => currentScrollIndex + itemsPerPage < itemsQuantity && itemsPerPage < itemsQuantity && isMoreBehindFullWidth;

    /// <summary>A list as wide as the screen shows more than a page.</summary>
    private bool isMoreBehindFullWidth
    {
        get
        {
            int width = (int)view.width, cell = (int)_itemsCellSize.x;
            if (!_fullScrollScreenByX || itemsPerPage * cell >= width)
                return true;
            int extra = (width - itemsPerPage * cell + cell / 10) / cell; // one that lacks only the gap behind it is in view
            int cut = isPaged ? 0 : 1; // at the end of a list that moves item by item the view begins with a piece of one
            return currentScrollIndex < itemsQuantity - itemsPerPage - extra - cut;
        }
    }

    protected override IZephObject createUIObject(string name, bool masked) => GameContext.gameObjectProvider.createUIScroll(name, masked);

    // ---- arrows and page dots ----

    public void attachArrows(IZephObject? leftArrow, IZephObject? rightArrow) => (_leftUIArrow, _rightUIArrow) = (leftArrow, rightArrow);

    public void attachArrowsBackgrounds(IZephObject? left, IZephObject? right, float leftAlpha = 1, float rightAlpha = 1)
    {
        (_leftUIArrowBackground, _rightUIArrowBackground) = (left, right);
        (_leftUIArrowBackgroundAlpha, _rightUIArrowBackgroundAlpha) = (leftAlpha, rightAlpha);
    }

    public void attachPaginator(IPaginator paginator) => _paginator ??= paginator;

    public override void scrollAtDataIndex(int index) => _scrollView.scrollTo(index);

    public void resetPage() => scrollAtDataIndex(0);

    private void scrollLeft(IZephObject clicked, float x, float y)
    {
        if (canScrollLeft)
            scrollAtDataIndex(currentScrollIndex - _scrollItemsCount);
    }

    private void scrollRight(IZephObject clicked, float x, float y)
    {
        if (canScrollRight)
            scrollAtDataIndex(currentScrollIndex + _scrollItemsCount);
    }

    private void recreateArrows()
    {
        setArrow(_leftUIArrow, canScrollLeft, scrollLeft);
        setArrow(_rightUIArrow, canScrollRight, scrollRight);
        dispatchPage();
        _isOnePage = !canScrollLeft && !canScrollRight;
        setBackground(_leftUIArrowBackground, _leftUIArrowBackgroundAlpha);
        setBackground(_rightUIArrowBackground, _rightUIArrowBackgroundAlpha);

        static void setArrow(IZephObject? arrow, bool leads, Action<IZephObject, float, float> onClick)
        {
            if (arrow is null)
                return;
            arrow.active = leads;
            ButtonHelper.setupButtonExt(arrow, onClick, sound: Sounds.windowPageScroll);
        }

        void setBackground(IZephObject? background, float alpha)
        {
            if (background is null)
                return;
            background.active = !_isOnePage;
            if (!_isOnePage)
                background.alpha = alpha;
        }
    }

    private void dispatchPage()
    {
        onPanelPageChanged?.Invoke(_currentScrollPage);
        _paginator?.update(_currentScrollPage);
    }

    protected override void refreshScrollState()
    {
        base.refreshScrollState();
        int perPage = Math.Max(1, itemsPerPage);
        int page = currentScrollIndex / perPage;
        // With the end of the list in view the last page is the current one.
        if (currentScrollIndex + perPage >= itemsQuantity)
            page++;
        if (page >= (itemsQuantity + perPage - 1) / perPage)
            page--;
        page = Math.Max(0, page);
        if (page != _currentScrollPage)
        {
            _currentScrollPage = page;
            dispatchPage();
        }
        if (!_isOnePage)
            refreshArrows();
    }

    private void refreshArrows()
    {
        _leftUIArrow?.active = canScrollLeft;
        _rightUIArrow?.active = canScrollRight;
    }

    // ---- the list ----

    public override void reloadPanelData(IReadOnlyList<object?> items, object? of = null) => base.reloadPanelData(filledUp(items), of);

    /// <summary>The window's own list stays as it is.</summary>
    private IReadOnlyList<object?> filledUp(IReadOnlyList<object?> items)
    {
        if (defaultData is null)
            return items;
        int count = items.Count;
        int lines = _lineLength > 0 ? (count + _lineLength - 1) / _lineLength * _lineLength : count;
        int wanted = Math.Max(lines, itemsPerPage);
        return wanted == count ? items : [.. items, .. Enumerable.Repeat(defaultData, wanted - count)];
    }

    /// <summary>A search leaves other pages to turn, too.</summary>
    protected override void bind(int count)
    {
        _scrollView.initData(count);
        recreateArrows();
    }

    protected override GameItemIconBase createItem()
    {
        var icon = base.createItem();
        icon.infiniteScroll = this;
        icon.attachIcon(view, _itemsCellSize);
        return icon;
    }

    public override void scrollAtData(object? data, Action<GameItemIconBase?>? onComplete = null)
    {
        if (!_isWaitingForItems)
            _scrollView.onVisibleItemsChanged += onVisibleItemsChanged;
        _isWaitingForItems = true;
        base.scrollAtData(data, onComplete);
        if (_isWaitingForItems && findIconWithData(data) != null)
            completeScrollAtData(); // it was in view already
    }

    public override void resetScrollToData()
    {
        _scrollView.onVisibleItemsChanged -= onVisibleItemsChanged;
        _isWaitingForItems = false;
        base.resetScrollToData();
    }

    private void onVisibleItemsChanged(int first, int last) => completeScrollAtData();
}
