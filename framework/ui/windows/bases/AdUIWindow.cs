using engine.core.ads;
using engine.core.ads.providers.banners;

namespace engine.core.ui.windows.bases;

/// <summary>A window with a banner, which is there while the window is the active one.</summary>
public abstract class AdUIWindow : UIWindow
{
    /// <summary>Over windows of these classes the banner stays.</summary>
    protected virtual List<Type> preserveBannerForWindows { get; } = [];
    protected virtual bool canShowAdBanner { get; set; } = true;
    protected abstract BannerPosition adBannerPosition { get; }
    protected abstract Size adBannerSize { get; }

    private static IBannerProvider? banner => GameContext.apiManager?.platform?.ads?.banner;

    /// <summary>Not before the window is on screen: it may never get there.</summary>
    private bool mayShowBanner => canShowAdBanner && isOpened && !isClosing;

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        refreshBanner();
    }

    public override void closeWindow(IZephObject? caller = null)
    {
        base.closeWindow(caller);
        refreshBanner(); // last: a window that closes while it opens reports to be open first
    }

    public override void activate()
    {
        base.activate();
        refreshBanner();
    }

    public override void deactivate(UIWindow? newActiveWindow)
    {
        base.deactivate(newActiveWindow);
        if (newActiveWindow is null || !preserveBannerForWindows.Contains(newActiveWindow.GetType()))
            hideBanner();
    }

    protected override void onRefreshWindow() => refreshBanner();

    /// <summary>The window itself stays visible behind one that hides the others.</summary>
    public override void changeVisibilityForWindowView(bool visible)
    {
        if (visible && mayShowBanner)
            showBanner();
        else
            hideBanner();
    }

    protected override void initPlatformDependecies()
    {
    }

    private void refreshBanner()
    {
        if (!mayShowBanner)
            hideBanner();
        else if (isActive)
            showBanner();
    }

    private void showBanner() => banner?.show(adBannerSize, adBannerPosition);

    private static void hideBanner() => banner?.hide();
}
