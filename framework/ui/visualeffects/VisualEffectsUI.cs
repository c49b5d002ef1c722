namespace engine.core.ui.visualeffects;

/// <summary>The effects of the interface by name. What is played is always a copy.</summary>
public sealed class VisualEffectsUI
{
    private readonly Dictionary<string, VisualEffectUIBase> EFFECTS = [];

    private readonly VisualEffectUIBase levelUp;

    public VisualEffectsUI() => levelUp = register(new VisualEffectUI("levelup_fx", false));

    private static VisualEffectsUI all => GameRoot.single<VisualEffectsUI>();

    /// <summary>The player has reached a level.</summary>
    public static VisualEffectUIBase FX_UI => all.levelUp;

    public static VisualEffectUIBase add(string name, bool alwaysOnTop) => all.register(new VisualEffectUI(name, alwaysOnTop));

    public static T addByType<T>(string name, bool alwaysOnTop) where T : VisualEffectUIBase =>
        (T)all.register((T)Activator.CreateInstance(typeof(T), name, alwaysOnTop)!);

    /// <param name="name">May be the path of the effect's file.</param>
    public static VisualEffectUIBase? getByName(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        name = UrlHelper.getFileNameWithoutExtension(name);
        if (all.EFFECTS.TryGetValue(name, out var effect))
            return effect;
        Log.i($"Does't exist effect '{name}'", LogTag._);
        return null;
    }

    private VisualEffectUIBase register(VisualEffectUIBase effect)
    {
        EFFECTS.Add(effect.name, effect);
        return effect;
    }
}
