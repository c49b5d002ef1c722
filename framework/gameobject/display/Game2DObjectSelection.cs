namespace engine.core.gameobject.display;

/// <summary>Flat objects have no outline.</summary>
public sealed class Game2DObjectSelection(ObjectBase target) : GameObjectSelection(target)
{
    public override void show(uint color)
    {
    }
}
