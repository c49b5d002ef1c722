namespace tamvik;

/// <summary>A text that the player writes.</summary>
public class TextField(Typesetter typesetter, string text = "", TextStyle? style = null, string name = "") : Label(typesetter, text, style, name)
{
    /// <summary>Shown while nothing is written.</summary>
    public string Placeholder { get; set; } = "";
    public Color PlaceholderColor { get; set; } = new(149, 104, 60, 160);

    /// <summary>0 has no limit.</summary>
    public int CharacterLimit { get; set; }
    public bool MultiLine { get; set; }
    public bool Password { get; set; }
    public bool ReadOnly { get; set; }

    /// <summary>Looks at each character before it is written; what becomes 0 is left out.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    public float CaretWidth { get; set; } = 2;
    public Color SelectionColor { get; set; } = new(134, 220, 251, 160);

    /// <summary>Places in the text; the letters between them are selected.</summary>
    public int Caret { get; set; }
    public int Anchor { get; set; }

    public bool Focused { get; private set; }

    /// <summary>The player has changed the text.</summary>
    public event Action<string>? Changed;

    /// <summary>Enter was pressed, or the player went elsewhere.</summary>
    public event Action<string>? Submitted;
    public event Action? FocusGained;
    public event Action? FocusLost;

    internal void Take(bool focused)
    {
        if (Focused == focused) return;
        Focused = focused;
        (focused ? FocusGained : FocusLost)?.Invoke();
        if (!focused) Submitted?.Invoke(Text);
    }

    internal void Write(string text)
    {
        Text += text;
        Changed?.Invoke(Text);
    }

    protected override Element Create() => new TextField(Typesetter, Text, Style)
    {
        Placeholder = Placeholder, PlaceholderColor = PlaceholderColor, CharacterLimit = CharacterLimit, MultiLine = MultiLine,
        Password = Password, ReadOnly = ReadOnly, Validate = Validate, CaretWidth = CaretWidth, SelectionColor = SelectionColor,
    };
}
