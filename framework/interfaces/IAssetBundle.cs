namespace engine.core.interfaces;

/// <summary>A loaded bundle of assets.</summary>
public interface IAssetBundle
{
    /// <summary>Gives its memory back. What was taken out of it stays usable.</summary>
    void release();
}
