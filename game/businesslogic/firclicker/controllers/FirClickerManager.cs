using engine.core.actionProcessor.interfaces;
using engine.core.managers.taskmanager;
using engine.core.rules.park;
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.users.models;
using larkmoor.configs;
using larkmoor.managers.location;

namespace larkmoor.businesslogic.firclicker.controllers;

/// <summary>
/// The winter park: what the player has there, and the way in. Its state and its steps are those of <see cref="ParkState"/>, which the
/// server takes, too; here they become commands.
/// </summary>
public sealed partial class FirClickerManager : ParkState, IGameUpdatePipeline, ITaskFakeEvent, IQueuedActionObject, IMiniGameManager
{
    public const int DOG_ID = 30799;
    public const int FIR_FACTORY = 30813;

    /// <summary>What decorations bring when they leave the workshop stands under its name.</summary>
    public const string COLLECT_DECOR = "collect_fir_open_sign_shop_red_roof";

    private const string TELEPORT = "teleport_to_christmas_park";

    public static FirClickerManager instance => GameRoot.single<FirClickerManager>();

    /// <summary>Somebody has told how the park is.</summary>
    public bool isInited { get; private set; }

    private static LarkmoorDynamicConfig settings => LarkmoorDynamicConfig.instance;
    private static LarkmoorGameUser player => LarkmoorUserManager.instance.specificProjectGameUser;
    private static ActionsQueue queue => GameActionProcessor.instance.actionsQueue;
    private static RewardManager rewards => GameContext.gameManager.rewardManager;
    private static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;
    private static bool inPark => LarkmoorGameManager.instance.places.inFirLocation;

    // ---- settings ----

    /// <summary>Asked for each time: which variant a player has can change with any answer.</summary>
    public override Json config => GameContext.gameManager.abtestManager?.abtestFirClickerWrap(settings.FirClickerGameSettings) ?? settings.FirClickerGameSettings;

    protected override long firExp => player.firExp;
    protected override long attractivenessExp => player.attractivenessExp;

    public int requiredLevel => config.getInt("required_level");
    public bool isDisabledOnNetwork => SocialNetworksHelper.isDisabledOnNetworks(config["disabled_on_networks"]);
    public List<string> rewardDogLevel => [.. config["reward_dog_level"].Select(entry => entry.asText())];
    public List<ItemMeta> firGiftsMeta => [.. gifts.Select(gift => ObjectManager.getMetaById(gift.getInt("id"))).OfType<ItemMeta>()];

    /// <summary>Who came to the coast later stays outside; null lets everybody in.</summary>
    public Date? closeForUsersCreatedAfter =>
        settings.MiniGamesOptions.getText("close_fir_clicker_for_users_created_after") is { Length: > 0 } date ? Date.parse(date) : null;

    public FirClickerFactoryBase? firFactory => GameContext.world?.objects.getFirstByTypeID(FIR_FACTORY) as FirClickerFactoryBase;
    public bool haveReadyProductions => firFactory?.items.Exists(slot => slot.isFinished) == true;

    // ---- state ----

    public void loadState(GameAction action)
    {
        if (StateManager.findValue(action, "fir_clicker_manager_data") is { } told)
        {
            read(told);
            isInited = true;
        }
        attractivenessLevelUpCheck();
    }

    void IReloadable.onReload() => isInited = false;

    // ---- the way in ----

    public void openCurrentStateWindow(ParametersCollection? parameters = null)
    {
        if (isDisabledOnNetwork || (closeForUsersCreatedAfter is { } last && player.createdAt?.seconds > last.seconds))
        {
            windows.showDidozoDialogWindow(GameContext.text["firClickerClosedText"]);
            return;
        }
        if (player.level < requiredLevel)
        {
            windows.showDidozoDialogWindow(StringHelper.TryFormat(GameContext.text["uiFirClickerBlocked"], $"{requiredLevel}"));
            return;
        }
        tellQuests(TELEPORT);
        GameContext.gameManager.locationManager.viewPlayerLocation(LarkmoorGameLocations.FIR_TREE_LOCATION);
    }

    /// <summary>Quests count things that no command of the server's changes.</summary>
    private void tellQuests(string happened, (string name, string value)? more = null, Dictionary<string, object>? clientParams = null)
    {
        var parameters = new URLVariables("actionName", happened);
        if (more is var (name, value))
            parameters[name] = value;
        queue.enqueueAction(Command.TASK_FAKE_EVENT_LISTEN, parameters, clientParams: new(clientParams ?? []) { ["targetManager"] = this });
    }

    /// <summary>Any number of commands may wait for the park.</summary>
    public bool objectActionStatus(ActionsQueue queue, string commandName) => true;
}
