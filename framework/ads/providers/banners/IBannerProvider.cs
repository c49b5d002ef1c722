namespace engine.core.ads.providers.banners;

/// <summary>A strip of advertising over the game.</summary>
public interface IBannerProvider
{
    bool isSupported { get; }
    void show(Size bannerSize, BannerPosition bannerPosition);
    void hide();
}
