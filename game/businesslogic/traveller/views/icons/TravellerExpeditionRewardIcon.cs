/*
 * Sets the layout, picture size and number style that RewardIconBase uses for a reward in the
 * basket window.
 */
namespace larkmoor.businesslogic.traveller.views.icons;

/// <summary>Something that the journey brings.</summary>
public sealed class TravellerExpeditionRewardIcon : RewardIconBase
{
    public override string resourceClass => "TravellerExpeditionRewardIcon";
    public override string resourcePath => $"windows/{resourceClass}.json";
    protected override float imageWidth => 75;
    protected override float imageHeight => 75;
    protected override bool stretchTextField => false;
    protected override bool shortNumbersFormat => true;
    /// <summary>
    /// The quantity is shown as it comes, with nothing added around it.
    /// </summary>
    protected override string getRequiredQuantityText(string quantity) => quantity;
}
