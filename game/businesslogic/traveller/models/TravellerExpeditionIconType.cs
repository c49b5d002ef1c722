namespace larkmoor.businesslogic.traveller.models;

/// <summary>What stands on the marker: the traveller herself, her airship, or that it is done.</summary>
public enum TravellerExpeditionIconType
{
    FACE,
    TRANSPORT,
    DONE_MARK,
}
