using System.Numerics;

namespace tamvik;

/// <summary>
/// A hand that presses once too often means what was there before. So a pointer that stays where it has pressed presses nothing there that has
/// only just come, come to light or moved up. What stays in its place takes one press after the other, and so does what the world offers again there.
/// </summary>
internal sealed class Echo(Func<Vector2, Node?> aimAt, Func<Node, bool> isOfWorld)
{
    /// <summary>Seconds until the player has seen what lies there now.</summary>
    const float Sight = .5f;

    /// <summary>Seconds after which a press belongs to no other.</summary>
    const float Patience = 5;

    Vector2 place, watched;
    Node? aim, seen;
    ulong pointer;
    float age = float.PositiveInfinity, sinceChange = float.PositiveInfinity;

    public void Begin(ulong pointer, Vector2 place)
    {
        (this.pointer, this.place, watched, aim) = (pointer, place, place, aimAt(place));
        // A button that shrinks under the finger may leave it at its edge.
        if (aim is Element element && Vector2.Lerp(place, Vector2.Transform(element.Area.Centre, element.World), .3f) is var inner && aimAt(inner) == aim) watched = inner;
        (seen, age, sinceChange) = (aim, 0, float.PositiveInfinity);
    }

    public void End() => age = sinceChange = float.PositiveInfinity;

    /// <summary>The pointer is elsewhere, and what it presses next is meant.</summary>
    public void Follow(ulong pointer, Vector2 place, float near)
    {
        if (pointer == this.pointer && !IsAt(place, near)) End();
    }

    public bool Takes(Vector2 place, float near) => sinceChange < Sight && IsAt(place, near);

    /// <summary>Something below the node that looks as before stands for something else.</summary>
    public void Renew(Node node)
    {
        for (var above = aim; above != null && age < Patience; above = above.Parent)
            if (above == node) sinceChange = 0;
    }

    /// <summary>Once a frame.</summary>
    public void Update(float seconds)
    {
        if (age > Patience && sinceChange > Sight) return;
        age += seconds;
        sinceChange += seconds;
        var now = aimAt(watched);
        if (aim == null && now != null && isOfWorld(now)) now = null;
        if (now == seen || (now == null && IsThere(seen))) return; // it only takes no press for the moment
        (seen, sinceChange) = (now, now != null && now == aim && isOfWorld(now) ? float.PositiveInfinity : 0);
    }

    static bool IsThere(Node? node)
    {
        if (node is not { Destroyed: false }) return false;
        for (; node != null; node = node.Parent)
            if (node is Element { IsShown: false } or { Active: false }) return false;
        return true;
    }

    bool IsAt(Vector2 place, float near) => Vector2.Distance(place, this.place) <= near;
}
