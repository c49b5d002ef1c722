namespace larkmoor.tutor.steps.start;

/// <summary>The house could be built, if only there were some wood.</summary>
public sealed class TutorStartStep4Farmhouse() : FarmhouseStep("tutor_step4_farmhouse", "TutorFarmhouseRepairStep1", "TutorFarmhouseRepairStep2")
{
    public override bool canExecute => farmhouse is { isReadyToBuild: false };

    public override void onExecute()
    {
        base.onExecute();
        places?.destroyTruck();
        walk(supplier, 15, 32, 45);
    }

    protected override void onPressed() => complete();
}
