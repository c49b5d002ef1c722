using engine.core.managers.drop;
using engine.core.ui.controls;

namespace engine.core.ui.panel;

/// <summary>
/// What lists that scroll have in common: the items, a search, the selected item, and icons that are bound to items while
/// these are in view. The selection is a place in the list, so it outlives the icon that showed it.
/// </summary>
public abstract class ScrollListBase : UIEntity
{
    private const int NOTHING = int.MinValue;

    private readonly Type _iconType;
    private readonly SearchedItems _items = new();
    private readonly GameItemIconBase _iconForFilter;
    private TextInput? _searchMovie;
    private Action<GameItemIconBase?>? _scrollAtDataCompleteCallback;
    private object? _dataForScrollAt;
    private int _selectedDataIndex = NOTHING;

    protected ScrollListBase(string name, bool masked, IParentPanel? parent, Type iconType) : base(name, masked)
    {
        _iconType = iconType;
        _parentWindow = HostOf.window(parent);
        parent?.executeWhenRemoveFromScene += () => forEachIcon(icon => icon.invokeOnRemoveFromScene());
        _iconForFilter = newIcon();
        _iconForFilter.destroy();
        GameContext.resourceManager.loadWindowView(ResourcePaths.getGuiUrl(_iconForFilter.resourcePath)); // or the first icons would come late
    }

    /// <summary>Whether an item passes a search; without a handler the icon's <c>onFilter</c> says it.</summary>
    public event Func<string, object?, bool>? onScrollAtStringFilterCallback;

    /// <summary>Whether an item is the one that is looked for; the same object always is.</summary>
    public event Func<object?, object?, bool>? onScrollAtDataFilterCallback;
    public event Action<int>? onSelectedDataIndexChanged;
    public event Action? onFinishRefreshCallback;

    /// <summary>A search begins, changes or ends: all items, those that pass, and the text.</summary>
    public event Action<IReadOnlyList<object?>, IReadOnlyList<object?>?, string?>? onSetFilterInvoked;

    protected UIWindow? _parentWindow { get; }

    /// <summary>The icons that are bound to an item now.</summary>
    public List<GameItemIconBase> objectsIcons { get; } = [];

    /// <summary>The first item in view.</summary>
    public int currentScrollIndex { get; private set; }
    public IReadOnlyList<object?> itemsData => _items.shown;
    public int itemsQuantity => itemsData.Count;
    public bool hasFilter => _items.isFiltered;
    public bool active { get => view.active; set => view.active = value; }

    /// <summary>When false the player can't scroll.</summary>
    public abstract bool scrollEnabled { get; set; }

    /// <summary>Every icon in view has its layout and its item.</summary>
    public bool allIconsLoaded => objectsIcons.TrueForAll(icon => icon.initialized);

    protected int fullQuantity => _items.all.Count;

    /// <summary>The place of the selected item, or the lowest number there is.</summary>
    public int selectedDataIndex
    {
        get => _selectedDataIndex;
        set
        {
            int former = _selectedDataIndex;
            _selectedDataIndex = value;
            forEachIcon(icon =>
            {
                if (icon.iconIndex == value || icon.iconIndex == former)
                    refreshIcon(icon.iconIndex, icon);
            });
            onSelectedDataIndexChanged?.Invoke(value);
        }
    }

    public void attachPanel(IZephObject parentView) => parentView.addChild(view);

    // ---- the list ----

    /// <summary>Takes a new list; a search goes on in it. The window then draws it with <see cref="refreshPageContent"/>.</summary>
    /// <param name="items">What it shows from now on.</param>
    /// <param name="of">
    /// Whose list it is, such as a quest; that of the window's map object unless told. The list of another one begins at its
    /// start, with nothing selected; the same list keeps its place.
    /// </param>
    public virtual void reloadPanelData(IReadOnlyList<object?> items, object? of = null)
    {
        bool isAnother = _items.replace(items, of ?? _parentWindow?.target);
        if (isAnother)
            _selectedDataIndex = NOTHING;
        if (_items.text is { } text)
            filter(text);
        else
            bind(itemsQuantity);
        if (isAnother)
            scrollAtDataIndex(0);
    }

    /// <summary>Draws every icon in view from its item.</summary>
    public virtual void refreshPageContent()
    {
        forEachIcon(icon => refreshIcon(icon.iconIndex, icon));
        dispatchFinishRefresh();
    }

    public abstract void scrollAtDataIndex(int index);

    /// <summary>Gives the scroll view its number of items, and so new icons to what is in view.</summary>
    protected abstract void bind(int count);

    protected void dispatchFinishRefresh() => onFinishRefreshCallback?.Invoke();

