namespace engine.core.interfaces;

/// <summary>A label, and with <see cref="input"/> a box to type in.</summary>
public interface ITextFieldZephObject : IZephObject
{
    string text { get; set; }
    void setWrapAndFitText(string text);
    void setPreferredFontSize(string text);
    int characterLimit { get; set; }

    /// <summary>Whether the player may write what would then stand there.</summary>
    Predicate<string>? accepts { set; }
    TextFormat? textFormat { get; set; }
    string color { set; }
    string outlineColor { set; }

    event Action<string>? onValueChanged;
    event Action<string>? onSubmit;

    /// <summary>With the enter key, and not by going elsewhere.</summary>
    bool isEntered { get; }
    event Action? onSelect;
    event Action? onDeselect;

    bool input { get; set; }
    bool readOnly { get; set; }

    /// <summary>Text that other people wrote is not shaped again.</summary>
    bool notTranslate { get; set; }
}
