namespace larkmoor.businesslogic.traveller.models.enums;

/// <summary>How far a season is. Only the game itself waits for an answer; everything else the server says.</summary>
public enum TravellerState
{
    WAITING = -10,
    NOT_ACTIVE = 0,
    WAIT_TO_START = 10,
    ACTIVE = 20,
    WAIT_FOR_FINISH = 30,
    FINISHED = 40,
}
