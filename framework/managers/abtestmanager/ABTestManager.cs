/*
 * Keeps the number of the player's variant in each test and picks configuration values by it. An
 * answer reaches read through StateManager.loadState and fills the states dictionary, whose lookup
 * the Variants object was given at construction. Sections and most item values are passed on to
 * Variants. Quests, and the required task and location of places, are resolved here: the "abtest"
 * part becomes an ObjectAbTestsList, one test and one entry are chosen, and the ordinary
 * configuration steps in where that entry gives nothing usable.
 */
namespace engine.core.managers.abtestmanager;

/// <summary>
/// The server gives every player a variant of each test, and the configuration lists the variants: of a whole section, or of
/// single values of items, quests and places. Whoever reads such a value asks here for the player's own.
/// </summary>
public abstract class ABTestManager : StateManager
{
    /// <summary>
    /// The wraps below pass these names to Variants. The states dictionary answers 0 for a name it
    /// doesn't hold, so a mistyped name raises no error there.
    /// </summary>
    public const string TEST_NAME_ENERGY_LIMIT = Variants.ENERGY_LIMIT;
    public const string TEST_NAME_LEVEL_UP = Variants.LEVEL_UP;
    public const string TEST_NAME_SEASONS = "abtestseasons";
    public const string TEST_NAME_COLLECTIONS = "abtestcollections";
    public const string TEST_NAME_DOUBLES = "abtestdoubles";
    public const string TEST_NAME_BUBBLES = "abtestbubbles";
    public const string TEST_NAME_HIDDEN_DECOR = "abtesthiddendecor";
    public const string TEST_NAME_FIR_CLICKER = "abtestfirclicker";

    private readonly AbTestStatesDictionary _statesDictionary = new();

    /// <summary>
    /// Hands over the lookup itself and not a copy of the states. The dictionary is refilled in
    /// place, so the lookup also sees what is loaded later; until then it answers 0 for each test.
    /// </summary>
    protected ABTestManager() => variants = new Variants(_statesDictionary.stateValue);

    /// <summary>The same choice as the server makes.</summary>
    public Variants variants { get; }

    public event Action? onAbTestsManagerStateLoad;

    /// <summary>
    /// Tells a real first variant from the 0 that is answered before any load. Once true, it stays
    /// true.
    /// </summary>
    public bool isDataLoaded { get; private set; }

    protected override string elementName => "abtest_manager_data";

    protected override void read(Json json)
    {
        // Replaces all states: a test that the new answer leaves out falls back to 0. The states
        // and the flag are set before the event, so that listeners already read the new variants.
        _statesDictionary.load(json);
        isDataLoaded = true;
        onAbTestsManagerStateLoad?.Invoke();
    }

    // ---- whole sections ----

    public Json abtestEnergyLimitWrap(Json section) => testWrap(TEST_NAME_ENERGY_LIMIT, section);
    public Json abtestLevelUpWrap(Json section) => testWrap(TEST_NAME_LEVEL_UP, section);
    public Json abtestSeasonsWrap(Json section) => testWrap(TEST_NAME_SEASONS, section);
    public Json abtestCollectionsWrap(Json section) => testWrap(TEST_NAME_COLLECTIONS, section);
    public Json abtestDoublesWrap(Json section) => testWrap(TEST_NAME_DOUBLES, section);
    public Json abtestBubblesWrap(Json section) => testWrap(TEST_NAME_BUBBLES, section);
    public Json abtestHiddenDecorWrap(Json section) => testWrap(TEST_NAME_HIDDEN_DECOR, section);
    public Json abtestFirClickerWrap(Json section) => testWrap(TEST_NAME_FIR_CLICKER, section);

    /// <summary>A section that is a list holds variants; any other is the same for all.</summary>
    public Json testWrap(string test, Json section) => variants.section(test, section);

    // ---- items ----

