namespace larkmoor.server;

/// <summary>What somebody is in a clan, as the client numbers it.</summary>
public enum ClanRole
{
    Owner = 0,
    Officer = 1,
    Member = 2,
    Beginner = 3,
    Asking = 5,
}
