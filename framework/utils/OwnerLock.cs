namespace engine.core.utils;

/// <summary>
/// Something that many switch off for a while: the HUD, the pointer on the interface, the camera's drag. Each owner takes
/// and releases its own hold, and the thing is free when none is left. Taking twice is as good as once.
/// </summary>
public sealed class OwnerLock
{
    private readonly HashSet<object> _owners = new(ReferenceEqualityComparer.Instance);

    /// <summary>True when the first owner took it, false when the last one let go.</summary>
    public event Action<bool>? onChanged;

    public bool isHeld => _owners.Count > 0;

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
}
