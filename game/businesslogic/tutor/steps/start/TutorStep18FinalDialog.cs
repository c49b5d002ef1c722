using engine.core.managers.dialogs;
using larkmoor.businesslogic.avatar.controllers;

namespace larkmoor.tutor.steps.start;

/// <summary>He has a gate to look after, and goes.</summary>
public sealed class TutorStep18FinalDialog() : TalkStep("tutor_step17_final_message", 230009, DialogMode.MODE_DIALOG)
{
    /// <summary>Where the farm's street begins.</summary>
    private static readonly Point END_SUPPLIER_POS = new(33, 11);

    public override void onExecute()
    {
        AvatarManager.instance.taskSupplierAvatar?.moveToPosition(END_SUPPLIER_POS.x, END_SUPPLIER_POS.y);
        base.onExecute();
    }
}
