using engine.core.managers.cheats;
using engine.core.world.display.visualEffects;

namespace engine.core.gameobject.core;

/// <summary>What the player's hands, the queue of commands and the avatar may do with the object.</summary>
public partial class ObjectBase : IQueuedActionObject
{
    private const string ITEM_ID = "itemID";
    private const float STRUCK = 0.88f;
    private const float STRUCK_TIME = 0.1f;

    protected static ActionsQueue queue => GameContext.gameManager.gameActionProcessor.actionsQueue;

    /// <summary>The object's own action, as for a tap.</summary>
    public virtual void executeSmartAction(ParametersCollection? parameters = null)
    {
    }

    public virtual void executeFriendAction(ParametersCollection? parameters = null)
    {
    }

    /// <summary>It has, or wants, one thing now, and a second tap sees to that without asking once more.</summary>
    public virtual bool isReady => false;

    /// <summary>It has something to say, to give or to open: who taps on it means it, whatever small thing stands behind it.</summary>
    public virtual bool callsForTap => isReady || this is IWIndowOpener || getTooltipIconsDescriptor(null)?.isFrozen == true;

    /// <summary>It can always be tapped on, though it needn't be: who does so means neither grass nor an empty bed behind it, but what calls for a tap there.</summary>
    public virtual bool answersTap => callsForTap;

    /// <summary>Help's arrow stands over it.</summary>
    public bool isPointedOut => _objectUI?.isPointedOut == true;

    /// <summary>Who taps on it now means what stands behind it, or the ground.</summary>
    public virtual bool isInTheWay => false;

    /// <summary>For things that can do more than one.</summary>
    public virtual void executeAction(string name)
    {
    }

    // ---- what tools may do ----

    /// <summary>The program put it there, in the same place each time, and the server knows nothing of it.</summary>
    private bool belongsThere => meta.buildingPlace || objectDBID < 0;

    public override bool canSell => base.canSell && objectDBID >= 0 && !delayDestroyed;

    public virtual bool canBeMovedByTool =>
        canMove && !isLiftTweened && !moved && !isGhost && !destroyed && !delayDestroyed && !belongsThere
        && queue.getObjectTotalCommands(this) == 0 && isInField;

    public virtual bool canBeSendToShedByTool => !isGhost && mayGoToShed;
    private bool mayGoToShed => !belongsThere && !delayDestroyed && (meta.canPlaceToShed || CheatManager.isMakingMaps);
    public virtual bool canBeRotatedByTool => canRotate && canBeMovedByTool;
    public virtual bool allowMultiToolApplyToSimilarObjects => meta.multitoolEnabled;
    public bool useSingleModeMultiTool => !meta.multitoolEnabled;
    public virtual bool allowMultiToolApplyToMeMultipleTimes => false;

    // ---- commands of its own ----

    /// <summary>The running stage has ended.</summary>
    public virtual void onTick() => queue.enqueueAction(Command.TICK, new URLVariables(ITEM_ID, objectDBID.ToString()));

    public void changeCustomizeSkin(int skinIndex) => enqueue(Command.CHANGE_CUSTOMIZE_SKIN, ("new_skin", skinIndex));

    /// <summary>The look is the player's own from then on; he still has to put it on.</summary>
    public void buyCustomizeSkin(CustomizeIconData skin)
    {
        if (skin.unlocker is { } key)
            GameContext.gameShopUtils.buyPseudoItem(key, 1);
    }

    public void speedUpByPremiumCurrency() => enqueue(Command.SPEED_UP_BY_PREMIUM_CURRENCY);
    public void speedUpBySpeedMixture() => enqueue(Command.SPEED_UP_BY_SPEED_MIXTURE);

    public virtual int getSpeedUpPremiumCost() => GameContext.gameShopUtils.getSpeedPremiumCurrencyCost(secondsToFinish);

    /// <summary>Sends a command about itself, with further parameters.</summary>
    protected bool enqueue(string command, params ReadOnlySpan<(string name, object value)> parameters) => enqueue(command, null, parameters);

    /// <param name="clientParams">What goes along, and isn't sent.</param>
    protected bool enqueue(string command, Dictionary<string, object>? clientParams, params ReadOnlySpan<(string name, object value)> parameters)
    {
        var fields = new URLVariables(ITEM_ID, objectDBID.ToString());
        foreach (var (name, value) in parameters)
            fields[name] = value.ToString();
        return queue.enqueueActionWithObject(command, fields, this, clientParams: clientParams);
    }

    /// <summary>What the command "move" says of an object that stands in its new place already. The old place goes along as the new one; nobody reads it.</summary>
    public static URLVariables getMoveAction(ObjectBase obj)
    {
        string x = text(obj.x), y = text(obj.y), z = text(obj.z);
        return new()
        {
            [ITEM_ID] = text(obj.objectDBID), ["rotation"] = text(obj.rotation), ["x"] = x, ["y"] = y, ["z"] = z, ["oldx"] = x, ["oldy"] = y, ["oldz"] = z,
            ["scale"] = text(obj.scale),
        };

        static string text(IFormattable value) => value.ToString(null, CultureInfo.InvariantCulture);
    }

