using engine.core.managers.payments;
using engine.core.managers.transaction;
using engine.core.ui.managers;

namespace engine.core.managers.gamepromomanager;

/// <summary>
/// Other games of the same makers, from a list that the configuration names. Who has a look at one gets a reward, once for each
/// version of its entry.
/// </summary>
public sealed class GamePromoManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string REWARD_ACTION_NAME = "click_promo";

    /// <summary>The header of a platform's games may end with the title of their window.</summary>
    public const int TITLE_LOCALIZATION_NUMBER = 12;

    private const string WINDOW = "GamePromoWindow";

    internal static readonly CommandRow[] commands =
    [
        new(Command.RECEIVE_PROMO_REWARD, static action => GameContext.gameManager.gamePromoManager.processLocalReceivePromoReward(action)),
    ];

    private Json _gamePromoData = Json.obj();
    private bool _firstSessionOnly;

    public GamePromoManager() => GameRoot.onlyOne<GamePromoManager>();

    public static GamePromoManager instance => GameRoot.single<GamePromoManager>();

    /// <summary>The list was there in time, and its window has had its turn.</summary>
    public bool wasWindowOpened { get; private set; }

    /// <summary>Those for this platform, in the order of the list.</summary>
    public List<PromoData> allPromoDataList { get; private set; } = [];

    /// <summary>Those of them that were for this player when the list came.</summary>
    public List<PromoData> activePromoDataList { get; } = [];

    /// <summary>The text over the window's games; empty without one.</summary>
    public string promoTitleLocalization { get; private set; } = "";

    private static Json config => GameContext.dynamicConfig.GamePromoManagerSettings;

    // ---- the list ----

    public void loadState(GameAction action)
    {
        if (_firstSessionOnly)
            return;
        _firstSessionOnly = true;
        _gamePromoData = StateManager.findValue(action, "game_promo_manager_data") is { isObject: true } received ? received : _gamePromoData;
        if (config.getText("game_promo_data_link") is not { Length: > 0 } link)
            return;
        GameContext.resourceManager.loadText(
            ResourcePaths.getNamedUrl(link), null, (_, text) => readList(text as string), error => Analytics.trackWarningError($"Download of '{link}' failed: {error}"));
    }

    public void readList(string? text)
    {
        if (text is null)
            return;
        try
        {
            readGames([.. text.Replace("\r", "").Split('\n').Select(line => line.Split(','))]);
            if (!wasWindowOpened && activePromoDataList.Count > 0 && !GameContext.gameManager.tutorManager.tutorIsActive)
                Greetings.instance.show(WINDOW, static () => GameContext.windowsManager.windowProvider.showWindow(WINDOW, null), comesAgain: false);
            wasWindowOpened = true;
        }
        catch (Exception error) when (error is FormatException or OverflowException or IndexOutOfRangeException)
        {
            Analytics.trackWarningError("could not parse csv promo data: " + error.Message);
        }
    }

    /// <summary>A line with the platform's name begins its games, each a line that begins with a comma. Another one, or an empty one, ends them.</summary>
    private void readGames(string[][] lines)
    {
        int header = Array.FindIndex(lines, fields => fields[0] == GameContext.apiManager.gamePlatform.ToString());
        if (header < 0)
            throw new FormatException("nothing for " + GameContext.apiManager.gamePlatform);
        promoTitleLocalization = lines[header].ElementAtOrDefault(TITLE_LOCALIZATION_NUMBER)?.Trim() ?? "";
        allPromoDataList = [];
        foreach (string[] fields in lines.Skip(header + 1).TakeWhile(fields => fields is ["", not "", ..]))
        {
            var game = new PromoData(fields);
            allPromoDataList.Add(game);
            if (IsPromoValid(game))
                activePromoDataList.Add(game);
        }
    }

    /// <summary>For this player at this time.</summary>
    public bool IsPromoValid(PromoData promo) =>
        promo.isEnabled && GameContext.gameManager.userManager.player.level >= promo.level
        && GameShopUtils.isInATimeFrame(promo.dateStart, promo.dateFinish) && (!promo.isPlayerPayer || PayerManager.instance.isPayer);

    // ---- the reward ----

    public IReadOnlyList<RewardItem> getPromoRewards() =>
        GameContext.gameManager.rewardManager.collectAllRequirements(config["rewards"], REWARD_ACTION_NAME).rewards;

    public bool isPromoRewardReceived(PromoData promo) => isReceived(text(promo.id), text(promo.version));

    private bool isReceived(string id, string version) => _gamePromoData[id]["PromoVersion"] is { isText: true } received && received.asText() == version;

    public void receivePromoReward(PromoData promo)
    {
        if (promo.isEnabled && !isPromoRewardReceived(promo))
        {
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(
                Command.RECEIVE_PROMO_REWARD, new URLVariables("PromoId", text(promo.id)) { ["PromoVersion"] = text(promo.version) }, this);
        }
    }

    public void processLocalReceivePromoReward(GameAction action)
    {
        string id = action.urlVars["PromoId"] ?? "", version = action.urlVars["PromoVersion"] ?? "";
        if (isReceived(id, version))
        {
            action.skip();
            return;
        }
        GameContext.gameManager.rewardManager.processActionRewards(null, config["rewards"], REWARD_ACTION_NAME, action);
        _gamePromoData.objectAt(id).set("PromoVersion", version);
        action.bookPremium(TransactionManager.GAME_PROMO_TRANSACTION);
    }

    private static string text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
