/*
 * Ties a building to a campaign event: its state is worked out from the event at each read, never
 * stored. While the event runs, a tap leads to the required quest, the build window or a waiting
 * text; once it is over, a tap queues a pick, which pays the outcome and removes the object.
 * Between loading and removal it listens to event updates, so that the reward bubble can appear.
 */
using engine.core.rules.cycle;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.xml;

namespace larkmoor.gameobjects.objects;

/// <summary>Stands on the farm for as long as a campaign lasts. When that is over there is something in it.</summary>
public class TimeLimitedObjectBase(int typeId) : BuildingBase(typeId)
{
    public const int STATE_WAIT = CampaignCycle.WAIT;
    public const int STATE_REWARD = CampaignCycle.REWARD;

    private const int WORK_TIME = 2000;

    /// <summary>
    /// Only an event that was found is kept; a null is looked up again at the next read, so an
    /// event that becomes known later is still found.
    /// </summary>
    private TaskEventBase? _activeOnEvent => field ??= string.IsNullOrEmpty(meta.activeOnEvent) ? null : GameContext.gameManager?.taskEventManager?.getEventByName(meta.activeOnEvent);

    /// <summary>
    /// Without an event this is false, so the object stays in STATE_WAIT.
    /// </summary>
    private bool isOver => _activeOnEvent is { isActive: false };

    /// <summary>The campaign says it, whatever the object was told.</summary>
    public override int state => isOver ? STATE_REWARD : STATE_WAIT;
    public override bool isReady => state == STATE_REWARD;

    /// <summary>Milliseconds that the campaign has left.</summary>
    public long getFinishStatusTime => _activeOnEvent == null ? 0 : _activeOnEvent.tickTime - GameRoot.current.clock.milliseconds;

    public override void loadObjectInfo(XmlElement element)
    {
        base.loadObjectInfo(element);
        updateAll();
    }

    public override void onObjectCreated() => updateAll();

    public override void onFinishLoadObjectInfo()
    {
        base.onFinishLoadObjectInfo();
        // Taking the handler off first keeps it registered once, even if loading finishes twice;
        // onRemove takes it off for good.
        GameEventManager.instance.taskEventBaseUpdated -= updateUI;
        GameEventManager.instance.taskEventBaseUpdated += updateUI;
    }

    public override void onRemove()
    {
        GameEventManager.instance.taskEventBaseUpdated -= updateUI;
        base.onRemove();
    }

    // ---- a tap ----

    public override void executeSmartActionInner(ParametersCollection? parameters)
    {
        // The reward is asked for first, so an unfinished required task no longer bars the tap
        // once the campaign is over.
        if (state == STATE_REWARD)
        {
            enqueue(Command.PICK);
            return;
        }
        if (meta.requiredTask > 0 && !farm.isQuestCompleted(meta.requiredTask))
            windows.showDidozoDialogWindow(TaskHelper.questFirst(meta.requiredTask));
        else if (canBuild)
            openBuildWindow();
        else
            windows.showDidozoDialogWindow(GameContext.text[meta.waitRewardTextKey ?? ""]);
    }

    public override void processLocalPick(GameAction action)
    {
        // When the cycle yields no outcome the action is skipped and the object stays; it is
        // removed only after an outcome has been processed.
        if (FarmCycle.of(meta)!.pick(FarmFacts.instance, self, new(action.name)) is not { } outcome)
        {
            action.skip();
            refuse("nothing_to_collect");
            return;
        }
        GameContext.gameManager.rewardManager.processOutcome(outcome, action);
        removeSelf(action);
    }

    // ---- nobody has to walk there ----

    public override bool isMoveCommandForObject(GameAction action) => false;
    /// <summary>
    /// After the campaign there is no avatar animation and the action takes no time, so the pick is
    /// immediate.
    /// </summary>
    public override CharacterAnimations? getAvatarAnimation(GameAction action) => isOver ? null : base.getAvatarAnimation(action);
    public override float getAvatarTimeForAction(GameAction action) => isOver ? 0 : action.name == Command.PICK ? WORK_TIME : base.getAvatarTimeForAction(action);

    // ---- what it says ----

    public override ObjectBasePopupDescriptor getPopupDescriptor()
    {
        string status = state == STATE_REWARD
            ? GameContext.text[meta.waitTextKey ?? ""]
            : StringHelper.TryFormat(
                GameContext.text[meta.prepareTextKey ?? ""], Date.getFormattedTimeTickString(getFinishStatusTime / 1000, DateFormattedTimeType.DEFAULT));
        // The building step is shown only for objects that have something to build; otherwise its
        // line is left out.
        string step = string.IsNullOrEmpty(meta.produceBuild) ? "" : getBuildingStepString() + "\n";
        return new(description, $"{descriptionText}\n{step}{status}");
    }

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) =>
        isOwnFarm && (state == STATE_REWARD || meta.dontHideTooltip) && ObjectManager.getMetaByName(meta.pickTooltip) is { } item
            ? new([new(item, relatedObject: this)], true, ObjectBaseIconsTooltipType.Reward)
            : null;

    public override void updateUI()
    {
        // Showing is all that happens here: before the reward state an update changes nothing.
        if (state == STATE_REWARD)
            objectUI?.showIconsTooltip();
    }
}
