/*
 * Gives the reward row of OpenTaskContainer its icon: a 55 by 55 picture, short numbers, and a
 * layout path built from resourceClass.
 */
namespace larkmoor.businesslogic.traveller.views.icons;

/// <summary>Something that an order brings.</summary>
public sealed class TravellerTaskRewardIcon : RewardIconBase
{
    public override string resourceClass => "TravellerTaskRewardIcon";
    public override string resourcePath => $"windows/{resourceClass}.json";
    protected override float imageWidth => 55;
    protected override float imageHeight => 55;
    protected override bool shortNumbersFormat => true;
}
