/*
 * Lets the player point out objects for _factory to work on. A click on an object that passes
 * isAllowedForAction runs _factory's smart action with that object as "target". Other clicks do
 * nothing.
 */
using engine.core.rules.cycle;

namespace larkmoor.world.useractions;

/// <summary>The player shows a helper what to clear.</summary>
public class LarkmoorUserActionChoose(ObjectBase factory) : LarkmoorUserActionSmart
{
    private readonly ObjectBase _factory = factory;

    public override bool needShowCancelMovie => true;

    public override string helpText => "userActionChooseText";

    public override bool callOff()
    {
        // The click handler doesn't end the tool, so one can point at several objects in turn;
        // calling off goes back to the default action.
        _manager.setDefaultAction();
        return true;
    }

    public override void init(ObjectBase? target)
    {
        base.init(target);
        if (!string.IsNullOrEmpty(_factory.meta.chooseCursor))
            addActionCursor(_factory.meta.chooseCursor);
    }

    public override bool isAllowedForAction(ObjectBase? obj) =>
        obj is { isGhost: false } && HelperRules.helpersOf(obj.meta).Contains(_factory.itemName)
        && obj.state == obj.meta.canBeRemovedState && (obj.isAccessibleByPassable || obj.isAccessibleOutExtension);

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
        if (isAllowedForAction(obj))
            _factory.executeSmartAction(new ParametersCollection { ["target"] = obj! });
    }
}
