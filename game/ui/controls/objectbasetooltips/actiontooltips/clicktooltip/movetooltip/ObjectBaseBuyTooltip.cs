namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip.movetooltip;

/// <summary>The same for an object that is not on the farm yet: it can only be turned.</summary>
public sealed class ObjectBaseBuyTooltip : ObjectBaseMoveTooltip
{
    protected override (string cursor, bool isAllowed, Action? onPress)[] actionsFor(ObjectBase obj) => [("rotate", obj.canRotate, onRotate)];
}
