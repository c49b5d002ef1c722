/*
 * Base for tools that question the player before they act. init sets the cursor, and a click on an
 * object leads either to the subclass's ask or to the refusal; a click on nothing is ignored.
 */
namespace larkmoor.world.useractions;

/// <summary>A tap asks whether the object shall go.</summary>
public abstract class AskingAction(string cursor, string refusal) : LarkmoorUserActionBase
{
    public override bool needShowCancelMovie => true;

    protected abstract void ask(ObjectBase obj);

    public override void init(ObjectBase? target)
    {
        base.init(target);
        addActionCursor(cursor);
    }

    /// <summary>
    /// The caller's values are ignored: highlight stays off and selection on.
    /// </summary>
    protected override void setSelection(bool highlight, bool selection) => base.setSelection(false, true);

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
        if (obj == null)
            return;
        if (isAllowedForAction(obj))
            ask(obj);
        else
            obj.refuse(refusal);
    }
}
