/*
 * Gives the reward row of StartExpeditionPart its icon: a 100 by 100 picture in a layout whose
 * path is built from resourceClass.
 */
namespace larkmoor.businesslogic.traveller.views.icons;

/// <summary>Something to look forward to.</summary>
public sealed class TravellerStartExpeditionWindowRewardIcon : RewardIconBase
{
    /// <summary>
    /// The layout's name has no "Window" in it, unlike the class, so nameof would not find it.
    /// </summary>
    public override string resourceClass => "TravellerStartExpeditionRewardIcon";
    public override string resourcePath => $"windows/{resourceClass}.json";
    protected override float imageWidth => 100;
    protected override float imageHeight => 100;
    protected override bool stretchTextField => false;
}
