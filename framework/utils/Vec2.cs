/*
 * Wraps an engine vector of two components. Here x and y read and write that vector directly, so a
 * change made through rawDataVector shows in them and the other way round. The operators and
 * toVec3 leave their operands alone and return new objects.
 */
namespace engine.core.utils;

/// <summary>A position, size, scale or direction on the screen. Two of them are equal only when they are one object.</summary>
public class Vec2 : IVector2
{
    private readonly IVector2 _enVec;

    public Vec2(float x, float y) => _enVec = GameContext.classProvider.getVector2(x, y);

    /// <summary>
    /// A new object each time: the components can be written, so a shared zero could be altered by
    /// whoever holds it.
    /// </summary>
    public static Vec2 zero => new(0, 0);

    public virtual float x
    {
        get => _enVec.x;
        set => _enVec.x = value;
    }

    public virtual float y
    {
        get => _enVec.y;
        set => _enVec.y = value;
    }

    /// <summary>The engine's own vector behind this one.</summary>
    public IVector2 rawDataVector => _enVec;

    /// <summary>
    /// Summed in double and rounded to float before the root: (3, 4) gives 5.
    /// </summary>
    public float magnitude => MathF.Sqrt((float)((double)x * x + (double)y * y));

    public Vec3 toVec3() => new(x, y, 0);

    public static Vec2 operator +(Vec2 vector, float scalar) => new(vector.x + scalar, vector.y + scalar);
    public static Vec2 operator -(Vec2 vector, float scalar) => new(vector.x - scalar, vector.y - scalar);
    public static Vec2 operator *(Vec2 vector, float scalar) => new(vector.x * scalar, vector.y * scalar);
    public static Vec2 operator /(Vec2 vector, float scalar) => new(vector.x / scalar, vector.y / scalar);
    public static Vec2 operator +(Vec2 vector1, Vec2 vector2) => new(vector1.x + vector2.x, vector1.y + vector2.y);
    public static Vec2 operator -(Vec2 vector1, Vec2 vector2) => new(vector1.x - vector2.x, vector1.y - vector2.y);
    public static Vec2 operator -(Vec2 vector) => new(-vector.x, -vector.y);

    public override string ToString() => $"{x:F2}:{y:F2}";
}
