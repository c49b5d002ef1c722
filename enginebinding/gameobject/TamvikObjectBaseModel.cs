/*
 * Ties a view and its JSON description to the map object that owns it, for flat and modelled looks
 * alike. The first init builds colliders, bounds, animations and filters; later ones only set the
 * new owner and record it on the colliders. Subclasses supply selectorKey, by which
 * loadMetaFilters finds the parts to dress. resetForPool clears the filters, and destroy also
 * gives up the owner; both do nothing once destroyed is set, until init resets it.
 */
using engine.core.gameobject.core;
using tamvikwrapper.filters;

namespace tamvikwrapper.gameobject;

/// <summary>What the looks of flat and of modelled objects have in common.</summary>
public abstract class TamvikObjectBaseModel : ObjectBaseModel
{
    private const float SHAKE_TIME = 3;

    private bool _modelInited;

    protected TamvikObjectBaseModel(TamvikWorldZephObject view, string id, Json? meta)
    {
        (this.view, this.id, this.meta) = (view, id, meta ?? Json.empty);
    }

    /// <summary>The key under which a filter names the parts that it is for.</summary>
    protected abstract string selectorKey { get; }

    protected TamvikWorldZephObject? worldView => view as TamvikWorldZephObject;

    public override void init(ObjectBase? owner)
    {
        this.owner = owner;
        destroyed = false;
        if (_modelInited)
        {
            recordOwner();
            return;
        }
        view.active = true;
        view.initColliders();
        // Has to follow initColliders, for it walks the colliders made there.
        recordOwner();
        view.recalculateBounds();
        if (meta["animations"].count > 0)
            worldView!.initAnimations(meta["animations"]);
        // The set-up ends hidden, so whoever wants to see the object calls show or sets active.
        view.active = false;
        _modelInited = true;
        loadMetaFilters(null);
    }

    /// <summary>Gives parts the looks that the description asks for.</summary>
    public void loadMetaFilters(string? scope)
    {
        foreach (var (key, filterMeta) in meta["filters"].members)
        {
            string selector = filterMeta.getText(selectorKey);
            if (selector == "")
                continue;
            foreach (var child in view.findAllChildsByName(selector).OfType<TamvikWorldZephObject>())
            {
                if (child.renderer == null)
                    continue;
                // Only what stands before the first underscore names the filter class: "Glow_1"
                // and "Glow_2" would both ask for "Glow", so one description can use a class twice
                // with different values.
                var filter = ShaderFactory.getByClassName(child.renderer, key.Split('_')[0], true);
                filter.readMeta(filterMeta);
                child.changeSourceFilter(filter);
            }
        }
    }

    public bool hitTest(in Hit hit) => worldView?.hitTest(hit) == true;

    public override void bounce(float strength, float duration)
    {
        if (meta.getBool("bounce"))
            view.bounce(strength, duration, view);
    }

    public override void shake(float strength, float outOfSyncTimeshift, bool isKeepAsSource = false)
    {
        // The description scales the caller's strength: 0.5 there and 2 here shake with 1. Without
        // the key nothing shakes.
        if (meta.has("shake"))
            view.shake(meta.getFloat("shake") * strength, SHAKE_TIME, view, outOfSyncTimeshift, isKeepAsSource);
    }

    public override void clearFilters() => worldView?.clearFilters();
    public override void show() => view?.active = true;
    public override void hide() => view?.active = false;

    public override bool active
    {
        // A missing view counts as inactive.
        get => view is { active: true };
        set => view?.active = value;
    }

    public override void resetForPool()
    {
        if (destroyed)
            return;
        clearFilters();
        base.resetForPool();
    }

    public override void destroy()
    {
        if (destroyed)
            return;
        clearFilters();
        // Done before the base class destroys the rest, while the owner is still at hand.
        if (owner != null)
            forgetOwner(owner);
        base.destroy();
    }

    private void recordOwner()
    {
        // A model may be set up without an owner, as a bed copied by the 3D clone is; then there
        // is nobody to record.
        if (owner == null)
            return;
        foreach (var collider in worldView!.colliders ?? [])
            addObjectBaseToRawData(collider, owner);
    }
}
