/*
 * Gives a world node and the nodes below it their look, their hit shapes and their bounds.
 * currentFilter is the look being shown, sourceFilter the normal one and _alphaFilter the
 * see-through one made at the first fade; alpha, highlight and clearHighlight choose between them
 * with the help of show, and pass the change on to the children. initColliders collects the hit
 * nodes of the whole branch and has to run before the object's own bounds can be measured or
 * pointer events subscribed to. cleanUpReference returns to the normal look first and then
 * destroys node and filters.
 */
using tamvikwrapper.animations;
using tamvikwrapper.filters;

namespace tamvikwrapper.zephobjects;

/// <summary>
/// What stands in the world. Its look is a small state machine over material filters: the normal one, one that lets it
/// shine through, and a tint on whichever is shown; whatever order they are used in, the end is the normal look again.
/// </summary>
public abstract class TamvikWorldZephObject : TamvikZephObject
{
    private const int LESS = 2;

    /// <summary>
    /// Null before initColliders and again after cleanUpReference.
    /// </summary>
    private List<Node>? _colliders;
    private AlphaShader? _alphaFilter;
    private float _alpha = 1;

    /// <summary>
    /// Calls the abstract makeSourceFilter and wrapChild, which therefore run before the subclass's
    /// constructor body.
    /// </summary>
    protected TamvikWorldZephObject(Node gameObject, bool itsParent, bool zWrite) : base(gameObject)
    {
        this.zWrite = zWrite;
        // A node without materials has no renderer and starts without filters; it merely carries
        // its children, hence the null checks on currentFilter.
        renderer = gameObject is Part { Materials.Count: > 0 } part ? part : null;
        animationPlayer = new TamvikAnimationPlayer(this, gameObject);
        if (renderer != null)
        {
            sourceFilter = currentFilter = makeSourceFilter(renderer);
            currentFilter.activate();
            layer = currentFilter.layer;
        }
        // Works on a copy of the list, because addChild sets the parent of each node while the
        // loop is running.
        foreach (var below in gameObject.Children.ToArray())
            addChild(wrapChild(below));
        if (itsParent)
            parkingRoot?.addChild(this);
    }

    public Part? renderer { get; private set; }
    public EngineRenderer? sourceFilter { get; protected set; }
    public EngineRenderer? currentFilter { get; protected set; }

    /// <summary>The nodes that a ray can meet, the object's own first. None before <see cref="initColliders"/>.</summary>
    public IReadOnlyList<Node>? colliders => _colliders;

    /// <summary>Hides what is drawn behind it later.</summary>
    protected bool zWrite { get; }
    protected bool hasAlphaFilter { get; private set; }
    public bool hasColorFilter { get; private set; }
    protected uint highlightColor { get; private set; }

    /// <summary>Without the offset that a faded object gets.</summary>
    protected int layer { get; set; }

    /// <summary>How far a faded object moves back in the order of drawing.</summary>
    protected abstract int alphaLayer { get; }

    /// <summary>Whether looks can be exchanged.</summary>
    protected abstract bool canSwitchFilters { get; }

    protected abstract EngineRenderer makeSourceFilter(Part part);
    protected abstract TamvikWorldZephObject wrapChild(Node below);
    protected abstract HitShape? makeHitShape(Node bare);

    /// <summary>Made when the object first fades.</summary>
    public AlphaShader? alphaFilter
    {
        get
        {
            // Reading this creates the filter, but without a renderer there is nothing to make it
            // for and the result is null.
            if (_alphaFilter != null || renderer == null)
                return _alphaFilter;
            _alphaFilter = ShaderFactory.create<AlphaShader>(renderer)!;
            (_alphaFilter.srcMode, _alphaFilter.dstMode, _alphaFilter.zTest) = (5, 10, LESS);
            _alphaFilter.layer = layer;
            _alphaFilter.zWrite = zWrite;
            // Puts the shown look back in charge after another filter was made for the same part;
            // fade switches over later through show.
            currentFilter?.activate();
            return _alphaFilter;
        }
    }

