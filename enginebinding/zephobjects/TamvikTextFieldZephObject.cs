/*
 * Wraps an engine label as a text field that becomes an input box only on demand. Until then the
 * text is remembered as given while the label shows a punctuated form; afterwards the box's own
 * text counts. A TextFormat is turned into the label's style by styleOf, which subclasses can
 * replace, and is applied again when the format, a colour or notTranslate changes. Subscribing to
 * an event, or using input, readOnly or accepts, goes through initInput, which needs the element
 * to be a TextField.
 */
using engine.core.localization;
using engine.core.ui.utils;

namespace tamvikwrapper.zephobjects;

/// <summary>
/// A label, and from the first interest in what is typed on a box to write in. The engine joins and orders the letters of
/// every script itself, so texts go in as they are read.
/// </summary>
public class TamvikTextFieldZephObject : TamvikUIZephObject, ITextFieldZephObject
{
    private const int INPUT_CARET_WIDTH = 4;
    private const char PERSIAN_ZERO = '\u06F0';
    private const float PERSIAN_DIGITS_APART = 0.07f; // of their height: joined letters need nothing between them, but thin digits run into one another

    private TextFormat? _textFormat;
    /// <summary>
    /// Null until a text is set or copied in; the getter then falls back to what the label holds.
    /// </summary>
    private string? _given;
    private bool _input;
    private bool _hasInputComponent;

    private Action<string>? _onValueChanged;
    private Action<string>? _onSubmit;
    private Action? _onSelect;
    private Action? _onDeselect;

    public TamvikTextFieldZephObject(Label label, TextFormat? textFormat, bool useSettingsFromGo = false, bool withTmpRoot = true)
        : base(label, useSettingsFromGo, withTmpRoot)
    {
        // A box that comes with a format stays switched off until initInput enables it.
        if (label is TextField box && textFormat != null)
            box.Enabled = false;
        // Runs applyFormat at once, and with it the virtual styleOf, so an override must not rely
        // on anything its own constructor body sets.
        this.textFormat = textFormat;
    }

    protected Label label => (Label)element;

    /// <summary>A label gives back what it was given, without the blanks that it shows in some languages.</summary>
    public string text
    {
        get => _hasInputComponent ? label.Text : _given ?? label.Text;
        set
        {
            _given = value ?? "";
            // An input box gets the text unpunctuated, because the getter reads it back from the
            // label and would return the additions as if they had been typed.
            label.Text = _hasInputComponent ? _given : LanguageHelper.punctuate(_given);
        }
    }

    public virtual void setWrapAndFitText(string text)
    {
        // Wrapping is only ever switched on here; in other languages the label keeps the setting
        // it had.
        if (isJapanese)
            label.Style = label.Style with { Wrap = true };
        this.text = text;
    }

    public void setPreferredFontSize(string text) => this.text = text;

    public TextFormat? textFormat
    {
        get => _textFormat;
        set
        {
            _textFormat = value;
            applyFormat();
        }
    }

    public string color
    {
        set
        {
            // Writes into the format object itself, so whoever else holds it sees the new colour
            // too. Without a format nothing changes.
            _textFormat?.color = value;
            applyFormat();
        }
    }

    public string outlineColor
    {
        set
        {
            if (_textFormat == null)
                return;
            _textFormat.outline = _textFormat.outline with { color = value };
            applyFormat();
        }
    }

    /// <summary>How large the text itself wants to be.</summary>
    public override Vec3 boundsMaxSize { get => label.Lines.Size.toVec3(); set { } }

    protected sealed override TamvikUIZephObject wrapCopy(Element copied, bool keepsSize)
    {
        // The format is copied so that recolouring one field leaves the other alone. The text goes
        // straight into _given, past the setter, so the copied label is not punctuated a second
        // time.
        var copy = copyOf((Label)copied, _textFormat?.copy(), keepsSize);
        copy.notTranslate = notTranslate;
        copy._given = text;
        return copy;
    }

    protected virtual TamvikTextFieldZephObject copyOf(Label copied, TextFormat? format, bool keepsSize) => new(copied, format, keepsSize, withTmpRoot: false);

    protected virtual TextStyle styleOf(TextFormat format, TextStyle former) => TextFormats.styleOf(format, former);

    private static bool isJapanese => GameContext.text is { isJapaneseLanguage: true } || GameContext.apiManager is { platform: not null, isJapanNetwork: true };

    private void applyFormat()
    {
        if (_textFormat == null)
            return;
        bool isPersian = GameContext.text is { isPersianLanguage: true } && !notTranslate;
        // The former style goes in as well, so styleOf can carry over what the format does not
        // say.
        var style = styleOf(_textFormat, label.Style);
        // For Persian the letter spacing is the larger of the outline and 7% of the size: size 30
        // gives 2.1, unless the outline is wider, say 3. Otherwise the spacing from styleOf stays.
        label.Style = style with
        {
            RightToLeft = isPersian ? true : null, Zero = isPersian ? PERSIAN_ZERO : '0',
            LetterSpacing = isPersian ? MathF.Max(style.Outline, style.Size * PERSIAN_DIGITS_APART) : style.LetterSpacing,
        };
    }

    // ---- writing ----

    public event Action<string>? onValueChanged { add { initInput(); _onValueChanged += value; } remove => _onValueChanged -= value; }
    /// <summary>
    /// Subscribing is enough to turn the label into an input box; unsubscribing does not turn it
    /// back.
    /// </summary>
    public event Action<string>? onSubmit { add { initInput(); _onSubmit += value; } remove => _onSubmit -= value; }
    public bool isEntered => _hasInputComponent && inputComponent.IsEntered;
    public event Action? onSelect { add { initInput(); _onSelect += value; } remove => _onSelect -= value; }
    public event Action? onDeselect { add { initInput(); _onDeselect += value; } remove => _onDeselect -= value; }

    public bool input
    {
        get => _input;
        set
        {
            // initInput enables the box on first use, so the value has to be set after it, or a
            // first false would be lost.
            initInput().Enabled = value;
            _input = value;
        }
    }

    /// <summary>
    /// Even reading this makes the field an input box.
    /// </summary>
    public bool readOnly { get => initInput().ReadOnly; set => initInput().ReadOnly = value; }

    public bool notTranslate
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // The Persian settings depend on this flag, so the style must be worked out again.
            applyFormat();
        }
    }

    /// <summary>Counts from the moment on when the field can be written in.</summary>
    public int characterLimit
    {
        get => _hasInputComponent ? inputComponent.CharacterLimit : 0;
        set
        {
            if (_hasInputComponent)
                inputComponent.CharacterLimit = value;
        }
    }

    public Predicate<string>? accepts { set => initInput().Accepts = value; }

    public TextField inputComponent => (TextField)element;

    private TextField initInput()
    {
        // The cast comes before the flag is set, so a plain label throws here and stays a label.
        var box = inputComponent;
        if (_hasInputComponent)
            return box;
        // Guards the subscriptions below: run twice, they would report each change twice.
        _hasInputComponent = true;
        // What is typed must appear as it is and not be read as markup.
        label.Style = label.Style with { Markup = false };
        box.TakesPointer = true;
        box.CaretWidth = INPUT_CARET_WIDTH;
        box.Enabled = true;
        // The handlers look up the delegate when the box fires, so listeners that subscribe later
        // are heard as well.
        box.Changed += changed => _onValueChanged?.Invoke(changed);
        box.Submitted += written => _onSubmit?.Invoke(written);
        box.FocusGained += () => _onSelect?.Invoke();
        box.FocusLost += () => _onDeselect?.Invoke();
        return box;
    }
}
