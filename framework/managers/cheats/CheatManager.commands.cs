/*
 * Sends developer cheats as one queued action, DEVELOPER_CHEAT_ACTION, whose variables hold the
 * cheat's name and its values. A CheatRow gives the names of those values in order, an optional
 * local step and the words that can be typed for it; register files it in _rows. The public
 * methods go through ask, toggle or send to the queue. When the action is handled,
 * processLocalCheat finds the row again, checks its numbers and runs the local step, or skips the
 * action.
 */
using engine.core.managers.chat;

namespace engine.core.managers.cheats;

// What developers ask the server for, and what of it happens here at once.
public partial class CheatManager
{
    /// <summary>
    /// The key under which send puts the cheat's name and processLocalCheat finds it again.
    /// </summary>
    private const string CHEAT = "cheat_cmd";
    private const string QUANTITY = "quantity";
    private const string VIP_LEVEL = "vip_level";
    private const string ACTIVE = "active";

    /// <summary>
    /// Registered cheats share the first entry, so a new one needs a CheatRow and no entry here.
    /// DESTROY_USER is a command of its own and restarts the application when it is over.
    /// </summary>
    internal static readonly CommandRow[] commands =
    [
        new(Command.DEVELOPER_CHEAT_ACTION, action => GameContext.gameManager.cheatManager.processLocalCheat(action)) { waits = true, progressDelay = 1 },
        new(Command.DESTROY_USER) { waits = true, whenOver = _ => GameContext.game.restartApplication(null) },
    ];

    /// <summary>
    /// By command name. send indexes it directly, so a cheat must be registered before it is asked
    /// for, or KeyNotFoundException follows.
    /// </summary>
    private readonly Dictionary<string, CheatRow> _rows = [];

    protected CheatManager()
    {
        // The names after a command meet their values by position, so their order must suit the
        // callers below. A local step runs only after QUANTITY, LEVEL and VIP_LEVEL have been
        // checked as numbers; a row without one gets just that check.
        register(
            new(Command.ADD_GOLD, QUANTITY) { local = action => player.premium += number(action) },
            new(Command.ADD_COINS, QUANTITY) { local = action => player.game_coins += number(action) },
            new(Command.ADD_EXP, QUANTITY) { local = action => player.exp += number(action) },
            new(Command.ADD_SEASON_PASS_POINTS, QUANTITY) { local = action => player.seasonPassPoints += number(action) },
            new(Command.SET_USER_LEVEL, LEVEL) { local = reachLevel, typed = [SET_USER_LEVEL_COMMAND] },
            new(Command.ADD_VIP_POINTS, QUANTITY) { typed = [ADD_VIP_POINTS_COMMAND] },
            new(Command.SET_VIP_LEVEL, VIP_LEVEL) { typed = [SET_VIP_LEVEL_COMMAND] },
            new(Command.ADD_ITEMS_TO_STORAGE, "item", QUANTITY) { local = store, typed = [ADD_ITEMS_TO_STORAGE, ADD_ITEM] },
            new(Command.ADD_ALL_ITEMS_TO_STORAGE),
            new(Command.COMPLETE_TASK, "task_id"),
            new(Command.START_OFFER, "item_offer") { local = checkOffer, typed = [START_OFFER] },
            new(Command.GIVE_TIMEOUT, "userId", "senderUserId", "roomId", "reportType", "messages", "timeoutTime"),
            new(Command.PERMANENT_BLOCK, "server_id") { local = _ => GameContext.uiContext.showMessage("User is blocked") },
            new(Command.RESET_LOCATION_FIELD) { local = readAnew },
            new(Command.CLEAR_FIELD) { local = readAnew },
            new(Command.CLEAR_FIELD_OF_WILD_OBJECT) { local = readAnew },
            new(Command.MARK_FOG) { local = readAnew },
            new(Command.UNMARK_FOG) { local = readAnew },
            new(Command.ACTIVATE_MAP_GENERATION_MODE, ACTIVE) { local = readAnew },
            new(Command.ACTIVATE_HIDE_OFFER_MODE, ACTIVE),
            new(Command.ACTIVATE_DIALOG_MODE, ACTIVE));
    }

