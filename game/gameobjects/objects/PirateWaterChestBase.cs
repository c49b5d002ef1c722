/*
 * Shows a drifting chest with a countdown and removes it when its time is up. The popup and the
 * click tooltip both read secondsToFinish, and the net in the tooltip starts the chest's smart
 * action. When the time runs out, doTick closes a window still open for this chest and then
 * removes it.
 */
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

namespace larkmoor.gameobjects.objects;

/// <summary>A chest that fell overboard. It drifts in the bay for a while, and then on.</summary>
public class PirateWaterChestBase(int typeId) : BuildingBase(typeId)
{
    public const int SANDGLASS_ID = 70215;

    private const string NET = "butterfly_net";
    private const float NET_SIZE = 48;

    /// <summary>
    /// Looked up by its id at each use; its icon marks both the icon tooltip and the timer.
    /// </summary>
    private static ItemMeta sandglass => ObjectManager.getMetaById(SANDGLASS_ID);

    public override ObjectBaseTooltipType clickTooltipType => ObjectBaseTooltipType.ClickTooltip;

    public override ObjectBasePopupDescriptor getPopupDescriptor() =>
        new(description + "\n", StringHelper.TryFormat(GameContext.text["pirateChestRemoveTooltip"], Date.getFormattedTimeTickString(secondsToFinish, DateFormattedTimeType.DEFAULT)));

    /// <summary>
    /// The record decides through dontHideTooltip whether the icon stays. Visitors get none.
    /// </summary>
    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) =>
        isOwnFarm ? new([new TooltipItemInfo(sandglass, relatedObject: this)], meta.dontHideTooltip, ObjectBaseIconsTooltipType.Reward) : null;

    public override void updateUI() => objectUI?.showIconsTooltip();

    /// <summary>
    /// The net is the only choice, and the inherited executeSmartAction answers it.
    /// </summary>
    public override ObjectBaseClickTooltipDescriptor getClickTooltipDescriptor(UserActionBase? userAction) => new(
        [new ObjectBaseClickTooltipItemInfo(0, false, NET, NET_SIZE, NET_SIZE, obj => obj.executeSmartAction(), true)],
        ObjectBaseClickTooltipIndicatorDescriptor.forTimer(
            secondsToFinish, timeForCurrentState / 1000, GameContext.text["pirateChestRemoveTooltipSimple"], ResourcePaths.getItemBundleSpecificUrl(sandglass.iconName)));

    public override bool doTick(GameAction action)
    {
        // Closed before the removal, so no window is left pointing at a chest that is gone.
        // Comparing the target keeps a window opened for another chest open.
        if (GameContext.windowsManager?.getOpenedWindowInstance(openingWindowName) is { } window && window.parameters?.GetValueOrDefault("target") == this)
            window.closeWindow();
        removeSelf(action);
        return true;
    }
}
