namespace engine.core.world.layers;

/// <summary>So do objects on land that isn't open.</summary>
public sealed class InactiveLayer : EmptyLayer;
