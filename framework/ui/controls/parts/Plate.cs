namespace engine.core.ui.controls.parts;

/// <summary>A text with whatever it stands on: a label, a note, a ribbon, or nothing. With nothing to say it is gone.</summary>
public class Plate(IZephObject view) : ElementControl(view)
{
    private readonly ITextFieldZephObject _text = view as ITextFieldZephObject ?? view.children.OfType<ITextFieldZephObject>().First();

    public string text => _text.text;

    public void show(string? text)
    {
        active = !string.IsNullOrEmpty(text);
        _text.text = text ?? "";
    }
}
