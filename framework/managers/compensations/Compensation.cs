using engine.core.managers.location;

namespace engine.core.managers.compensations;

/// <summary>Something that the player is owed: where he can have it, what is said to it, and what it is.</summary>
public sealed class Compensation
{
    public const string COMPENSATION_ID_FIELD = "c_id";
    public const string LOCATION_FIELD = "lf";
    public const string MESSAGE_FIELD = "mes";
    public const string REWARDS_FIELD = "rew";
    public const string ALL_LOCATIONS = "-1";

    public string compensationId { get; private init; } = "";
    public string location { get; private init; } = ALL_LOCATIONS;

    /// <summary>The key of a text.</summary>
    public string message { get; private init; } = "";
    public CompensationRewards? rewards { get; private init; }

    public static Compensation loadFromJson(Json json) => new()
    {
        compensationId = json.getText(COMPENSATION_ID_FIELD), location = json.getText(LOCATION_FIELD), message = json.getText(MESSAGE_FIELD),
        rewards = CompensationRewards.loadFromJSON(json[REWARDS_FIELD]),
    };

    public bool isAvailable(Location place) => location == ALL_LOCATIONS || NumberHelper.IntParse(location) == place.id;
}
