namespace larkmoor.businesslogic.traveller.models.enums;

/// <summary>How far an expedition is: untouched, being packed for, packed, under way, over.</summary>
public enum TravellerExpeditionState
{
    NOT_ACTIVE = 0,
    PREPARE = 5,
    WAIT_TO_START = 10,
    ACTIVE = 20,
    FINISHED = 40,
}
