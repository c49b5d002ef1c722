namespace tamvikwrapper.world.camera;

/// <summary>One edge of the polygon that the camera stays in: a·u + b·v + c is how far inside a point lies.</summary>
public readonly record struct CameraBorderCoof(float a, float b, float c)
{
    /// <summary>The edge between two corners, seen from a point inside.</summary>
    public static CameraBorderCoof between(Vec2 p1, Vec2 p2, Vector2 inside)
    {
        float x1 = p1.x, y1 = p1.y, alongX = x1 - p2.x, alongY = y1 - p2.y;
        float length = MathF.Sqrt((alongX * alongX) + (alongY * alongY));
        float side = ((inside.X - x1) * alongY) - ((inside.Y - y1) * alongX) > 0 ? 1 : -1;
        return new CameraBorderCoof(alongY / length * side, -alongX / length * side, ((y1 * alongX) - (x1 * alongY)) / length * side);
    }

    /// <summary>What brings the point back inside; nothing when it is there.</summary>
    public Vector2 push(float u, float v)
    {
        float distance = c + (a * u) + (b * v);
        return distance < 0 ? new Vector2(-a * distance, -b * distance) : Vector2.Zero;
    }

    public override string ToString() => $"{a} : {b} : {c}";
}
