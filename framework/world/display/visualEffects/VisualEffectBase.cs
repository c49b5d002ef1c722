namespace engine.core.world.display.visualEffects;

/// <summary>Something that happens on the map for a while: dust, a ripple, leaves, smoke. Its name is also that of its file.</summary>
public abstract class VisualEffectBase(string name, bool alwaysOnTop) : AttachedEffect<VisualEffectBase>(name, alwaysOnTop);