    /// <summary>Gives the object another normal look.</summary>
    public void changeSourceFilter(EngineRenderer newFilter)
    {
        // The new look's own layer becomes the base from which fading counts its offset.
        sourceFilter = currentFilter = newFilter;
        layer = newFilter.layer;
        newFilter.activate();
    }

    public void initAnimations(Json animationsMeta) => ((TamvikAnimationPlayer?)animationPlayer)?.init(animationsMeta);

    // ---- fading, tinting, layers ----

    public override float alpha
    {
        get => _alpha;
        set
        {
            _alpha = Math.Clamp(value, 0, 1);
            // Set before the filters are touched, because show reads it to choose the layer.
            hasAlphaFilter = _alpha < 1;
            if (canSwitchFilters && currentFilter != null)
            {
                if (hasAlphaFilter)
                    fade();
                else
                    becomeSolid();
            }
            // Children take the value itself, not a product: setting 0.5 here makes a child 0.5
            // whatever it had before.
            foreach (var child in childs)
                child.alpha = value;
        }
    }

    private void fade()
    {
        // A look that is already an AlphaShader, even the normal one, is faded in place instead of
        // being exchanged.
        if (currentFilter is not AlphaShader)
            show(alphaFilter!);
        ((AlphaShader)currentFilter!).alpha = _alpha;
        // Counted from the base layer, so repeated fades do not add up: layer 10 with an
        // alphaLayer of -3 is 7 each time.
        currentFilter.layer = layer + alphaLayer;
    }

    private void becomeSolid()
    {
        (currentFilter as IAlphaLook)?.alpha = 1;
        currentFilter!.layer = layer;
        // While a tint is on, the see-through look stays, fully opaque; clearHighlight goes back
        // to the normal one later.
        if (currentFilter is AlphaShader && currentFilter != sourceFilter && !hasColorFilter)
            show(sourceFilter!);
    }

    /// <summary>Shows another look; tint and layer move along.</summary>
    protected void show(EngineRenderer filter)
    {
        // Layer and tint are set before the filter is activated, so it starts out in the object's
        // present state.
        filter.layer = hasAlphaFilter ? layer + alphaLayer : layer;
        if (hasColorFilter)
            filter.color = highlightColor;
        else
            filter.colorActive = false;
        currentFilter = filter;
        filter.activate();
    }

    public override void highlight(uint color = 0xA4A4A4C8)
    {
        // The first tint wins. Another colour is ignored, here and for the children, until
        // clearHighlight has run.
        if (hasColorFilter)
            return;
        hasColorFilter = true;
        highlightColor = color;
        currentFilter?.color = color;
        foreach (var child in childs)
            child.highlight(color);
    }

    public override void clearHighlight(uint color = 0xA4A4A4C8)
    {
        // Must be cleared before show is called below, or show would put the tint on the normal
        // look.
        hasColorFilter = false;
        if (canSwitchFilters && currentFilter != null)
        {
            currentFilter.colorActive = false;
            if (!hasAlphaFilter && currentFilter == _alphaFilter)
                show(sourceFilter!); // the tint alone held the other look
        }
        foreach (var child in childs)
            child.clearHighlight(color);
    }

    public override int getLayer() => layer;

    /// <summary>Back to the normal look, here and below.</summary>
    public virtual void clearFilters()
    {
        currentFilter = sourceFilter;
        (hasAlphaFilter, hasColorFilter, _alpha) = (false, false, 1);
        if (sourceFilter != null)
        {
            // A normal look that is an AlphaShader was faded in place and has to be made opaque
            // again. TextureTilingSimpleFilter is left with the alpha it has.
            if (sourceFilter is AlphaShader shining and not TextureTilingSimpleFilter)
                shining.alpha = 1;
            sourceFilter.layer = layer;
            sourceFilter.colorActive = false;
            sourceFilter.activate();
        }
        foreach (var child in childs)
            (child as TamvikWorldZephObject)?.clearFilters();
    }

    // ---- what a ray meets ----

