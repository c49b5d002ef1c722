/*
 * Gives RewardIconBase the layout and the 55 by 55 picture size for the rewards panel of
 * NewsItemIcon.
 */
namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>What reading a news brings.</summary>
public class NewsRewardIcon : RewardIconBase
{
    public override string resourcePath => "windows/NewsRewardIcon.json";
    public override string resourceClass => "NewsRewardIcon";
    protected override float imageWidth => 55;
    protected override float imageHeight => 55;
}
