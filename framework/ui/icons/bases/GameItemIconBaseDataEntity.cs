namespace engine.core.ui.icons.bases;

/// <summary>What an icon shows: usually an item.</summary>
public class GameItemIconBaseDataEntity(ItemMeta? itemMeta = null)
{
    public virtual ItemMeta? itemMeta { get; set; } = itemMeta;
    public virtual string description => itemMeta?.description ?? "";
    public virtual string descriptionText => itemMeta?.descriptionText ?? "";

    /// <summary>Windows write what they show anew at every refresh; whether this is what stood there before.</summary>
    public virtual bool isSameThing(GameItemIconBaseDataEntity former) => itemMeta != null && itemMeta == former.itemMeta;

    public string about => $"{description}\n{descriptionText}";

    /// <summary>The picture of an item, of its own one unless another is given.</summary>
    public virtual string? iconBundleUrl(ItemMeta? meta = null) => pictureOf(meta ?? itemMeta);

    /// <summary>The address of an item's picture, as this player sees it in this season.</summary>
    public static string? pictureOf(ItemMeta? meta) => meta is null
        ? null
        : GameContext.gameManager?.abtestManager is { } tests ? tests.iconName(meta) : ResourcePaths.getItemBundleSpecificUrl(meta.iconName);

    public virtual string? iconFullBundleUrl(ItemMeta? meta = null) => ResourcePaths.getItemBundleSpecificUrl((meta ?? itemMeta)?.iconNameFull);
}
