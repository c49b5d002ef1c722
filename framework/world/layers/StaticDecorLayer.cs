/*
 * Sets what GroupedLayer needs for decorations: they always merge, on the game object layer, under
 * the static decor branch.
 */
using engine.core.world.display.render;

namespace engine.core.world.layers;

/// <summary>Decorations.</summary>
public sealed class StaticDecorLayer : GroupedLayer
{
    public override int mergeType => MergeType.ALWAYS;
    public override string meshName => "mrgStaticDecor_";
    public override int renderLayer => World3DLayers.GAME_OBJECT;
    public override IZephObject branch => World3DLayers.staticDecorLayer;
}
