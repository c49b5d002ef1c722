/*
 * Keeps its three numbers in one of two places: in its own fields until an engine vector is
 * needed, and in that vector from then on. Reading or writing x, y or z, or asking for
 * rawDataVector, makes the switch, and it is not undone. Deconstruct reads from whichever place is
 * current. The operators, measures, comparisons and text output go through it, so they leave a
 * plain vector plain.
 */
namespace engine.core.utils;

/// <summary>
/// A position, scale, direction or rotation in the world. It stays three plain numbers through any arithmetic; the
/// engine's vector is made when somebody first asks for a component or for that vector.
/// </summary>
public class Vec3 : IVector3
{
    /// <summary>
    /// These three hold the starting values only. The setters write to the engine's vector, so the
    /// fields may be out of date once that exists; Deconstruct knows which to read.
    /// </summary>
    private readonly float _x;
    private readonly float _y;
    private readonly float _z;
    private IVector3? _enVec;

    public Vec3(float x, float y, float z)
    {
        _x = x;
        _y = y;
        _z = z;
    }

    public static Vec3 zero => new(0, 0, 0);

    public virtual float x
    {
        get => rawDataVector.x;
        set => rawDataVector.x = value;
    }

    public virtual float y
    {
        get => rawDataVector.y;
        set => rawDataVector.y = value;
    }

    public virtual float z
    {
        get => rawDataVector.z;
        set => rawDataVector.z = value;
    }

    /// <summary>The engine's own vector behind this one.</summary>
    public IVector3 rawDataVector => _enVec ??= GameContext.classProvider.getVector3(_x, _y, _z);

    public float magnitude
    {
        get
        {
            var (vx, vy, vz) = this;
            return MathF.Sqrt((float)((double)vx * vx + (double)vy * vy + (double)vz * vz));
        }
    }

    public float distanceTo(Vec3 second) => (this - second).magnitude;

    /// <summary>
    /// For example, (1, 2, 3) and (4, 5, 6) give 4 + 10 + 18 = 32.
    /// </summary>
    public static float Dot(Vec3 lhs, Vec3 rhs)
    {
        var (ax, ay, az) = lhs;
        var (bx, by, bz) = rhs;
        return (float)((double)ax * bx + (double)ay * by + (double)az * bz);
    }

    public static Vec3 Abs(Vec3 value)
    {
        var (vx, vy, vz) = value;
        return new Vec3(Math.Abs(vx), Math.Abs(vy), Math.Abs(vz));
    }

    /// <summary>
    /// The z ends up as the y of the result: (1, 2, 3) gives (1, 3). Unlike a Vec3, the new Vec2
    /// asks for its engine vector at once.
    /// </summary>
    public Vec2 toXzVector()
    {
        var (vx, _, vz) = this;
        return new Vec2(vx, vz);
    }

    public Vec2 toXyVector()
    {
        var (vx, vy, _) = this;
        return new Vec2(vx, vy);
    }

    /// <summary>Whether both are the same within the tolerance that positions are compared with everywhere.</summary>
    public bool isRoundEqual(Vec3? anotherVec)
    {
        if (anotherVec is null)
            return false;
        var (ax, ay, az) = this;
        var (bx, by, bz) = anotherVec;
        return Extensions.isRoundEqual(ax, bx) && Extensions.isRoundEqual(ay, by) && Extensions.isRoundEqual(az, bz);
    }

    /// <summary>The components, read without making the engine's vector.</summary>
    public void Deconstruct(out float x, out float y, out float z)
    {
        // The components are not read through the virtual properties, so a subclass that overrides
        // x, y or z changes nothing here or in the methods built on this one.
        if (_enVec is { } vector)
            (x, y, z) = (vector.x, vector.y, vector.z);
        else
            (x, y, z) = (_x, _y, _z);
    }

    public static Vec3 operator +(Vec3 vector1, Vec3 vector2)
    {
        var (ax, ay, az) = vector1;
        var (bx, by, bz) = vector2;
        return new Vec3(ax + bx, ay + by, az + bz);
    }

    public static Vec3 operator -(Vec3 vector1, Vec3 vector2)
    {
        var (ax, ay, az) = vector1;
        var (bx, by, bz) = vector2;
        return new Vec3(ax - bx, ay - by, az - bz);
    }

    public static Vec3 operator +(Vec3 vector, float scalar)
    {
        var (vx, vy, vz) = vector;
        return new Vec3(vx + scalar, vy + scalar, vz + scalar);
    }

    public static Vec3 operator *(Vec3 vector, float scalar)
    {
        var (vx, vy, vz) = vector;
        return new Vec3(vx * scalar, vy * scalar, vz * scalar);
    }

    /// <summary>
    /// A zero scalar throws nothing: float division gives infinity, or NaN for a component that is
    /// zero too.
    /// </summary>
    public static Vec3 operator /(Vec3 vector, float scalar)
    {
        var (vx, vy, vz) = vector;
        return new Vec3(vx / scalar, vy / scalar, vz / scalar);
    }

    public static Vec3 operator -(Vec3 vector)
    {
        var (vx, vy, vz) = vector;
        return new Vec3(-vx, -vy, -vz);
    }

    /// <summary>
    /// The null test uses "is", which doesn't call this operator again as == would.
    /// </summary>
    public static bool operator ==(Vec3? left, Vec3? right) => left is null ? right is null : left.Equals(right);
    public static bool operator !=(Vec3? left, Vec3? right) => !(left == right);

    public override bool Equals(object? obj)
    {
        if (ReferenceEquals(this, obj))
            return true;
        // The exact types must match, so a subclass object and a plain Vec3 differ whichever side
        // is asked, even with the same components.
        if (obj is not Vec3 other || other.GetType() != GetType())
            return false;
        var (ax, ay, az) = this;
        var (bx, by, bz) = other;
        // Exact, unlike isRoundEqual: the smallest difference in one component makes two vectors
        // unequal.
        return ax == bx && ay == by && az == bz;
    }

    /// <summary>
    /// Follows the current components, so a vector must not be changed while it is a key in a
    /// dictionary or set. Order doesn't count: (1, 2, 3) and (3, 2, 1) share a hash, which costs
    /// speed but not correctness.
    /// </summary>
    public override int GetHashCode()
    {
        var (vx, vy, vz) = this;
        return vx.GetHashCode() ^ vy.GetHashCode() ^ vz.GetHashCode();
    }

    public override string ToString()
    {
        var (vx, vy, vz) = this;
        return $"{vx:F2}:{vy:F2}:{vz:F2}";
    }
}
