namespace engine.core.ads.wrappers;

/// <summary>A network of films or surveys that pay a reward.</summary>
public interface IAdsApiWrapper
{
}
