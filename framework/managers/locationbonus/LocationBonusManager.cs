/*
 * Leads a place's welcome present through its states: empty, due, given. loadState takes the state
 * from the server and, if a present is due, queues the greeting through speakSoon; speak shows it
 * in the first frame without open windows. The greeting's dialog gets giveReward as its callback,
 * and processLocalGiveReward books the rewards and starts a timer. After that sayGoodbye closes
 * the windows and queues the closing words the same way. _waiting and _closingWords carry what is
 * pending between these steps, and onReload drops both.
 */
using engine.core.managers.location;

namespace engine.core.managers.locationbonus;

/// <summary>A character greets who comes to a place for the first time, and has something for him.</summary>
public abstract class LocationBonusManager : IGameUpdatePipeline, IReloadable
{
    public const int STATE_EMPTY = LocationBonus.EMPTY;
    public const int STATE_CAN_GIVE_REWARD = LocationBonus.DUE;
    public const int STATE_REWARD_COMPLETE = LocationBonus.GIVEN;

    public const int TYPE_DIALOG_WINDOW_REWARD = 0;
    public const int TYPE_DIALOG_WINDOW_COMPLETE = 1;

    public const string CURRENT_BONUS_STATE = "cbs";
    public const string START_DIALOG_KEYS = "start_dialog_keys";
    public const string COMPLETE_DIALOG_KEYS = "complete_dialog_keys";

    private const float CLOSING_WORDS_AFTER = 1.5f;
    private const int NOBODY = -1;

    /// <summary>What somebody will say here as soon as nobody else speaks.</summary>
    private (int type, string place)? _waiting;
    /// <summary>
    /// Id of the goodbye's timer. It outlives the timer itself: it is cleared only when speak takes
    /// up waiting words, when the player turns out to have left, or on reload.
    /// </summary>
    private string? _closingWords;

    public int currentBonusState { get; private set; }

    /// <summary>For presents that wait for a day. None of today's does.</summary>
    public int dayForBonus { get; set; }

    /// <summary>Somebody talks, or his present hasn't been taken yet.</summary>
    public bool isDialogActive { get; protected set; }

    /// <summary>His goodbye is still to come, and closes all that is open by then.</summary>
    public bool isGoodbyeDue => _closingWords != null;

    public bool isStateEmpty => currentBonusState == STATE_EMPTY;
    public bool isStateCanGiveReward => currentBonusState == STATE_CAN_GIVE_REWARD;
    public bool isStateRewardComplete => currentBonusState == STATE_REWARD_COMPLETE;

    protected static string here => GameContext.gameManager.locationManager.currentLocation?.idAsString ?? "";

    public Json config => GameContext.dynamicConfig.LocationBonusSettings;
    public bool isDisabled => !config.getBool("enabled") || SocialNetworksHelper.isDisabledOnNetworks(config["disabled_on_networks"]);
    public bool isVideoEnable => GameContext.gameManager.rewardedVideoManager?.adIsAvailableAndConfigAllows(config, "video_enable") == true;

    public Json? configByLocationId(string id) => config["locations"][id] is { exists: true } place ? place : null;

    /// <summary>
    /// Without a configuration for the place the answer is NOBODY. A place that names no character
    /// gets the task supplier, but a name that isn't found gives NOBODY and not the supplier.
    /// </summary>
    public int getCharacterIdByLocationId(string id) => configByLocationId(id) is not { } place
        ? NOBODY
        : (place.getText("character") is { Length: > 0 } name ? GameContext.charactersHelper.getCharacterByName(name) : GameContext.charactersHelper.taskSupplier)?.id ?? NOBODY;

    public bool isEnabledByLocationId(string id) =>
        !isDisabled && configByLocationId(id) is { } place && !SocialNetworksHelper.isDisabledOnNetworks(place["disabled_on_networks"])
        && LocationBonus.isOpen(FarmFacts.instance, place);

    /// <summary>
    /// Called back from the greeting's dialog. isDialogActive is still true then, and while it is,
    /// showDialogWindow returns at once, so the closing words need it lowered first.
    /// </summary>
    public abstract void giveReward();

