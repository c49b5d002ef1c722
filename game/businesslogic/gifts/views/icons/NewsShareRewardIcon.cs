namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>What telling friends about it brings, too.</summary>
public sealed class NewsShareRewardIcon : RewardIconBase
{
    public override string resourcePath => "windows/NewsShareRewardIconBig.json";
    public override string resourceClass => "NewsShareRewardIconBig";
}
