namespace engine.core.ads.wrappers;

/// <summary>A strip of advertising over the game.</summary>
public interface IBannerProvider
{
    void show(Size bannerSize, BannerPosition bannerPosition);
    void hide();
}
