using engine.core.actionProcessor.interfaces;
using engine.core.analytics;
using engine.core.managers.ads;
using engine.core.miniField;
using engine.core.ui.managers;
using larkmoor.businesslogic.minigames.models;
using larkmoor.businesslogic.rates.controllers;

namespace larkmoor.businesslogic.minigames.controllers;

/// <summary>
/// What all puzzles have in common: a field that the server makes for a life, rewards that wait at the end, and a new day that fills
/// up what was used. The rules of the game and its windows are up to each puzzle.
/// </summary>
/// <param name="game">"doubles": the server's state, the commands, the films and the puzzle's own item are named after it.</param>
/// <param name="windows">The one in which it is played, and others that are open only while the player is at it.</param>
public abstract class PuzzleGameManager<TField>(string game, params string[] windows) : IGameUpdatePipeline, IQueuedActionObject, IMiniGameScene, IMiniGameManager
    where TField : MiniFieldManager
{
    public const float TIME_BEFORE_AUTO_OPEN_WINDOW = 1.5f;

    public const string INFO_GAME_STATUS_ATTR = "gs";
    public const string INFO_UPDATE_DAY_TIME_ATTR = "udta";
    public const string INFO_RESOURCES_ATTR = "res";
    public const string INFO_NEED_OPEN_WINDOW = "nownd";

    /// <summary>The server is there first.</summary>
    public const int TIMER_EXTRA_TIME_VALUE = 3000;

    /// <summary>How much of the music is left while it says that something was achieved.</summary>
    private const float QUIET_MUSIC = 0.3f;

    private IZephObject? _scene;
    private EntityTick? _updateDayTimeTick;

    protected static ActionsQueue queue => GameActionProcessor.instance.actionsQueue;
    protected static RewardManager rewardManager => GameContext.gameManager.rewardManager;
    protected static RewardedVideoManager films => GameContext.gameManager.rewardedVideoManager;

    /// <summary>None until the server has told it; then the game is in no state at all.</summary>
    protected PuzzleStatus? status { get; set; }

    /// <summary>None unless a game is under way.</summary>
    public TField? spriteFieldManager { get; protected set; }

    /// <summary>When the next day begins.</summary>
    public EntityTick updateDayTimeTick => _updateDayTimeTick ??= new EntityTick(onDayTick, GetType().Name + "_dayTick", -1);

    public IZephObject scene => _scene is { destroyed: false } ? _scene : _scene = GameContext.gameObjectProvider.createUIEmpty(GetType().Name + "_sceneRoot");

    public abstract void onObjectSelected(MiniObjectBase piece);

    // ---- its settings ----

    public abstract Json config { get; }
    public int requiredLevelToPlay => config.getInt("required_level");
    public int requiredLevel => requiredLevelToPlay;
    public virtual long maxLives => config.getLong("max_lives");
    public bool isVideoEnable => films?.adIsAvailableAndConfigAllows(config, "video_enable") == true;
    public bool isInterstitialVideoEnable => films?.adInterstitialIsAvailableAndConfigAllows(config, "video_enable") == true;

    /// <summary>The item on which stands what things cost in the game.</summary>
    public ItemMeta gameMeta => ObjectManager.getMetaByName(game + "_game")!;
    public Json gameDropConfig => gameMeta.dropRoot();

    // ---- how things are ----

    public abstract long lives { get; protected set; }
    public bool isEnoughLivesToPlay => lives > 0;
    public bool isEnoughLevelToPlay => GameContext.gameManager.userManager.player.level >= requiredLevelToPlay;
    public bool isPlayState => status == PuzzleStatus.Playing;
    public bool isWaitTakeRewards => status == PuzzleStatus.Complete;
    public bool isDailyRefreshState => status == PuzzleStatus.DailyUpdate;
    protected bool isInMenu => status == PuzzleStatus.Menu;
    public bool isGameFieldActive => isPlayState && isOpen(windows[0]);
    public bool isAnyGameWindowOpened => windows.Any(isOpen);

    /// <summary>A game is begun, and its rewards aren't taken yet.</summary>
    private bool isBegun => status is not (null or PuzzleStatus.Menu or PuzzleStatus.DailyUpdate);

    /// <summary>The player is at it, and not only at its menu; also while the server still lays the tiles.</summary>
    public bool isUnderWay => isAnyGameWindowOpened && isBegun;

    /// <summary>Who has as many lives as there can be gets no more.</summary>
    public void addLives(RewardItem reward, int quantity)
    {
        if (quantity < 0 || lives < maxLives)
            lives += quantity;
        Analytics.trackItemsDrop(reward.meta!.itemName, reward.trackLabelStatsItem, reward.trackActionSource!, quantity);
    }

    protected static bool isOpen(string window) => GameContext.windowsManager?.getOpenedWindowInstance(window) != null;

    // ---- reading ----

    public virtual void loadState(GameAction action)
    {
        loadCommonGameState(action);
        loadGameFieldState(action);
    }

    private void loadCommonGameState(GameAction action)
    {
        if (StateManager.findValue(action, game + "_game_data") is not { } state)
            return;
        if (state.has(INFO_GAME_STATUS_ATTR))
            status = (PuzzleStatus)state.getInt(INFO_GAME_STATUS_ATTR);
        updateDayTimeTick.follow(state[INFO_UPDATE_DAY_TIME_ATTR], TIMER_EXTRA_TIME_VALUE);
        read(state);
        if (state.has(INFO_RESOURCES_ATTR))
            readResources(state[INFO_RESOURCES_ATTR]);
        if (state.has(INFO_NEED_OPEN_WINDOW))
            TimerHelper.setTimeout(() => Greetings.instance.show(game, goOn, comesAgain: false), TIME_BEFORE_AUTO_OPEN_WINDOW, 1);
    }

    /// <summary>The player may have ended it by himself meanwhile.</summary>
    private void goOn()
    {
        if (isBegun)
            openCurrentStateWindow();
    }

    /// <summary>What only this puzzle knows.</summary>
    protected abstract void read(Json state);

    protected abstract void readResources(Json resources);

    private void loadGameFieldState(GameAction action)
    {
        if (StateManager.findValue(action, game + "_game_field") is { } field)
        {
            spriteFieldManager ??= createField();
            spriteFieldManager.loadState(field);
            onFieldLoaded();
        }
        else if (spriteFieldManager != null && !isFieldInUse)
        {
            destroyField();
        }
    }

    protected abstract TField createField();
    protected abstract void onFieldLoaded();

    /// <summary>An answer without a field means that there is none, unless this is so.</summary>
    protected abstract bool isFieldInUse { get; }

    public virtual void destroyField()
    {
        spriteFieldManager?.destroy();
        spriteFieldManager = null;
    }

    /// <summary>The game begins anew, and the server will tell all of it.</summary>
    public virtual void onReload()
    {
        destroyField();
        status = null;
        updateDayTimeTick.reset();
    }

    // ---- windows ----

    public void openCurrentStateWindow(ParametersCollection? parameters = null)
    {
        if (!isEnoughLevelToPlay)
            say(GameContext.text["UIlevelAccessMessage"] + "\n" + StringHelper.TryFormat(GameContext.text["not_enough_level"], $"{requiredLevelToPlay}"));
        else if (isWaitTakeRewards)
            showRewards();
        else
            showMainWindow();
    }

    public virtual void showMainWindow() => open(windows[0]);

    /// <summary>Opens the window with what was won: <see cref="announce"/>.</summary>
    protected abstract void showRewards();

    protected void announce(string window)
    {
        if (films?.isAnyInterstitialAdvAvailableAndConfigAllows(isInterstitialVideoEnable) == true)
            films.viewInterstitialAd(FilmInBetween.afterLevel(game), withReward: false);
        GameContext.sound?.playSound(Sounds.levelUpSound, 0, QUIET_MUSIC);
        open(window);
    }

    protected static void open(string window, ParametersCollection? parameters = null) => LarkmoorWindowProvider.instance.showWindow(window, parameters);

    protected static void say(string text, Action? onClose = null) => LarkmoorWindowProvider.instance.showDidozoDialogWindow(text, onClose);

    /// <summary>At the pointer, for two seconds.</summary>
    protected static void note(string text, uint color = 0) => GameContext.uiContext.showNotification(text, color: color, time: 2);

    protected static void showTop(string rateKey) => LarkmoorRateManager.instance.openRateWindow(LarkmoorRateManager.instance.itemOf(rateKey));

    // ---- a game from its start to its rewards ----

    /// <summary>Sends a command of the puzzle. While one of its name waits, another is refused.</summary>
    protected bool enqueue(string command, URLVariables? parameters = null, Dictionary<string, object>? clientParams = null) =>
        queue.enqueueActionWithObject(command, parameters, this, 0, clientParams);

    protected abstract bool canStart { get; }

    public void startGame()
    {
        if (!canStart)
            return;
        if (!isEnoughLivesToPlay)
            say(GameContext.text["notEnoughLivesToPlay"]);
        else if (films?.isAnyInterstitialAdvAvailableAndConfigAllows(isInterstitialVideoEnable) == true)
            films.viewInterstitialAd(FilmInBetween.beforeStart(game), withReward: false, start, start);
        else
            start();

        void start() => enqueue(game + "_start_game");
    }

    public void processLocalStartGame(GameAction action)
    {
        if (!isInMenu || !canStart || !isEnoughLivesToPlay)
        {
            action.skip();
            return;
        }
        status = PuzzleStatus.WaitForField;
        onStart(action);
    }

    protected virtual void onStart(GameAction action)
    {
    }

    /// <param name="clientParams">From where the rewards fly, by the ids of their items.</param>
    public void takeRewards(Dictionary<string, object>? clientParams)
    {
        if (isWaitTakeRewards)
            queue.enqueueAction(game + "_take_rewards", clientParams: clientParams);
    }

    public void processLocalTakeRewards(GameAction action)
    {
        if (!isWaitTakeRewards)
        {
            action.skip();
            return;
        }
        destroyField();
        status = PuzzleStatus.Menu;
        pay(action);
        if (clanBonus != 0)
            action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(clanScoreItem), clanBonus));
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
        tryMakeDailyRefresh();
    }

    /// <summary>Adds what the game has earned.</summary>
    protected abstract void pay(GameAction action);

    /// <summary>What the player's clan adds to its own score.</summary>
    public static int clanBonus => GameContext.gameManager.unionManager?.effectOf(UnionManager.MINI_GAMES_UNION_BUFF) ?? 0;
    public static string? clanScoreItem => GameContext.gameManager.unionManager?.unionScoreItem;

    // ---- a new day ----

    /// <summary>One that begins during a game waits for its end.</summary>
    private void onDayTick()
    {
        if (isInMenu && !updateDayTimeTick.isUndefined)
            enqueue(game + "_day_tick");
    }

    public void tryMakeDailyRefresh()
    {
        if (updateDayTimeTick.isEllapsed)
            enqueue(game + "_day_tick");
    }

    public void processLocalDayTick(GameAction action)
    {
        if (!isInMenu || updateDayTimeTick.isUndefined)
        {
            action.skip();
            return;
        }
        updateDayTimeTick.reset();
        status = PuzzleStatus.DailyUpdate;
        if (isAnyGameWindowOpened)
            say(GameContext.text["dayTimeIsUpText"]);
    }
}
