namespace tamvikwrapper.resources.processors;

/// <summary>Makes what the game shows out of what was loaded. Everything comes out hidden.</summary>
public interface IDisplayMaker
{
    /// <param name="picture">A <see cref="Sprite"/> or a <see cref="Texture"/>.</param>
    /// <param name="textureKey">Images with the same key share their texture.</param>
    IZephObject makeImage(object picture, string textureKey);

    IZephObject makeAnimatedImage(Node view);
    IZephObject makeParticles(Node view);

    /// <param name="zWrite">Hides what is drawn behind it later.</param>
    IZephObject make2D(Node view, bool zWrite);

    IZephObject make3D(Node view, bool zWrite);

    /// <param name="id">The address of its file.</param>
    /// <param name="meta">Its sounds, animations, effects and filters.</param>
    ObjectBaseModel make2DModel(IZephObject view, string id, Json meta);

    ObjectBaseModel make3DModel(IZephObject view, string id, Json meta);
}
