namespace larkmoor.businesslogic.firclicker.views;

/// <summary>A window of the park with two shelves full of things, and a line that says what they are.</summary>
public abstract class ParkShelfWindow : ParkWindow
{
    private const int SHELVES = 2;
    private const int PLACES = 3;

    private static readonly Vec2 CELL = new(180, 240);

    [Element("СloseButton")] private readonly IZephObject _closeButton = null!; // it begins with a Cyrillic letter
    [Element("HelpButton")] private readonly IZephObject _helpButton = null!;
    [Element("HelpButton/QuestionMark")] private readonly ITextFieldZephObject _questionMark = null!;
    [Element("WindowTitle")] private readonly ITextFieldZephObject _windowTitle = null!;
    [Element("DescText")] private readonly ITextFieldZephObject _descText = null!;
    [Element("PanelAnchor")] private readonly IZephObject _panelAnchor = null!;
    [Element("LeftArrow")] private readonly IZephObject _leftArrow = null!;
    [Element("RightArrow")] private readonly IZephObject _rightArrow = null!;

    private InfiniteScrollablePanelBase _items = null!;
    private string _about = "";
    private string _helpText = "";
    private Vec2 _place = null!;

    protected abstract Type cardType { get; }

    /// <summary>What lies there now, as one reads it: along the upper shelf first.</summary>
    protected abstract IReadOnlyList<object> getItems();

    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(_closeButton, _helpButton);
        ButtonHelper.setupButton(_helpButton, () => windows.showVovurazurDialogWindow(_helpText));
        _questionMark.text = "?";
        _items = new(this, cardType, Orientation.Horizontal, new Table(SHELVES, PLACES), SHELVES * PLACES, new Vec2(0, 0), CELL);
        _items.attachPanel(_panelAnchor);
        _items.attachArrows(_leftArrow, _rightArrow);
        _place = new(_panelAnchor.x, _panelAnchor.y);
    }

    /// <summary>What it says instead of its own line when nothing lies there.</summary>
    protected virtual string? emptyKey => null;

    /// <summary>Which one it shows, where there are several.</summary>
    protected virtual object? shelf => null;

    /// <param name="titleKey">Without the other two they stay as they were.</param>
    protected void describe(string titleKey, string? aboutKey = null, string? helpKey = null)
    {
        _windowTitle.text = GameContext.text[titleKey];
        if (aboutKey != null)
            (_about, _helpText) = (GameContext.text[aboutKey], GameContext.text[helpKey ?? aboutKey]);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        var items = getItems();
        _descText.text = items.Count == 0 && emptyKey is { } empty ? GameContext.text[empty] : _about;
        // A single shelf hangs in the middle, and so does what stands on it.
        _panelAnchor.x = _place.x + Math.Max(PLACES - items.Count, 0) * CELL.x / 2;
        _panelAnchor.y = _place.y - (items.Count <= PLACES ? CELL.y / 2 : 0);
        _items.reloadPanelData([.. items.Chunk(SHELVES * PLACES).SelectMany(inColumns)], shelf);
        _items.refreshPageContent();
    }

    /// <summary>The list fills a page column by column.</summary>
    private static IEnumerable<object?> inColumns(object[] page) =>
        from column in Enumerable.Range(0, PLACES) from shelf in Enumerable.Range(0, SHELVES) select page.ElementAtOrDefault(shelf * PLACES + column);
}
