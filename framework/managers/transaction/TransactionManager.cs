using engine.core.managers.inventory;
using engine.core.managers.payments;

namespace engine.core.managers.transaction;

/// <summary>
/// The history of the player's gold. It lives on the server; each request brings it anew and opens its window. Here the
/// entries are put into words.
/// </summary>
public abstract partial class TransactionManager : IGameUpdatePipeline, IQueuedActionObject
{
    private const string TASK_NAME_PREFIX = "taskName";
    private const string COMPLETE_TASK_EVENT_PREFIX = "complete";
    private const string START_TASK_EVENT_PREFIX = "start";
    private const string TASK_EVENT_PREFIX = "task ";
    private const string ITEM_ACTION_COMMENT_PREFIX = "type:";
    private const string ITEM_COUNT_PREFIX = "count:";
    private const string WINDOW = "TransactionWindow";

    /// <summary>The newest first; none until the first list has come.</summary>
    public List<TransactionItem>? transactionItems { get; private set; }

    private static ItemMeta gold => ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY)!;

    // ---- asking for it ----

    public void openTransactionWindow() => loadTransactionList();

    public void loadTransactionList() => GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(Command.GET_TRANSACTION_LIST, null, this);

    public virtual void loadState(GameAction action)
    {
        if (StateManager.findValue(action, "transaction_data") is not { } list)
            return;
        var items = new List<TransactionItem>();
        StateManager.readEach("transaction_data", list, entry => items.Add(new TransactionItem(entry)));
        transactionItems = [.. items.OrderByDescending(item => item.createdAtDate)];
        showTransactionWindow();
    }

    public void showTransactionWindow() => GameEventManager.instance.dispatchOpenWindow(new WindowEventArgs(WINDOW));

    public virtual bool objectActionStatus(ActionsQueue queue, string commandName) => commandName == Command.GET_TRANSACTION_LIST
        ? queue.getQuantityCmdCountWithObject(this, commandName) == 0
        : throw new ApplicationException($"Unknown command: '{commandName}'");

    // ---- in words ----

    /// <summary>Writes one row. An entry that names its cause by none of the known markers leaves name and amount as they are.</summary>
    public virtual void setTransactionFormat(
        TransactionItem transaction, ITextFieldZephObject textName, ITextFieldZephObject textData, ITextFieldZephObject textPrise, ITextFieldZephObject textPremiumCurrent)
    {
        textData.text = transaction.day;
        textPremiumCurrent.text = inGold(transaction.beforeTransactionPremium + transaction.addPremiumValue);
        if (nameOf(transaction) is not { } name)
            return;
        textName.text = name;
        textPrise.text = transaction.transactionTypeId == CREATE_PAYMENT_TRANSACTION ? inMoney(transaction.money, transaction.meta?.paymentCost) : inGold(transaction.addPremiumValue);
    }

    protected static string inGold(int amount) => LanguageHelper.counted(amount, gold);

    /// <summary>Tills write their prices in cents and the like. The player reads what stood on the card.</summary>
    /// <param name="itsCost">Several costs may be worth the same here, and not at the till.</param>
    private static string inMoney(int money, string? itsCost)
    {
        var payments = GameContext.apiManager.payments;
        string? known = itsCost != null && PaymentsSetManager.getCostValueByName(itsCost, 1) == money ? itsCost : PaymentsSetManager.getCostNameByValue(money);
        double price = payments != null && known != null ? payments.getExchangedCurrency(known, 1) : money;
        string currency = payments?.currencyForms is { } forms ? LanguageHelper.getPluralForm((long)Math.Round(price), forms) : "";
        return $"{LanguageHelper.formatCurrency(Math.Round(price, 2))} {currency}";
    }

    private static string? nameOf(TransactionItem transaction)
    {
        string cause = transaction.parameters;
        return transaction.transactionTypeId switch
        {
            ITEM_ACTION => itemActionComment(transaction),
            TASK_ACTION when has(cause, "task_reward") || has(cause, "goal_reward") => about("msgTransQuestComplete", taskTitle(cause)),
            TASK_ACTION when has(cause, "goal_unlock") => about("msgTransQuestGoalUnlock", taskTitle(cause)),
            TASK_ACTION => null,
            TASK_EVENT_ACTION when has(cause, COMPLETE_TASK_EVENT_PREFIX) => about("msgTransTaskEventComplete", eventTitle(behind(cause, COMPLETE_TASK_EVENT_PREFIX))),
            TASK_EVENT_ACTION when has(cause, START_TASK_EVENT_PREFIX) => about("msgTransTaskEventStart", eventTitle(behind(cause, START_TASK_EVENT_PREFIX))),
            TASK_EVENT_ACTION => null,
            ADD_TASK_EVENT_TIME => about("msgTransAddTaskEventTime", eventTitle(cut(cause, TASK_NAME_PREFIX, '.', 1))),
            var type => GameContext.text[NAMES.GetValueOrDefault(type, "msgTransDefault")],
        };
    }

    private static bool has(string cause, string marker) => cause.Contains(marker, StringComparison.Ordinal);

    /// <summary>What an entry was about may be long gone. Its gold isn't.</summary>
    private static string about(string key, string? subject) => string.IsNullOrEmpty(subject) ? GameContext.text["msgTransDefault"] : StringHelper.TryFormat(GameContext.text[key], subject);

    private static string itemActionComment(TransactionItem transaction)
    {
        if (transaction.meta?.description is not { } item)
            return "";
        return cut(transaction.parameters, ITEM_ACTION_COMMENT_PREFIX, '.', 1) switch
        {
            "bought" when cut(transaction.parameters, ITEM_COUNT_PREFIX, '.', 1) is var count =>
                count is "" ? about("msgTransBoughtItem", "1", item) : int.TryParse(count, out int bought) ? about("msgTransBoughtItem", $"{bought}", item) : "",
            "speed_up" => about("msgTransSpeedUpItem", item),
            "used" => about("msgTransForItem", item),
            _ => "",
        };
    }

    private static string about(string key, string first, string second) => StringHelper.TryFormat(GameContext.text[key], first, second);

    /// <summary>Deeds have none, and what somebody wanted for a journey is forgotten with it.</summary>
    private static string taskTitle(string cause) =>
        int.TryParse(cut(cause, TASK_EVENT_PREFIX, '.', 0), out int id) && GameContext.gameManager.taskManager?.getTaskById(id)?.taskTitle is { Length: > 0 } title ? title : GameContext.text["msgTransQuestWithoutTitle"];

    private static string? eventTitle(string name) => name == "" ? null : GameContext.gameManager.taskManager?.getEventTitle(name);

    /// <summary>The value behind a marker and the characters that part them, up to its end; "" when there is none.</summary>
    protected static string cut(string cause, string marker, char end, int separators)
    {
        int start = cause.IndexOf(marker, StringComparison.Ordinal);
        if (start < 0)
            return "";
        int from = start + marker.Length + separators, to = cause.IndexOf(end, start);
        return to > from ? cause[from..to].Trim() : "";
    }

    /// <summary>All that follows a marker, but for the last character, which closes the text.</summary>
    private static string behind(string cause, string marker)
    {
        int from = cause.IndexOf(marker, StringComparison.Ordinal) + marker.Length + 1;
        return from < cause.Length - 1 ? cause[from..^1].TrimEnd('.') : "";
    }
}
