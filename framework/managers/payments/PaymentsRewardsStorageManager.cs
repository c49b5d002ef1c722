using engine.core.ui.windows;

namespace engine.core.managers.payments;

/// <summary>
/// What was bought and paid for lies with the server until the player has seen it and opened it: so that nothing is lost with a line
/// that breaks, and nothing is given twice.
/// </summary>
public abstract class PaymentsRewardsStorageManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string INFO_PAYMENT_SET_DATA_ATTR = "psd";
    public const string INFO_PAYMENT_ITEMS_ATTR = "pi";
    public const string INFO_CURRENCY_ATTR = "ca";
    public const string INFO_CURRENCY_ITEMS_ATTR = "cia";
    public const string INFO_SUBSCRITION_ATTR = "sa";
    public const string INFO_SUBSCRITION_ITEMS_ATTR = "sia";

    protected const string MULTIPLIER = "sale_multiplier";
    private const string REWARD_WINDOW = "VisitFriendBonusWindow";
    private const string USE_CURRENCY = "use_currency", USE_SUBSCRIPTION = "use_subscription";

    private static readonly Logger logger = Log.getLogger(LogTag.PAYMENTS);

    private Json _storageData = Json.empty;
    private string? _currentUsePayment;
    private string? _currentUseCurrency;
    private bool _currentUseSubscription;
    private bool _isShown;

    public static PaymentsRewardsStorageManager current => GameContext.gameManager.paymentsRewardsStorageManager!;

    public Json getStorageData => _storageData;
    protected Json boughtPacks => _storageData[INFO_PAYMENT_SET_DATA_ATTR][INFO_PAYMENT_ITEMS_ATTR];

    /// <summary>
    /// The pack that is being opened. It is one only while its window is there or its command waits: whatever else becomes of it, the
    /// next answer of the server shows it again.
    /// </summary>
    protected string? currentUsePayment
    {
        get => _isShown || GameActionProcessor.instance.actionsQueue.getQuantityCmdCountWithObject(this, Command.USE_PAYMENT) > 0 ? _currentUsePayment : null;
        set => _currentUsePayment = value;
    }

    public void loadState(GameAction action)
    {
        if (StateManager.findValue(action, "payments_rewards_storage") is not { } data)
            return;
        logger.info("Got some payments data from server");
        _storageData = data;
        tryShowRewardsWindow();
    }

    /// <summary>A pack of that name was paid for and not opened yet.</summary>
    public bool isInProcessOfBuy(string name) => boughtPacks.Any(pack => pack.getText("name") == name);

    // ---- showing what was bought ----

    public void tryShowRewardsWindow()
    {
        showPaymentSetsRewardWindow();
        showPaymentCurrencyRewardWindow();
        showSubscriptionRewardWindow();
    }

    public void showPaymentSetsRewardWindow()
    {
        if (currentUsePayment != null || boughtPacks.members.FirstOrDefault() is not { Key: { } id, Value: { } pack })
            return;
        (currentUsePayment, _isShown) = (id, true);
        show(
            VisitFriendBonusWindowType.PAYMENT_REWARD_TYPE, onUsePaymentHandler,
            contentsOf(pack).GroupBy(item => item.name).ToDictionary(same => same.Key, same => (int)same.Sum(item => item.count)));
    }

    /// <summary>Exactly what will be given.</summary>
    protected static IEnumerable<(string name, long count)> contentsOf(Json pack) =>
        from item in PackRules.contents(pack["set"].getText(PaymentSet.INFO_PAYMENT_SET_ITEMS_ATTR))
        let name = ObjectManager.getMetaById(item.id).itemName
        select (name, PackRules.granted(name, item.count, pack.getInt("quantity"), pack.getDouble(MULTIPLIER, 1)));

    public void showPaymentCurrencyRewardWindow()
    {
        if (_currentUseCurrency != null || _storageData[INFO_CURRENCY_ATTR][INFO_CURRENCY_ITEMS_ATTR].members.FirstOrDefault() is not { Key: { } id, Value: { } bought })
            return;
        _currentUseCurrency = id;
        show(null, onUseCurrencyHandler, new() { [bought.getText("vcur")] = bought.getInt("quantity") });
    }

    public void showSubscriptionRewardWindow() =>
        _currentUseSubscription |= _storageData[INFO_SUBSCRITION_ATTR][INFO_SUBSCRITION_ITEMS_ATTR].has("name");

    private void show(VisitFriendBonusWindowType? type, Action<Dictionary<string, object>> onClose, Dictionary<string, int> rewards)
    {
        var parameters = new ParametersCollection { ["closeHandler"] = onClose, ["unseenHandler"] = (Action)onReload, ["rewards"] = rewards };
        if (type != null)
            parameters["type"] = type;
        GameContext.windowsManager.windowProvider.showWindow(REWARD_WINDOW, parameters);
    }

    // ---- opening it ----

    public void onUsePaymentHandler(Dictionary<string, object> clientParams)
    {
        if (_isShown && _currentUsePayment is { } id)
            queue(Command.USE_PAYMENT, "paymentID", id, clientParams);
        _isShown = false;
    }

    public void onUseCurrencyHandler(Dictionary<string, object> clientParams) => queue(USE_CURRENCY, "currencyID", _currentUseCurrency ?? "", clientParams);

    public void onUseSubscriptionHandler()
    {
        _currentUseSubscription = false;
        GameActionProcessor.instance.actionsQueue.enqueueAction(USE_SUBSCRIPTION);
    }

    private void queue(string command, string key, string id, Dictionary<string, object> clientParams) => GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(
        command, new URLVariables { [key] = id }, this, clientParams: clientParams);

    public abstract void processLocalUsePayment(GameAction action);

    /// <summary>The server's next answer shows another pack that was paid for. On phones that could take minutes.</summary>
    public void askForNext()
    {
        if (boughtPacks.count > 0)
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SAVE_GAME);
    }

    public void processLocalUseCurrency(GameAction action, URLVariables urlVars, XmlDocument? xml) => throw new NotSupportedException("dont support current");

    public void onReload() => (_currentUsePayment, _currentUseCurrency, _isShown) = (null, null, false);
}
