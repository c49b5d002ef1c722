namespace larkmoor.businesslogic.firclicker.models;

/// <summary>What a decoration of the park's shops brings beside itself.</summary>
/// <param name="charm">None for what isn't a decoration.</param>
/// <param name="hasBox">There is a great box in it, for whoever doesn't have the thing yet.</param>
public readonly record struct FirDecorExtras(string charm, bool hasBox)
{
    public static FirDecorExtras of(IShopItem? item)
    {
        if (item?.shopDepartment != GameShopDepartments.DECOR || item.itemRequirements is not { } list)
            return new("", false);
        var gains = list.getPositiveRewardsArray();
        float? charm = gains.Find(gain => gain.meta?.itemName == LarkmoorResourceNames.ATTRACTIVENESS_EXP)?.requiredQuantity;
        return new(charm is null ? "" : $"+{charm}", gains.Exists(gain => gain.meta?.itemName == LarkmoorResourceNames.FIR_TREMENDOUS_GIFT) && countOf(item.meta) == 0);
    }

    /// <summary>In the barn, in the shed and on the map.</summary>
    public static long countOf(ItemMeta item) => GameContext.gameManager.storageManager.getItemQuantity(item.id)
        + GameContext.gameManager.shedManager!.countObjectInShed(item.id) + GameContext.world.objects.getObjectsByItemName(item.itemName).Count;
}
