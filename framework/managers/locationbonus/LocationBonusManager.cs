using System.Globalization;
using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.core;
using engine.core.timers;

namespace engine.core.managers.locationbonus;

/// <summary>Who lives on an island greets the player when he first comes there, and has something for him. The server knows when it is due.</summary>
public abstract class LocationBonusManager : StateManager
{
    public const int STATE_EMPTY = 0;
    public const int STATE_CAN_GIVE_REWARD = 1;
    public const int STATE_REWARD_COMPLETE = 2;
    public const int TYPE_DIALOG_WINDOW_REWARD = 0;
    public const int TYPE_DIALOG_WINDOW_COMPLETE = 1;
    public const string CURRENT_BONUS_STATE = "cbs";
    public const string START_DIALOG_KEYS = "start_dialog_keys";
    public const string COMPLETE_DIALOG_KEYS = "complete_dialog_keys";

    protected const string DROP_ACTION = "first_visit_to_location";
    private const string DIALOG_WINDOW = "AvatarMessageWindow";

    /// <summary>Time to see the rewards fly before the closing words.</summary>
    private const float BEFORE_CLOSING_WORDS = 1.5f;

    public int currentBonusState { get; protected set; }

    /// <summary>A greeting that hasn't been answered by taking the bonus, or closing words that are still being said.</summary>
    public bool isDialogActive { get; protected set; }

    public bool isStateEmpty => currentBonusState == STATE_EMPTY;
    public bool isStateCanGiveReward => currentBonusState == STATE_CAN_GIVE_REWARD;
    public bool isStateRewardComplete => currentBonusState == STATE_REWARD_COMPLETE;

    protected override string elementName => "location_bonus_manager_data";

    protected static Json config => GameContext.dynamicConfig.LocationBonusSettings;

    protected static int here => GameContext.gameManager.locationManager.currentLocation.id;

    public bool isDisabled => isOff(config);

    public bool isVideoEnable => GameContext.gameManager.rewardedVideoManager?.adIsAvailableAndConfigAllows(config, "video_enable") == true;

    public void init() => resetRewardState();

    public void resetRewardState() => currentBonusState = STATE_EMPTY;

    public Json configByLocationId(string id) => config["locations"][id];

    public int getCharacterIdByLocationId(int id)
    {
        if (entry(id) is not { exists: true } place)
            return -1;
        return (ObjectManager.getMetaByName(place.getText("character")) ?? GameContext.charactersHelper.taskSupplier)?.id ?? -1;
    }

    public bool isEnabledByLocationId(int id)
    {
        if (isDisabled || isOff(entry(id)))
            return false;
        int required = entry(id).getInt("required_task");
        return required == 0 || GameContext.gameManager.taskManager?.isTaskCompleted(required) == true;
    }

    public override void loadState(GameAction action)
    {
        if (isDisabled)
            return;
        base.loadState(action);
        // Also when this answer says nothing of it: what couldn't be said the last time is said now.
        if (isStateCanGiveReward && isEnabledByLocationId(here))
            showDialogWindow(TYPE_DIALOG_WINDOW_REWARD);
    }

    protected override void read(Json json) => currentBonusState = json.getInt(CURRENT_BONUS_STATE, currentBonusState);

    public void showDialogWindow(int type)
    {
        if (isDialogActive || entry(here) is not { exists: true } place || GameContext.windowsManager.getOpenedWindowInstance(DIALOG_WINDOW) != null)
            return;
        isDialogActive = true;
        bool isOver = type == TYPE_DIALOG_WINDOW_COMPLETE;
        string keys = place.getText(isOver ? COMPLETE_DIALOG_KEYS : START_DIALOG_KEYS);
        GameContext.windowsManager.windowProvider.showCharacterDialogWindow(
            getCharacterIdByLocationId(here), [.. keys.Split(',').Select(key => GameContext.text[key])],
            isOver ? () => isDialogActive = false : giveReward);
    }

    /// <summary>Offers the bonus when the greeting has been read.</summary>
    public abstract void giveReward();

    public void processLocalGiveReward(GameAction action)
    {
        if (!isStateCanGiveReward || entry(here)["rewards"] is not { exists: true } rewards)
        {
            action.skip();
            return;
        }
        currentBonusState = STATE_REWARD_COMPLETE;
        GameContext.gameManager.rewardManager.processActionRewards(null, rewards, DROP_ACTION, action);
        TimerHelper.setTimeout(sayGoodbye, BEFORE_CLOSING_WORDS, 1);
    }

    private void sayGoodbye()
    {
        GameContext.windowsManager.closeAll();
        showDialogWindow(TYPE_DIALOG_WINDOW_COMPLETE);
    }

    private Json entry(int id) => configByLocationId(id.ToString(CultureInfo.InvariantCulture));

    private static bool isOff(Json settings) => !settings.getBool("enabled") || SocialNetworksHelper.isDisabledOnNetworks(settings["disabled_on_networks"]);
}
