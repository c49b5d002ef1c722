namespace engine.core.social;

/// <summary>A player of the game. There is one object for each farm id, shared by everybody who speaks of that player.</summary>
public class GameUser(string farmID, SocialProfile profile)
{
    public const int UNINITIALIZED = -1;

    public SocialProfile profile { get; } = profile;
    public string farmID { get; } = farmID;
    public int level { get; set; } = UNINITIALIZED;
    public long exp { get; set; } = UNINITIALIZED;
    public long game_coins { get; set; } = UNINITIALIZED;
    public long premium { get; set; } = UNINITIALIZED;
    public int daysInGame { get; set; }
    public int unionScore { get; set; }
    public int seasonPassPoints { get; set; }
    public string? advMarker { get; set; }
    public DateTime birthDate { get; set; }
    public bool isDeveloper { get; set; }

    /// <summary>What developers do with premium currency would spoil the figures.</summary>
    public bool canTrackPremiumValues => !isDeveloper || GameContext.apiManager?.isLocal == true;

    /// <summary>The user who plays here.</summary>
    public virtual bool isPlayer => false;
}
