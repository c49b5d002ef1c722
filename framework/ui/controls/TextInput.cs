namespace engine.core.ui.controls;

/// <summary>A box to type in, with a hint while it is empty and a button that empties it.</summary>
public class TextInput
{
    private string _value;
    private bool _focused;
    private bool _enabled = true;

    public TextInput(ITextFieldZephObject textField, IZephObject? placeHolder = null, IZephObject? buttonClear = null, int characterLimit = 0)
    {
        (this.textField, this.placeHolder, this.buttonClear) = (textField, placeHolder, buttonClear);
        _value = textField.text ?? "";
        textField.input = true;
        textField.characterLimit = characterLimit;
        textField.onValueChanged += onTyped;
        textField.onSubmit += onSubmit;
        textField.onSelect += () => focus(true);
        textField.onDeselect += () => focus(false);
        if (buttonClear != null)
            ButtonHelper.setupButton(buttonClear, clearAndWrite);
        update();
        UIAlignHelper.changeTextAlignForPersianLanguage(textField, Align.MiddleRight);
    }

    /// <summary>At every letter that the player types.</summary>
    public event Action<string>? onValueChanged;

    /// <summary>The player has finished it with the enter key.</summary>
    public event Action<string>? onEnter;

    /// <summary>Nothing stands in it any more.</summary>
    public event Action? onClear;

    public ITextFieldZephObject textField { get; }
    public IZephObject? placeHolder { get; }
    public IZephObject? buttonClear { get; }
    public int characterLimit { set => textField.characterLimit = value; }

    public string text
    {
        get => _value;
        set
        {
            _value = value ?? "";
            textField.text = _value;
            update();
            if (_value.Length == 0)
                onClear?.Invoke();
        }
    }

    public bool enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            textField.input = value;
            update();
            placeHolder?.active &= value;
            buttonClear?.active &= value;
        }
    }

    public void clear() => text = "";

    /// <summary>Whoever empties it wants to write something else.</summary>
    private void clearAndWrite()
    {
        clear();
        write();
    }

    /// <summary>What the player types goes in here from now on.</summary>
    public void write() => GameContext.uiSettings?.writeInto(textField);

    private void onTyped(string typed)
    {
        _value = typed;
        update();
        onValueChanged?.Invoke(typed);
    }

    private void onSubmit(string typed)
    {
        _focused = false;
        if (textField.isEntered)
            onEnter?.Invoke(typed);
    }

    private void focus(bool value)
    {
        _focused = value;
        update();
    }

    private void update()
    {
        buttonClear?.active = _value.Length > 0;
        placeHolder?.active = _value.Length == 0 && !_focused;
    }
}
