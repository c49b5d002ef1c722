using engine.core.social;

namespace engine.core.managers.unions;

/// <summary>A clan. Its id counts only together with the server on which it was founded.</summary>
public class Union(string unionCreatorId, string unionId)
{
    public string unionCreatorId { get; } = unionCreatorId;
    public string unionId { get; } = unionId;
    public string uniqUnionID => $"{unionCreatorId}_{unionId}";

    /// <summary>Its members, those with the highest score first.</summary>
    public virtual List<GameUser> unionActiveUsers => [];
}
