namespace engine.core.rewardmanager;

/// <summary>Something that a command needs and the player lacks, or a limit that it would pass.</summary>
public class ResourceError(int code, ItemMeta? meta, long requiredErrorQuantity, long currentErrorQuantity, string? unlockerName = null) : Exception
{
    public static readonly int INSUFFICIENT_RESOURCE = Shortage.INSUFFICIENT_RESOURCE;
    public static readonly int WRONG_RESOURCE = Shortage.WRONG_RESOURCE;
    public static readonly int LIMIT_IS_REACHED = Shortage.LIMIT_IS_REACHED;
    public static readonly int NEED_DEPENDENCY_OBJECT = Shortage.NEED_DEPENDENCY_OBJECT;
    public static readonly int NEED_MODE_POWER = Shortage.NEED_MODE_POWER;
    public static readonly int PSEUDO_LIMIT_IS_REACHED = Shortage.PSEUDO_LIMIT_IS_REACHED;

    public ResourceError(Shortage shortage)
        : this(shortage.code, shortage.item as ItemMeta, shortage.required, shortage.current, shortage.unlockerName)
    {
    }

    public int code { get; } = code;
    public ItemMeta? meta { get; } = meta;

    /// <summary>How many are needed, or the limit.</summary>
    public long requiredErrorQuantity { get; } = requiredErrorQuantity;

    /// <summary>How many there were when the check was made.</summary>
    public long currentErrorQuantity { get; } = currentErrorQuantity;

    /// <summary>The item that waives the requirement.</summary>
    public string? unlockerName { get; } = unlockerName;
    public ItemMeta? unlockerMeta => ObjectManager.getMetaByName(unlockerName);

    /// <summary>The first thing that a deed lacks can look for all of them once more: what waited before that deed may be paid by now.</summary>
    public Func<List<ResourceError>>? findAnew { get; set; }

    /// <summary>How many there are now.</summary>
    public long currentGameQuantity => meta == null ? 0 : GameContext.gameManager.rewardManager.getResourceGetter(meta);
    public override string Message => ToString();

    public override string ToString() =>
        $"code:{code} metaName:{meta?.itemName} reqQuantity:{requiredErrorQuantity} curQuantity:{currentErrorQuantity}";
}
