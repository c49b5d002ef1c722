namespace larkmoor.businesslogic.traveller.models;

/// <summary>Which marker an expedition has on the map.</summary>
public enum TravellerExpeditionColor
{
    PURPLE,
    YELLOW,
    WHITE,
}
