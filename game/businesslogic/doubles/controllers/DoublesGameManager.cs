/*
 * Holds the player's progress in the game of pairs and what the level at hand needs: its settings,
 * its field, its clock and its pause. State arrives through read and readResources, while lives,
 * tips, pauses and points are kept on the user. level is the index into the level settings, and
 * the status, shared with the base class, says whether a field is in use. The field is built from
 * the cached size, and destroyField drops both together.
 */
using larkmoor.businesslogic.doubles.models.enums;
using larkmoor.businesslogic.minigames.controllers;
using larkmoor.businesslogic.minigames.models;
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.users.models;
using larkmoor.configs;

namespace larkmoor.businesslogic.doubles.controllers;

/// <summary>
/// The game of pairs: how far the player is, and the level that he plays. Its rules, its course and the lists that its windows show stand
/// in the files beside this one.
/// </summary>
public sealed partial class DoublesGameManager() : PuzzleGameManager<DoublesMiniFieldManager>(
    "doubles", DOUBLES_WINDOW_NAME, DOUBLES_START_GAME_WINDOW_NAME, DOUBLES_COMPLETE_LEVEL_WINDOW_NAME, DOUBLES_TUTORIAL_WINDOW_NAME)
{
    public const string DOUBLES_WINDOW_NAME = LarkmoorWindowProvider.DoublesWindow;
    public const string DOUBLES_START_GAME_WINDOW_NAME = LarkmoorWindowProvider.DoublesStartGameWindow;
    public const string DOUBLES_TUTORIAL_WINDOW_NAME = LarkmoorWindowProvider.DoublesTutorialWindow;
    public const string DOUBLES_COMPLETE_LEVEL_WINDOW_NAME = LarkmoorWindowProvider.DoublesCompleteLevelWindow;

    /// <summary>Nobody has drawn these.</summary>
    public const string DOUBLES_MAIN_MENU_WINDOW_NAME = "DoublesMainMenuWindow";
    public const string DOUBLES_SETTINGS_WINDOW_NAME = "DoublesSettingsWindowName";

    public const float TIME_BEFORE_CLOSE_DOUBLES_COMPLETE_LEVEL_WINDOW = 0.75f;

    public const string INFO_LEVEL_ATTR = "lvl";
    public const string INFO_PLAYING_TICK_TIME_ATTR = "tta";
    public const string INFO_START_PAUSE_ATTR = "sps";

    /// <summary>Not read: a pause ends when the player says so.</summary>
    public const string INFO_END_PAUSE_ATTR = "eps";
    public const string INFO_LIVES_ATTR = "lvs";
    public const string INFO_TIPS_ATTR = "hia";
    public const string INFO_PAUSES_ATTR = "pss";

    /// <summary>
    /// The base class and this game keep one status under two enums; the casts here and in
    /// gameStatus go between them by number.
    /// </summary>
    private const PuzzleStatus PAUSED = (PuzzleStatus)DoublesGameStatus.InPause;

    /// <summary>
    /// Made on first use through playTick, because its callback needs the instance.
    /// </summary>
    private EntityTick? _playTick;
    private (int width, int height)? _size;

    public static DoublesGameManager instance => GameRoot.single<DoublesGameManager>();

    private static LarkmoorGameUser user => LarkmoorUserManager.instance.specificProjectGameUser;

    /// <summary>When the time for the level is up.</summary>
    public EntityTick playTick => _playTick ??= new EntityTick(onPlayTick, "DoublesGameManager_playTick", -1);

    /// <summary>How long the last pause took, and when this one began. Milliseconds.</summary>
    public long pauseTickTime { get; set; }
    /// <summary>
    /// Milliseconds on the game clock. processLocalEndPause subtracts it from the present time, so
    /// it has to be set whenever the status becomes InPause.
    /// </summary>
    public long pauseStartTickTime { get; set; } = -1;

    public DoublesGameStatus? gameStatus { get => (DoublesGameStatus?)status; set => status = (PuzzleStatus?)value; }

    /// <summary>How many are done, and so the index of the next one.</summary>
    public int level { get; set; }

    // ---- its settings ----

    public override Json config => GameContext.gameManager.abtestManager.abtestDoublesWrap(LarkmoorDynamicConfig.instance.DoublesGameSettings);
    public Json levelsConfig => config["levels"];
    public int maxLevel => levelsConfig.count;
    public long maxTips => config.getLong("max_tips");
    public long maxPauses => config.getLong("max_pauses");
    /// <summary>
    /// Follows level, so after pay has raised it this already means the next level.
    /// </summary>
    private Json levelSettings => levelsConfig[level]["settings"];
    public bool hasGravity => levelSettings.getBool("has_gravity");

    /// <summary>Seconds.</summary>
    public int timeForLevel(int index) => levelsConfig[index]["settings"].getInt("timer");

    /// <summary>The size of the level at hand, kept until its field goes.</summary>
    public int worldCurrentLevelWidth => size.width;
    public int worldCurrentlevelHeight => size.height;
    /// <summary>
    /// Cached at first reading, so a field that still stands keeps its measures even when level
    /// moves on. destroyField clears it for the next one.
    /// </summary>
    private (int width, int height) size => _size ??= (levelSettings.getInt("field_width"), levelSettings.getInt("field_height"));

    public int worldMaxLevelWidth => largest("field_width");
    public int worldMaxLevelHeight => largest("field_height");

    /// <summary>
    /// Without levels this gives 0, where Max alone would throw.
    /// </summary>
    private int largest(string side) => levelsConfig.Select(one => one["settings"].getInt(side)).DefaultIfEmpty().Max();

    // ---- how things are ----

    public bool isMenuState => isInMenu;
    public bool isPauseState => status == PAUSED;
    /// <summary>
    /// Indexes start at 0: with 20 levels the last one has index 19, and level 20 means that all
    /// are done.
    /// </summary>
    public bool isAllLevelsCompleted => level >= maxLevel;
    public override long lives { get => user.miniGameDoublesLives; protected set => user.miniGameDoublesLives = value; }
    public long tips => user.miniGameDoublesTips;
    public long pauses => user.miniGameDoublesPauses;
    public long points => user.miniGameDoublesPoints;
    public bool isEnoughPausesToUse => pauses > 0;
    /// <summary>
    /// False without a field, so a missing table never counts as a cleared one.
    /// </summary>
    public bool canFinishLevel => spriteFieldManager is { worldObjects.Count: 0 };

    // ---- reading ----

    protected override void read(Json state)
    {
        // A state without this entry leaves the level as it is.
        level = state.getInt(INFO_LEVEL_ATTR, level);
        playTick.follow(state[INFO_PLAYING_TICK_TIME_ATTR], TIMER_EXTRA_TIME_VALUE);
        // The start of a pause is taken over only while paused, so that a pause begun before a
        // reload is still measured in full when it ends.
        if (isPauseState)
            pauseStartTickTime = EntityTick.getTimeFromServerTime(state[INFO_START_PAUSE_ATTR], 0);
    }

    protected override void readResources(Json resources) =>
        (user.miniGameDoublesLives, user.miniGameDoublesTips, user.miniGameDoublesPauses) =
        (resources.getLong(INFO_LIVES_ATTR), resources.getLong(INFO_TIPS_ATTR), resources.getLong(INFO_PAUSES_ATTR));

    /// <summary>
    /// A paused level keeps its field, since the player comes back to the same tiles.
    /// </summary>
    protected override bool isFieldInUse => isPlayState || isPauseState;

    protected override DoublesMiniFieldManager createField()
    {
        var field = new DoublesMiniFieldManager(this);
        // Gets the size of this level and also the largest width and height among all levels,
        // which needn't come from the same level.
        field.init(worldCurrentLevelWidth, worldCurrentlevelHeight, worldMaxLevelWidth, worldMaxLevelHeight);
        return field;
    }

    protected override void onFieldLoaded()
    {
        // A field that is loaded during a pause has never been through freeze, so it is frozen
        // here.
        if (isPauseState)
            spriteFieldManager!.freezeField = true;
        GameContext.gameManager.whenAllHaveRead(() => openCurrentStateWindow());
    }

    public override void loadState(GameAction action)
    {
        // The base goes first, because the chosen tile is then compared with the table as it
        // stands afterwards. A tile with the same number that is another object doesn't count, and
        // the choice is dropped.
        base.loadState(action);
        // The tiles of the next table have the same numbers.
        if (_selectedObject is { } chosen && spriteFieldManager?.worldObjects.GetValueOrDefault(chosen.objectDBID) != chosen)
            _selectedObject = null;
    }

    public override void destroyField()
    {
        if (spriteFieldManager == null)
            return;
        // The pair is let go while its field still exists; the base then takes the field away.
        forgetPair();
        _size = null;
        base.destroyField();
    }

    public override void onReload()
    {
        // Clears what belongs to the running session: the clock, the chosen tile, the animation
        // and tip flags, and a loss not yet told, which is then not told at all.
        base.onReload();
        playTick.reset();
        _selectedObject = null;
        _isLeftObjectAnimationActive = _isRightObjectAnimationActive = _isTipPathDisplayed = _isLossUntold = false;
    }
}
