using engine.core.rules.puzzles;
using larkmoor.businesslogic.bubbles.models.enums;
using larkmoor.businesslogic.factory.models;
using larkmoor.businesslogic.minigames;
using larkmoor.businesslogic.minigames.controllers;
using larkmoor.businesslogic.minigames.models;
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.users.models;
using larkmoor.configs;

namespace larkmoor.businesslogic.bubbles.controllers;

/// <summary>
/// The game of bubbles: what the player has for it, and the field that he plays on. Its rules, its course and its helps stand in the files
/// beside this one.
/// </summary>
public sealed partial class BubblesGameManager() : PuzzleGameManager<BubblesMiniFieldManager>("bubbles", BUBBLES_WINDOW_NAME), IBubblesGame
{
    public const string BUBBLES_WINDOW_NAME = LarkmoorWindowProvider.BubblesWindow;
    public const string BUBBLES_START_WINDOW_NAME = LarkmoorWindowProvider.BubblesStartWindow;
    public const string BUBBLES_START_AND_BOOST_BUY_WINDOW_NAME = LarkmoorWindowProvider.BubblesStartAndBoostBuyWindow;
    public const string BUBBLES_CRAFT_WINDOW_NAME = LarkmoorWindowProvider.BubblesCraftWindow;
    public const string BUBBLES_FINISH_WINDOW_NAME = LarkmoorWindowProvider.BubblesFinishWindow;
    public const string BUBBLES_HELP_AND_COMBINATIONS_WINDOW_NAME = LarkmoorWindowProvider.BubblesHelpAndCombWindow;

    public const float TIME_BEFORE_CLOSE_BUBBLES_FINISH_WINDOW = 0.75f;

    public const string INFO_MAX_ID = "mxid";
    public const string INFO_STEPS_DELETE_CELLS = "sdc";
    public const string INFO_COUNT_BUBBLES = "cb";
    public const string INFO_CAN_USE_STEP_BACK = "cusb";
    public const string INFO_POINTS_ON_START = "psg";
    public const string INFO_LIVES_ATTR = "lvs";
    public const string INFO_NUMBER_START_ATTR = "nsa";
    public const string INFO_RESHUFFLES_ATTR = "rfs";
    public const string INFO_UNIVERSAL_BALLS_ATTR = "ubs";
    public const string INFO_STEPS_BACK_ATTR = "stb";

    private readonly Dictionary<string, Json> _settings = [];
    private int _maxID, _numberStart;

    /// <summary>What the player had when the game began; none until the server or the first field tells.</summary>
    private long? _miniBubblesPointOnStartGame;

    private FactorySlotItem? _craftItem;

    public int worldCurrentWidth => BubblesRules.SIZE;
    public int worldCurrentHeight => BubblesRules.SIZE;

    public static BubblesGameManager instance => GameRoot.single<BubblesGameManager>();

    private static LarkmoorGameUser user => LarkmoorUserManager.instance.specificProjectGameUser;

    /// <summary>Another product is hurried now, or none.</summary>
    public event Action? onBubblesCraftItemChanged;

    public BubblesGameStatus? gameStatus { get => (BubblesGameStatus?)status; set => status = (PuzzleStatus?)value; }

    /// <summary>Moves since the row that comes in next could first be seen.</summary>
    public int stepDeleteCells { get; set; }

    /// <summary>How many were left at the end.</summary>
    public int countBubbles { get; set; }
    public bool canUseStepBack { get; set; }

    /// <summary>The colour of balls that take that of the last group.</summary>
    public ItemMeta? flickeringBallMeta { get; set; }

    /// <summary>The product that the points hurry. A workshop that was loaded anew goes on with the same one.</summary>
    public FactorySlotItem? craftItem { get => _craftItem = _craftItem?.current; set => _craftItem = value; }

    public void setCraftItem(FactorySlotItem? craft)
    {
        craftItem = craft;
        onBubblesCraftItemChanged?.Invoke();
    }

    // ---- its settings: once read they stay until the program ends ----

    public override Json config => GameContext.gameManager.abtestManager.abtestBubblesWrap(LarkmoorDynamicConfig.instance.BubblesGameSettings);
    public Json levelsConfig => setting("levels");
    public Json combinationsConfig => setting("all_combinations")[0];
    public int quantityCombinations => combinationsConfig.count;
    public bool hasGravity => levelsConfig[0]["settings"].getBool("has_gravity");
    public Json rewards => levelsConfig[0]["rewards"];