    public int level(ItemMeta meta) => variants.level(meta);
    public int requiredLevel(ItemMeta meta) => variants.requiredLevel(meta);
    public Json abtestObjectStatesWrap(ItemMeta meta) => variants.objectStates(meta);
    public string? paymentCost(ItemMeta meta) => variants.paymentCost(meta);

    /// <summary>The address of the item's picture, in the dress of the season.</summary>
    public abstract string? iconName(ItemMeta meta);

    public abstract string? mainOfferReward(ItemMeta meta);

    // ---- places and other sections ----

    public int requiredLevel(Json config) => variants.requiredLevel(config);
    /// <summary>
    /// The variant's own number counts only above 0. With -1 for a missing one, or with no variant
    /// at all, above0 gives null and the place's platform value is used.
    /// </summary>
    public int requiredTask(Json config) => above0(findAbTestObjectConfig(loadObjectAbTestsList(config))?.requiredTask) ?? requiredTaskByGamePlatform(config);
    public int requiredLocation(Json config) => above0(findAbTestObjectConfig(loadObjectAbTestsList(config))?.requiredLocation) ?? requiredLocationByGamePlatform(config);
    public int requiredTaskByGamePlatform(Json config) => forPlatform(config, "required_task");
    public int requiredLocationByGamePlatform(Json config) => forPlatform(config, "required_location");

    /// <summary>
    /// Falls back to -1, the same number that ObjectAbTestConfig uses for a missing value.
    /// </summary>
    private static int forPlatform(Json config, string key) => SocialNetworksHelper.forPlatform(config, key).asInt(-1);

    // ---- quests ----

    public Json taskRequires(TaskMeta task) => findAbTestObjectConfig(loadTaskAbTestsList(task)) is { require.exists: true } own ? own.require : getCorrectTaskRequire(task);
    /// <summary>
    /// Only a goal that the variant really has replaces the quest's own; taskRequires follows the
    /// same pattern.
    /// </summary>
    public Json taskGoals(TaskMeta task) => findAbTestObjectConfig(loadTaskAbTestsList(task)) is { goal.exists: true } own ? own.goal : task.goal;

    /// <summary>
    /// The order is the precedence: the list for this platform, then the one for all platforms,
    /// then the general one. What is not an array is passed over.
    /// </summary>
    public Json getCorrectTaskRequire(TaskMeta task) => ObjectAbTestConfig.firstArray(
        task.requirePlatforms[GameContext.apiManager.gamePlatform.ToString()], task.requirePlatforms["all"], task.require);

    // ---- the player's variant ----

    public ObjectAbTestsList loadObjectAbTestsList(ItemMeta meta) => ObjectAbTestsList.load(meta.abtest);
    public ObjectAbTestsList loadObjectAbTestsList(Json config) => ObjectAbTestsList.load(config["abtest"]);
    public ObjectAbTestsList loadTaskAbTestsList(TaskMeta task) => ObjectAbTestsList.load(task.abtest);

    /// <summary>What the player's variant changes.</summary>
    public ObjectAbTestConfig? findAbTestObjectConfig(ObjectAbTestsList tests) => tests.isEmpty ? null : abTestObjectConfig(variants.testOf(tests.orderedKeys), tests);

    /// <summary>
    /// Gives null for an unknown test, for variants that are no array or an empty one, and for an
    /// entry that is no object. Callers take null as "nothing changes". The number from numberIn is
    /// used as an index, so it has to lie between 0 and Count - 1.
    /// </summary>
    public ObjectAbTestConfig? abTestObjectConfig(string test, ObjectAbTestsList tests) =>
        tests.GetValueOrDefault(test) is { Count: > 0 } list ? list[variants.numberIn(test, list.Count)] : null;

    /// <summary>
    /// A comparison with null is false, so null, 0 and -1 all become null and let the ?? of the
    /// callers go on; 7 stays 7.
    /// </summary>
    private static int? above0(int? value) => value > 0 ? value : null;
}
