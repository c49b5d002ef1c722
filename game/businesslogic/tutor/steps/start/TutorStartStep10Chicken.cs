namespace larkmoor.tutor.steps.start;

/// <summary>A hen that has been waiting with her egg for somebody to tell.</summary>
public sealed class TutorStartStep10Chicken() : GatherStep("tutor_step10_chicken", "TutorOrderBoardStep5", rest: 0.3f)
{
    protected override ObjectBase? thing => at<AnimalBase>(27, 17);
    protected override bool isThere => thing is AnimalBase { isProductCompleted: true };

    protected override void gatherRound()
    {
        stage.follow(thing, zoom: TutorStage.CLOSEST);
        walk(farmer, 28, 18, 45);
    }
}
