using engine.core.managers.dialogs;

namespace larkmoor.tutor.steps.start;

/// <summary>He has a gate to look after, and goes.</summary>
public sealed class TutorStep18FinalDialog() : TalkStep("tutor_step17_final_message", 230009, DialogMode.MODE_DIALOG)
{
    /// <summary>Beyond the land. Where no way leads there, he goes as far as the street.</summary>
    private static readonly Point END_SUPPLIER_POS = new(6, -8);
    private static readonly Point STREET = new(33, 11);

    public override void onExecute()
    {
        if (AvatarManager.instance.taskSupplierAvatar is { } supplier && !supplier.moveToPosition(END_SUPPLIER_POS.x, END_SUPPLIER_POS.y))
            supplier.moveToPosition(STREET.x, STREET.y);
        base.onExecute();
    }
}
