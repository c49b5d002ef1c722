namespace engine.core.rules;

/// <summary>How many neighbours somebody may have, and what room for one more costs.</summary>
public static class NeighbourRules
{
    /// <summary>To this figure features add: a rank, a club house.</summary>
    public const string LIMIT = "neighbours";

    public static Json configOf(IFarmFacts farm) => farm.gameSettings["neighbours_config"];

    /// <param name="boughtSlots">How many places the player has bought.</param>
    public static int limit(IFarmFacts farm, int boughtSlots) => configOf(farm).getInt("max_neighbours") + (int)farm.added(LIMIT) + boughtSlots;

    /// <summary>The friends' club, as large as it is by now. It stands at home, wherever the player is; null before it is built.</summary>
    public static ItemRecord? club(IFarmFacts farm) => farm.item("friends_club_building1") is { } first
        ? Limits.futureStages(farm, first).Prepend(first).LastOrDefault(house => farm.placedByName(house.itemName) + farm.placedElsewhere(house.itemName) > 0) : null;

    /// <summary>How many places may be bought at a level of the friends' club.</summary>
    public static int slotsAt(IFarmFacts farm, int clubLevel) => configOf(farm)["limits"][clubLevel].asInt();

    /// <summary>What the next place costs, as a drop root; missing when there is none.</summary>
    public static Json nextSlot(IFarmFacts farm, int boughtSlots)
    {
        var config = configOf(farm);
        int step = 0;
        while (step < config["limits"].count && config["limits"][step].asInt() <= boughtSlots)
            step++;
        return config["upgrades"][step];
    }

    /// <summary>The club's buildings are numbered by their levels: "friends_club_building3".</summary>
    public static int clubLevel(string? building) => building is { Length: > 0 } && char.IsAsciiDigit(building[^1]) ? building[^1] - '0' : 0;
}
