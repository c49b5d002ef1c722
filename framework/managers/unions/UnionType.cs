namespace engine.core.managers.unions;

public enum UnionType
{
    /// <summary>Whoever fits in may come.</summary>
    OPEN_UNION_TYPE = 0,

    /// <summary>The owner decides who may.</summary>
    CLOSE_UNION_TYPE = 1,
}
