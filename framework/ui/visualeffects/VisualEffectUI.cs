namespace engine.core.ui.visualeffects;

/// <summary>Particles within the interface.</summary>
public class VisualEffectUI(string name, bool alwaysOnTop) : VisualEffectUIBase(name, alwaysOnTop)
{
    protected override string url => ResourcePaths.getUiModelUrl($"effects/{name}/{name}.fbx");

    /// <summary>It belongs to a moment, such as that of a new level.</summary>
    protected override bool mayComeLate => false;

    public override VisualEffectUIBase clone() => new VisualEffectUI(name, alwaysOnTop);

    protected override IZephObject makeModel(string name) => GameContext.gameObjectProvider.createUIEmpty(name);
}
