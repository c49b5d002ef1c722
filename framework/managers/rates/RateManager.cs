namespace engine.core.managers.rates;

/// <summary>Who is best at what. The lists themselves are files, read when somebody looks at them.</summary>
public abstract class RateManager : IGameUpdatePipeline, IReloadable
{
    public const string INFO_RATES_ATTR = "r";
    public const string paramRateItemId = "rate_item";
    public const string paramRateKeyId = "rate_key";

    internal const string WINDOW = "RateWindow";

    /// <summary>One for each kind of score, in the order in which the server told of them.</summary>
    public List<RateItem> rateItems { get; } = [];

    /// <summary>The best that anybody has done in a season.</summary>
    public List<RateItem> bestSeasonsRateItems { get; } = [];

    public abstract void loadState(GameAction action);

    public void openRateWindow(RateItem? item = null) =>
        GameContext.windowsManager.windowProvider.showWindow(WINDOW, item is null ? null : new() { [paramRateItemId] = item });

    /// <summary>The last of that key, for features that open their own list.</summary>
    public RateItem? itemOf(string rateKey) => rateItems.FindLast(item => item.rateKey == rateKey);

    public void onReload() => ContestKeyItem.forgetWindows();
}
