using tamvik;
using tamvikwrapper.input;

namespace larkmoor.tests;

/// <summary>What the map hears of a hand that is quicker than its frames.</summary>
public sealed class PointerStateTests : IDisposable
{
    private readonly App app = new();
    private readonly PointerState pointer;
    private readonly List<string> heard = [];

    public PointerStateTests()
    {
        pointer = new(app);
        app.Frame += _ =>
        {
            if (pointer.isDown)
                heard.Add($"down {pointer.position.X}");
            if (pointer.isUp)
                heard.Add($"up {pointer.position.X}");
            if (pointer.wheel != 0)
                heard.Add($"wheel {pointer.wheel}");
            pointer.endFrame();
        };
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void EachTapIsWhereItWas()
    {
        foreach (int x in new[] { 100, 100, 300 }) // a double click, and one more at once elsewhere
            foreach (var kind in new[] { InputKind.PointerMove, InputKind.PointerDown, InputKind.PointerUp })
                app.Input.Add(new(kind) { Position = new(x, 50) });
        do app.Step();
        while (app.Input.IsBehind);
        Assert.Equal(["down 100", "up 100", "down 100", "up 100", "down 300", "up 300"], heard);
    }

    /// <summary>
    /// The thumb that holds the phone comes down at its edge while another finger sows, and is lifted before or after it. The mouse, 0,
    /// clicks whatever rests on the screen.
    /// </summary>
    [Theory]
    [InlineData("5 down 100, 6 down 300, 6 up 300, 5 up 120", "down 100, up 120")]
    [InlineData("5 down 100, 6 down 300, 5 up 120, 6 up 300", "down 100, up 120")]
    [InlineData("5 down 100, 6 down 300, 5 up 120, 5 down 200, 5 up 200, 6 up 300", "down 100, up 120")]
    [InlineData("5 down 300, 0 down 100, 0 up 120", "down 300, down 100, up 120")]
    public void TheFirstFingerLeads(string deeds, string expected)
    {
        foreach (string[] deed in deeds.Split(", ").Select(deed => deed.Split(' ')))
        {
            app.Input.Add(new(deed[1] == "down" ? InputKind.PointerDown : InputKind.PointerUp) { Pointer = ulong.Parse(deed[0]), Position = new(int.Parse(deed[2]), 50) });
            app.Step();
        }
        Assert.Equal(expected, string.Join(", ", heard));
    }

    [Fact]
    public void APadTurnsTheWheelByWholeNotches()
    {
        foreach (float turn in new[] { .25f, .5f, .25f, .5f, -.25f, -1.25f, 3 })
        {
            app.Input.Add(new(InputKind.Wheel) { Wheel = new(0, turn) });
            app.Step();
        }
        Assert.Equal(["wheel 1", "wheel -1", "wheel 3"], heard);
    }
}
