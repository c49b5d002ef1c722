using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.ui.controls.popuptext;
using engine.core.world.display.visualEffects;
using engine.core.world.useractions;
using larkmoor.gameobjects.display;

namespace larkmoor.gameobjects.objects;

// From afar one sees whether it rests, works, or has something ready.
public partial class FactoryBase
{
    private const int DROP_SIZE = 50;
    private const float DROP_TIME = 1.1f;

    public override string? actionCursor => null;
    public override string model3dPath => model3dName == "" ? "" : $"factories/{model3dName}/";
    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description, descriptionText);

    /// <summary>At a friend's everybody is always busy.</summary>
    public override void playCurrentStateAnimation()
    {
        if (model?.AnimationPlayer is not { } player)
            return;
        if (hasSlotInProgress || !isOwnFarm)
            player.playRandomWithPattern(AnimationNames.WORK, AnimationPlayer.REPEAT_INFINITE);
        else
            player.stop();
    }

    public override void addCurrentStateEffects()
    {
        if (hasSlotInProgress)
            playObjectEffect(VisualEffectNames.WORK);
        else
            removeEffect(VisualEffectNames.WORK);
    }

    // ---- what is ready hangs over the roof ----

    public override void updateUI()
    {
        if (items.Count > 0)
            (objectUI as LarkmoorGameObjectUI)?.showIconsTooltip(null);
    }

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction)
    {
        if (!isOwnFarm)
            return null;
        List<TooltipItemInfo> ready = [];
        for (int i = 0; i < items.Count; i++)
        {
            if (items[i].isFinished)
                ready.Add(new(items[i].itemMeta, items[i].quantity >= 2 ? $"{items[i].quantity}" : "", this, i));
        }
        return ready.Count == 0 ? null : new(ready, true, ObjectBaseIconsTooltipType.Reward);
    }

    public override void executeTooltipAction(TooltipItemInfo item)
    {
        if ((item.itemMeta == null ? items.LastOrDefault() : items.ElementAtOrDefault(item.index)) is { } slot)
            collectProduct(slot, null);
    }

    /// <summary>The way between the factory and its bubble.</summary>
    public DropParams getTooltipVisualParams(bool income)
    {
        if (view == null)
            return new DropParams();
        var size = new Vec3(DROP_SIZE, DROP_SIZE, 0);
        var here = world.controller.camera.worldToScreenPoint(view.getWorldPosition());
        var bubble = (objectUI as LarkmoorGameObjectUI)?.iconsTooltipPosition;
        return new(income ? here : bubble ?? here, income ? bubble : null, size, size) { duration = DROP_TIME, visualizeNegative = income, screenDrop = income };
    }
}
