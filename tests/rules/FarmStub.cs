/*
 * Answers the questions that rules ask about a farm from plain collections which a test fills by
 * hand. Item records come in through add, which parses them into the catalog; yes-or-no facts are
 * strings in one set, told apart by a prefix such as "quest:"; amounts and counts come from
 * dictionaries in which an absent key reads as 0. Sums and products of figures are worked out over
 * this same farm, and rolls come from one shared dice.
 */
using System.Globalization;

namespace larkmoor.tests;

/// <summary>A farm whose facts are written down by the test.</summary>
public sealed class FarmStub : IFarmFacts
{
    public ItemCatalog<ItemRecord> items { get; } = new(source => new ItemRecord(source));
    public SharedRoll dice { get; set; } = new("1000", "salt-for-the-test");
    /// <summary>
    /// Read by resource and stored alike, so an item can't have two different amounts here.
    /// </summary>
    public Dictionary<string, long> owned { get; } = [];
    /// <summary>
    /// Bare names serve clanEffect, placed and placedByName at once: "bed" set to 2 answers 2 to
    /// all three. Prefixes keep "elsewhere:bed" and "bought:bed" apart from it.
    /// </summary>
    public Dictionary<string, int> counts { get; } = [];
    public Dictionary<string, int> creating { get; } = [];
    public HashSet<string> active { get; } = [];

    public int locationId { get; set; }
    public string season { get; set; } = "";
    public Variants variants { get; set; } = Variants.first;
    public Figures<FarmStub> figures { get; } = new();
    public string platform { get; set; } = "_AN_";
    public int level { get; set; } = 1;
    public long maxEnergy { get; set; } = 50;
    public Json gameSettings { get; set; } = Json.empty;
    public bool isDeveloper { get; set; }
    public IEnumerable<int> allProductItems { get; set; } = [];

    /// <summary>
    /// Takes one record, wraps it in an array for the catalog, and hands back the last value of
    /// byId; this counts on the new record being listed last.
    /// </summary>
    public ItemRecord add(string json)
    {
        items.read(Json.array(Json.parse(json)));
        return items.byId.Values.Last();
    }

    public long added(string figure) => figures.sum(figure, this);
    public float factor(string figure) => figures.product(figure, this);
    public ItemRecord? item(string name) => items.byName.GetValueOrDefault(name);
    public ItemRecord? item(int id) => items.byId.GetValueOrDefault(id);
    /// <summary>
    /// The place is ignored, so the order of the calls alone decides who gets which number.
    /// </summary>
    public int roll(int min, int max, string place) => dice.next(min, max);
    public long resource(ItemRecord item) => owned.GetValueOrDefault(item.itemName);
    public long stored(ItemRecord item) => owned.GetValueOrDefault(item.itemName);
    public bool isUnlocked(int itemId) => active.Contains("unlock:" + itemId.ToString(CultureInfo.InvariantCulture));
    public bool isQuestActive(int questId) => active.Contains("quest:" + questId.ToString(CultureInfo.InvariantCulture));
    public bool isQuestCompleted(int questId) => active.Contains("done:" + questId.ToString(CultureInfo.InvariantCulture));
    public bool isQuestGroupActive(string group) => active.Contains("group:" + group);
    public bool isEventActive(string eventName) => active.Contains("event:" + eventName);
    public int clanEffect(string improvement) => counts.GetValueOrDefault(improvement);
    public int placed(string key) => counts.GetValueOrDefault(key);
    public int placedElsewhere(string key) => counts.GetValueOrDefault("elsewhere:" + key);
    public int placedByName(string itemName) => counts.GetValueOrDefault(itemName);
    public int beingCreated(string itemName) => creating.GetValueOrDefault(itemName);
    public int boughtOf(ItemRecord item) => counts.GetValueOrDefault("bought:" + item.itemName);
    /// <summary>
    /// One switch for all items: the item asked about makes no difference.
    /// </summary>
    public bool isDependencyMet(ItemRecord item) => active.Contains("dependency");
}
