namespace engine.core.ads.providers.rewardvideos;

/// <summary>Films that pay.</summary>
public interface IRewardVideoProvider : IAdProvider;
