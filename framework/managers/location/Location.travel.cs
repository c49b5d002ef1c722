using engine.core.managers.abtestmanager;

namespace engine.core.managers.location;

// Who may come here, what the place is called on the map of the world, and when it closes.
public abstract partial class Location
{
    private List<int>? _requiredTasks;
    private List<string>? _musicList;

    private static ABTestManager variants => GameContext.gameManager.abtestManager;
    private static LocationManager? places => GameContext.gameManager?.locationManager;

    // ---- on the map of the world ----

    public string description => GameContext.text[$"Location_{name}_Description"];
    public string descriptionText => GameContext.text[$"Location_{name}_DescriptionText"];
    public string iconName => $"locations/{name}.png";
    public string iconBigName => $"locations/{name}_big.png";
    public virtual int iconSizeX => locationConfig.getInt("icon_size_x", -1);
    public virtual int iconSizeY => locationConfig.getInt("icon_size_y", -1);
    public List<string> playList => _musicList is { Count: > 0 } known ? known : _musicList = [.. locationConfig["play_list"].Select(song => song.asText())];

    /// <summary>What one hears there in place of the sounds of the farm.</summary>
    public List<string> ambientList => [.. locationConfig["ambient"].Select(sound => sound.asText())];

    // ---- what a trip asks for ----

    public virtual int requiredLevel => variants.requiredLevel(locationConfig);
    public virtual int requiredTask => variants.requiredTask(locationConfig);
    public virtual int requiredLocation => variants.requiredLocation(locationConfig);
    public virtual string requiredEvent => locationConfig.getText("required_event");

    /// <summary>By their numbers.</summary>
    public virtual List<int> requiredTasks
    {
        get
        {
            if (_requiredTasks is { Count: > 0 })
                return _requiredTasks;
            var tasks = locationConfig["required_tasks"].Select(id => id.asInt());
            return _requiredTasks = [.. (requiredTask > 0 ? tasks.Append(requiredTask) : tasks).Order()];
        }
    }

    /// <summary>The first quest that is still missing, or -1.</summary>
    public int getFirstUncompletedTask => requiredTasks.Where(id => !FarmFacts.instance.questCompleted(id)).DefaultIfEmpty(-1).First();
    public bool isTaskReady => getFirstUncompletedTask < 1;

    public bool isEventlocation => requiredEvent != "";
    public bool isRequiredEventEmptyOrInTime => !isEventlocation || FarmFacts.instance.eventTimeIsNow(requiredEvent);
    public bool isAvailableOnNetworks => !SocialNetworksHelper.isDisabledOnNetworks(locationConfig["disabled_on_networks"]);
    public bool canViewLocation => isAvailableOnNetworks && isRequiredEventEmptyOrInTime;

    /// <summary>One may set out for it now.</summary>
    public bool isOpen => GameContext.gameManager.userManager.player.level >= requiredLevel && isTaskReady && isRequiredEventEmptyOrInTime && !isLocationClosed;
    public bool needWarmClothes => locationConfig.getBool("need_warm_clothes");

    // ---- what there is to do ----

    public bool isClusterEnabled => locationConfig.getBool("cluster_enabled");
    public virtual int lastTask => locationConfig.getInt("last_task", -1);
    public List<int> getAvailableFactoryHelpers =>
        [.. locationConfig.getText("available_factory_helpers").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(NumberHelper.IntParse)];

    // ---- its end ----

    public virtual int closeLocationId => SocialNetworksHelper.forPlatform(locationConfig, "close_location").asInt(-1);
    public virtual int nextLocationId => SocialNetworksHelper.forPlatform(locationConfig, "next_location").asInt(-1);
    public virtual bool needShowCompleteWindow => SocialNetworksHelper.forPlatform(locationConfig, "need_show_complete_window").asBool();

    /// <summary>A length such as 12h; "-1" for none.</summary>
    public virtual string timeForClose => locationConfig.getText("time_for_close", "-1");
    public virtual bool dontCloseThisLocation => locationConfig.getBool("dont_close_this_location");

    /// <summary>Some players keep it open, each named by his network and his number there.</summary>
    public virtual bool dontCloseLocationForUserId => locationConfig.getText("dont_close_location_for_user_id").Split(',')
        .Contains($"{GameContext.apiManager.socialPlatform}:{GameContext.gameManager.userManager.player.profile.socialUID}");

    /// <summary>The player has never been here.</summary>
    public bool isNewLocation => places?.locationsOpened?.GetValueOrDefault(id) != true;

    /// <summary>In client time; -1 as long as it isn't closing.</summary>
    public long timeForCloseLocation => places?.locationsClosed.GetValueOrDefault(id, -1) ?? -1;
    public bool isLocationClosed => timeForCloseLocation is > 0 and var end && end < GameRoot.current.clock.milliseconds;
    public bool isLocationComplete => places?.isLocationCompleteById(id) == true;
}
