namespace larkmoor.world.useractions;

/// <summary>One crop for bed after bed.</summary>
internal sealed class Sowing(ItemMeta crop)
{
    public ItemMeta crop { get; } = crop;

    /// <summary>The player is told what is missing.</summary>
    public bool isAffordable => GameContext.gameShopUtils.isEnoughToBuy(crop, Command.CREATE, true, 0, 1);

    /// <summary>A bed that is empty, or only needs digging.</summary>
    public static bool isPossibleOn(ObjectBase? obj) => obj is GardenBedBase { isGhost: false } bed && (bed.isWait || bed.isDirty);

    /// <summary>True when the crop is in the earth.</summary>
    public bool sow(GardenBedBase bed)
    {
        if (bed.isDirty)
        {
            bed.refuse("msgNeedToDig");
            return false;
        }
        bed.seedPlant(crop);
        return true;
    }
}
