namespace larkmoor.tutor.steps.start;

/// <summary>The first tap on the farm, and something comes of it.</summary>
public sealed class TutorStartStep3Chest() : GatherStep("tutor_step3_chest", "TutorChestStep1", rest: 2, handAfter: 1)
{
    protected override ObjectBase? thing => find("chest_tutor");
    protected override bool isThere => thing is { inProcessRemoving: false };

    protected override void gatherRound()
    {
        stage.follow(thing, zoom: TutorStage.CLOSE);
        walk(supplier, 17, 29, 45);
        walk(farmer, 14, 25, 45);
    }
}
