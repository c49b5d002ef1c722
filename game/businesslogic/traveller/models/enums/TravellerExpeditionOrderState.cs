namespace larkmoor.businesslogic.traveller.models.enums;

/// <summary>How far one of the three orders is. Without a quest its place waits for the server.</summary>
public enum TravellerExpeditionOrderState
{
    WAIT_FOR_INFO = 0,
    ACTIVE = 1,
    FINISHED = 2,
}
