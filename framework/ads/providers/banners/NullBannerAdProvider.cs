/*
 * Reports banners as unsupported; show and hide do nothing, in whatever order they come.
 */
namespace engine.core.ads.providers.banners;

public sealed class NullBannerAdProvider : IBannerProvider
{
    public bool isSupported => false;

    public void show(Size bannerSize, BannerPosition bannerPosition)
    {
    }

    public void hide()
    {
    }
}
