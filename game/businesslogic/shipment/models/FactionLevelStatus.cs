namespace larkmoor.businesslogic.shipment.models;

/// <summary>Where a level lies, seen from the one that is reached.</summary>
public static class FactionLevelStatus
{
    public const int PREVIOUS_LEVEL_STATUS = -1;
    public const int CURRENT_LEVEL_STATUS = 0;
    public const int NEXT_LEVEL_STATUS = 1;
}
