/*
 * Lets the base start the talk, then creates the task supplier's avatar, places it and the current
 * avatar on their tiles and zooms in on the supplier.
 */
namespace larkmoor.tutor.steps.start;

public sealed class TutorStartStep13Dialog() : TalkStep("tutor_step13_dialog", 230002)
{
    public override void onExecute()
    {
        base.onExecute();
        var supplier = AvatarManager.instance.createTaskSupplierAvatar();
        supplier.setPosition(26, 31, 0);
        AvatarManager.instance.currentAvatar?.setPosition(28, 18, 0);
        GameContext.world.controller.zoomInMaxToObject(supplier);
    }
}
