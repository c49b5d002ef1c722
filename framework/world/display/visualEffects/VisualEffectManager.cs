/*
 * Runs effects from request to reuse. A template comes in, getEffect yields a copy, and once that
 * copy has loaded it is put into the world, placed, initialised and played. Sticky copies are also
 * listed under their object or location, which is how the remove methods find them. A copy leaves
 * either by completing, through onAnimationComplete, or by removal, through end; both hand it to
 * returnToCache, where it waits in CACHE under its name. The inCache flag ties these paths
 * together: a load that finishes after the copy was cached does nothing.
 */
using engine.core.managers.location;

namespace engine.core.world.display.visualEffects;

/// <summary>Plays effects on the map, on its objects and on locations, and uses those again that have ended.</summary>
public class VisualEffectManager
{
    private const float ABOVE_GROUND = 0.01f;

    public static VisualEffectManager instance => GameRoot.single<VisualEffectManager>();

    /// <summary>
    /// Stacks by effect name. A copy in here has inCache set and is inactive, and clone keeps the
    /// name, so whatever is popped fits the request.
    /// </summary>
    public Dictionary<string, Stack<VisualEffectBase>> CACHE { get; } = [];

    /// <summary>What goes along with an object, or stays with a place, until somebody removes it.</summary>
    public Dictionary<ObjectBase, List<VisualEffectBase>> effectsByObject { get; } = [];
    public Dictionary<Location, List<VisualEffectBase>> effectsByLocation { get; } = [];

    // ---- on objects ----

    public virtual void playEffectAtObject(VisualEffectBase? effect, ObjectBase? obj, Vec3? offset = null, bool sticky = false)
    {
        if (effect == null || obj == null)
            return;
        // An earlier sticky copy of the same name makes way, so that repeated calls restart the
        // effect and don't pile up. Copies that aren't sticky are not listed and play on.
        removeEffectFromObject(effect, obj);
        start(effect, obj, offset, sticky);
    }

    public virtual void playEffectsAtObject(VisualEffectBase? effect, ObjectBase? obj, List<Vec3> offsets, bool sticky = false)
    {
        if (effect == null || obj == null)
            return;
        // Earlier calls may have left one copy for each offset, so all of that name go. With no
        // offsets this is the whole effect of the call.
        removeEffectFromObjectFull(effect, obj);
        foreach (var offset in offsets)
            start(effect, obj, offset, sticky);
    }

    public void playEffectAtObjectByName(string name, ObjectBase? obj, Vec3? offset = null, bool sticky = false, List<Vec3>? offsets = null)
    {
        // With offsets given, the single offset is ignored.
        if (offsets is { Count: > 0 })
            playEffectsAtObject(VisualEffects.getByName(name), obj, offsets, sticky);
        else
            playEffectAtObject(VisualEffects.getByName(name), obj, offset, sticky);
    }

    private void start(VisualEffectBase effect, ObjectBase obj, Vec3? offset, bool sticky)
    {
        var playing = getEffect(effect);
        // Listed before loading starts, so that a removal in the meantime finds it.
        if (sticky)
            list(effectsByObject, obj).Add(playing);
        playing.load(() =>
        {
            if (playing.inCache)
                return; // ended while it was still loading
            show(playing);
            // The snap comes before init, because ScalableVisualEffect.init reads the target
            // object to size its area.
            playing.snapToObject(obj, offset, sticky);
            playing.init();
            playing.play();
        });
    }

    public void removeEffectFromObject(VisualEffectBase? effect, ObjectBase? obj)
    {
        if (effect != null && obj != null)
            removeLast(effectsByObject, obj, effect.name);
    }

    public void removeEffectFromObjectFull(VisualEffectBase effect, ObjectBase obj)
    {
        while (removeLast(effectsByObject, obj, effect.name))
        {
        }
    }

    public void removeEffectFromObjectByName(string name, ObjectBase obj) => removeEffectFromObject(VisualEffects.getByName(name), obj);

    public virtual void removeAllEffectsFromObject(ObjectBase obj) => removeAll(effectsByObject, obj);

    // ---- at places ----

    public virtual VisualEffectBase? playEffectAtPosition(VisualEffectBase? effect, Vec3 position)
    {
        if (effect == null)
            return null;
        var (x, y, z) = position;
        var playing = getEffect(effect);
        playing.load(() =>
        {
            if (playing.inCache)
                return; // ended while it was still loading
            show(playing);
            // Lifted by 0.01, so a position at height 0 is played at 0.01.
            playing.position = new Vec3(x, y + ABOVE_GROUND, z);
            playing.init();
            playing.play();
        });
        return playing;
    }

