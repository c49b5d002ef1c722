using engine.core.world.display.visualEffects;

namespace engine.core.ui.visualeffects;

/// <summary>An effect within the interface.</summary>
public abstract class VisualEffectUIBase(string name, bool alwaysOnTop) : AttachedEffect<VisualEffectUIBase>(name, alwaysOnTop)
{
    /// <summary>For effects that have settings.</summary>
    public void setParams(Json prms)
    {
    }
}
