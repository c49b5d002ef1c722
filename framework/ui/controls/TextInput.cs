namespace engine.core.ui.controls;

/// <summary>A box to type in.</summary>
public class TextInput
{
    private string _text = "";

    /// <summary>At every letter that the player types.</summary>
    public event Action<string>? onValueChanged;

    /// <summary>Nothing stands in it any more.</summary>
    public event Action? onClear;

    public string text
    {
        get => _text;
        set
        {
            _text = value;
            if (value.Length == 0)
                onClear?.Invoke();
        }
    }

    protected void dispatchValueChanged(string typed) => onValueChanged?.Invoke(typed);
}
