namespace engine.core.interfaces;

/// <summary>The mist over ground that isn't open yet.</summary>
public interface IMist
{
    /// <summary>From now on it lies here, and clears from wherever else it was.</summary>
    /// <param name="ground">Tiles of a map whose rims it may pass.</param>
    /// <param name="atOnce">As it is found when one arrives, and not as it changes.</param>
    /// <returns>How many tiles come to light.</returns>
    int cover(IEnumerable<Footprint> ground, int columns, int rows, bool atOnce);

    /// <summary>Seconds from the last change until a tile can be seen.</summary>
    float clearsIn(int x, int y);

    void destroy();
}
