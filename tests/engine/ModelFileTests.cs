/*
 * Checks that a model comes back from its bytes as it was, and that incomplete bytes are refused.
 * Mill builds one small model with parts, a material, a shadow and a clip, and both tests start
 * from its ToBytes. The values expected in the first test follow from those in Mill, so the two
 * change together.
 */
using tamvik;

namespace larkmoor.tests;

public class ModelFileTests
{
    static ModelFile Mill()
    {
        var wing = new MeshData(
            [new(new(-1, 0, 0), Vector3.UnitY, new(.2f, .4f, .6f), .5f, 1.5f), new(new(3, 2, 1), Vector3.UnitX, Vector3.One), new(new(0, 1, 0), -Vector3.UnitZ, default)], [0, 1, 2]);
        var tower = new ModelPart("tower") { Mesh = wing, Simple = wing, Position = new(1, 2, 3) };
        tower.Children.Add(new("sails") { Mesh = wing, Material = new("water", "some/shader", "waves") { Values = { ["_Alpha"] = new(.5f, 0, 0, 0) } } });
        return new()
        {
            Parts = { tower },
            Shadow = new() { Solids = { new[] { Vector3.One, Vector3.UnitX } } },
            Clips = { new Clip("turn", 4) { Events = { new(1, "onSoundFrameEnter", "30#creak") } }.Move("sails", new(0), new(4, turn: new(360, 0, 0))) },
        };
    }

    [Fact]
    public void ComesBackAsItWasWritten()
    {
        var model = ModelFile.Read(new MemoryStream(Mill().ToBytes()));

        var tower = Assert.Single(model.Parts);
        var sails = Assert.Single(tower.Children);
        // Both parts were given one mesh, and must share one again instead of getting a copy each.
        Assert.Same(tower.Mesh, sails.Mesh);
        var first = tower.Mesh!.Vertices[0];
        Assert.True(Vector3.Distance(first.Position, new(-1, 0, 0)) < .001f);
        Assert.True(Vector3.Distance(first.Color, new(.2f, .4f, .6f)) < .01f);
        Assert.Equal((.5f, 1.5f), (first.Shine, first.Sway), (a, b) => Math.Abs(a.Item1 - b.Item1) + Math.Abs(a.Item2 - b.Item2) < .03f);
        Assert.Equal(("water", .5f), (sails.Material.Name, sails.Material.Values["_Alpha"].X));
        // The wing reaches up to (3, 2, 1) and the tower stands at (1, 2, 3), so the bounds must
        // end at (4, 4, 4).
        Assert.Equal(new(4, 4, 4), model.Bounds.High, (a, b) => Vector3.Distance(a, b) < .001f);
        Assert.Equal("30#creak", model.Clips[0].Events[0].Text);
        Assert.Equal(new(360, 0, 0), model.Clips[0].Tracks[0].Keys[1].Turn);
        Assert.Equal(2, Assert.Single(model.Shadow!.Solids).Length);
    }

    [Fact]
    public void DamageIsReportedAndNeverRead()
    {
        byte[] whole = Mill().ToBytes();
        // Each shorter beginning, from no bytes to all but the last, must end in this exception;
        // an EndOfStreamException would fail the test.
        for (int length = 0; length < whole.Length; length++)
            Assert.Throws<InvalidDataException>(() => ModelFile.Read(new MemoryStream(whole, 0, length)));
    }
}
