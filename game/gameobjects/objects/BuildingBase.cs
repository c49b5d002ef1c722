using engine.core.analytics;
using engine.core.world.display.visualEffects;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// A building. One that names a successor is still being built: the player brings what it needs, and then the next one
/// stands in its place.
/// </summary>
public partial class BuildingBase(int typeId) : ObjectBase(typeId), IWIndowOpener
{
    public const string BUILDING_PLACE_NAME = "building_place";

    protected const string PRODUCE_BUILD = "produce_build";
    private const float WINDOW_GONE = 0.25f;
    private const float SPRING_TIME = 0.7f;
    private const float CROUCHED = 0.75f;

    /// <summary>Its window doesn't draw itself anew meanwhile.</summary>
    public bool isRebuilding { get; set; }

    public virtual string openingWindowName => "BuildingWindow";
    public string? produceClass => meta.produceBuild;
    public bool isBuildFinished => string.IsNullOrEmpty(produceClass);
    public int requiredLevel => GameContext.gameManager.abtestManager?.requiredLevel(meta) ?? meta.requiredLevel;

    /// <summary>There is something to bring it materials for.</summary>
    public virtual bool canBuild => !isBuildFinished || meta.removeOnBuild;

    /// <summary>The window has to be set up anew when it opens again for the same building.</summary>
    public virtual bool canChangeState => false;
    public virtual int currentBuildStep => 0;
    public virtual int finalBuildStep => 0;

    // ---- what it takes ----

    public virtual Json buildRewardRoot => meta.dropRoot();
    public virtual bool isReadyToBuild => price.errors.Count == 0;
    public virtual List<RewardItem> rewardsData => price.getPositiveRewardsArray();

    /// <summary>A level that has been reached is no material.</summary>
    public virtual List<RewardItem> materialsData =>
        [.. price.getNegativeRewardsArray().Where(material => material.meta?.itemName != "level" || !material.isEnoughForApply)];

    private ResourceRequirements price => rewards.collectAllRequirements(buildRewardRoot, PRODUCE_BUILD);
    protected static RewardManager rewards => GameContext.gameManager.rewardManager;
    protected static IFarmFacts farm => FarmFacts.instance;
    protected static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;

    // ---- a tap ----

    /// <summary>A house that is finished and makes nothing has no window.</summary>
    public override bool callsForTap => canBuild || getTooltipIconsDescriptor(null)?.isFrozen == true;

    /// <summary>All that is more than a house opens something, too.</summary>
    public override bool answersTap => GetType() != typeof(BuildingBase) || callsForTap;

    public override void executeSmartAction(ParametersCollection? parameters = null) => offerSell(() => executeSmartActionInner(parameters));

    public virtual void executeSmartActionInner(ParametersCollection? parameters) => tryOpenBuildWindow();

    /// <summary>Some buildings have done their work and only stand in the way.</summary>
    public void offerSell(Action rejectCallback)
    {
        if (!meta.needAutoSellOffer || !canSell)
        {
            rejectCallback();
            return;
        }
        string question = GameContext.gameShopUtils.getSellObjectMessage(meta, state, 1);
        GameContext.uiContext.askAreYouSure(question, () => enqueue(Command.SELL, ("className", itemName)), rejectCallback);
    }

    public bool tryOpenBuildWindow()
    {
        if (!canBuild || tellMissingLevel())
            return false;
        if (whatIsMissing() is { } message)
        {
            windows.showDidozoDialogWindow(message);
            return false;
        }
        openBuildWindow();
        return true;
    }

    /// <summary>Who hasn't reached its level hears which one it is.</summary>
    public bool tellMissingLevel()
    {
        if (farm.level >= requiredLevel)
            return false;
        MessageBoxUtil.showMessage(descriptionText, titleText: StringHelper.TryFormat(GameContext.text["not_enough_level"], $"{requiredLevel}"));
        return true;
    }

    /// <summary>Quests that come before the building.</summary>
    private string? whatIsMissing()
    {
        if (meta.requiredTask > 0 && !farm.isQuestCompleted(meta.requiredTask))
            return TaskHelper.questFirst(meta.requiredTask);
        if (meta.requiredTaskForMsg > 0 && !farm.isQuestCompleted(meta.requiredTaskForMsg))
            return GameContext.text[meta.taskMsgKey ?? ""];
        return !string.IsNullOrEmpty(meta.requiredEvent) && farm.isEventActive(meta.requiredEvent)
            ? StringHelper.TryFormat(GameContext.text["msgNeedCompleteTask"], GameContext.gameManager.taskManager?.getEventTitle(meta.requiredEvent) ?? "")
            : null;
    }

    public virtual void openBuildWindow() => windows.showWindow(openingWindowName, new ParametersCollection { ["target"] = this });

    // ---- building ----

    public virtual void completeBuild()
    {
        if (isReadyToBuild && !tellMissingLevel())
            enqueue(LarkmoorCommand.COMPLETE_BUILD);
    }

    public virtual void removeBuild() => enqueue(LarkmoorCommand.REMOVE_BUILD);

    public override void processLocalCompleteBuild(GameAction action)
    {
        if (farm.level < requiredLevel || !isReadyToBuild)
        {
            action.skip();
            return;
        }
        // A place that only this client knew takes an id with it, as it does at the server.
        if (meta.buildingPlace && objectDBID < 0 && action.urlVars.getInt("typeID") > 0)
            WorldObjectsManager.instance.getNextItemId();
        rewards.processActionRewards(meta, buildRewardRoot, PRODUCE_BUILD, action);
        GameContext.windowsManager?.closeAllOfType(openingWindowName);
        replaceSelfOrRemove(action);
        Analytics.trackItemChangeOnField(itemName, LarkmoorCommand.COMPLETE_BUILD);
        GameContext.sound?.playSound(Sounds.getByName("something_improve"));
        if (meta.updateCamera && GameContext.gameManager.locationManager.currentLocation is { } here)
        {
            if (here.locationBounds is { } bounds)
                world.controller.camera.updateCameraBounds(bounds);
            here.updateRegionsPassability();
        }
    }

    public override void processLocalRemoveBuild(GameAction action) => removeSelf(action);

    /// <summary>What takes another one's place does so in full sight, when the window is gone in which it was ordered.</summary>
    public override void processLoadedModel(bool ghost, string? url)
    {
        if (ghost || loaded || buildedBy == null || model == null)
        {
            base.processLoadedModel(ghost, url);
            return;
        }
        TimerHelper.setTimeout(
            () =>
            {
                if (destroyed)
                    return;
                var scaffold = model;
                base.processLoadedModel(ghost, url);
                if (model == scaffold)
                    return;
                playObjectEffect(VisualEffectNames.INIT); // once more: it is a great day
                springUp(CROUCHED, SPRING_TIME);
            },
            WINDOW_GONE, 1);
    }

    // ---- what it needs is told to whoever loads the boat ----

    private static int here => GameContext.gameManager.locationManager.currentLocation.id;

    public override void processCreateSelf(GameAction action, ParametersCollection? parameters = null)
    {
        base.processCreateSelf(action, parameters);
        BuildingProgressManager.instance.addBuilding(here, meta.id);
    }

    public override void removeSelf(GameAction action)
    {
        base.removeSelf(action);
        BuildingProgressManager.instance.removeBuilding(here, meta.id);
    }

    // ---- the avatar's part ----

    protected override FarmerWork? workFor(GameAction action) =>
        action.name == LarkmoorCommand.UPGRADE_BUILD ? new(2, new(CharacterAnimations.HAMMERING, null)) : base.workFor(action);
}
