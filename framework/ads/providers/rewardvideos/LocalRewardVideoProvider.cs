/*
 * Lets a developer's yes or no decide whether a rewarded film counts as seen.
 */
namespace engine.core.ads.providers.rewardvideos;

public sealed class LocalRewardVideoProvider() : LocalAdProvider("Our game great!\n(click \"Sure!\" to get reward).", "View failed."), IRewardVideoProvider;
