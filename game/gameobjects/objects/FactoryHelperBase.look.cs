using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.ui.controls.popuptext;
using engine.core.world.display.visualEffects;
using engine.core.world.useractions;
using larkmoor.gameobjects.display;

namespace larkmoor.gameobjects.objects;

// From afar one sees whether he works, and what lies in his barn.
public partial class FactoryHelperBase
{
    private const int KINDS_SHOWN = 4;
    private const float FLIGHT_TIME = 1.1f;

    public static readonly Vec3 BARN_DROP_ICON_START_SIZE = new(53, 54, 0);
    public static readonly Vec3 BARN_DROP_ICON_END_SIZE = new(34, 35, 0);

    private bool isAtWork => hasObjectForRemoving && !isBarnFull;

    public override string? actionCursor => null;
    public override string model3dPath => model3dName == "" ? "" : $"factories/{model3dName}/";
    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description, descriptionText);

    public override void playCurrentStateAnimation()
    {
        if (model?.AnimationPlayer is not { } player)
            return;
        if (isAtWork)
            player.playRandomWithPattern(AnimationNames.WORK, AnimationPlayer.REPEAT_INFINITE);
        else
            player.stop();
    }

    public override void addCurrentStateEffects()
    {
        var wild = removingObject;
        if (isAtWork)
        {
            playObjectEffect(VisualEffectNames.WORK);
            wild?.playObjectEffect(VisualEffectNames.WORK);
            return;
        }
        removeEffect(VisualEffectNames.WORK);
        wild?.removeEffect(VisualEffectNames.WORK);
    }

    public override void updateUI()
    {
        if (currentBarnSize > 0)
            (objectUI as LarkmoorGameObjectUI)?.showIconsTooltip(null);
    }

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction)
    {
        if (!isOwnFarm || currentBarnSize == 0)
            return null;
        Dictionary<int, int> counts = [];
        foreach (int id in _barnItems)
        {
            counts[id] = counts.GetValueOrDefault(id) + 1;
            if (counts.Count == KINDS_SHOWN)
                break;
        }
        return new([.. counts.Select(kind => new TooltipItemInfo(ObjectManager.getMetaById(kind.Key), $"x{kind.Value}", this))], true, ObjectBaseIconsTooltipType.Reward);
    }

    public override void executeTooltipAction(TooltipItemInfo item)
    {
        if (item.itemMeta is { } kind)
            takeAllOfType(kind.id, getTooltipVisualParams(false));
    }

    /// <summary>The way between the helper and his bubble.</summary>
    public DropParams getTooltipVisualParams(bool income)
    {
        if (view == null)
            return new DropParams();
        var here = world.controller.camera.worldToScreenPoint(view.getWorldPosition());
        var bubble = (objectUI as LarkmoorGameObjectUI)?.iconsTooltipPosition;
        return new(income ? here : bubble ?? here, income ? bubble : null, BARN_DROP_ICON_START_SIZE, BARN_DROP_ICON_END_SIZE)
        {
            visualizeNegative = income,
            screenDrop = income,
            duration = FLIGHT_TIME,
        };
    }

    /// <summary>While the player looks into the barn, he sees the piece come in.</summary>
    private DropParams? flightOfChop
    {
        get
        {
            if (GameContext.windowsManager?.getOpenedWindowInstance(openingWindowName) is not { } window || window.parameters?.GetValueOrDefault("target") != this)
                return null;
            var flight = window.dropParams;
            flight.duration = FLIGHT_TIME;
            return flight;
        }
    }
}
