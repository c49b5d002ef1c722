namespace engine.core.ads.wrappers;

/// <summary>A network of films or surveys that pay a reward.</summary>
public interface IAdsApiWrapper
{
    /// <summary>None where the network has no banners.</summary>
    IBannerProvider? banner { get; }
}
