/*
 * Plays copies of interface effects on elements and keeps ended ones for later use. A call to play
 * takes an idle copy or a new clone from getEffect, lists it under its element, and attaches and
 * starts it once it has loaded. Whether an effect ends by itself or is removed, onEnded takes it
 * off the list and passes it to returnToCache. Both dictionaries are changed without locks, so
 * calls and load callbacks have to come on one thread.
 */
namespace engine.core.ui.visualeffects;

/// <summary>Plays effects in windows and panels. Those that have ended are used again.</summary>
public class VisualEffectUIManager
{
    private readonly Dictionary<string, Stack<VisualEffectUIBase>> CACHE = [];
    /// <summary>
    /// Keyed by identity, with the effects in the order they were started. An element's entry goes
    /// when its last effect ends.
    /// </summary>
    private readonly Dictionary<IZephObject, List<VisualEffectUIBase>> _effectsByObject = new(ReferenceEqualityComparer.Instance);

    public VisualEffectUIManager() => GameRoot.onlyOne<VisualEffectUIManager>();

    public static VisualEffectUIManager instance => GameRoot.single<VisualEffectUIManager>();

    public void playEffectAtObjectUI(VisualEffectUIBase effect, IZephObject obj) => play(effect, obj, null);

    /// <returns>The effect, which plays as soon as it has loaded.</returns>
    public VisualEffectUIBase playEffectUIAtObjectPosition(VisualEffectUIBase effect, IZephObject obj, Vec3 pos) => play(effect, obj, pos);

    private VisualEffectUIBase play(VisualEffectUIBase effect, IZephObject obj, Vec3? pos)
    {
        var playing = getEffect(effect);
        if (!_effectsByObject.TryGetValue(obj, out var attached))
            _effectsByObject.Add(obj, attached = []);
        attached.Add(playing);
        playing.onAnimationComplete += onEnded;
        playing.load(() =>
        {
            // The effect is listed before loading, so it can be removed meanwhile; this check then
            // keeps it from appearing after all.
            if (!attached.Contains(playing))
                return; // taken away while it loaded
            obj.addChild(playing.model);
            if (pos != null)
            {
                var (x, y, z) = pos;
                playing.model.setPosition(x, y + 0.01f, z);
            }
            playing.init();
            playing.play();
        });
        return playing;
    }

    /// <summary>
    /// Compares names, because what plays is a copy and not the effect passed in. Of several with
    /// the same name only the one started last ends.
    /// </summary>
    public void removeEffectFromObject(VisualEffectUIBase effect, IZephObject obj)
    {
        if (_effectsByObject.TryGetValue(obj, out var attached) && attached.FindLast(playing => playing.name == effect.name) is { } last)
            end(last);
    }

    public void removeEffectFromObjectByName(string name, IZephObject obj)
    {
        if (VisualEffectsUI.getByName(name) is { } effect)
            removeEffectFromObject(effect, obj);
    }

    public void removeAllEffectsFromObject(IZephObject obj)
    {
        if (!_effectsByObject.TryGetValue(obj, out var attached))
            return;
        // Backwards, because end takes the effect out of this same list.
        for (int i = attached.Count - 1; i >= 0; i--)
            end(attached[i]);
    }

    // ---- using them again ----

    public VisualEffectUIBase getEffect(VisualEffectUIBase effect)
    {
        // The effect passed in is never played itself: without an idle copy, the one registered
        // under its name is cloned, or else the one given.
        if (!CACHE.TryGetValue(effect.name, out var idle) || !idle.TryPop(out var found))
            return (VisualEffectsUI.getByName(effect.name) ?? effect).clone();
        found.inCache = false;
        found.isActive = true;
        found.reset();
        return found;
    }

    public void returnToCache(VisualEffectUIBase effect)
    {
        // An effect pushed twice would later be handed to two elements at once.
        if (effect.inCache || effect.disableCache)
            return;
        if (!CACHE.TryGetValue(effect.name, out var idle))
            CACHE.Add(effect.name, idle = []);
        effect.inCache = true;
        effect.isActive = false;
        idle.Push(effect);
    }

    private void end(VisualEffectUIBase effect)
    {
        effect.stop();
        // If stop already reports the end, this second call finds nothing to detach, and
        // returnToCache turns it away.
        onEnded(effect);
    }

    private void onEnded(VisualEffectUIBase effect)
    {
        // A copy used again is subscribed again in play, so a handler left here would run twice.
        effect.onAnimationComplete -= onEnded;
        foreach (var (obj, attached) in _effectsByObject)
        {
            // Removing an entry inside the loop is allowed: in modern .NET, Dictionary.Remove
            // doesn't invalidate the enumerator.
            if (attached.Remove(effect) && attached.Count == 0)
                _effectsByObject.Remove(obj);
        }
        returnToCache(effect);
    }
}
