namespace engine.core.world.useractions;

/// <summary>What the player clicked, and where.</summary>
public readonly record struct ObjectClickInfo(ObjectBase? objBase, Vec3? globalColisPos);