    /// <summary>What features add.</summary>
    public void register(params ReadOnlySpan<CheatRow> rows)
    {
        foreach (var row in rows)
        {
            // Throws if the name is registered already, so a feature can't replace an existing
            // row.
            _rows.Add(row.name, row);
            // Words beyond the row's names are dropped. Too few leave the last names unset, and
            // processLocalCheat refuses the action if one of them is a number.
            foreach (string command in row.typed)
                _typed.Add(command, arguments => ask(row.name, [.. arguments.Take(row.takes.Count)]));
        }
    }

    // ---- asking ----

    public void addGold(long value) => send(Command.ADD_GOLD, text(value));
    public void addCoins(long value) => send(Command.ADD_COINS, text(value));
    public void addExp(long value) => send(Command.ADD_EXP, text(value));
    public void addSeasonPassPoints(long value) => send(Command.ADD_SEASON_PASS_POINTS, text(value));
    /// <summary>
    /// The level goes out as typed; whether it is a number is only checked in processLocalCheat.
    /// </summary>
    public void setUserLevel(string level) => ask(Command.SET_USER_LEVEL, level);
    public void addVipPoints(string quantity) => ask(Command.ADD_VIP_POINTS, quantity);
    public void setVipLevel(string vipLevel) => ask(Command.SET_VIP_LEVEL, vipLevel);
    public void addItemsToStorage(string itemName, string itemQuantity) => ask(Command.ADD_ITEMS_TO_STORAGE, itemName, itemQuantity);
    public void addItem(string itemName, string quantity) => addItemsToStorage(itemName, quantity);
    public void onAddAllItemsToStorage() => ask(Command.ADD_ALL_ITEMS_TO_STORAGE);
    public void startOffer(string offerId) => ask(Command.START_OFFER, offerId);
    public void resetField() => ask(Command.RESET_LOCATION_FIELD);
    public void clearField() => ask(Command.CLEAR_FIELD);
    public void clearFieldofWildObject() => ask(Command.CLEAR_FIELD_OF_WILD_OBJECT);
    public void markFog() => ask(Command.MARK_FOG);
    public void unmarkFog() => ask(Command.UNMARK_FOG);

    /// <summary>Somebody may talk to nobody for a while.</summary>
    public void giveTimeoutInChat(ChatReportBase chatReport, int timeoutTime) =>
        ask(Command.GIVE_TIMEOUT, [.. describe(chatReport), text(timeoutTime)]);

    /// <summary>Somebody may talk to nobody any more.</summary>
    public void permanentBlockInChat(string farmId) => ask(Command.PERMANENT_BLOCK, farmId);

    /// <summary>As <see cref="permanentBlockInChat(string)"/>, for what he has said.</summary>
    public void permanentBlockInChat(ChatReportBase chatReport)
    {
        // Borrows the names of GIVE_TIMEOUT: six names meet five values, so timeoutTime is left
        // out.
        if (player.isDeveloper)
            send(Command.PERMANENT_BLOCK, _rows[Command.GIVE_TIMEOUT].takes, describe(chatReport));
    }

    /// <summary>
    /// In the order of the first five names of GIVE_TIMEOUT. If one order changes without the
    /// other, values end up under the wrong names.
    /// </summary>
    private static string[] describe(ChatReportBase report) => [report.userId, player.farmID, report.roomId, report.reportType.ToString(), report.messages];

    /// <summary>
    /// Text that is no whole number ends it silently. A task that isn't found or isn't active, or
    /// an absent task manager, brings the message instead; nothing is queued in these cases.
    /// </summary>
    public void completeTask(string taskId)
    {
        if (!player.isDeveloper || !int.TryParse(taskId, CultureInfo.InvariantCulture, out int id))
            return;
        if (GameContext.gameManager.taskManager?.getTaskById(id) is { isActiveTask: true })
            ask(Command.COMPLETE_TASK, taskId);
        else
            MessageBoxUtil.showMessage("Task isn`t active.");
    }

