using tamvik;

namespace larkmoor.tests;

[Trait("speed", "slow")]
public class ShaderTests
{
    [Fact]
    public void EveryShaderDrawsWithAndWithoutAPictureOnEveryMachine()
    {
        using var alone = Sdl.Door.EnterScope();
        using var window = Sdl.OpenWindow();
        using var target = new Target(window.Graphics, 32, 32);
        var picture = new Texture(2, 2, [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 0, 255]);
        var camera = Camera.Parallel(new(0, 5, 0), 0, 90, 1, 1);
        var flat = Primitives.Plane(4, 4);
        var mesh = new MeshData([.. flat.Vertices.Select(corner => new Vertex(corner.Position, default, Vector3.One, shine: 1, image: corner.Image))], flat.Triangles);
        var failed = new List<string>();
        foreach (bool inSoftware in new[] { true, false })
        {
            window.Graphics.InSoftware = inSoftware;
            using var renderer = new Renderer(window.Graphics) { Background = new(.5f, 0, .5f, 1) };
            foreach (var kind in ShaderKind.All)
                foreach (var shown in new[] { null, picture })
                    foreach (float ground in new[] { 0f, 1 })
                    {
                        var material = new Material(kind.Name) { Picture = shown };
                        material.Set("_Ground", ground);
                        var plane = new Part { Mesh = mesh, Materials = { material } };
                        renderer.Draw(plane, camera, 1, target);
                        byte[] pixels = target.ReadPixels();
                        if (pixels.AsSpan(16 * 33 * 4, 4).SequenceEqual((byte[])[128, 0, 128, 255])) failed.Add($"{kind.Name}, picture {shown != null}, ground {ground}, software {inSoftware}");
                    }
        }
        Assert.Empty(failed);
    }
}
