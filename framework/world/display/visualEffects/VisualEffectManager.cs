using engine.core.gameobject.core;

namespace engine.core.world.display.visualEffects;

/// <summary>Effects that play on the map and on its objects.</summary>
public class VisualEffectManager
{
    public static VisualEffectManager instance => GameRoot.single<VisualEffectManager>();

    public virtual void removeAllEffectsFromObject(ObjectBase obj)
    {
    }
}
