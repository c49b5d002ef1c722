namespace engine.core.world.layers;

/// <summary>Grass stands on the map by itself.</summary>
public sealed class GrassLayer : EmptyLayer;
