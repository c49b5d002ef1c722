using engine.core.managers.random;

namespace engine.core.rewardmanager;

/// <summary>
/// What the rules ask about the farm, gathered from whoever knows it. A feature fills in its answers when it starts;
/// before that nothing is owned, active or placed.
/// </summary>
public sealed class FarmFacts : IFarmFacts
{
    public static FarmFacts instance => GameRoot.single<FarmFacts>();

    /// <summary>Features add their part when they start.</summary>
    public Figures<IFarmFacts> figures { get; } = new();

    /// <summary>Pseudo items lie in the storage, all others in the shed.</summary>
    public Func<ItemMeta, long> storedOf { get; set; } = static _ => 0;
    public Func<int, bool> questActive { get; set; } = static _ => false;
    public Func<int, bool> questCompleted { get; set; } = static _ => false;
    public Func<string, bool> questGroupActive { get; set; } = static _ => false;
    public Func<string, bool> eventActive { get; set; } = static _ => false;
    public Func<string, bool> eventCompleted { get; set; } = static _ => false;

    /// <summary>The event's days have come, whether or not the player takes part.</summary>
    public Func<string, bool> eventTimeIsNow { get; set; } = static _ => false;
    public Func<string, int> effectOfClan { get; set; } = static _ => 0;

    /// <summary>The next level of a clan's skill and its effect; none when there is no higher one.</summary>
    public Func<string, (int level, int effect)?> nextOfClanSkill { get; set; } = static _ => null;
    public Func<string, string> nameOfClanSkill { get; set; } = static name => name;

    /// <summary>Objects on the map by key: item id, class, name of a type limit, task tag.</summary>
    public Func<string, int> placedUnder { get; set; } = static _ => 0;
    public Func<string, int> placedAway { get; set; } = static _ => 0;
    public Func<string, int> placedNamed { get; set; } = static _ => 0;

    /// <summary>Commands for the creation of an item that wait or are in work.</summary>
    public Func<string, int> creationsOf { get; set; } = static _ => 0;
    public Func<ItemMeta, int> purchasesOf { get; set; } = static _ => 0;
    public Func<ItemMeta, bool> dependencyOf { get; set; } = static _ => false;

    ItemRecord? IFarmFacts.item(string name) => ObjectManager.getMetaByName(name);
    ItemRecord? IFarmFacts.item(int id) => GameContext.dynamicConfig?.allItemsById.GetValueOrDefault(id);
    IEnumerable<int> IFarmFacts.allProductItems => GameContext.dynamicConfig.allProductItems.Select(id => id.asInt());
    Json IFarmFacts.gameSettings => GameContext.dynamicConfig.gameSettings;
    int IFarmFacts.roll(int min, int max, string place) => RandomManager.instance.getRandom(min, max, place);
    int IFarmFacts.locationId => GameContext.gameManager.locationManager?.currentLocation?.id ?? 0;
    string IFarmFacts.season => GameContext.gameManager.seasonsManager?.giveCurrentSeason() ?? "";
    Variants IFarmFacts.variants => GameContext.gameManager.abtestManager?.variants ?? Variants.first;
    long IFarmFacts.added(string figure) => figures.sum(figure, this);
    float IFarmFacts.factor(string figure) => figures.product(figure, this);
    string IFarmFacts.platform => GameContext.apiManager?.platform is { } platform ? platform.paymentPlatform.ToString() : "";
    int IFarmFacts.level => GameContext.gameManager.userManager.player.level;
    long IFarmFacts.maxEnergy => EnergyRules.limit(this);
    bool IFarmFacts.isDeveloper => GameContext.gameManager.userManager.player.isDeveloper || GameContext.apiManager?.isAdmin == true;
    bool IFarmFacts.isMakingMaps => managers.cheats.CheatManager.isMakingMaps;
    long IFarmFacts.resource(ItemRecord item) => GameContext.gameManager.rewardManager.getUserResource((ItemMeta)item);
    long IFarmFacts.stored(ItemRecord item) => storedOf((ItemMeta)item);
    bool IFarmFacts.isUnlocked(int itemId) => GameContext.gameManager.unlocksManager.hasUnlock(itemId);
    bool IFarmFacts.isQuestActive(int questId) => questActive(questId);
    bool IFarmFacts.isQuestCompleted(int questId) => questCompleted(questId);
    bool IFarmFacts.isQuestGroupActive(string group) => questGroupActive(group);
    bool IFarmFacts.isEventActive(string eventName) => eventActive(eventName);
    int IFarmFacts.clanEffect(string improvement) => effectOfClan(improvement);
    int IFarmFacts.placed(string key) => placedUnder(key);
    int IFarmFacts.placedElsewhere(string key) => placedAway(key);
    int IFarmFacts.placedByName(string itemName) => placedNamed(itemName);
    int IFarmFacts.beingCreated(string itemName) => creationsOf(itemName);
    int IFarmFacts.boughtOf(ItemRecord item) => purchasesOf((ItemMeta)item);
    bool IFarmFacts.isDependencyMet(ItemRecord item) => dependencyOf((ItemMeta)item);
}
