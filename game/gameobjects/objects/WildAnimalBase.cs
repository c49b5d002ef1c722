using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

namespace larkmoor.gameobjects.objects;

/// <summary>An animal that is caught with one touch.</summary>
public class WildAnimalBase(int typeId) : FarmObjectBase(typeId)
{
    /// <summary>Seconds in which it is seen getting away.</summary>
    private const float FAREWELL = 1;

    public override bool isReady => !delayDestroyed;
    public override string? actionCursor => "bucket";
    public override ObjectBaseTooltipType clickTooltipType => ObjectBaseTooltipType.ClickTooltip;

    public override void processLocalPick(GameAction action)
    {
        if (delayDestroyed)
            action.skip();
        else
            base.processLocalPick(action);
    }

    /// <summary>Paid for, and not before: what could not be paid stays to be caught another time.</summary>
    protected override void leave(GameAction action)
    {
        prepareToDestroy();
        TimerHelper.setTimeout(() => world?.removeObject(this, false, true), FAREWELL, 1);
    }

    public override bool isMoveCommandForObject(GameAction action) => false;

    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description, clickFor("do_catch"));
    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction) => offer(actionCursor, false);
}
