namespace engine.core.utils;

/// <summary>
/// Something that many switch off for a while: the HUD, the pointer on the interface, the camera's drag. Each owner takes
/// and releases its own hold, and the thing is free when none is left. Taking twice is as good as once.
/// </summary>
public sealed class OwnerLock
{
    private sealed class Locks
    {
        public readonly List<WeakReference<OwnerLock>> all = [];
    }

    private readonly HashSet<object> _owners = new(ReferenceEqualityComparer.Instance);

    public OwnerLock() => GameRoot.single<Locks>().all.Add(new(this));

    /// <summary>True when the first owner took it, false when the last one let go.</summary>
    public event Action<bool>? onChanged;

    public bool isHeld => _owners.Count > 0;

    public bool isHeldBy(object owner) => _owners.Contains(owner);

    public void take(object owner)
    {
        if (_owners.Add(owner) && _owners.Count == 1)
            onChanged?.Invoke(true);
    }

    public void release(object owner)
    {
        if (_owners.Remove(owner) && _owners.Count == 0)
            onChanged?.Invoke(false);
    }

    public void set(object owner, bool held)
    {
        if (held)
            take(owner);
        else
            release(owner);
    }

    /// <summary>An owner is gone, and with it everything that it held.</summary>
    public static void releaseAllOf(object owner)
    {
        var locks = GameRoot.single<Locks>().all;
        locks.RemoveAll(reference => !reference.TryGetTarget(out _));
        foreach (var reference in locks.ToArray())
        {
            if (reference.TryGetTarget(out var held))
                held.release(owner);
        }
    }
}
