namespace engine.core.managers.credits;

/// <summary>A role, and everybody who had it.</summary>
public sealed record CreditBlockData(DeveloperRoleData roleData, IReadOnlyList<DeveloperData> developers);
