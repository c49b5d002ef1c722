using tamvik;

namespace larkmoor.tests;

public class WorldTests
{
    static readonly Camera ahead = new(new(0, 0, -10), 0, 0, 30, 1);

    readonly Renderer renderer = new(new Graphics());

    static Part Cube(string name = "cube") => new(name) { Mesh = Primitives.Capsule(.5f, 1), Materials = { new Material("Quellmark/Unlit/Texture") } };

    int Seen(Node root)
    {
        renderer.Draw(root, ahead, 0, null);
        return renderer.PartCount;
    }

    [Fact]
    public void WhatMovesWithAnAncestorLeavesAndEntersThePicture()
    {
        var root = new Node();
        var cart = root.Add(new Node());
        var far = root.Add(new Node { Position = new(1000, 0, 0) });
        cart.Add(new Node()).Add(Cube());
        Assert.Equal(1, Seen(root));

        cart.Position = new(50, 0, 0);
        Assert.Equal(0, Seen(root));
        cart.Position = default;
        Assert.Equal(1, Seen(root));

        cart.SetParent(far);
        Assert.Equal(0, Seen(root));
        cart.SetParent(root);
        Assert.Equal(1, Seen(root));
        cart.Active = false;
        Assert.Equal(0, Seen(root));
    }

    /// <summary>What was out of sight is passed over as a whole, until something in it changes.</summary>
    [Fact]
    public void WhatHappensOutOfSightIsSeenWhenItComesIntoView()
    {
        var root = new Node();
        var island = root.Add(new Node { Position = new(100, 0, 0) });
        var house = island.Add(new Node());
        var door = house.Add(Cube("door"));
        Assert.Equal(0, Seen(root));

        door.Position = new(-100, 0, 0);
        Assert.Equal(1, Seen(root));
        var window = house.Add(new Part("window") { Materials = { new Material("Quellmark/Unlit/Texture") }, Position = new(-100, 1, 0) });
        Assert.Equal(1, Seen(root));
        window.Mesh = Primitives.Capsule(.5f, 1);
        Assert.Equal(2, Seen(root));
        door.SetParent(null);
        Assert.Equal(1, Seen(root));

        for (int i = 0; i < 50; i++) island.Add(new Node { Position = new(i, 0, 0) }).Add(Cube()); // a crowd
        Assert.Equal(1, Seen(root));
        island.Children[^1].Position = new(-100, -1, 0);
        Assert.Equal(2, Seen(root));
    }

    [Fact]
    public void CopiesLookAlikeUntilOneIsChanged()
    {
        var first = Cube();
        first.Materials[0].Set("_Alpha", .5f);
        first.Add(Cube("hat")).Position = new(0, 1, 0);
        var second = (Part)first.Clone();
        Assert.Same(first.Mesh, second.Mesh);
        Assert.Equal(new(0, 1, 0), second.Find("hat")!.Position);
        Assert.Equal(.5f, second.Materials[0].GetNumber("_Alpha"));

        second.Materials[0].Set("_Alpha", .2f);
        Assert.Equal(.5f, first.Materials[0].GetNumber("_Alpha"));
        first.Materials[0].Set("_Alpha", .7f);
        Assert.Equal(.2f, second.Materials[0].GetNumber("_Alpha"));
    }

    [Fact]
    public void AnotherShaderKeepsWhatWasSetAndBringsItsOwnRest()
    {
        var material = new Material("Quellmark/Unlit/WindGust");
        material.Set("_Alpha", .5f);
        Assert.Equal((3000, 45), (material.Queue, material.GetNumber("_DirectionAngle")));
        material.Shader = "Quellmark/Unlit/CutOffShader";
        Assert.Equal((2450, 0, .5f), (material.Queue, material.GetNumber("_DirectionAngle"), material.GetNumber("_Alpha")));
        Assert.Throws<ArgumentException>(() => material.Shader = "Quellmark/Unlit/None");
    }

