using engine.core.rules.cycle;
using engine.core.world.display.visualEffects;
using engine.core.xml;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// Somebody who clears the land by himself: the player shows him a tree, and he makes a chop whenever his timer runs out. What comes
/// of it lies in his own small barn; when that is full he waits.
/// </summary>
public partial class FactoryHelperBase(int metaID) : WorkingBuilding(metaID)
{
    private sealed class Ids : List<int>;

    private const string BARN_DATA = "barn_data";

    /// <summary>Milliseconds since when a chop has been due: the timer is only told that it is due now.</summary>
    private const string CHOP_IS_LATE = "chop_is_late";

    private List<int> _barnItems = [];

    /// <summary>
    /// The deadline that an improved helper takes over. The old one may be gone from the map, and his timer with him, before the new
    /// one is there; the new one arms it as soon as he has an id.
    /// </summary>
    private long _inheritedTick = -1;

    /// <summary>The helpers on this map, in the order in which they came.</summary>
    public static List<int> OBJECTS_IDS => GameRoot.single<Ids>();

    /// <summary>One piece in the barn, for the window's list.</summary>
    public sealed class BarnData(int itemID, int indexAtBarn, FactoryHelperBase factory)
    {
        public int itemID { get; } = itemID;
        public int indexAtBarn { get; } = indexAtBarn;
        public FactoryHelperBase factory { get; } = factory;
    }

    public bool hasObjectForRemoving => extraIntData > 0;
    public long getFinishStatusTime => timerForNextTick is { isUndefined: false } ? millisecondsToFinish : 0;
    public WildObjectBase? removingObject => hasObjectForRemoving ? world.objects.getById(extraIntData) as WildObjectBase : null;
    public int currentBarnSize => _barnItems.Count;
    public int maxBarnSize => meta.barnSize;
    public bool isBarnFull => currentBarnSize >= maxBarnSize;
    public List<BarnData> barnData => [.. _barnItems.Select((id, place) => new BarnData(id, place, this))];

    // ---- a tap ----

    public override string openingWindowName => "FactoryHelperWindow";

    public void openWindow() => GameEventManager.instance.dispatchOpenWindow(new(openingWindowName, new ParametersCollection { ["target"] = this }));

    public override void executeSmartActionInner(ParametersCollection? parameters)
    {
        openWindow(); // what is asked lies on top of it
        if (parameters?.GetValueOrDefault("target") is WildObjectBase wild)
        {
            if (queue.getObjectTotalCommands(wild) == 0)
                startRemoveWildObject(wild);
            else
                MessageBoxUtil.showAsk(GameContext.text["continueChopOrAskHelp"], GameContext.text["btnContinue"], null, GameContext.text["btnSendToFactory"], () => startRemoveWildObject(wild));
        }
    }

    // ---- coming and going ----

    public override void loadObjectInfo(XmlElement element)
    {
        if (element.attributes.find(BARN_DATA)?.value is { Length: > 0 } barn)
            _barnItems = [.. Json.parse(barn).Select(item => item.asInt())];
        base.loadObjectInfo(element);
        if (element.attributes.find(CHOP_IS_LATE)?.value is { } late && timerForNextTick is { isUndefined: false } due)
            due.milliseconds -= NumberHelper.LongParse(late);
        register();
        updateStatus();
        // What he is at may be read after him.
        if (hasObjectForRemoving && removingObject == null)
            GameContext.gameManager.whenAllHaveRead(addCurrentStateEffects);
    }

    public override void processCreateSelf(GameAction action, ParametersCollection? parameters = null)
    {
        base.processCreateSelf(action, parameters);
        register();
        if (_inheritedTick > 0)
            timerForNextTick?.updateTick(_inheritedTick, withForceUpdateTick: true);
        _inheritedTick = -1;
        tryStartProduction();
    }

    private void register()
    {
        if (!OBJECTS_IDS.Contains(objectDBID))
            OBJECTS_IDS.Add(objectDBID);
    }

    public override void inheritObjectInfo(ObjectBase successor)
    {
        if (successor is FactoryHelperBase helper)
        {
            (helper._barnItems, helper.extraIntData, helper._inheritedTick) = (_barnItems, extraIntData, deadline);
            // While the old one fades, the tree, the barn and a chop that was due just now belong to the new one alone.
            (_barnItems, extraIntData) = ([], 0);
            timerForNextTick?.reset();
        }
        base.inheritObjectInfo(successor);
    }

    public override void replaceSelfOrRemove(GameAction action)
    {
        GameContext.windowsManager?.closeAllOfType(openingWindowName);
        base.replaceSelfOrRemove(action);
    }

    public override void destroy(bool withLayerUpdate = true)
    {
        OBJECTS_IDS.Remove(objectDBID);
        base.destroy(withLayerUpdate);
    }

    // ---- work ----

    private void tryStartProduction() => tryStartProduction(GameRoot.current.clock.milliseconds);

    /// <param name="moment">When he could begin. What is due by now follows at once.</param>
    private void tryStartProduction(long moment)
    {
        if (isOwnFarm && timerForNextTick is { isUndefined: true } timer && hasObjectForRemoving && !isBarnFull)
            timer.updateTick(moment + timeForCurrentState, withForceUpdateTick: true);
        updateStatus();
    }

    /// <summary>A chop is due.</summary>
    public override bool doTick(GameAction action)
    {
        // A chop begins when the one before it was due, however long its command had to wait.
        long moment = timerForNextTick is { isUndefined: false } due ? due.milliseconds : GameRoot.current.clock.milliseconds;
        timerForNextTick?.reset();
        if (removingObject is not { inProcessRemoving: false } wild)
        {
            extraIntData = 0;
            updateStatus();
            return true;
        }
        wild.makeChop();
        if (wild.removeByFactoryReward is { } product)
        {
            // Only its picture flies.
            action.rewards.Add(new RewardItem(product, 0, transactionOf(product), product, flightOfChop));
            _barnItems.Add(product.id);
        }
        if (wild.couldRemove)
        {
            wild.replaceSelfOrRemove(action);
            wild.playObjectEffect(VisualEffectNames.REMOVE);
            extraIntData = 0;
        }
        tryStartProduction(moment);
        return true;
    }

    public bool canClear(ObjectBase? target) => target is WildObjectBase wild && HelperRules.canClear(meta, wild.meta);
}
