using engine.core.managers.drop;
using engine.core.ui.controls;

namespace engine.core.ui.panel;

// Finding an item, by what it is and by what the player types.
public partial class ScrollablePanelBase
{
    private TextInput? _searchMovie;

    /// <summary>Whether an item passes a search; without a handler the icon's <c>onFilter</c> says it.</summary>
    public event Func<string, object?, bool>? onScrollAtStringFilterCallback;

    /// <summary>Whether an item is the one that is looked for; without a handler it is the same object.</summary>
    public event Func<object?, object?, bool>? onScrollAtDataFilterCallback;

    public bool hasFilter => _items.isFiltered;

    /// <summary>Shows the page of an item.</summary>
    /// <returns>Its icon.</returns>
    public GameItemIconBase? scrollAtData(object? data)
    {
        resetFilter();
        int found = 0;
        while (found < itemsQuantity && !isMatch(itemsData[found]))
            found++;
        currentScrollIndex = found < itemsQuantity ? found / itemsPerPage * itemsPerPage : 0;
        refreshPageContent();
        return findIconWithData(data);

        bool isMatch(object? item) => onScrollAtDataFilterCallback?.Invoke(data, item) ?? ReferenceEquals(data, item);
    }

    /// <summary>The icon that shows an item now, or none.</summary>
    public GameItemIconBase? findIconWithData(object? data) => objectsIcons?.Find(icon =>
        icon.visible && (onScrollAtDataFilterCallback is { } isIt ? isIt(data, icon.IconDataEntity) : Equals(icon.IconDataEntity, data)));

    public void findDataAndSelect(object? data) => (findIconWithData(data) ?? scrollAtData(data))?.setSelected(true);

    // ---- searching by text ----

    public void setFilter(string? text)
    {
        if (string.IsNullOrEmpty(text))
            resetFilter();
        else
            _items.filter(text, passes);
        resetPage();
    }

    public void resetFilter() => _items.reset();

    /// <param name="onCleared">Draws the window anew when the box is empty again.</param>
    public void applySearchMovie(TextInput searchMovie, Action? onCleared = null)
    {
        _searchMovie = searchMovie;
        searchMovie.onValueChanged += text => setFilter(StringHelper.toLowerCurrentCulture(text));
        searchMovie.onClear += () =>
        {
            resetFilter();
            onCleared?.Invoke();
        };
    }

    public void applySearchMovieText(string text)
    {
        if (_searchMovie is null)
            return;
        _searchMovie.text = text;
        setFilter(text);
    }

    public void resetSearchMovieText()
    {
        _searchMovie?.text = "";
        resetFilter();
    }

    private bool passes(string text, object? item) => onScrollAtStringFilterCallback?.Invoke(text, item) ?? objectsIcons?[0].onFilter(text, item) ?? true;

    // ---- rewards that fly out of the icons ----

    public Dictionary<string, DropParams> getIconsStartParams(IReadOnlyList<ItemMeta> itemsMeta) =>
        StartParams.of(objectsIcons!.Where(icon => icon.visible), icon => currentScrollIndex + icon.iconIndex, itemsMeta);

    public Dictionary<string, object> completeVisualParams() => DropHelper.completeVisualParams(objectsIcons!);
}
