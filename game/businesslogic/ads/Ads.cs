using larkmoor.businesslogic.ads.controllers;

namespace larkmoor.businesslogic.ads;

/// <summary>The village cinema: films that pay something, where there are any.</summary>
public sealed class Ads : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.rewardedVideoManager = LarkmoorRewardedVideoManager.instance);
        book.reader(AnswerOrder.rewardedVideo, static () => LarkmoorRewardedVideoManager.instance);
    }
}
