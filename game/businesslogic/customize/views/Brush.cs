namespace larkmoor.businesslogic.customize.views;

/// <summary>The brush in a building's window: it leads to the building's looks, where it has several.</summary>
public sealed class Brush : ElementControl
{
    [Element] private readonly IZephObject BrushButton = null!;

    private ObjectBase? _target;

    public Brush(IZephObject view) : base(view) =>
        ButtonHelper.setupButton(BrushButton, () => _target?.openCustomizeWindow(), GameContext.text["btnBrush"]);

    public void show(ObjectBase? target)
    {
        _target = target;
        active = target?.isCustomizeEnabled == true;
    }
}
