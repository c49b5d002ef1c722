/*
 * Has the player harvest the garden bed at 26, 24, with the camera on it and both avatars sent to
 * stand nearby.
 */
namespace larkmoor.tutor.steps.start;

/// <summary>The first harvest.</summary>
public sealed class TutorStartStep9Wheat() : GatherStep("tutor_step9_wheat", "TutorOrderBoardStep4", rest: 0.5f)
{
    protected override ObjectBase? thing => at<GardenBedBase>(26, 24);
    /// <summary>
    /// Also false when there is no bed on the tile, as null doesn't match the pattern.
    /// </summary>
    protected override bool isThere => thing is GardenBedBase { isCOMPLETED: true };

    protected override void gatherRound()
    {
        stage.follow(thing, 1, zoom: TutorStage.CLOSE);
        walk(supplier, 26, 31, 45);
        walk(farmer, 24, 23, 45);
    }
}