    /// <summary>The fewest and the most balls that may be left for a tier of rewards, counted from 0.</summary>
    public Json ranges(int tier) => BubblesStars.rangeOf(rewards, tier);

    public override long maxLives => setting("max_lives").asLong();
    public long maxReshuffles => setting("max_reshuffles").asLong();
    public long maxUniversalBalls => setting("max_universal_balls").asLong();
    public long maxStepsBack => setting("max_steps_back").asLong();
    public string livesShopItemName => setting("lives_shop_item").asText();

    private Json setting(string key) => _settings.TryGetValue(key, out var known) ? known : _settings[key] = config[key];

    private Json figure(int comboID) => combinationsConfig.members.ElementAt(comboID).Value[0];
    public string nameFigureForCombo(int comboID) => figure(comboID).getText("name");
    public int bonusCoefficientForCombo(int comboID) => figure(comboID).getInt("bonus");
    public string? unlockNameForCombo(int comboID) => figure(comboID).getTextOrNull("unlock");
    public List<List<int>> cellsCombinations(int comboID) => BubblesFigures.cells(figure(comboID));

    // ---- how things are ----

    public bool isStartState => isInMenu;
    public override long lives { get => user.miniGameBubblesLives; protected set => user.miniGameBubblesLives = value; }
    public long points => user.miniGameBubblesPoints;
    public long reshuffles => user.miniGameBubblesReshuffle;
    public long universalBalls => user.miniGameBubblesUniversalBall;
    public long stepsBack => user.miniGameBubblesStepBack;
    public bool isEnoughReshufflesToUse => reshuffles > 0;
    public bool isEnoughUniversalBallsToUse => universalBalls > 0;
    public bool isEnoughStepsBackToUse => stepsBack > 0;

    /// <summary>No two that touch are alike.</summary>
    public bool canFinish => spriteFieldManager?.toBoard() is { } board && !BubblesRules.haveAdjacentObjects(board);

    /// <summary>For each life that one can have whether it is there.</summary>
    public List<bool> livesResourcesPanelData => [.. Enumerable.Range(0, (int)maxLives).Select(life => lives > life)];

    // ---- reading ----

    protected override void read(Json state)
    {
        _maxID = state.getInt(INFO_MAX_ID, _maxID);
        stepDeleteCells = state.getInt(INFO_STEPS_DELETE_CELLS, stepDeleteCells);
        countBubbles = state.getInt(INFO_COUNT_BUBBLES, countBubbles);
        canUseStepBack = state.getBool(INFO_CAN_USE_STEP_BACK, canUseStepBack);
        if (state.has(INFO_POINTS_ON_START))
            _miniBubblesPointOnStartGame = state.getLong(INFO_POINTS_ON_START);
    }

    protected override void readResources(Json resources)
    {
        (user.miniGameBubblesLives, user.miniGameBubblesReshuffle) = (resources.getLong(INFO_LIVES_ATTR), resources.getLong(INFO_RESHUFFLES_ATTR));
        (user.miniGameBubblesUniversalBall, user.miniGameBubblesStepBack) = (resources.getLong(INFO_UNIVERSAL_BALLS_ATTR), resources.getLong(INFO_STEPS_BACK_ATTR));
        _numberStart = resources.getInt(INFO_NUMBER_START_ATTR);
    }

    protected override bool isFieldInUse => isPlayState || isWaitTakeRewards;

    protected override BubblesMiniFieldManager createField()
    {
        var field = new BubblesMiniFieldManager(this);
        field.init(worldCurrentWidth, worldCurrentHeight);
        return field;
    }

    protected override void onFieldLoaded()
    {
        _miniBubblesPointOnStartGame ??= points;
        if (points == 0)
            TimerHelper.setTimeout(showHint, TIME_BEFORE_HINT, 1);
        if (_isNewGame)
            askForCraft();
        _isNewGame = false;
    }

    public override void destroyField()
    {
        hideHint();
        if (isUniversalBall)
            takeUniversalBall(false);
        base.destroyField();
    }
}
