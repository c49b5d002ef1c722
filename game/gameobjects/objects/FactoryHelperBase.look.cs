/*
 * Shows a helper's state on the map: the work effect while there is something to remove and room
 * in the barn, and a bubble with the barn's items grouped by kind. updateUI asks for the bubble,
 * getTooltipIconsDescriptor fills it from _barnItems, and the choice of an icon comes back through
 * executeTooltipAction, which takes out that kind.
 */
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

namespace larkmoor.gameobjects.objects;

// From afar one sees whether he works, and what lies in his barn.
public partial class FactoryHelperBase
{
    private const int KINDS_SHOWN = 4;
    private const float FLIGHT_TIME = 1.1f;

    public static readonly Vec3 BARN_DROP_ICON_START_SIZE = new(53, 54, 0);
    public static readonly Vec3 BARN_DROP_ICON_END_SIZE = new(34, 35, 0);

    protected override bool isAtWork => hasObjectForRemoving && !isBarnFull;

    /// <summary>Where he works, one sees it, too.</summary>
    public override void addCurrentStateEffects()
    {
        base.addCurrentStateEffects();
        removingObject?.showWork(isAtWork);
    }

    public override void updateUI()
    {
        if (currentBarnSize > 0)
            objectUI?.showIconsTooltip();
    }

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction)
    {
        // On a friend's farm, or with an empty barn, there is no bubble.
        if (!isOwnFarm || currentBarnSize == 0)
            return null;
        Dictionary<int, int> counts = [];
        foreach (int id in _barnItems)
        {
            // Ids 7, 7, 8 become two icons, x2 and x1.
            counts[id] = counts.GetValueOrDefault(id) + 1;
            // Reading ends with the item that brings the fourth kind, so the bubble holds four
            // icons at most.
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

    public DropParams getTooltipVisualParams(bool income) => flight(income, BARN_DROP_ICON_START_SIZE, BARN_DROP_ICON_END_SIZE);

    /// <summary>While the player looks into the barn, he sees the piece come in.</summary>
    private DropParams? flightOfChop
    {
        get
        {
            // An open window isn't enough: its "target" must be this very helper, or the pieces of
            // another one would fly in.
            if (GameContext.windowsManager?.getOpenedWindowInstance(openingWindowName) is not { } window || window.parameters?.GetValueOrDefault("target") != this)
                return null;
            var flight = window.dropParams;
            flight.duration = FLIGHT_TIME;
            return flight;
        }
    }
}