    [Fact]
    public void ARayMeetsEverythingNearestFirst()
    {
        var root = new Node();
        var ball = root.Add(new Node("ball") { Position = new(0, 0, 5), HitShape = new BallShape(default, 1) });
        var box = root.Add(new Node("box") { Position = new(0, 0, 2), HitShape = new BoxShape(new(new(-1), new(1))) });
        var holder = root.Add(new Node { Position = new(0, 0, 8), Scale = new(2) });
        var mesh = holder.Add(new Part("mesh") { HitShape = new MeshShape(Primitives.Capsule()) });
        root.Add(new Node("aside") { Position = new(3, 0, 3), HitShape = new BallShape(default, 1) });
        root.Add(new Node("hidden") { Active = false, HitShape = new BallShape(default, 1) });

        var hits = new List<Hit>();
        var ray = new Ray(new(.1f, .1f, -10), Vector3.UnitZ);
        Picker.Cast(root, ray, hits);
        Assert.Equal([box, ball, mesh], hits.Select(hit => hit.Node));
        Assert.Equal(11, hits[0].Distance, .001f);
        Assert.Equal(17, hits[2].Distance, .05f); // half a unit wide, twice as large
        Assert.Equal(ray.At(hits[2].Distance), hits[2].Point);

        holder.SetParent(box);
        holder.Position = new(0, 0, -6);
        Picker.Cast(root, ray, hits);
        Assert.Equal([mesh, box, ball], hits.Select(hit => hit.Node));

        // It is known by now what lies aside.
        (ball.Position, holder.Position) = (new(9, 0, 5), new(9, 0, -6));
        var late = mesh.Add(new Node { Position = new(-4.5f, 0, 0) });
        Picker.Cast(root, ray, hits);
        Assert.Equal([box], hits.Select(hit => hit.Node));
        late.HitShape = new BallShape(default, 1);
        Picker.Cast(root, ray, hits);
        Assert.Equal([late, box], hits.Select(hit => hit.Node));
    }

    [Fact]
    public void AClearPieceOfAPictureIsAHole()
    {
        var picture = new Texture(2, 1, [255, 255, 255, 255, 0, 0, 0, 0]);
        var root = new Part { HitShape = new MeshShape(Primitives.Plane(2, 2, upright: true), picture) };
        var hits = new List<Hit>();
        Picker.Cast(root, new(new(-.5f, 0, -5), Vector3.UnitZ), hits);
        Assert.Single(hits);
        Picker.Cast(root, new(new(.5f, 0, -5), Vector3.UnitZ), hits);
        Assert.Empty(hits);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APointOfThePictureLiesOnItsRay(bool parallel)
    {
        var size = new Vector2(1280, 720);
        var camera = parallel ? Camera.Parallel(new(3, 9, 2), 315, 30, 5, 16 / 9f) : new Camera(new(3, 9, 2), 315, 30, 30, 16 / 9f);
        foreach (var pixel in new Vector2[] { new(640, 360), new(10, 700), new(1200, 50) })
        {
            var there = camera.ToPicture(camera.Through(pixel, size).At(20), size);
            Assert.Equal(pixel, new(there.X, there.Y), (a, b) => Vector2.Distance(a, b) < .05f);
            var drawn = Vector4.Transform(new Vector4(camera.Through(pixel, size).At(20), 1), camera.Matrix);
            Assert.Equal(pixel, (new Vector2(drawn.X, drawn.Y) / drawn.W + Vector2.One) / 2 * size, (a, b) => Vector2.Distance(a, b) < .05f);
        }
    }

    [Fact]
    public void AQuietFrameAllocatesNothing()
    {
        var root = new Node();
        for (int i = 0; i < 50; i++) root.Add(Cube()).Add(new Shadow(ShadowShape.Round(1)));
        for (int i = 0; i < 3; i++) Seen(root);
        Assert.Equal(0, Garbage.Of(() => Seen(root)));
    }
}
