namespace engine.core.managers.unions;

/// <summary>A member's role in a clan.</summary>
public enum UnionUserStatus
{
    UNION_USER_STATUS_OWNER = 0,
    UNION_USER_STATUS_CEO = 1,
    UNION_USER_STATUS_USER = 2,
    UNION_USER_STATUS_BEGINNER = 3,
    UNION_USER_STATUS_OUT = 4,

    /// <summary>Asked to join, and waits for the owner's word.</summary>
    UNION_USER_STATUS_PENDING = 5,

    /// <summary>A role that this program doesn't know.</summary>
    UNION_USER_STATUS_DEFAULT = 6,
}
