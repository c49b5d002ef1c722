namespace engine.core.world.layers;

/// <summary>Objects on land that isn't open stand on the map by themselves, as grass does.</summary>
public sealed class InactiveLayer : EmptyLayer;
