namespace engine.core.ui.controls;

/// <summary>A line of texts of different looks, such as a price with a coloured number; or one plain text in its place.</summary>
public class MultipartTextField
{
    private readonly IZephObject _resource;
    private readonly List<TextFieldPart> _textFields = [];
    private readonly ITextFieldZephObject _simpleText;

    /// <param name="resource">Holds "TextFieldPart_1" and so on, and "TextSimpleView".</param>
    /// <param name="correctionFactor">Between the size of the letters and the room that they get.</param>
    public MultipartTextField(IZephObject resource, int partsCount, float correctionFactor = 1)
    {
        _resource = resource;
        for (int i = 1; i <= partsCount; i++)
        {
            if (resource.findChildByName($"TextFieldPart_{i}") is not ITextFieldZephObject field)
                throw new ArgumentException("MultipartTextField initialization failed! No suitable GameObject found.");
            _textFields.Add(new TextFieldPart(field, correctionFactor));
        }
        _simpleText = resource.getChild<ITextFieldZephObject>("TextSimpleView")!;
        _simpleText.active = false;
    }

    public float width { get; private set; }
    public Align align { get; set; } = Align.MiddleCenter;

    /// <summary>The pieces show, not the plain text.</summary>
    public bool isMultiActive { get; private set; }
    public bool active { get => _resource.active; set => _resource.active = value; }

    /// <param name="values">One for each piece.</param>
    /// <param name="startOffset">Room before the first.</param>
    public void setText(IReadOnlyList<string> values, float startOffset = 0)
    {
        if (values.Count != _textFields.Count)
            throw new ArgumentException("MultipartTextField set text failed! Invalid count of arguments!");
        float offset = startOffset;
        for (int i = 0; i < values.Count; i++)
        {
            _textFields[i].text = values[i];
            offset += _textFields[i].width;
        }
        _resource.width = width = offset;
        alignText();
    }

    public void setAlign(Align align) => this.align = align;

    /// <summary>Puts the pieces side by side, and the line to its place in the parent.</summary>
    public void alignText()
    {
        float x = -_resource.width / 2;
        foreach (var part in _textFields)
        {
            part.x = x;
            x += part.width;
        }
        float edge = ((_resource.parent?.width ?? 0) - width) / 2;
        if (align is Align.MiddleLeft or Align.MiddleRight or Align.MiddleCenter)
            _resource.x = align == Align.MiddleLeft ? -edge : align == Align.MiddleRight ? edge : 0;
    }

    // ---- one piece, counted from 1 ----

    public void setTextFormat(int partNumber, TextFormat format) => part(partNumber)?.textField.textFormat = format;
    public void setTextColor(int partNumber, string color) => part(partNumber)?.textField.color = color;
    public TextFormat? getTextFormat(int partNumber) => part(partNumber)?.textField.textFormat;

    private TextFieldPart? part(int number) => _textFields.ElementAtOrDefault(number - 1);

    // ---- the plain text ----

    public void setTextSimple(string text) => _simpleText.text = text;

    public void activateMulti() => switchMultiMode(true);

    public void activateSimple()
    {
        switchMultiMode(false);
        _resource.x = 0;
    }

    public void switchMultiMode(bool isMulti)
    {
        isMultiActive = isMulti;
        foreach (var part in _textFields)
            part.active = isMulti;
        _simpleText.active = !isMulti;
    }
}
