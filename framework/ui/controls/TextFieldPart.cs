namespace engine.core.ui.controls;

/// <summary>One piece of a line of texts. It is as wide as what stands in it.</summary>
public class TextFieldPart
{
    private readonly float _correctionFactor;
    private readonly float _room;

    public TextFieldPart(ITextFieldZephObject textField, float correctionFactor)
    {
        this.textField = textField;
        format = textField.textFormat;
        _correctionFactor = correctionFactor;
        _room = textField.width;
        textField.setPivot(new Vec2(0, 0.5f));
    }

    public ITextFieldZephObject textField { get; }
    public TextFormat? format { get; }
    public float width => textField.boundsMaxSize.x * _correctionFactor;
    public float height => textField.boundsMaxSize.y * _correctionFactor;
    public float x { get => textField.x; set => textField.x = value; }
    public float y { get => textField.y; set => textField.y = value; }
    public bool active { get => textField.active; set => textField.active = value; }

    public string text
    {
        get => textField.text;
        set
        {
            textField.text = value;
            textField.width = _room; // the last text's width would make a longer one small
            textField.width = width;
        }
    }
}
