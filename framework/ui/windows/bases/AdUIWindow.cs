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

    public override void closeWindow(IZephObject? caller = null)
    {
        hideBanner();
        base.closeWindow(caller);
    }

    public override void activate()
    {
        base.activate();
        if (canShowAdBanner && !isClosing)
            showBanner();
    }

    public override void deactivate(UIWindow? newActiveWindow)
    {
        base.deactivate(newActiveWindow);
        if (newActiveWindow is null || !preserveBannerForWindows.Contains(newActiveWindow.GetType()))
            hideBanner();
    }

    protected override void onRefreshWindow()
    {
        if (!canShowAdBanner)
            hideBanner();
        else if (isActive && !isClosing)
            showBanner();
    }

    /// <summary>The window itself stays visible behind one that hides the others.</summary>
    public override void changeVisibilityForWindowView(bool visible)
    {
        if (visible && canShowAdBanner && !isClosing)
            showBanner();
        else
            hideBanner();
    }

    protected override void initPlatformDependecies()
    {
    }

    private void showBanner() => banner?.show(adBannerSize, adBannerPosition);

    private static void hideBanner() => banner?.hide();
}
