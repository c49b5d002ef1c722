/*
 * Refuses interstitial films at once; a midroll reports only its failure, never a start.
 */
namespace engine.core.ads.providers.interstitial;

public sealed class NullInterstitialVideoProvider() : NullAdProvider("Does not support interstitial video"), IInterstitialVideoProvider
{
    public void showMidroll(Action? onMidrollStarted, Action? onMidrollClosed, Action? onMidrollShowFailed) => onMidrollShowFailed?.Invoke();
}
