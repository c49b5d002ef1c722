using engine.core;
using engine.core.gameobject.display;

namespace larkmoor.gameobjects.display;

/// <summary>All that hangs over the farm's objects, together.</summary>
public sealed class LarkmoorGameObjectUIController : GameObjectUIController
{
    public static LarkmoorGameObjectUIController instance => GameRoot.single<LarkmoorGameObjectUIController>();

    public override void hideAllForUpdate() => LarkmoorGameObjectUI.moveAllAway();
}
