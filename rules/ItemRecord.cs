using System.Globalization;

namespace engine.core.rules;

/// <summary>
/// The configuration of one item type. "Item" is everything the game counts, sells or places: currencies, products,
/// seeds, objects of the map and each stage of a building, characters, buffs, offers. Client and server read it alike.
/// </summary>
public partial class ItemRecord
{
    /// <summary>The whole document, for the keys that no field is made for.</summary>
    [NotRead] public readonly Json json;

    private List<string>? _locations;
    private List<string>? _networks;
    private List<string>? _disabledNetworks;
    private List<string>? _tags;
    private HashSet<string>? _tagSet;
    private List<string>? _triggers;

    public ItemRecord(Json? source = null)
    {
        json = source ?? Json.empty;
        RecordReader.read(this, json);
    }

    // ---- states ----

    /// <summary>The entry of one object state; empty when there is none.</summary>
    public Json state(int state) => objectStates[state];

    /// <summary>The drop tables of a state; a state that was never set has those of the first.</summary>
    public Json dropRoot(int state = 0) => objectStates[Math.Max(state, 0)]["drop"];

    /// <summary>How long a state lasts, in milliseconds; 0 for a state that doesn't end by itself.</summary>
    public long stageTime(int state)
    {
        string length = objectStates[state].getText("stage_length");
        return length == "" ? 0 : StageLength.toMilliseconds(length);
    }

    /// <summary>How long a crop grows, or a building works, from one harvest to the next, in milliseconds.</summary>
    public long cycleTime => Enumerable.Range(0, objectStates.count).Sum(stageTime);

    // ---- tags ----

    /// <summary>The names by which quests, unlocks and the world find objects of this type.</summary>
    public List<string> taskTagsAsList
    {
        get
        {
            if (_tags == null)
            {
                var tags = new List<string>();
                foreach (string? tag in taskTags.Select(tag => tag.asText()).Prepend(superClass).Prepend(itemName))
                {
                    if (!string.IsNullOrEmpty(tag) && !tags.Contains(tag))
                        tags.Add(tag);
                }
                _tags = tags;
            }
            return _tags;
        }
    }

    public HashSet<string> taskTagsAsHash => _tagSet ??= [.. taskTagsAsList];

    public List<string> advertisingSubscriptionTriggersAsStringList =>
        _triggers ??= [.. advertisingSubscriptionTriggers.Select(trigger => trigger.asText())];

    // ---- where it exists ----

    public List<string> availableOnLocationsArray => _locations ??= split(ref availableOnLocations, "0");
    public List<string> availableOnNetworksArray => _networks ??= split(ref availableOnNetworks, "all");
    public List<string> disabledOnNetworksArray => _disabledNetworks ??= split(ref disabledOnNetworks, "available");

    public bool isAvailableForCurrentLocation(string locationId) =>
        availableOnLocations == "all" || availableOnLocationsArray.Contains(locationId);

    public bool isAvailableForCurrentNetwork(string network) =>
        availableOnNetworks is null or "" or "all" || availableOnNetworksArray.Contains(network);

    public bool isDisabledForCurrentNetwork(string network) =>
        disabledOnNetworks == "all" || (disabledOnNetworksArray.Contains(network) && disabledOnNetworks != "available");

    /// <summary>The entry for a location in a list of pairs such as "0:12,3:7"; none when the location isn't in it.</summary>
    public static string? valueAt(string? locationList, int locationId)
    {
        foreach (string pair in (locationList ?? "").Split(','))
        {
            int colon = pair.IndexOf(':');
            if (colon > 0 && int.TryParse(pair.AsSpan(0, colon), CultureInfo.InvariantCulture, out int id) && id == locationId)
                return pair[(colon + 1)..];
        }
        return null;
    }

    private static List<string> split(ref string? field, string whenEmpty)
    {
        if (string.IsNullOrEmpty(field))
            field = whenEmpty;
        return [.. field.Split(',')];
    }
}
