namespace tamvik;

/// <summary>A text that the player writes. While it is not enabled, it is a label like any other.</summary>
public partial class TextField : Label
{
    public TextField(Typesetter typesetter, string text = "", TextStyle? style = null, string name = "") : base(typesetter, text, style, name) => Enabled = true;

    public bool Enabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            TakesPointer = value;
            Pointer.Press -= PutCaret;
            Pointer.Drag -= Select;
            if (value)
            {
                Pointer.Press += PutCaret;
                Pointer.Drag += Select;
            }
            Repaint();
        }
    }

    /// <summary>Shown while nothing is written.</summary>
    public string Placeholder { get; set => Set(ref field, value); } = "";
    public Color PlaceholderColor { get; set => Set(ref field, value); } = new(149, 104, 60, 160);

    /// <summary>How many characters the player may write; 0 has no limit.</summary>
    public int CharacterLimit { get; set; }
    public bool MultiLine { get; set => Set(ref field, value); }

    /// <summary>Shows a dot for each letter.</summary>
    public bool Password { get; set => Set(ref field, value); }

    /// <summary>Can be read, selected and copied.</summary>
    public bool ReadOnly { get; set; }

    /// <summary>Looks at each character before it is written after so many others; what becomes 0 is left out.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    /// <summary>Looks at the whole text as a letter would make it; what doesn't please it isn't written.</summary>
    public Predicate<string>? Accepts { get; set; }

    public float CaretWidth { get; set => Set(ref field, value); } = 2;
    public Color SelectionColor { get; set => Set(ref field, value); } = new(134, 220, 251, 160);

    /// <summary>Places between the letters; those between the two are selected.</summary>
    public int Caret { get => Math.Min(caret, Text.Length); set => MoveCaret(value, Anchor); }
    public int Anchor { get => Math.Min(anchor, Text.Length); set => MoveCaret(Caret, value); }

    public bool Focused => host != null;

    /// <summary>The player has changed the text.</summary>
    public event Action<string>? Changed;

    /// <summary>The text is written: Enter was pressed, or the player went elsewhere.</summary>
    public event Action<string>? Submitted;

    /// <summary>Enter has ended the writing, rather than a click elsewhere.</summary>
    public bool IsEntered { get; private set; }
    public event Action? FocusGained;
    public event Action? FocusLost;

    /// <summary>Until the player comes here anew, Escape takes nothing of what he writes. He writes on.</summary>
    public void Keep() => isKept = true;

    protected override Element Create() => new TextField(typesetter);

    protected override void TakeFrom(Element other)
    {
        base.TakeFrom(other);
        var field = (TextField)other;
        (Enabled, MultiLine, Password, ReadOnly) = (field.Enabled, field.MultiLine, field.Password, field.ReadOnly);
        (Placeholder, PlaceholderColor, CharacterLimit, Validate, Accepts) = (field.Placeholder, field.PlaceholderColor, field.CharacterLimit, field.Validate, field.Accepts);
        (CaretWidth, SelectionColor) = (field.CaretWidth, field.SelectionColor);
    }
}
