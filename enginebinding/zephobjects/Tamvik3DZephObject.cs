/*
 * Puts models on the ground plane, where width is x scale and height is z scale, and plays two
 * animated looks on them: a gust for shake and a deformation for bounce. Both filters are made on
 * first use and go through applyAnimatedFilter, which starts the animation and then shows the
 * filter in place of currentFilter. When a run that isn't looped ends,
 * animatedFilterPlayCompleteHandler puts back the alpha or the source filter, as the present state
 * asks. Shake, bounce and setLayer are passed on to the children.
 */
using engine.core.world;
using tamvikwrapper.filters;

namespace tamvikwrapper.zephobjects;

/// <summary>Everything on the map of models. Besides fading and tinting it can sway and bounce, and then looks as before.</summary>
public class Tamvik3DZephObject : TamvikWorldZephObject
{
    private WindGustShader? _windGustFilter;
    private VerticalDeformShader? _bounceFilter;

    public Tamvik3DZephObject(Node gameObject, bool itsParent = true, bool zWrite = false) : base(gameObject, itsParent, zWrite)
    {
    }

    protected override IZephObject? parkingRoot => World3DLayers.tmpInactive3DRoot;
    protected override int alphaLayer => World3DLayers.ALPHA;
    protected override bool canSwitchFilters => renderer?.Mesh != null;
    protected override EngineRenderer makeSourceFilter(Part part) => ShaderFactory.wrap(part);
    protected override TamvikWorldZephObject wrapChild(Node below) => new Tamvik3DZephObject(below, false, zWrite);
    protected override HitShape? makeHitShape(Node bare) => bare is Part { Mesh: { } mesh } and not Particles ? new MeshShape(mesh) : null;

    public WindGustShader? windGustFilter => _windGustFilter ??= made(ShaderFactory.create<WindGustShader>);

    /// <summary>
    /// The kind is settled by sourceFilter at first use and then kept: a cut-off source gets the
    /// cut-off variant, anything else the alpha one, which also takes over zWrite.
    /// </summary>
    public VerticalDeformShader? bounceFilter => _bounceFilter ??= sourceFilter is CutOffShader
        ? made(ShaderFactory.create<VerticalDeformCutoffShader>)
        : made(part =>
        {
            var filter = ShaderFactory.create<VerticalDeformAlphaShader>(part);
            filter?.zWrite = zWrite;
            return filter;
        });

    public override float width
    {
        get => scaleX;
        // Keeps z, while y is set back to 1.
        set => setScale(value, 1, scaleZ);
    }

    public override float height
    {
        get => scaleZ;
        set => setScale(scaleX, 1, value);
    }

    public override bool enable { get => true; set { } }

    public override Vec3 getWorldPosition(Vec3? outParam = null)
    {
        if (outParam == null)
            return base.getWorldPosition();
        var at = node.WorldPosition;
        (outParam.x, outParam.y, outParam.z) = (at.X, at.Y, at.Z);
        return outParam;
    }

    /// <summary>An offset on the layer that the look already has: a second call adds to the first.</summary>
    public override void setLayer(int value)
    {
        if (currentFilter != null)
        {
            // Starts from the filter's layer and takes alphaLayer out again: an object on 5, with
            // its alpha filter on 5 + alphaLayer, moved by 3 ends on 8 and its filter on 8 +
            // alphaLayer.
            layer = currentFilter.layer + value - (hasAlphaFilter ? alphaLayer : 0);
            currentFilter.layer = hasAlphaFilter ? layer + alphaLayer : layer;
        }
        else
        {
            layer += value; // keeps step with the parts below it
        }
        foreach (var child in childs)
            child.setLayer(value);
    }

    /// <summary>
    /// Turns the wanted layer into an offset, so children keep their distance: going from 5 to 8
    /// moves them up by 3 as well.
    /// </summary>
    public override void moveToLayer(int layer) => setLayer(layer - getLayer());

    public override void shake(float strength, float duration, IZephObject? rootTarget, float outOfSyncTimeshift, bool isKeepAsSource = false)
    {
        if (windGustFilter is { } gust)
        {
            // As the source, the gust is what a later bounce gives way to when no alpha or colour
            // filter is on.
            if (isKeepAsSource)
                sourceFilter = gust;
            gust.animationTimeShift = outOfSyncTimeshift;
            applyAnimatedFilter(gust, strength, duration, rootTarget, isKeepAsSource);
        }
        foreach (var child in childs)
            child.shake(strength, duration, rootTarget, outOfSyncTimeshift, isKeepAsSource);
    }

    public override void bounce(float strength, float duration, IZephObject? rootTarget)
    {
        applyAnimatedFilter(bounceFilter, strength, duration, rootTarget);
        foreach (var child in childs)
            child.bounce(strength, duration, rootTarget);
    }

    public override void clearFilters()
    {
        base.clearFilters();
        sourceFilter?.setDefaultParameters(); // last, since what is made of glass stays see-through
    }

    public override IZephObject clone() => new Tamvik3DZephObject(node.Clone(), true, zWrite);

    /// <summary>
    /// Uses the fields, not the properties, so that listing the filters doesn't create them.
    /// </summary>
    protected override IEnumerable<EngineRenderer?> ownFilters() => [.. base.ownFilters(), _windGustFilter, _bounceFilter];

    private void applyAnimatedFilter(EngineRenderer? filter, float strength, float duration, IZephObject? rootTarget, bool isLooped = false)
    {
        if (filter == null || !canSwitchFilters)
            return;
        if (filter != currentFilter)
            filter.target = rootTarget;
        // First: it ends a former one, which brings the normal look back.
        filter.startAnimation(strength, duration, isLooped ? null : () => animatedFilterPlayCompleteHandler(filter));
        // Compared only after the start, because ending a former run can have changed
        // currentFilter.
        if (filter == currentFilter)
            return;
        if (filter is IAlphaLook shining)
            shining.alpha = hasAlphaFilter ? alpha : 1;
        show(filter);
    }

    private void animatedFilterPlayCompleteHandler(EngineRenderer finished)
    {
        if (finished != currentFilter || destroyed)
            return; // another look has taken its place meanwhile
        // A tint alone also needs the alpha filter, but then at full opacity.
        var next = hasAlphaFilter || hasColorFilter ? alphaFilter : sourceFilter;
        if (next is AlphaShader shining)
            shining.alpha = hasAlphaFilter ? alpha : 1;
        show(next!);
    }

    private T? made<T>(Func<Part, T?> make) where T : EngineRenderer
    {
        // Without a renderer the result is null and ??= keeps nothing, so the next access tries
        // again.
        if (renderer == null)
            return null;
        var filter = make(renderer);
        filter?.layer = layer;
        currentFilter?.activate();
        return filter;
    }
}
