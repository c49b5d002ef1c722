namespace engine.core.extensions;

public static class ItemMetaExtensions
{
    /// <summary>How many of its type a player may own is set by a clan improvement, not by the player's level.</summary>
    public static bool isLimitedByUnionBuff(this ItemMeta? meta) => meta is not null && !meta.objectTypeLimit["union_buff_dependency"].isNull;
}
