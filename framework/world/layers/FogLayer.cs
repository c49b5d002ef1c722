using engine.core.world.display.render;

namespace engine.core.world.layers;

/// <summary>The clouds over ground that isn't open yet.</summary>
public sealed class FogLayer : GroupedLayer
{
    public override int mergeType => MergeType.FOG;
    public override string meshName => "mrgFog_";
    public override int renderLayer => World3DLayers.FOGS;
    public override IZephObject branch => World3DLayers.fogLayer;
}
