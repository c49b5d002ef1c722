namespace engine.core.rules;

/// <summary>
/// Everything that the rules ask about a farm and its player. The client answers from its managers, the server from
/// what it has stored; the rules themselves know neither.
/// </summary>
public interface IFarmFacts
{
    // the configuration

    ItemRecord? item(string name);
    ItemRecord? item(int id);

    /// <summary>Ids of all products, from which a random present is drawn.</summary>
    IEnumerable<int> allProductItems { get; }

    /// <summary>The settings of all features, "game_settings" of the configuration.</summary>
    Json gameSettings { get; }

    // the moment

    /// <summary>The shared roll, from min to max, both included.</summary>
    int roll(int min, int max, string place);

    int locationId { get; }

    /// <summary>Such as "winter_season"; empty outside of seasons.</summary>
    string season { get; }

    /// <summary>The player's own variants of what is being tried out.</summary>
    Variants variants { get; }

    /// <summary>The payment platform as drop keys name it, such as "_AN_".</summary>
    string platform { get; }

    /// <summary>What features add to a figure of this farm, such as <see cref="EnergyRules.LIMIT"/>.</summary>
    long added(string figure);

    /// <summary>By what features multiply a figure of this farm.</summary>
    float factor(string figure);

    // the player

    int level { get; }

    /// <summary>Developers are told about names in drop tables that no item has; players never notice.</summary>
    bool isDeveloper { get; }

    /// <summary>A developer who makes a map: everything may stand everywhere, and costs nothing but money.</summary>
    bool isMakingMaps => false;

    long maxEnergy { get; }

    /// <summary>The amount of a resource that is kept as a number of the player.</summary>
    long resource(ItemRecord item);

    /// <summary>How many lie in the storage (pseudo items) or in the shed (all others).</summary>
    long stored(ItemRecord item);

    bool isUnlocked(int itemId);
    bool isQuestActive(int questId);
    bool isQuestCompleted(int questId);
    bool isQuestGroupActive(string group);
    bool isEventActive(string eventName);

    /// <summary>The present effect of a clan improvement, 0 without it.</summary>
    int clanEffect(string improvement);

    // the map

    /// <summary>Objects on the map under a key: an item id as text, a class, the name of a type limit, or a task tag.</summary>
    int placed(string key);

    /// <summary>The same, on all of the farm's other locations together.</summary>
    int placedElsewhere(string key);

    /// <summary>Objects on the map that have this item name.</summary>
    int placedByName(string itemName);

    /// <summary>Creations of this item that are under way: queued, or just being applied.</summary>
    int beingCreated(string itemName);

    /// <summary>How often a pseudo item was bought, for its limit.</summary>
    int boughtOf(ItemRecord item);

    /// <summary>Whether the object that this item depends on stands on the map and has room for it.</summary>
    bool isDependencyMet(ItemRecord item);
}
