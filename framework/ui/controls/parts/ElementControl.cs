namespace engine.core.ui.controls.parts;

/// <summary>
/// A small piece of a layout with code of its own. A window, part, panel or icon has it as a field with
/// <see cref="ElementAttribute"/>, and gets it made around its element.
/// </summary>
public abstract class ElementControl
{
    protected ElementControl(IZephObject view)
    {
        this.view = view;
        ElementField.fill(this, view);
    }

    public IZephObject view { get; }
    public bool active { get => view.active; set => view.active = value; }
}
