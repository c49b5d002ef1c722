namespace engine.core.rules;

/// <summary>A part of an island that stays under fog, and closed to everything, until its quest is done.</summary>
public sealed class LockedLand(Json data)
{
    private readonly (int x, int y)[] _corners = [.. data["region"].Select(corner => (corner.getInt("x"), corner.getInt("y")))];

    /// <summary>Its corners, one after the other.</summary>
    public IReadOnlyList<(int x, int y)> corners => _corners;

    /// <summary>The tile from which its fog clears in the end. Without one it clears from the ground around.</summary>
    public (int x, int y)? fogStart { get; } = data["spawn_fog_point"] is { count: > 1 } start ? (start[0].asInt(), start[1].asInt()) : null;

    /// <summary>Whoever goes straight on from the place crosses its border an odd number of times.</summary>
    public bool contains(float x, float y)
    {
        bool isInside = false;
        for (int i = 0, j = _corners.Length - 1; i < _corners.Length; j = i++)
        {
            var (one, other) = (_corners[i], _corners[j]);
            if (((y >= one.y && y < other.y) || (y >= other.y && y < one.y)) && x < (float)(other.x - one.x) * (y - one.y) / (other.y - one.y) + one.x)
                isInside = !isInside;
        }
        return isInside;
    }

    /// <summary>Both the game and the place have to let land be locked.</summary>
    public static bool isEnabled(Json settings, int locationId)
    {
        var places = settings["kelvarn_locations_config"];
        return places.getBool("cluster_enabled") && places["location"][$"{locationId}"].getBool("cluster_enabled");
    }
}