    public VisualEffectBase? playEffectAtPositionByName(string name, Vec3 position) => playEffectAtPosition(VisualEffects.getByName(name), position);

    public VisualEffectBase? playEffect(VisualEffectBase? effect) => playEffectAtPosition(effect, Vec3.zero);

    public void playEffectAtLocation(VisualEffectBase? effect, Location? location, Vec3? offset = null, bool sticky = false)
    {
        if (effect == null || location == null)
            return;
        // Earlier copies at the location stay: two sticky calls list two of them, while
        // playEffectAtObject replaces the former.
        var playing = playEffectAtPosition(effect, location.backModelShift + (offset ?? Vec3.zero));
        if (sticky && playing != null)
            list(effectsByLocation, location).Add(playing);
    }

    public void playEffectAtLocationByName(string name, Location? location, Vec3? offset = null, bool sticky = false) =>
        playEffectAtLocation(VisualEffects.getByName(name), location, offset, sticky);

    public void removeEffectFromLocation(VisualEffectBase? effect, Location? location)
    {
        if (effect != null && location != null)
            removeLast(effectsByLocation, location, effect.name);
    }

    public void removeEffectFromLocationByName(string name, Location location) => removeEffectFromLocation(VisualEffects.getByName(name), location);

    public void removeAllEffectsFromLocation(Location location) => removeAll(effectsByLocation, location);

    // ---- copies, and what becomes of them ----

    /// <summary>One that has ended, or a new one.</summary>
    public virtual VisualEffectBase getEffect(VisualEffectBase effect)
    {
        // Both a missing stack and an empty one lead to a clone.
        if (CACHE.GetValueOrDefault(effect.name)?.TryPop(out var waiting) != true)
            return effect.clone();
        // Must be cleared before load is called, or the callback would take the copy for one that
        // has ended.
        waiting!.inCache = false;
        waiting.isActive = true;
        waiting.reset();
        return waiting;
    }

    public void returnToCache(VisualEffectBase effect)
    {
        // A copy pushed twice would later be handed to two places at once.
        if (effect.inCache || effect.disableCache)
            return;
        if (!CACHE.TryGetValue(effect.name, out var stack))
            CACHE[effect.name] = stack = [];
        stack.Push(effect);
        effect.inCache = true;
        effect.isActive = false;
    }

    private void show(VisualEffectBase playing)
    {
        GameContext.world.addVisualEffectViewToWorld(playing.model);
        // A copy taken back through end keeps its handler. Removing first leaves one subscription,
        // however often the copy is reused.
        playing.onAnimationComplete -= onAnimationComplete;
        playing.onAnimationComplete += onAnimationComplete;
    }

    protected void onAnimationComplete(VisualEffectBase effect)
    {
        effect.onAnimationComplete -= onAnimationComplete;
        // Played again elsewhere it is no longer the affair of whoever had it.
        forget(effectsByObject, effect);
        forget(effectsByLocation, effect);
        returnToCache(effect);
    }

    private static void forget<TOwner>(Dictionary<TOwner, List<VisualEffectBase>> lists, VisualEffectBase effect) where TOwner : notnull
    {
        foreach (var (owner, effects) in lists)
        {
            if (!effects.Remove(effect))
                continue;
            if (effects.Count == 0)
                lists.Remove(owner);
            // A copy stands in one list at most, and leaving here also ends the walk over a
            // dictionary that may just have changed.
            return;
        }
    }

    private static List<VisualEffectBase> list<TOwner>(Dictionary<TOwner, List<VisualEffectBase>> lists, TOwner owner) where TOwner : notnull
    {
        if (!lists.TryGetValue(owner, out var found))
            lists[owner] = found = [];
        return found;
    }

    private bool removeLast<TOwner>(Dictionary<TOwner, List<VisualEffectBase>> lists, TOwner owner, string name) where TOwner : notnull
    {
        // The latest goes first: with dust, smoke, dust listed, a call for dust takes index 2.
        // FindLastIndex gives -1 when there is none.
        if (!lists.TryGetValue(owner, out var effects) || effects.FindLastIndex(effect => effect.name == name) is not (>= 0 and var place))
            return false;
        end(effects[place]);
        effects.RemoveAt(place);
        if (effects.Count == 0)
            lists.Remove(owner);
        return true;
    }

    private void removeAll<TOwner>(Dictionary<TOwner, List<VisualEffectBase>> lists, TOwner owner) where TOwner : notnull
    {
        // The list leaves the dictionary before its effects end, so nothing that runs meanwhile
        // can alter it through there.
        if (!lists.Remove(owner, out var effects))
            return;
        foreach (var effect in effects)
            end(effect);
    }

    private void end(VisualEffectBase effect)
    {
        effect.stop();
        returnToCache(effect);
    }
}
