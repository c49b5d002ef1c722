using System.Globalization;
using engine.core.actionProcessor;
using engine.core.actionProcessor.actions.bases;
using engine.core.actionProcessor.interfaces;
using engine.core.analytics;
using engine.core.managers.shop;
using engine.core.rewardmanager;

namespace engine.core.managers.gamepromomanager;

/// <summary>
/// Other games of the same makers, from a list that the configuration names. Who has a look at one gets a reward, once for each
/// version of its entry.
/// </summary>
public sealed class GamePromoManager : IGameUpdatePipeline, IQueuedActionObject
{
    private const string REWARD_ACTION_NAME = "click_promo";
    private const int GAME_PROMO_TRANSACTION = 680;

    internal static readonly CommandRow[] commands =
    [
        new(Command.RECEIVE_PROMO_REWARD, action => GameContext.gameManager.gamePromoManager.processLocalReceivePromoReward(action)),
    ];

    private Json _gamePromoData = Json.obj();
    private bool _firstSessionOnly;

    public static GamePromoManager instance => GameRoot.single<GamePromoManager>();

    /// <summary>Those for this platform, in the order of the list.</summary>
    public List<PromoData> allPromoDataList { get; } = [];
    public IEnumerable<PromoData> activePromoDataList => allPromoDataList.Where(IsPromoValid);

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
            link, null, (_, text) => readList(text as string ?? ""), error => Analytics.trackWarningError($"Download of '{link}' failed: {error}"));
    }

    /// <summary>A line with the platform's name begins its games, each a line that begins with a comma.</summary>
    public void readList(string text)
    {
        allPromoDataList.Clear();
        try
        {
            string[][] lines = [.. text.Split('\n').Select(line => line.Split(','))];
            int header = Array.FindIndex(lines, fields => fields[0] == GameContext.apiManager.gamePlatform.ToString());
            if (header < 0)
                throw new FormatException("nothing for " + GameContext.apiManager.gamePlatform);
            foreach (string[] fields in lines.Skip(header + 1).TakeWhile(fields => fields is ["", not "", ..]))
                allPromoDataList.Add(new PromoData(fields));
        }
        catch (Exception error) when (error is FormatException or OverflowException or IndexOutOfRangeException)
        {
            Analytics.trackWarningError("could not parse csv promo data: " + error.Message);
        }
    }

    /// <summary>For this player at this time. Nobody can pay here, so what is for payers is for nobody.</summary>
    public bool IsPromoValid(PromoData promo) =>
        promo is { isEnabled: true, isPlayerPayer: false } && GameContext.gameManager.userManager.player.level >= promo.level
        && GameShopUtils.isInATimeFrame(promo.dateStart, promo.dateFinish);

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

    private void processLocalReceivePromoReward(GameAction action)
    {
        string id = action.urlVars["PromoId"] ?? "", version = action.urlVars["PromoVersion"] ?? "";
        if (isReceived(id, version))
        {
            action.skip();
            return;
        }
        GameContext.gameManager.rewardManager.processActionRewards(null, config["rewards"], REWARD_ACTION_NAME, action);
        _gamePromoData.objectAt(id).set("PromoVersion", version);
        foreach (var reward in action.rewards.Where(reward => reward.item.itemName == "gold"))
            reward.transactionType = GAME_PROMO_TRANSACTION;
    }

    private static string text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
