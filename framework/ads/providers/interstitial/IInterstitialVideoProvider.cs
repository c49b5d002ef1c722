namespace engine.core.ads.providers.interstitial;

/// <summary>Films that come in between.</summary>
public interface IInterstitialVideoProvider : IAdProvider
{
    /// <summary>One that nobody asked for.</summary>
    void showMidroll(Action? onMidrollStarted, Action? onMidrollClosed, Action? onMidrollShowFailed);
}
