using tamvik;

namespace larkmoor.tests;

public class AppTests
{
    readonly ManualClock clock = new();
    readonly App app;

    public AppTests() => app = new(clock: clock);

    [Fact]
    public void StepsComeInOrder()
    {
        var order = new List<string>();
        app.Draw += () => order.Add("draw");
        app.LateFrame += _ => order.Add("late");
        app.Tasks += _ => order.Add("tasks");
        app.Frame += _ => order.Add("frame");
        app.Happened += happened => order.Add(happened.Text);
        app.Post(() => order.Add("posted"));
        app.Input.Add(new(InputKind.Text) { Text = "a" });
        app.Input.Add(new(InputKind.Text) { Text = "b" });
        app.Step();
        Assert.Equal(["a", "b", "frame", "posted", "tasks", "late", "draw"], order);
    }

    /// <summary>What the hand does while one picture is made. M is a movement, D a press, U a release, T a letter; a bar ends a frame.</summary>
    [Theory]
    [InlineData("MDU", "MD|U")]
    [InlineData("DUDU", "D|U|D|U")]
    [InlineData("MMDMMUMM", "MMD|MM|U|MM")]
    [InlineData("MDUTT", "MD|U|TT")]
    public void ASlowFrameHearsEachClickAndDragInItsPlace(string deeds, string frames)
    {
        string heard = "";
        int pictures = 0;
        app.Happened += happened => heard += happened.Kind switch { InputKind.PointerMove => 'M', InputKind.PointerDown => 'D', InputKind.PointerUp => 'U', _ => 'T' };
        app.LateFrame += _ => heard += '|';
        app.Draw += () => pictures++;
        foreach (char deed in deeds) app.Input.Add(new(deed switch { 'M' => InputKind.PointerMove, 'D' => InputKind.PointerDown, 'U' => InputKind.PointerUp, _ => InputKind.Text }));
        while (pictures == 0) app.Step();
        Assert.Equal(frames + '|', heard); // and the first picture shows all of it
    }

    [Fact]
    public void FailingListenerStopsNobodyElse()
    {
        using var log = new LogCatcher();
        int others = 0;
        app.Frame += _ => throw new InvalidOperationException("broken crop");
        app.Frame += _ => others++;
        app.Draw += () => others++;
        Assert.True(app.Step());
        Assert.True(app.Step());
        Assert.Equal(4, others);
        Assert.Equal(2, log.Exceptions.Count(error => error.Message == "broken crop"));
    }

    [Fact]
    public void LongPauseIsOneShortFrame()
    {
        clock.Move(.02);
        app.Step();
        Assert.Equal(.02f, app.FrameTime, 4);
        clock.Move(7200);
        app.Step();
        Assert.Equal(App.LongestFrame, app.FrameTime);
    }

    [Fact]
    public void ClosingCanBeHeldBack()
    {
        bool saved = false;
        app.Closing += request => request.Held = !saved;
        app.RequestClose();
        Assert.True(app.Step());
        saved = true;
        app.RequestClose();
        Assert.False(app.Step());
    }

    [Fact]
    public void AwaitedWorkReturnsToTheLoop()
    {
        int home = Environment.CurrentManagedThreadId, landed = 0;
        app.Frame += async _ =>
        {
            if (app.FrameCount > 1) return;
            await Task.Run(() => { });
            landed = Environment.CurrentManagedThreadId;
        };
        Patience.Until(() => landed != 0, () => app.Step());
        Assert.Equal(home, landed);
    }
}