    /// <summary>Icons may leave the list, or join it, meanwhile.</summary>
    public void forEachIcon(Action<GameItemIconBase> action)
    {
        foreach (var icon in objectsIcons.ToArray())
            action(icon);
    }

    // ---- what the scroll view asks for ----

    protected GameItemIconBase newIcon() => (GameItemIconBase)Activator.CreateInstance(_iconType)!;

    protected virtual GameItemIconBase createItem()
    {
        var icon = newIcon();
        icon.parentWindow = _parentWindow;
        icon.loadIcon();
        return icon;
    }

    protected virtual void initItem(int index, GameItemIconBase icon)
    {
        refreshIcon(index, icon);
        if (!objectsIcons.Contains(icon)) // it may only have another item now
            objectsIcons.Add(icon);
        refreshScrollState();
        dispatchFinishRefresh();
    }

    protected void freeItem(GameItemIconBase icon)
    {
        objectsIcons.Remove(icon);
        icon.visible = false;
        refreshScrollState();
    }

    protected virtual void refreshIcon(int dataIndex, GameItemIconBase icon)
    {
        icon.iconIndex = dataIndex;
        icon.setup(itemsData[dataIndex]);
        icon.visible = true;
        icon.view.setScale(1, 1, 1);
    }

    protected virtual void refreshScrollState() =>
        currentScrollIndex = objectsIcons.Count == 0 ? 0 : objectsIcons.Min(icon => icon.iconIndex);

    // ---- searching by text ----

    public void applySearchMovie(TextInput searchMovie)
    {
        _searchMovie = searchMovie;
        searchMovie.onValueChanged += text => setFilter(StringHelper.toLowerCurrentCulture(text));
        searchMovie.onClear += () => resetFilter();
    }

    public void applySearchMovieText(string text)
    {
        _searchMovie?.text = text;
        setFilter(text);
    }

    public void resetSearchMovieText()
    {
        _searchMovie?.text = "";
        resetFilter();
    }

    public void setFilter(string? text)
    {
        if (string.IsNullOrEmpty(text))
            resetFilter();
        else
            filter(text);
        scrollAtDataIndex(0);
    }

    public void resetFilter(bool isNeedRefresh = true)
    {
        bool wasFiltered = hasFilter;
        _items.reset();
        if (!isNeedRefresh)
            return;
        if (wasFiltered)
            bind(itemsQuantity);
        onSetFilterInvoked?.Invoke(_items.all, null, _searchMovie?.text);
    }

    private void filter(string text)
    {
        _items.filter(text, onScrollAtStringFilterCallback ?? _iconForFilter.onFilter);
        bind(itemsQuantity);
        onSetFilterInvoked?.Invoke(_items.all, _items.passed, text);
    }

    // ---- finding an item ----

    /// <summary>Scrolls to an item and gives its icon as soon as that is there. A later call takes the place of one that waits.</summary>
    public virtual void scrollAtData(object? data, Action<GameItemIconBase?>? onComplete = null)
    {
        (_dataForScrollAt, _scrollAtDataCompleteCallback) = (data, onComplete);
        for (int i = 0; i < itemsQuantity; i++)
        {
            if (onScrollAtDataFilterCallback?.Invoke(data, itemsData[i]) == true || ReferenceEquals(data, itemsData[i]))
            {
                scrollAtDataIndex(i);
                return;
            }
        }
    }

    public virtual void resetScrollToData() => (_dataForScrollAt, _scrollAtDataCompleteCallback) = (null, null);

    /// <summary>The icon that shows an item now, or none.</summary>
    public GameItemIconBase? findIconWithData(object? data) => objectsIcons.Find(icon =>
        icon.visible && (onScrollAtDataFilterCallback?.Invoke(data, icon.IconDataEntity) == true || Equals(icon.IconDataEntity, data)));

    /// <returns>The icon, or none while the list still scrolls to it.</returns>
    public GameItemIconBase? findDataAndSelect(object? data)
    {
        var found = findIconWithData(data);
        if (found is null)
            scrollAtData(data, icon => (found = icon)?.setSelected(true));
        else
            found.setSelected(true);
        return found;
    }

    /// <summary>Other items have come into view.</summary>
    protected void completeScrollAtData()
    {
        var (complete, data) = (_scrollAtDataCompleteCallback, _dataForScrollAt);
        resetScrollToData();
        complete?.Invoke(findIconWithData(data));
    }

    // ---- rewards that fly out of the icons ----

    public IReadOnlyDictionary<string, DropParams> getIconsStartParams(IReadOnlyList<ItemMeta> itemsMeta) =>
        StartParams.of(objectsIcons, icon => icon.iconIndex, itemsMeta);

    public Dictionary<string, object> completeVisualParams() => DropHelper.completeVisualParams(objectsIcons);
}
