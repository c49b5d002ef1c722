namespace engine.core.social;

/// <summary>What somebody is to the player.</summary>
public enum NeighbourStatus
{
    UNDEFINED = -1,

    /// <summary>A friend on the social network, and no neighbour in the game.</summary>
    SOCIAL = 0,
    ACTIVE = 1,
    INCOMING_REQUEST = 2,
    OUTGOING_REQUEST = 3,
}
