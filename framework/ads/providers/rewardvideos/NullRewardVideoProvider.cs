/*
 * Refuses rewarded films at once, passing this message to onFail.
 */
namespace engine.core.ads.providers.rewardvideos;

public sealed class NullRewardVideoProvider() : NullAdProvider("Rewarded videos are not supported."), IRewardVideoProvider;
