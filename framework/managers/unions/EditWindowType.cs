namespace engine.core.managers.unions;

/// <summary>What the small window edits.</summary>
public enum EditWindowType
{
    EDIT_UNION_NAME_TYPE = 0,
    EDIT_UNION_DESCRIPTION_TYPE = 1,
}
