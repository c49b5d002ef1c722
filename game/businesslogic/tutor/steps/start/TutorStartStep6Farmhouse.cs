namespace larkmoor.tutor.steps.start;

/// <summary>Now there is wood, and then there is a house.</summary>
public sealed class TutorStartStep6Farmhouse() : FarmhouseStep("tutor_step6_farmhouse", "TutorFarmhouseRepairStep4", null)
{
    /// <summary>Seconds after which the lesson goes on although the picture of the house hasn't come.</summary>
    private const float PATIENCE = 10;
    private const float BESIDE_THE_TALK = 490;

    private bool _hasWaited;

    private static ObjectBase? house => find("farmhouse");

    /// <summary>It springs up first, and then stands there for two seconds.</summary>
    protected override float look => 2.7f;

    /// <summary>Where pictures load slowly the old walls stand for a while, and they are nothing to look at.</summary>
    protected override bool isBuilt => base.isBuilt && (_hasWaited || house is { loaded: true });

    public override bool canExecute => farmhouse is { isReadyToBuild: true };

    public override void onExecute()
    {
        _hasWaited = false;
        when(() => farmhouse == null, () =>
        {
            stage.accept();
            stage.after(PATIENCE, () => _hasWaited = true);
        });
        base.onExecute();
    }

    /// <summary>What is said next is about the house, and leaves it in sight.</summary>
    public override void complete()
    {
        stage.setAside(house, BESIDE_THE_TALK * GameContext.resolutionProvider.scaleFactor);
        base.complete();
    }
}
