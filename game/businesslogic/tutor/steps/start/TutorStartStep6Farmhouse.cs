namespace larkmoor.tutor.steps.start;

/// <summary>Now there is wood, and then there is a house.</summary>
public sealed class TutorStartStep6Farmhouse() : FarmhouseStep("tutor_step6_farmhouse", "TutorFarmhouseRepairStep4", null)
{
    protected override float look => 2.4f;
    public override bool canExecute => farmhouse is { isReadyToBuild: true };
}
