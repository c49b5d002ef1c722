/*
 * Shows one reward for a point given to a clan improvement as a 50 by 50 picture, with a layout
 * path built from the class's own name.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>What one gets for a point.</summary>
public sealed class ResearchUnionImprovementRewardIcon : RewardIconBase
{
    public override string resourceClass => nameof(ResearchUnionImprovementRewardIcon);
    public override string resourcePath => $"windows/{resourceClass}.json";
    protected override float imageWidth => 50;
    protected override float imageHeight => 50;
}