    /// <summary>The farm is given up, and the game begins with a new one.</summary>
    public void destroyUser()
    {
        if (player.isDeveloper)
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.DESTROY_USER);
    }

    // ---- modes ----

    public void activateMapGenerationMode() => toggle(Command.ACTIVATE_MAP_GENERATION_MODE, () => mapGenerationMode = !mapGenerationMode);
    public void activateHideOfferMode() => toggle(Command.ACTIVATE_HIDE_OFFER_MODE, () => hideOfferMode = !hideOfferMode);
    public void activateDialogMode() => toggle(Command.ACTIVATE_DIALOG_MODE, () => disabledDialogsMode = !disabledDialogsMode);

    /// <summary>
    /// Stays on this side: the server isn't told.
    /// </summary>
    public void changeCameraMode()
    {
        if (player.isDeveloper)
            fixCameraMode = !fixCameraMode;
    }

    /// <summary>
    /// flip assigns and returns the new value, so the mode changes at once, before the queued
    /// action is handled. From false it becomes true and "True" is sent. For anyone but a developer
    /// flip isn't even called.
    /// </summary>
    private void toggle(string cheat, Func<bool> flip)
    {
        if (player.isDeveloper)
            send(cheat, flip() ? bool.TrueString : bool.FalseString);
    }

    // ---- the command ----

    /// <summary>Asks the server, if it is a developer who asks.</summary>
    protected void ask(string cheat, params string[] values)
    {
        if (player.isDeveloper)
            send(cheat, values);
    }

    private void send(string cheat, params string[] values) => send(cheat, _rows[cheat].takes, values);

    private static void send(string cheat, IEnumerable<string> names, IEnumerable<string> values)
    {
        var variables = new URLVariables(CHEAT, cheat);
        // Zip stops at the shorter side: surplus values are dropped, and names without a value
        // stay unset.
        foreach (var (name, value) in names.Zip(values))
            variables[name] = value;
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.DEVELOPER_CHEAT_ACTION, variables);
    }

    /// <summary>The local step. What makes no sense is never sent.</summary>
    public void processLocalCheat(GameAction action)
    {
        // addGold and its like come here without passing ask, so this is where their developer
        // check happens. An unknown or absent cheat name is skipped too, without a message.
        if (!player.isDeveloper || _rows.GetValueOrDefault(action.urlVars[CHEAT] ?? "") is not { } row)
        {
            action.skip();
            return;
        }
        // The pattern takes in all three names before && applies. A missing value fails TryParse
        // just as "abc" does. The local steps depend on this, since number parses without a check
        // of its own.
        if (row.takes.Any(name => name is QUANTITY or LEVEL or VIP_LEVEL && !long.TryParse(action.urlVars[name], CultureInfo.InvariantCulture, out _)))
        {
            refuse(action, $"{row.name}: a number is missing.");
            return;
        }
        row.local?.Invoke(action);
    }

    /// <summary>The answer brings another map: nothing of this one stays.</summary>
    private static void readAnew(GameAction _) => GameContext.world.forceFieldUpdate = true;

    /// <summary>
    /// The experience is looked up for the level before: 10 asks for that of 9. The level is then
    /// set as given, not worked out from the experience.
    /// </summary>
    private static void reachLevel(GameAction action)
    {
        int level = (int)number(action, LEVEL);
        player.setExpForce(GameContext.gameManager.levelUpManager.getExperienceRequiredForLevel(level - 1));
        player.level = level;
    }

    private static void store(GameAction action)
    {
        // An unknown name is refused, so nothing reaches the storage.
        if (ObjectManager.getMetaByName(action.urlVars["item"] ?? "") is { } item)
        {
            GameContext.gameManager.storageManager.addItemToStorage(item, number(action));
            return;
        }
        refuse(action, $"There is no \"{action.urlVars["item"]}\".");
    }

    private static void checkOffer(GameAction action)
    {
        string name = action.urlVars["item_offer"] ?? "";
        // Accepts a timed offer, or a payment item whose shoppable is false. A name without a meta
        // fits neither pattern and is refused as well.
        if (ObjectManager.getMetaByName(name) is not ({ isTimeOffer: true } or { paymentItem: true, shoppable: false }))
            refuse(action, $"There is no offer \"{name}\".");
    }

    /// <summary>
    /// Doesn't throw, so a caller with more to do must return after it.
    /// </summary>
    private static void refuse(GameAction action, string reason)
    {
        MessageBoxUtil.showMessage(reason);
        action.skip();
    }

    /// <summary>
    /// Throws on missing or malformed text, so the name has to be among those that
    /// processLocalCheat checks.
    /// </summary>
    private static long number(GameAction action, string name = QUANTITY) => long.Parse(action.urlVars[name]!, CultureInfo.InvariantCulture);

    /// <summary>
    /// The same culture as in number and in the check, so the device's settings can't change how a
    /// value is read back.
    /// </summary>
    private static string text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
