/*
 * Chooses which action handles the player's input on the map. Each setter builds a fresh action
 * and passes it to setAction, along with the target object when the tool starts from one. With no
 * special tool, setDefaultAction decides between the owner's hand and the guest's.
 */
using engine.core.scenes;

namespace larkmoor.world.useractions;

/// <summary>The player's tools on the map, and which one he has when he holds none.</summary>
public class LarkmoorWorldUserActionManager : WorldUserActionManager
{
    /// <summary>
    /// Registers the manager in GameRoot.current, where instance looks it up; instance has nothing
    /// to find before this has run.
    /// </summary>
    public LarkmoorWorldUserActionManager(Scene scene, World world) : base(scene, world) => GameRoot.current.set(this);

    public static LarkmoorWorldUserActionManager instance => GameRoot.current.find<LarkmoorWorldUserActionManager>()!;

    /// <summary>Things done with one finger to many objects can be seen at a glance.</summary>
    public bool isMultiToolActionActive => currentAction is LarkmoorUserActionMultiToolBase;

    /// <summary>
    /// No action at all counts as free, and so does the guest's action, since it derives from
    /// LarkmoorUserActionSmart. An open choice or a LarkmoorUserActionChoose keeps the hand busy.
    /// </summary>
    public override bool isHandFree => currentAction is null or (LarkmoorUserActionSmart { hasChoice: false } and not LarkmoorUserActionChoose);

    public override void setDefaultAction()
    {
        var users = GameContext.gameManager.userManager;
        // Without a scene owner the current action stays as it is.
        if (users.sceneOwner != null)
            setAction(users.sceneOwner == users.player ? new LarkmoorUserActionSmart() : new LarkmoorUserFriendAction());
    }

    public void setMoveToolAction(ObjectBase target) => setAction(new LarkmoorUserActionMoveTool(), target);

    public void setSeedToolForClickedObject(ObjectBase target, int cropId) => setAction(new LarkmoorUserActionCropBuyTool(cropId), target);

    public void setMultiToolForClickedObject(ObjectBase target, string cursorName, Action<ObjectBase> onObjectOverAction) =>
        setAction(new LarkmoorUserActionMultiToolBase(cursorName, onObjectOverAction), target);

    public void setClickerObjectAction(ObjectBase target, string cursorName) => setAction(new LarkmoorUserActionClickerObject(target, cursorName), target);

    public void setMoveAction() => setAction(new LarkmoorUserActionMove(false));

    /// <summary>
    /// Same class as setMoveAction; only the flag tells turning from moving.
    /// </summary>
    public void setRotateAction() => setAction(new LarkmoorUserActionMove(true));

    public void setSellAction() => setAction(new LarkmoorUserActionSell());

    public void setShedAction() => setAction(new LarkmoorUserActionShed());
}
