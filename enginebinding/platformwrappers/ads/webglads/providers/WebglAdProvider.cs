using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.ads.webglads.providers;

/// <summary>One kind of film of the page. It counts when the page has said so before it closes.</summary>
/// <param name="kind">As the messages call it.</param>
/// <param name="pageKind">As the page's functions call it.</param>
public abstract class WebglAdProvider(string kind, string pageKind) : NetworkAdProvider("TamvikWebgl", kind)
{
    private const string EVERYBODY = "all";

    private static IPlatformApiWrapper platform => GameContext.apiManager.platform;

    protected static IExternalInterface? page => platform.externalInterface;

    public override bool isSupported => TamvikWebglAdsApiWrapper.isEnabledForPlatform(platform.gamePlatform) && isEnabledForUser;

    /// <summary>A portal may try its films on a few players first.</summary>
    public bool isEnabledForUser => GameContext.gameManager?.rewardedVideoManager?.enabledForPlayersAsDict is not { Count: > 0 } chosen
        || chosen.ContainsKey(EVERYBODY) || chosen.ContainsKey(GameContext.gameManager.userManager.player.farmID);

    public void addCallback(string methodName, Action<Json> handler) => page?.addCallback(methodName, handler);

    protected override void request(Action<bool>? onResponse)
    {
        string function = $"ZephAds_is{pageKind}Ready";
        page?.call(function, null, _ =>
        {
            isReady = true;
            tell(function + " result");
            onResponse?.Invoke(true);
        }, _ =>
        {
            tell(function + " result");
            waitForNews(onResponse);
            page?.call("ZephAds_load" + pageKind);
        });
    }

    protected override void play() => page?.call("ZephAds_show" + pageKind);

    // ---- the page's news ----

    protected void changeAvailability(string news, bool available)
    {
        isReady = available;
        tell(news);
        answerWaiting(available);
    }

    protected void rewardShown(string news)
    {
        if (!isShowing)
            return;
        tell(news);
        reward();
    }

    protected void close(string news)
    {
        if (!isShowing)
            return;
        tell(news, " ");
        settleSoon();
    }

    protected static void ignore(Json news)
    {
    }
}
