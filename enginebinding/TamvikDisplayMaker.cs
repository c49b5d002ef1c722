/*
 * Wraps loaded pictures and nodes in the binding's own display objects, and those in turn in
 * models. The kinds must fit: a picture is a Texture or a Sprite, and a model takes only a view of
 * its own dimension, else the casts throw.
 */
using tamvikwrapper.gameobject;
using tamvikwrapper.resources.processors;

namespace tamvikwrapper;

/// <summary>Turns what was loaded into display objects.</summary>
public sealed class TamvikDisplayMaker : IDisplayMaker
{
    public IZephObject makeImage(object picture, string textureKey)
    {
        var image = new TamvikImageZephObject(new Picture(), textureHashableKey: textureKey);
        if (picture is Texture texture)
            image.SetTexture(texture);
        else
            image.SetSprite((Sprite)picture);
        return image;
    }

    public IZephObject makeAnimatedImage(Node view) => new TamvikAnimatedImageZephObject(view);
    /// <summary>
    /// Particles get a clone, so the node handed in isn't the one shown; the other makers here pass
    /// on the node itself.
    /// </summary>
    public IZephObject makeParticles(Node view) => new TamvikZephObjectParticles(view.Clone());
    public IZephObject make2D(Node view, bool zWrite) => new Tamvik2DZephObject(view, true, zWrite);
    public IZephObject make3D(Node view, bool zWrite) => new Tamvik3DZephObject(view, true, zWrite);
    public ObjectBaseModel make2DModel(IZephObject view, string id, Json meta) => new TamvikObjectBaseModel2D((Tamvik2DZephObject)view, id, meta);
    public ObjectBaseModel make3DModel(IZephObject view, string id, Json meta) => new TamvikObjectBaseModel3D((Tamvik3DZephObject)view, id, meta);
}
