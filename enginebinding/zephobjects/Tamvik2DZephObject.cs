/*
 * Shows a node as a flat, unlit picture and supplies the base class with what is particular to the
 * 2D world: its parking root, hit shapes and source filter. Size is plain x and y scale, and
 * layers are set outright on the object and its children. Shaking and bouncing do nothing here.
 */
using engine.core.world;
using tamvikwrapper.filters;

namespace tamvikwrapper.zephobjects;

/// <summary>A thing drawn as a flat picture in a world of pictures.</summary>
public sealed class Tamvik2DZephObject : TamvikWorldZephObject
{
    private const int LESS = 2;

    public Tamvik2DZephObject(Node gameObject, bool isParent = true, bool zWrite = false) : base(gameObject, isParent, zWrite)
    {
    }

    protected override IZephObject? parkingRoot => World2DLayers.tmpInactive2DRoot;
    protected override int alphaLayer => World3DLayers.ALPHA;
    protected override bool canSwitchFilters => renderer != null;
    protected override TamvikWorldZephObject wrapChild(Node below) => new Tamvik2DZephObject(below, false, zWrite);
    protected override HitShape? makeHitShape(Node bare) => bare is Part { Mesh: { } mesh } picture ? new MeshShape(mesh, picture.Materials.FirstOrDefault()?.Picture) : null;

    protected override EngineRenderer makeSourceFilter(Part part)
    {
        // Read before the materials are replaced, because the new one takes over this picture and
        // the name. The part must have at least one material, or the index throws.
        var picture = part.Materials[0].Picture;
        part.Materials = [new Material("Quellmark/Unlit/AlphaShader") { Name = part.Materials[0].Name, Picture = picture }];
        var filter = (AlphaShader)ShaderFactory.wrap(part);
        (filter.srcMode, filter.dstMode, filter.zTest) = (5, 10, LESS);
        return filter;
    }

    public override float width { get => scaleX; set => scaleX = value; }
    public override float height { get => scaleY; set => scaleY = value; }

    /// <summary>Only remembered.</summary>
    public override bool enable { get; set; }

    public override void setLayer(int value)
    {
        layer = value;
        // The filter sits alphaLayer higher while an alpha filter is on; layer itself keeps the
        // plain value, so repeating a call doesn't add up.
        currentFilter?.layer = hasAlphaFilter ? value + alphaLayer : value;
        foreach (var child in childs)
            child.setLayer(value);
    }

    public override void shake(float strength, float duration, IZephObject? rootTarget, float outOfSyncTimeshift, bool isKeepAsSource = false)
    {
    }

    public override void bounce(float strength, float duration, IZephObject? rootTarget)
    {
    }

    public override IZephObject clone() => new Tamvik2DZephObject(node.Clone(), true, zWrite);
}
