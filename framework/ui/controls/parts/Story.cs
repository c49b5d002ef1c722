namespace engine.core.ui.controls.parts;

/// <summary>Something to read, which scrolls when it is long: headings, and what stands under each.</summary>
public sealed class Story : ElementControl
{
    private const int HEADING = 28;
    private const float GAP = 0.3f;

    [Element] private readonly IZephObject TextContainer = null!;
    [Element("TextContainer/Content")] private readonly IZephObject Content = null!;
    [Element] private readonly IZephObject Scrollbar = null!;

    private readonly ScrollbarControl _scrollBar = new();
    private readonly List<ITextFieldZephObject> _fields = [];

    public Story(IZephObject view) : base(view) => _scrollBar.init(Content, TextContainer, Scrollbar);

    /// <summary>How a text gets into its field: some languages need other lines. It also hears whether it is a heading.</summary>
    public Action<ITextFieldZephObject, string, bool> write { get; set; } = static (field, text, _) => field.text = text;

    /// <param name="size">Of the letters under the headings.</param>
    public void tell(int size, params IEnumerable<(string heading, string text)> paragraphs)
    {
        _fields.ForEach(field => field.destroy());
        _fields.Clear();
        foreach (var (heading, text) in paragraphs)
        {
            add(heading, isHeading: true, new TextFormat(HEADING, LanguageHelper.getCorrectFont("/font/Tahoma-Bold-Ex.otf"), (int)Align.UpperLeft, "#5c3826"));
            add(text, isHeading: false, new TextFormat(size, LanguageHelper.getCorrectFont("/font/TAHOMA.ttf"), (int)Align.UpperLeft, "#9f462e"));
        }
        Content.width = TextContainer.width;
        Content.height = Math.Max(_fields.Sum(field => field.height), TextContainer.height);
        float top = Content.height / 2;
        foreach (var field in _fields)
        {
            field.y = top - field.height / 2;
            top -= field.height;
        }
        _scrollBar.onContentUpdated();
        _scrollBar.setDefaultPosition(Align.UpperCenter);
    }

    private void add(string text, bool isHeading, TextFormat format)
    {
        if (text == "")
            return;
        (format.horizontalWrapMode, format.verticalWrapMode) = (0, 1); // lines break, and none is cut off
        var field = GameContext.gameObjectProvider.createUITextField("generatedField", format);
        (field.width, field.height) = (TextContainer.width, format.size * 2);
        write(field, text, isHeading);
        field.height = field.boundsMaxSize.y + format.size * GAP;
        Content.addChild(field);
        _fields.Add(field);
    }

    /// <summary>It stays where it is, also when it was just pushed.</summary>
    public void stop() => _scrollBar.forceStopResultMovingOfContent();
}
