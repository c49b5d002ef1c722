/*
 * Replaces interstitial films by the base class's question; a midroll reports its start before
 * asking, then closed for yes or failed for no.
 */
namespace engine.core.ads.providers.interstitial;

public sealed class LocalInterstitialVideoProvider()
    : LocalAdProvider("Our game great!\n(click \"Sure!\").", "Cancel local show interstital video"), IInterstitialVideoProvider
{
    public void showMidroll(Action? onMidrollStarted, Action? onMidrollClosed, Action? onMidrollShowFailed)
    {
        onMidrollStarted?.Invoke();
        ask(onMidrollClosed, onMidrollShowFailed);
    }
}
