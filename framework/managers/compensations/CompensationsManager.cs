/*
 * Keeps the list of what the player is owed and leads each entry from offer to payment. loadState
 * reads the list and starts a timer, the timer hands offer to Greetings, and offer opens the
 * window. A yes enqueues a command whose local handler pays the rewards and removes the entry;
 * when the action ends, the timer starts again for the next one. _offered holds the id on show and
 * keeps a second window from opening.
 */
using engine.core.managers.transaction;
using engine.core.ui.managers;
using engine.core.ui.windows;

namespace engine.core.managers.compensations;

/// <summary>
/// What the player is owed is offered to him, one thing after another. He has it when he says yes; who closes the window is asked
/// again another time.
/// </summary>
public sealed class CompensationsManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string WINDOW_TITLE_TEXT_KEY = "reward_window_title";
    public const string COMPENSATION_ID_URL_VAR_NAME = "compensation_id";
    public const string XML_NODE_NAME = "compensations";

    private const string BONUS_WINDOW = "VisitFriendBonusWindow";
    private const float DELAY_SECONDS = 0.5f;

    public static readonly CommandRow[] commands = [new(Command.COMPENSATION_REWARD, action => instance.processLocalCompensationReward(action))];

    private static readonly Logger logger = Log.getLogger(LogTag.COMMANDS);

    private CompensationsList? _compensations;
    private string? _timeout;

    /// <summary>What the open window shows, as long as the player has said nothing to it.</summary>
    private string? _offered;

    public static CompensationsManager instance => GameRoot.single<CompensationsManager>();

    public void loadState(GameAction action)
    {
        // State without this node, or with something other than an array in it, leaves the former
        // list in place.
        if (StateManager.findValue(action, XML_NODE_NAME) is not { isArray: true } list)
            return;
        try
        {
            // The field is assigned only once the whole list is read. A repeated id, or an item
            // named twice in one reward, makes Add throw, and then the former list stays.
            _compensations = CompensationsList.loadFromJson(list);
        }
        catch (ArgumentException error)
        {
            logger.error($"The list of compensations can't be read: {error.Message}");
            return;
        }
        showCompensationWindow();
    }

    public void onReload()
    {
        // A pending timer would otherwise open a window after the reload. The list itself stays
        // until loadState replaces it.
        TimerHelper.clearTimeout(_timeout);
        _offered = null;
    }

    // ---- offering ----

    /// <summary>Soon. Whoever asks again meanwhile is answered together with the first.</summary>
    public void showCompensationWindow()
    {
        // Dropping the former timer starts the wait afresh: calls at 0 and 0.3 seconds lead to one
        // check, at 0.8.
        TimerHelper.clearTimeout(_timeout);
        _timeout = TimerHelper.setTimeout(doShowCompensationWindow, DELAY_SECONDS, 1);
    }

    /// <summary>
    /// Null before a list is loaded, and also when nothing can be had in the current place. Ids are
    /// compared as text, so "10" is offered before "9".
    /// </summary>
    public Compensation? getFirstCompensation() => _compensations?.firstCompensation(GameContext.gameManager.locationManager?.currentLocation);

    public void doShowCompensationWindow()
    {
        // During the tutorial this only sets the timer again, so it asks every half second until
        // the tutorial is over.
        if (GameContext.gameManager.tutorManager.tutorIsActive)
            showCompensationWindow();
        else if (_offered == null && getFirstCompensation() != null)
            Greetings.instance.showOwn(XML_NODE_NAME, offer);
    }

    private void offer()
    {
        // Both conditions are tested anew, because the window or the place may have changed since
        // Greetings was given this callback.
        if (_offered != null || getFirstCompensation() is not { } compensation)
            return;
        _offered = compensation.compensationId;
        GameContext.windowsManager.windowProvider.showWindow(BONUS_WINDOW, new ParametersCollection
        {
            ["type"] = VisitFriendBonusWindowType.COMPENSATION, ["title"] = WINDOW_TITLE_TEXT_KEY, ["description"] = compensation.message,
            ["rewards"] = new Dictionary<string, int>(compensation.rewards ?? []), ["acceptHandler"] = (Action)onGiveRewards,
            ["closeHandler"] = (Action<Dictionary<string, object>>)(_ => _offered = null),
        });
    }

    public void onFieldChanged() => showCompensationWindow();

    // ---- giving ----

    /// <summary>What was shown, whatever has come since.</summary>
    public void onGiveRewards()
    {
        // The id is copied before the field is cleared, as the command below still needs it.
        string? id = _offered;
        _offered = null;
        // A null id counts as not owed, so a second yes after the field was cleared sends nothing.
        if (_compensations?.hasCompensation(id) == true)
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(Command.COMPENSATION_REWARD, new URLVariables(COMPENSATION_ID_URL_VAR_NAME, id!), this);
    }

    public void processLocalCompensationReward(GameAction action)
    {
        string? id = action.urlVars[COMPENSATION_ID_URL_VAR_NAME];
        if (_compensations?.compensationById(id) is not { } compensation)
        {
            action.skip();
            return;
        }
        // An entry without rewards pays nothing here but is still removed below, so it isn't
        // offered again.
        if (compensation.rewards is { } owed)
            GameContext.gameManager.rewardManager.processActionRewards(null, owed.drop, CompensationRewards.DROP_ACTION_NAME, action);
        action.bookPremium(TransactionManager.COMPENSATION_REWARD);
        _compensations.Remove(id!);
    }

    /// <summary>
    /// True only while the queue counts no such command for this manager.
    /// </summary>
    public bool objectActionStatus(ActionsQueue queue, string commandName) => queue.getQuantityCmdCountWithObject(this, commandName) == 0;

    public void onEndProcessAction(GameAction action)
    {
        if (_compensations == null)
            return;
        // The local handler may have removed the entry already; removing a missing key does no
        // harm, but a null key would throw.
        if (action.urlVars[COMPENSATION_ID_URL_VAR_NAME] is { } id)
            _compensations.Remove(id);
        showCompensationWindow();
    }

    public void onStartProcessAction(GameAction action)
    {
    }
}
