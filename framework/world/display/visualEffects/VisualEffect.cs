/*
 * Makes copies of itself and an empty 3D object as model, and names its file after the effect, so
 * smoke asks for effects/smoke/smoke.fbx.
 */
namespace engine.core.world.display.visualEffects;

/// <summary>Particles on the map.</summary>
public class VisualEffect(string name, bool alwaysOnTop = false) : VisualEffectBase(name, alwaysOnTop)
{
    protected override string url => ResourcePaths.get3dModelUrl($"effects/{name}/{name}.fbx");

    public override VisualEffectBase clone() => new VisualEffect(name, alwaysOnTop);

    protected override IZephObject makeModel(string name) => GameContext.gameObjectProvider.create3DEmpty(name);
}