    // ---- the avatar's part ----

    public virtual bool objectActionStatus(ActionsQueue queue, string commandName) => queue.getObjectActionStatus(this, commandName);
    public virtual void onStartProcessAction(GameAction action) => playAvatarAnimation();
    public virtual void onEndProcessAction(GameAction action) => updateQueueFilters();

    public virtual void onBlow(GameAction action)
    {
        if (model?.meta["effects"].has(VisualEffectNames.BLOW) != true)
            return; // a hand was laid on it, and no axe
        model.bounce(STRUCK, STRUCK_TIME);
        playObjectEffect(VisualEffectNames.BLOW);
    }

    /// <summary>The avatar has to stand next to the object for this command.</summary>
    public virtual bool isMoveCommandForObject(GameAction action) => action.name == Command.PICK;

    /// <summary>What the farmer does here for a command; none when he isn't needed.</summary>
    protected virtual FarmerWork? workFor(GameAction action) => action.name == Command.PICK ? new() : null;

    public virtual CharacterAnimations? getAvatarAnimation(GameAction action) => workFor(action) is { } work ? work.moves ?? new("work", null) : null;
    public virtual SoundEntity? getAvatarSound(GameAction? action) => action == null ? null : workFor(action)?.sound;
    public virtual float getAvatarTimeForAction(GameAction action) => workFor(action)?.seconds ?? 0;

    // ---- commands that are being applied ----

    public void processLocalSell(GameAction action)
    {
        if (delayDestroyed)
        {
            action.skip(); // it is getting away, and the server has it no more
            return;
        }
        GameContext.gameManager.rewardManager.processActionRewards(meta, defaultDropRoot, "sell", action, state: state);
        leaveMap();
    }

    public void processLocalAddToShed(GameAction action)
    {
        if (!mayGoToShed)
        {
            Log.e($"Object '{itemName}' can't be placed to shed.", LogTag.COMMANDS);
            action.skip();
            return;
        }
        leaveMap();
        action.events.Add(new TaskEvent(action.name, itemName, state, 1));
        GameContext.gameManager.shedManager?.addItemToShed(meta, 1);
    }

    private void leaveMap()
    {
        queue.removeCommandsForObject(this, true);
        world.removeObject(this);
        if (CheatManager.isMakingMaps)
            world.loadBuildingPlaces(true); // where a finished building was cleared away, its site stands again at once, as it would at the next start
    }

    /// <summary>The object puts on another skin, if that is free to wear and fits where the object stands.</summary>
    public void processLocalChangeCustomizeSkin(GameAction action)
    {
        if (!int.TryParse(action.urlVars["new_skin"], out int index) || customizeSkins?.ElementAtOrDefault(index) is not { } skin
            || new CustomizeIconData(skin).isLocked || !canPlace(skin, x, y))
        {
            action.skip();
            return;
        }
        world.map.removeObject(this);
        currentSkinIndex = index;
        objectUIMade?.selection?.restore();
        setRotation(0);
        updateStatus();
        setPosition(x, y, z, force: true);
        world.updateLayers(false, this);
    }

    public virtual void processLocalMove(GameAction action)
    {
        moved = false;
        action.events.Add(new TaskEvent(action.name, itemName, state, 1));
        if (fogItem == null)
            return;
        world.leaveFog(this);
        world.updateFog();
    }

    /// <summary>The object goes, and what its record names takes its place.</summary>
    public virtual void replaceSelfOrRemove(GameAction action)
    {
        if (moved)
            restorePositionState(); // the server will hear of the new place when there is nobody left to stand there
        removeSelf(action);
        if (string.IsNullOrEmpty(meta.produceBuild))
            playObjectEffect(VisualEffectNames.REMOVE);
        else
            putSuccessor(action);
    }

    /// <summary>What its record names, where that wants to stand; none for most things.</summary>
    protected ObjectBase? putSuccessor(GameAction action)
    {
        if (Replacement.roll(FarmFacts.instance, meta) is not { } item)
            return null;
        var at = Replacement.place(meta, x, y, z, rotation);
        var successor = world.put(action, (ItemMeta)item, at.x, at.y, at.z, at.rotation, successor =>
        {
            successor.buildedBy = this;
            inheritObjectInfo(successor);
        });
        if ((at.x, at.y) != (x, y))
            world.controller.camera.centerCameraOnObject(successor, 0.5f);
        return successor;
    }

    /// <summary>Hands on what its successor should know.</summary>
    public virtual void inheritObjectInfo(ObjectBase successor)
    {
    }
}
