/*
 * Turns a pet's state into what the player sees and can do: the effect of a click, the click
 * tooltip, the popup, the icons above the pet and the icons of what was spent. The waiting,
 * walking and dead states steer it, and a state without a case of its own falls back to the base
 * class. Choices in the tooltips lead back to executeSmartAction, which checks the required task
 * before it feeds the pet or ends its life. updateStatus and updateUI both finish with showWish,
 * which brings up the icons that getTooltipIconsDescriptor describes.
 */
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using larkmoor.businesslogic;

namespace larkmoor.gameobjects.objects;

// What a pet offers, what it says, and what floats up from it.
public partial class PetAnimalBase
{
    /// <summary>
    /// Measured on the screen before scaling: with a scaleFactor of 1.5 the end point lies 150 from
    /// the start.
    /// </summary>
    private const float DROP_DISTANCE = 100;
    private const float DROP_DELAY = 0.15f;
    private const float DROP_SECONDS = 0.4f;

    /// <summary>
    /// Item names whose loss floats up. The pet's feedProduct is matched apart from these, in
    /// dropRewardObject, because it depends on the pet.
    /// </summary>
    private static readonly string[] SPENT = [ResourceNames.GAME_COINS, LarkmoorResourceNames.ENERGY, ResourceNames.PREMIUM_CURRENCY, "product_speed_mixture"];

    // ---- the player's hand ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        // A requiredTask of 0 asks for nothing. Without a taskManager the left side is null, which
        // does not equal false, so the action goes on.
        if (meta.requiredTask > 0 && GameContext.gameManager.taskManager?.isTaskCompleted(meta.requiredTask) == false)
        {
            TaskHelper.handleTask(meta.requiredTask, $"{TaskHelper.questFirst(meta.requiredTask)}\n{getRequiredLevelText()}");
            return;
        }
        if (!isLevelEnough)
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(getRequiredLevelText());
        // A walking pet matches neither branch, so nothing is fed or finished for it.
        if (isStateDead)
            petTimeLifeFinish();
        else if (state == STATE_WAIT)
            onPetsAnimalFeed();
    }

    public string getRequiredLevelText() => isLevelEnough ? "" : StringHelper.TryFormat(GameContext.text["not_enough_level"], $"{meta.requiredLevel}");

    public override void executeTooltipAction(TooltipItemInfo item) => executeSmartAction();

    // ---- what it offers ----

    public override ObjectBaseTooltipType clickTooltipType => isOwnFarm ? ObjectBaseTooltipType.ClickTooltip : ObjectBaseTooltipType.None;

    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction)
    {
        switch (state)
        {
            case STATE_WAIT:
                // No countdown runs while it waits, hence 0 for both times; the title and the
                // energy count still show.
                return new(
                    [choice(meta.pickCursor, obj => obj.executeSmartAction()), .. looks],
                    energyBar(0, 0, GameContext.text["petsClickTooltipNeedFood"]));
            case STATE_WALKING:
                // The total is divided by 1000 to share the unit of secondsToFinish: 90000
                // milliseconds become 90 seconds.
                return new([.. looks], energyBar(secondsToFinish, timeForCurrentState / 1000, GameContext.text["petsClickTooltipBeforeFood"]));
            case STATE_DEAD:
                // Merely asking for the tooltip of a dead pet therefore acts on it, so don't call
                // this method just to inspect the pet.
                executeSmartAction(); // there is nothing left to choose
                break;
        }
        return base.getClickTooltipDescriptor(userAction);
    }

    /// <summary>
    /// Empty for a pet that can't be customized, so spreading it into the lists above adds nothing.
    /// </summary>
    private IEnumerable<ObjectBaseClickTooltipItemInfo> looks => isCustomizeEnabled
        ? [choice(meta.customizeCursorTooltip, obj => obj.openCustomizeWindow(), withQuantity: false)]
        : [];

    private ObjectBaseClickTooltipIndicatorDescriptor energyBar(long remaining, long total, string title) => ObjectBaseClickTooltipIndicatorDescriptor.forTimer(
        remaining, total, title, ResourcePaths.getItemBundleSpecificUrl(ObjectManager.getMetaByName(LarkmoorResourceNames.ENERGY)?.iconName),
        itemCountText: $"{petEnergy}");

    // ---- what it says ----

    public override ObjectBasePopupDescriptor getPopupDescriptor() => isStateDead && isOwnFarm ? new(description, GameContext.text["petPacks"]) : base.getPopupDescriptor();

    /// <summary>
    /// Without a feedProduct, or on another player's farm, there are no icons at all, not even
    /// those of the base class.
    /// </summary>
    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) => isOwnFarm && feedProduct is { } food
        ? state switch
        {
            STATE_DEAD => new([new TooltipItemInfo(food, relatedObject: this)], true, ObjectBaseIconsTooltipType.Notification),
            STATE_WAIT => new([new TooltipItemInfo(food, relatedObject: this)], true, ObjectBaseIconsTooltipType.Ask),
            _ => base.getTooltipIconsDescriptor(userAction),
        }
        : null;

    public override void updateStatus()
    {
        base.updateStatus();
        showWish();
    }

    public override void updateUI()
    {
        base.updateUI();
        showWish();
    }

    private void showWish()
    {
        // A ghost or a pet whose model has no view yet shows no wish; later updates ask again.
        if (view != null && !isGhost && (isHUNGRY || isStateDead))
            objectUI?.showIconsTooltip();
    }

    // ---- what floats up from it ----

    public void makeDrop(GameAction action) =>
        dropRewardObject(action.rewards, 0, 0, DropParams.DropIconType.icon2dType4, DropParams.DropIconType.icon3dTypeUndefined);

    /// <summary>All that was spent on it.</summary>
    public override void dropRewardObject(
        List<RewardItem>? rewards, float startOffsetX, float startOffsetY, DropParams.DropIconType iconType, DropParams.DropIconType icon3dType,
        IReadOnlyCollection<string>? resources = null)
    {
        if (view == null || rewards == null)
            return;
        var (x, y, z) = view.getWorldPosition();
        // The offsets are added in world space, before the projection, while the rise of the icon
        // is added afterwards in screen space.
        var start = world.controller.camera.worldToScreenPoint(new Vec3(x + startOffsetX, y + startOffsetY, z));
        var end = new Vec3(start.x, start.y + DROP_DISTANCE * GameContext.resolutionProvider.scaleFactor, start.z);
        // Costs are rewards with a negative quantity: -5 coins pass the filter, +5 coins don't.
        foreach (var spent in rewards.Where(reward => reward.requiredQuantity < 0 && (SPENT.Contains(reward.meta?.itemName) || reward.meta == feedProduct)))
        {
            // Nothing is drawn here. The parameters are stored on the reward item itself, so
            // whoever shows the rewards must read them after this call.
            spent.dropParams = new DropParams(start, end, new Vec3(50, 50, 0), new Vec3(50, 50, 0))
            {
                screenDrop = true,
                visualizeNegative = true,
                dropDelay = DROP_DELAY,
                duration = DROP_SECONDS,
                needSplitDrop = false,
                startCorrectionX = -45,
                startCorrectionY = 5,
                iconType = iconType,
                icon3dType = icon3dType,
                target2dObject = this,
            };
        }
    }
}
