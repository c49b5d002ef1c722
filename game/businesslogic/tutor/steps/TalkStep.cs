using engine.core.managers.tutor.steps.@base;

namespace larkmoor.tutor.steps;

/// <summary>A talk of the story on an empty screen.</summary>
public abstract class TalkStep(string stepID, int dialog, int? mode = null) : TutorialDialogStepBase
{
    public override string id => stepID;
    protected override int dialogID => dialog;
    public override int dialogMode => mode ?? base.dialogMode;

    public override void onExecute()
    {
        TutorStage.instance.set(Bars.None);
        GameContext.world.controller.camera.snapCameraToObject(null); // somebody may leave while he speaks
        base.onExecute();
    }
}
