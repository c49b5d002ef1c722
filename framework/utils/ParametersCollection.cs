namespace engine.core.utils;

/// <summary>Named values of any kind: what a window is opened with, an animation is made from, a waiting task carries.</summary>
public class ParametersCollection : OrderedDictionary<string, object?>
{
    /// <summary>
    /// The value under a name, or the default when there is none of exactly that type: a 32-bit number does not answer
    /// for a 64-bit one, nor a number for an enumeration.
    /// </summary>
    public T Get<T>(string name, T defaultValue) => TryGetValue(name, out object? value) && value is T typed ? typed : defaultValue;

    /// <summary>Same pairs in the same order.</summary>
    public override bool Equals(object? obj)
    {
        if (obj is null)
            return false;
        var other = (ParametersCollection)obj;
        return Count == other.Count && this.SequenceEqual(other);
    }

    /// <summary>A collection changes while it is in use, so as a key it stands for itself.</summary>
    public override int GetHashCode() => base.GetHashCode();
}
