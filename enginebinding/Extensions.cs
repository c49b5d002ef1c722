namespace tamvikwrapper;

/// <summary>Between the framework's vectors, colours and angles and the engine's.</summary>
public static class Extensions
{
    private const float DEGREES = 180 / MathF.PI;

    public static Vec3 toVec3(this Vector3 vector) => new(vector.X, vector.Y, vector.Z);
    public static Vec3 toVec3(this Vector2 vector) => new(vector.X, vector.Y, 0);
    public static Vec2 toVec2(this Vector2 vector) => new(vector.X, vector.Y);
    public static Vector2 toTamvikVector2(this Vec2 vector) => new(vector.x, vector.y);
    public static Vector3 toTamvikVector3(this Vec2 vector) => new(vector.x, vector.y, 0);

    public static Vector3 toTamvikVector3(this Vec3 vector)
    {
        var (x, y, z) = vector;
        return new(x, y, z);
    }

    /// <summary>A turn about z, then x, then y, in degrees.</summary>
    public static Quaternion toRotation(float x, float y, float z) => Quaternion.CreateFromYawPitchRoll(y / DEGREES, x / DEGREES, z / DEGREES);

    /// <summary>The three angles of a turn, each from 0 to 360.</summary>
    public static Vector3 toEuler(this Quaternion q)
    {
        float sine = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        if (MathF.Abs(sine) > .99999f) // looking straight up or down, turning about y and z is one
            return new(circle(MathF.Asin(sine)), circle(2 * MathF.Atan2(q.Y, q.W)), 0);
        return new(
            circle(MathF.Asin(sine)),
            circle(MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y))),
            circle(MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z))));
    }

    /// <summary>"#RRGGBB", "#RRGGBBAA" or a colour's name; anything else is white.</summary>
    public static Color toColor(this string? text) => Color.TryParse(text, out var color) ? color : Color.White;

    /// <summary>0xRRGGBB, always opaque.</summary>
    public static Color fromUINT(uint color) => new((byte)(color >> 16), (byte)(color >> 8), (byte)color);

    private static float circle(float radians)
    {
        float degrees = radians * DEGREES;
        return degrees < 0 ? degrees + 360 : degrees;
    }
}