    public void loadState(GameAction action)
    {
        if (isDisabled)
            return;
        // An answer without this key leaves the state as it was; the check below then works on the
        // old one.
        if (StateManager.findValue(action, "location_bonus_manager_data") is { } value && value.has(CURRENT_BONUS_STATE))
            currentBonusState = value.getInt(CURRENT_BONUS_STATE);
        if (isStateCanGiveReward && !isDialogActive)
            speakSoon(TYPE_DIALOG_WINDOW_REWARD);
    }

    private void speakSoon(int type)
    {
        // Unsubscribes first, so that speak hangs on onUpdate only once however often this is
        // called. Newer words replace older ones.
        stopWaiting();
        _waiting = (type, here);
        GameContext.framesListener.onUpdate += speak;
    }

    /// <summary>Not on the way, and not into somebody's words. Who has travelled on hears no more of it.</summary>
    private void speak(float seconds)
    {
        // Stays subscribed and tries again in the next frame.
        if (GameContext.windowsManager.openedWindows.Count > 0 || _waiting is not { } words)
            return;
        stopWaiting();
        _closingWords = null;
        // A greeting is checked again because the present may have been given while it waited;
        // closing words need only the same place.
        if (words.place == here && (words.type != TYPE_DIALOG_WINDOW_REWARD || isStateCanGiveReward))
            showDialogWindow(words.type);
    }

    private void stopWaiting()
    {
        _waiting = null;
        GameContext.framesListener.onUpdate -= speak;
    }

    public void showDialogWindow(int type)
    {
        bool isGreeting = type == TYPE_DIALOG_WINDOW_REWARD;
        if (isDialogActive || configByLocationId(here) is not { } place || (isGreeting && !isEnabledByLocationId(here))
            || GameContext.windowsManager.getOpenedWindowInstance("AvatarMessageWindow") != null)
            return;
        isDialogActive = true;
        // The configuration lists text keys parted by commas, and each becomes one text of the
        // dialog: "a,b" gives two.
        string keys = place.getText(isGreeting ? START_DIALOG_KEYS : COMPLETE_DIALOG_KEYS);
        GameContext.windowsManager.windowProvider.showCharacterDialogWindow(
            getCharacterIdByLocationId(here), [.. keys.Split(',').Select(key => GameContext.text[key])], isGreeting ? giveReward : () => isDialogActive = false);
    }

    public void processLocalGiveReward(GameAction action)
    {
        // Skips before anything has changed. As the state moves on to complete below, a second
        // action for the same present ends here too.
        if (!isStateCanGiveReward || configByLocationId(here)?["rewards"] is not { exists: true } rewards)
        {
            action.skip();
            return;
        }
        currentBonusState = STATE_REWARD_COMPLETE;
        GameContext.gameManager.rewardManager.processActionRewards(null, rewards, LocationBonus.LIST, action);
        // Kept now, because here would name the new place if the player travels before the timer
        // runs out.
        string place = here;
        _closingWords = TimerHelper.setTimeout(() => LocationManager.whenAshore(() => sayGoodbye(place)), CLOSING_WORDS_AFTER, 1);
    }

    /// <summary>Who was quick, and has set out again, is on his way already.</summary>
    private void sayGoodbye(string place)
    {
        if (place != here)
        {
            _closingWords = null;
            return;
        }
        // speak waits until no window is open, so they are closed before the closing words are
        // queued.
        GameContext.windowsManager.closeAll();
        speakSoon(TYPE_DIALOG_WINDOW_COMPLETE);
    }

    public void init() => resetRewardState();

    public void resetRewardState() => currentBonusState = STATE_EMPTY;

    public void onReload()
    {
        // Takes speak off onUpdate, and the timer is stopped before its id is forgotten, so that
        // no words from before the reload turn up after it.
        stopWaiting();
        TimerHelper.clearTimeout(_closingWords);
        _closingWords = null;
        resetRewardState();
        isDialogActive = false;
    }
}
