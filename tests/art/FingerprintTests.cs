/*
 * Checks when two maker functions count as the same: Fingerprint.Of must agree for equal code with
 * equal captured values and differ otherwise. The helpers return closures, a new object at each
 * call, so a match can't come from comparing references. Another test runs over the real assets
 * and uses Fingerprint.Reach to see which of them depend on the lists of models.
 */
using System.Reflection;
using larkmoor.art;
using larkmoor.art.content;
using larkmoor.art.world;

namespace larkmoor.tests;

/// <summary>What an unchanged function made may be used again; what a changed one would make must not.</summary>
public class FingerprintTests
{
    record Ball(int Size, string[] Colors);

    interface IShape { int Corners(); }
    class Square : IShape { public int Corners() => 4; }
    class Star : IShape { public int Corners() => 10; }

    static byte[] Paint(Ball ball) => [(byte)ball.Size];
    /// <summary>
    /// Each call captures a new array. Arrays equal each other only by reference, so two matching
    /// calls prove that the contents are compared.
    /// </summary>
    static Func<byte[]> Painted(int size, params string[] colors) => () => Paint(new(size, colors));
    /// <summary>
    /// The shapes have no fields; only the type behind the interface, and so the code of its
    /// Corners, tells one from another.
    /// </summary>
    static Func<byte[]> Counted(IShape shape) => () => [(byte)shape.Corners()];

    [Fact]
    public void Same_code_and_values_match() => Assert.Equal(Fingerprint.Of(Painted(3, "red")), Fingerprint.Of(Painted(3, "red")));

    /// <summary>
    /// The fourth pair returns the same byte 1 from both sides and must still differ: the code
    /// counts, not the result.
    /// </summary>
    public static TheoryData<Func<byte[]>, Func<byte[]>> Different => new()
    {
        { Painted(3, "red"), Painted(4, "red") },
        { Painted(3, "red"), Painted(3, "red", "blue") },
        { () => [1], () => [2] },
        { () => Paint(new(1, [])), () => [1] },
        { Counted(new Square()), Counted(new Star()) },
    };

    /// <summary>
    /// Delegates can't be serialized as test data, so the pairs are listed when the test runs and
    /// not at discovery.
    /// </summary>
    [Theory, MemberData(nameof(Different), DisableDiscoveryEnumeration = true)]
    public void Other_code_and_values_differ(Func<byte[]> one, Func<byte[]> other) => Assert.NotEqual(Fingerprint.Of(one), Fingerprint.Of(other));

    /// <summary>What people wear and hold shows on all portraits; every other new model costs a second, not minutes.</summary>
    [Fact]
    public void A_new_model_remakes_nothing_but_what_describes_all_models()
    {
        // GetMethod gives null for a type without a parameterless Models, and OfType drops those
        // nulls.
        var lists = typeof(World).Assembly.GetTypes().Where(type => type.Namespace == typeof(World).Namespace).Select(type => type.GetMethod(nameof(World.Models), BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic, []))
            .OfType<MethodBase>().Where(list => list.DeclaringType != typeof(People) && list.DeclaringType != typeof(Tools) && list.DeclaringType != typeof(Seafarers)).ToArray();
        // An asset whose maker reaches one of these lists would be made again after any new model,
        // because the list's code changes with it.
        var remade = Makers.Assets(new Content()).AsParallel().Where(asset => Fingerprint.Reach(asset.Make).Overlaps(lists)).Select(asset => asset.Name);

        Assert.Equal(["config/models_meta.json"], remade);
    }

    [Fact]
    public void What_cannot_be_compared_is_refused()
    {
        var stream = new MemoryStream();
        Assert.Throws<InvalidOperationException>(() => Fingerprint.Of((Func<byte[]>)stream.ToArray));
    }
}
