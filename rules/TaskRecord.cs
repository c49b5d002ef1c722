namespace engine.core.rules;

/// <summary>
/// The configuration of one quest. Client and server read it alike; texts are keys until the client translates them.
/// <see cref="toJSON"/> writes the members in the order in which they stand here.
/// </summary>
public class TaskRecord
{
    /// <summary>The record that stands behind every quest that the server defines.</summary>
    public const int DYNAMIC_TEMPLATE_ID = 200;

    public int id;
    public string? superClass;

    /// <summary>With <see cref="isHiddenTask"/> it keeps the quest out of the lists.</summary>
    public bool hidden;
    public bool isjustTaskCompletedAnimationTracked;
    public int workersRequired;

    /// <summary>The campaign and the speedrun during which the quest can start, and the speedruns that it starts itself.</summary>
    public string? activeOnEvent;
    public string? activeOnSpeedrun;
    public string? startSpeedrunOnComplete;
    public string? startSpeedrunOnStart;

    public bool autoStart;
    public bool autoComplete;
    public bool autoOpenCompleteWindow;
    public bool useHelpWindow;

    /// <summary>The quest's picture shows how many goals are ready.</summary>
    public bool showCounter;
    public bool withProductIcon;
    public string? speedrunNameLink;
    public string? startTutorial;
    public bool needShowStartPromoWindow;
    public bool needShowFinalPromoWindow;

    /// <summary>A date: players who came earlier don't have the quest.</summary>
    public string? availableForUsersCreatedAfter;
    public bool isCluster;
    public Json clusterData = Json.empty;
    public Json videoSettings = Json.empty;

    /// <summary>The goals, each a <see cref="GoalRecord"/>.</summary>
    public Json goal = Json.empty;

    /// <summary>"all", or ids with commas between them.</summary>
    public string? availableOnLocations;

    /// <summary>The item name of who gives the quest.</summary>
    public string? character;

    /// <summary>The talks at its start and at its end.</summary>
    public int startDialog;
    public int completeDialog;
    public bool important;

    /// <summary>2 is the blue badge, all else the red one.</summary>
    public int importantBadgeFrame;

    /// <summary>The server sets the quest anew at a certain time.</summary>
    public bool withTickTask;
    public int sortOrder;
    public int newSortOrder;

    /// <summary>The talk at the start waits until the player opens the quest.</summary>
    public bool startDialogByClick;

    /// <summary>The talk that must have been before.</summary>
    public int needCompletedDialog;
    public string? taskGroupIllustration;
    public string? availableOnNetworks;

    /// <summary>The quest that must be completed before this one is seen.</summary>
    public int showIfCompleted;

    /// <summary>It starts by itself only with the first answer of a session.</summary>
    public bool onlyFirstRequestStart;
    public bool isFinalDailyDeedsTask;
    public bool isFinalWeeklyDeedsTask;

    /// <summary>Who waits for this quest doesn't when it can't start.</summary>
    public bool mayNotBeAvailable;

    /// <summary>What a goal that is skipped for a film is worth, in its first entry.</summary>
    public Json goalSkip = Json.empty;

    /// <summary>What must be before the start, each a <see cref="GoalRecord"/>.</summary>
    public Json require = Json.empty;

    /// <summary>What it gives, a root of drops.</summary>
    public Json reward = Json.empty;

    /// <summary>The goals, by their places, for which the farm's screen offers help.</summary>
    public Json goalsWithHelp = Json.empty;
    public string? disabledOnNetworks;
    public bool forcedAutoComplete;
    public bool isHiddenTask;

    /// <summary>Quests of a group are steps on one map.</summary>
    public string? taskGroup;
    public string? customTaskEventMap;

    /// <summary>Item names and quantities: the great rewards of a group, told by its last quest.</summary>
    public string? mainEventRewards;
    public string? iconName;
    public string? itemOnMap;
    public string? name;
    public bool taskGroupIllustrationChange;
    public bool promoForTask;
    public string? titleTaskPromoKey;
    public string? descTaskPromoKey;
    public string? descHeaderEventKey;
    public string? illustrationPath;
    public string? customWindow;

    /// <summary>Takes the place of <see cref="require"/>, by platform or for "all".</summary>
    public Json requirePlatforms = Json.empty;
    public Json abtest = Json.empty;
    public string? helpTooltipOnMap;
    public string? titleEventKey;
    public string? descEventKey;
    public string? finalSuccessfulEventKey;
    public bool dailyRefresh;

    /// <summary>Daily and weekly deeds name their window.</summary>
    public string? window;
    public int decorationFrame;
    public bool weeklyRefresh;

    /// <summary>The achievement whose step this is.</summary>
    public string? achievement;
    public string? hint;
    public string? descriptionText;
    public string? stateOut;
    public string? tooltipText;
    public string? completeText;

    /// <summary>The quest's name among quests, before the keys of its texts, too.</summary>
    public string? qname;
    public bool isLocalized;

    private string[]? _locations;
    private string[]? _disabledNetworks;

    public TaskRecord(Json? source = null)
    {
        if (source is not null)
            RecordReader.read(this, source);
    }

    /// <summary>Every member; what is missing is null.</summary>
    public Json toJSON() => RecordReader.write(this);

    /// <summary>Without a word on it the quest counts everywhere.</summary>
    public string[] availableOnLocationsArray => _locations ??= (availableOnLocations ?? "all").Split(',');
    public string[]? disabledOnNetworksArray => _disabledNetworks ??= disabledOnNetworks?.Split(',');

    public bool isAvailableForCurrentLocation(string locationId) =>
        availableOnLocations is null or "all" || availableOnLocationsArray.Contains(locationId);

    /// <summary>Forbidden networks are named exactly; allowed ones only have to occur in the text. Whoever plays on none has none of theirs.</summary>
    public bool isAvailableForCurrentNetwork(string network) =>
        disabledOnNetworksArray?.Contains(network) != true
        && (availableOnNetworks is null or "all" || (network != "" && availableOnNetworks.Contains(network)));
}
