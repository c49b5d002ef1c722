namespace engine.core.rules;

/// <summary>What somebody has for those who come to a place for the first time.</summary>
public static class LocationBonus
{
    public const int EMPTY = 0;
    public const int DUE = 1;
    public const int GIVEN = 2;

    /// <summary>The list of rewards that is drawn.</summary>
    public const string LIST = "first_visit_to_location";

    /// <param name="farm">Whose visit it is.</param>
    /// <param name="place">What the settings say about the place.</param>
    public static bool isOpen(IFarmFacts farm, Json place) =>
        place.getBool("enabled") && (place.getInt("required_task") < 1 || farm.isQuestCompleted(place.getInt("required_task")));
}
