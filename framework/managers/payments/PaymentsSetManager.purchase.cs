namespace engine.core.managers.payments;

// The road of a purchase: the server prepares it, the store takes the money, the server keeps what was bought until it is opened.
public abstract partial class PaymentsSetManager
{
    private const string SET = "set_name", QUANTITY = "pay_quantity", ITEM = "item_name";

    private static PaymentsSetManager manager => GameContext.gameManager.paymentsSetManager!;

    public static readonly CommandRow[] commands =
    [
        new(Command.PAYMENTS_ADD_SET_BY_ITEM_AND_INVOKE, action => manager.processLocaAddSetByItemAndInvoke(action)) { waits = true, onFriendFarm = true, whenOver = endPreparing },
        new(Command.PAYMENTS_BUY_INVOKE, action => manager.processLocalPaymentsInvoke(action)) { waits = true, onFriendFarm = true, whenOver = endPreparing },
        new(Command.REFRESH_GAME_BALANCE, action => manager.processloacalRefreshGameBalance(action))
        {
            waits = true, onFriendFarm = true, progressDelay = 1500, staysOnStop = true, // the player has paid, wherever he is going
        },
        new(Command.USE_PAYMENT, static action => PaymentsRewardsStorageManager.current.processLocalUsePayment(action))
        {
            onFriendFarm = true, showsStorage = true, whenOver = static _ => PaymentsRewardsStorageManager.current.askForNext(),
        },
    ];

    /// <summary>The server prepares a purchase. Until it has answered no other one begins.</summary>
    public bool isGettingInvokeInstance { get; private set; }
    public PaymentSet? payInvokeInstance { get; private set; }
    public int payInvokeQuantity { get; private set; } = 1;

    public bool objectActionStatus(ActionsQueue queue, string commandName) => Array.Exists(commands, row => row.name == commandName)
        ? queue.getQuantityCmdCountWithObject(this, commandName) == 0 : throw new ArgumentException("Unknown command " + commandName);

    // ---- preparing ----

    public void invokePaymentInstance(PaymentSet paySet, int payQuantity)
    {
        if (!isGettingInvokeInstance)
            queue(Command.PAYMENTS_BUY_INVOKE, new URLVariables { [SET] = paySet.name, [QUANTITY] = $"{payQuantity}" });
    }

    /// <summary>Asks the server for a pack with this item in it, and opens its payment.</summary>
    public virtual void addSetByItemAndInvoke(ItemMeta item)
    {
        if (!GameContext.gameShopUtils.isEnoughToBuy(item, Command.CREATE, showMessage: true))
            return;
        if (isTillOpen())
            queue(Command.PAYMENTS_ADD_SET_BY_ITEM_AND_INVOKE, new URLVariables { [ITEM] = item.itemName });
    }

    /// <summary>Without the store nothing can be bought, and the player hears it.</summary>
    public bool isTillOpen()
    {
        if (GameContext.apiManager.payments is { initialized: true })
            return true;
        logger.warn("Payment api is not initialized. Can not invoke SET ITEM");
        GameContext.uiContext.showMessage(GameContext.text["msgPaymentFailed"]);
        return false;
    }

    private void queue(string command, URLVariables parameters) => GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, parameters, this);

    public void processLocalPaymentsInvoke(GameAction action)
    {
        if (isGettingInvokeInstance)
            action.skip();
        isGettingInvokeInstance = true;
    }

    public void processLocaAddSetByItemAndInvoke(GameAction action)
    {
        var item = ObjectManager.getMetaByName(action.urlVars[ITEM]);
        if (item?.paymentItem != true || !GameContext.gameShopUtils.isEnoughToBuy(item, Command.CREATE, showMessage: false) || isGettingInvokeInstance)
            action.skip();
        else
            isGettingInvokeInstance = true;
    }

    /// <summary>Only the pack that this very answer names may be paid for.</summary>
    private void openPrepared(Json data)
    {
        if (paymentSetItems.GetValueOrDefault(data.getText(INFO_PAYMENT_NAME_ATTR)) is not { } named)
            return;
        (payInvokeInstance, payInvokeQuantity) = (named, data.getInt(INFO_PAYMENT_QUANTITY_ATTR, 1));
        if (data.has(INFO_DEVELOPER_PAYLOAD_ID_ATTR))
            named.developerPayloadId = data.getText(INFO_DEVELOPER_PAYLOAD_ID_ATTR);
        if (isGettingInvokeInstance)
            invokePayment();
        isGettingInvokeInstance = false;
    }

    /// <summary>The question was answered. When the answer named no pack, this one can't be had, and another one may be asked for.</summary>
    private static void endPreparing(GameAction action) => manager.isGettingInvokeInstance = false;

    // ---- paying ----

    public void invokePayment()
    {
        if (GameContext.apiManager.payments is not { initialized: true } store || payInvokeInstance is not { } set)
        {
            logger.error("Payment api is not initialized. Cant invoke payment.");
            return;
        }
        logger.info($"Invoking payment '{set.getPaymentTitle}'");
        TimerHelper.clearTimeout(_nextQuestion); // whoever buys something else has left the last one
        _purchaseBefore = lastPurchaseUniqueId;
        GameActionProcessor.instance.stopGameActions();
        GameActionProcessor.instance.flush();
        store.showNewPaymentBox(
            set, set.getCostValue(payInvokeQuantity), set.paymentCost ?? "", $"{ApiManager.PAY_SET_TYPE}", set.getPaymentTitle, set.getServiceValue, set.name, null, null);
    }

    public void processloacalRefreshGameBalance(GameAction action)
    {
        payInvokeInstance?.developerPayloadId = "";
        askLater(0);
    }

    // ---- what comes late ----

    /// <summary>Many stores tell the server by themselves, and some only after the player's program has asked. In seconds, each after the one before.</summary>
    private static readonly float[] PAUSES = [4, 8, 16, 32, 60];

    /// <summary>The last one that the server knew when the store's box opened. None while nothing is awaited.</summary>
    private string? _purchaseBefore;
    private string? _nextQuestion;

    private void askLater(int asked)
    {
        TimerHelper.clearTimeout(_nextQuestion);
        if (_purchaseBefore == null || asked == PAUSES.Length)
            return;
        _nextQuestion = TimerHelper.setTimeout(() =>
        {
            if (lastPurchaseUniqueId != _purchaseBefore)
                return;
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SAVE_GAME);
            askLater(asked + 1);
        }, PAUSES[asked], 1);
    }

    public void onReload()
    {
        isGettingInvokeInstance = false;
        _purchaseBefore = null;
        TimerHelper.clearTimeout(_nextQuestion);
    }
}