    public override void initColliders()
    {
        // Starts a new list on each call, so calling again after the tree has changed leaves no
        // duplicates or old nodes.
        _colliders = [];
        // A shape that the node already has is kept. makeHitShape may return null, and then the
        // node itself is not listed.
        if (node.HitShape == null)
            node.HitShape = makeHitShape(node);
        if (node.HitShape != null)
            _colliders.Add(node);
        foreach (var child in childs)
        {
            if (child is not TamvikWorldZephObject below)
                continue;
            below.initColliders();
            // Each object lists its whole branch: a parent with two children, all with shapes,
            // holds three nodes and each child one.
            _colliders.AddRange(below._colliders!);
        }
    }

    public override Vec3 boundsMaxSize { get; set; } = Vec3.zero;
    public override Vec3 boundsMinSize { get; set; } = Vec3.zero;
    public override Vec3 boundsCenter { get; set; } = Vec3.zero;

    public override void recalculateBounds()
    {
        // Without colliders the former bounds stay. The shapes are brought into world space, so
        // the box is a world box around the whole branch.
        if (_colliders is { Count: > 0 })
        {
            var box = Box.Empty;
            foreach (var collider in _colliders)
                box = box.With(collider.HitShape!.Bounds.In(collider.World));
            (boundsMaxSize, boundsMinSize, boundsCenter) = (box.High.toVec3(), box.Low.toVec3(), box.Centre.toVec3());
        }
        foreach (var child in childs)
            child.recalculateBounds();
    }

    /// <summary>Whether what a ray met is something that one can see.</summary>
    public bool hitTest(in Hit hit) => hit.Node is Part;

    protected override void subscribeToPointerEvents()
    {
        // Without colliders the request is dropped, so initColliders has to come first.
        if (_colliders is { Count: > 0 })
            base.subscribeToPointerEvents();
    }

    // ---- the tree ----

    public override void removeChild(IZephObject? child, bool fromAddChild = false)
    {
        if (child == null || !isContainsChild(child))
            return;
        base.removeChild(child, fromAddChild);
        // A child taken off waits below the parking root. The root itself is left out, or it would
        // take back what was just removed from it.
        if (!destroyed && !child.destroyed && parkingRoot is { } root && root != this)
            root.addChild(child);
    }

    /// <summary>Depth first, the first whose name contains the text.</summary>
    public TamvikWorldZephObject? findChildLikeName(string name)
    {
        foreach (var child in childs)
        {
            if (child is not TamvikWorldZephObject below)
                continue;
            // Case counts, and a child's own name is tried before anything below it or beside it.
            // The object on which the search starts is not tested.
            if (below.name.Contains(name, StringComparison.Ordinal))
                return below;
            if (below.findChildLikeName(name) is { } deeper)
                return deeper;
        }
        return null;
    }

    public override void cleanUpReference()
    {
        // Has to come first, because the base call empties the child list through which the reset
        // is passed on.
        clearFilters();
        base.cleanUpReference();
        _colliders = null;
        renderer = null;
        // ownFilters reads sourceFilter, so the filters are destroyed before the fields are
        // emptied.
        foreach (var filter in ownFilters())
            filter?.destroy();
        sourceFilter = currentFilter = null;
    }

    /// <summary>Every look that the object has made.</summary>
    protected virtual IEnumerable<EngineRenderer?> ownFilters() => [sourceFilter, _alphaFilter];

    // ---- place ----

    public override void lookAt(Vec3 worldPosition)
    {
        var way = worldPosition.toTamvikVector3() - node.WorldPosition;
        // A target at the object's own position gives no direction, so the turn stays. A target
        // along +X gives a yaw of 90; one equally far up and ahead gives a pitch of -45.
        if (way.LengthSquared() > 0)
            setEulerWorldRotation(-MathF.Atan2(way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z)) * 180 / MathF.PI, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);
    }

    public override Vec3 getScreenCoords() => GameContext.world.controller.camera.worldToScreenPoint(getWorldPosition());
    public override Vec3 getUIScreenCoords() => GameContext.world.controller.camera.worldToUiPoint(getWorldPosition());

    public override float pivotX { get => .5f; set { } }
    public override float pivotY { get => .5f; set { } }

    public override void setPivot(Vec2 pivot)
    {
    }

    public override void setAnchor(Vec2 anchorMin, Vec2 anchorMax)
    {
    }
}
