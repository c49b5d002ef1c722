using engine.core;
using engine.core.scenes;
using engine.core.world;
using engine.core.world.useractions;

namespace larkmoor.world.useractions;

/// <summary>The player's tools on the map.</summary>
public class LarkmoorWorldUserActionManager(Scene scene, World world) : WorldUserActionManager(scene, world)
{
    public override void setDefaultAction()
    {
    }
}
