using larkmoor.desktop;
using larkmoor.server;
using tamvik;

namespace larkmoor.tests;

/// <summary>
/// The whole program as it is started, with its real server, but without a window. Its time is the test's: minutes pass in
/// seconds. What the player does comes in as from his mouse.
/// </summary>
public sealed class UnseenGame : IDisposable
{
    /// <summary>As on the slowest of machines: a test has fewer of them.</summary>
    private const float FrameTime = App.LongestFrame;

    private readonly ManualClock clock;
    private readonly GameRoot root;
    private readonly IDisposable leave;
    private readonly App app;
    private readonly FarmScene scene;
    private readonly StageHand hand;

    /// <param name="friends">Who else plays on the server in this program.</param>
    public UnseenGame(GameServer server, string home, ManualClock clock, params string[] friends)
    {
        this.clock = clock;
        root = new() { clock = new GameClock(clock), random = new(1), waitsForFiles = true };
        leave = root.enter();
        TamvikServices.settle(home);
        app = new App(clock: clock) { Watched = false };
        scene = new(app, desktop.Game.Assets(), home, server.Address, _ => { }, () => IsOver = true) { Friends = () => friends };
        hand = new(app, scene);
        Load();
    }

    /// <summary>It has ended, or asks to be started anew.</summary>
    public bool IsOver { get; private set; }

    public StageHooks Scene => scene;
    public Vector2 Size => new(app.Width, app.Height);

    public void Frame()
    {
        clock.Move(FrameTime);
        IsOver |= !app.Step();
        // Answers travel in real time.
        if (GameContext.world is not { isLoaded: true } || GameContext.gameManager.gameActionProcessor.isSending) Thread.Sleep(1);
    }

    public void Run(double seconds)
    {
        for (double run = 0; run < seconds && !IsOver; run += FrameTime) Frame();
    }

    public void Load() => Assert.True(Patience.Until(() => GameContext.world is { isLoaded: true }, Frame), "The farm never comes.");

    public bool IsMinimised { set => app.SetMinimised(value); }

    /// <summary>What the system's bar shows of it.</summary>
    public string? Reminder => app.Reminder;

    public void PressCross() => app.RequestClose();

    /// <summary>The player closes the window, and waits until it is gone.</summary>
    public void Close()
    {
        PressCross();
        Assert.True(Patience.Until(() => IsOver, Frame), "It never ends.");
    }

    /// <summary>False when the element isn't there, or something lies over it.</summary>
    public bool TryPress(string element)
    {
        if (hand.ReachElement(element, out var place) != null) return false;
        Press(place);
        return true;
    }

    public void Press(IZephObject element)
    {
        var middle = element.getWorldPosition();
        Press(new Vector2(middle.x, Size.Y - middle.y));
    }

    /// <param name="place">From the window's upper left corner.</param>
    public void Press(Vector2 place)
    {
        foreach (var kind in (ReadOnlySpan<InputKind>)[InputKind.PointerMove, InputKind.PointerDown, InputKind.PointerUp])
        {
            app.Input.Add(new(kind) { Position = place });
            Frame();
        }
    }

    /// <summary>Whatever a child does with a mouse.</summary>
    public void Fumble(Random random)
    {
        var place = new Vector2(random.Next(app.Width), random.Next(app.Height));
        switch (random.Next(12))
        {
            case 0:
                foreach (var kind in (ReadOnlySpan<InputKind>)[InputKind.KeyDown, InputKind.KeyUp]) app.Input.Add(new(kind) { Key = Key.Escape });
                break;
            case 1:
                app.Input.Add(new(InputKind.Wheel) { Wheel = new(0, random.Next(-3, 4)), Position = place });
                break;
            case 2:
                app.Input.Add(new(InputKind.PointerDown) { Position = place });
                for (int i = random.Next(8); i > 0; i--)
                {
                    place += new Vector2(random.Next(-60, 61), random.Next(-60, 61));
                    app.Input.Add(new(InputKind.PointerMove) { Position = place });
                    Frame();
                }
                app.Input.Add(new(InputKind.PointerUp) { Position = place });
                break;
            default:
                Press(place);
                break;
        }
        Frame();
    }

    /// <summary>Pulled out of the wall: nobody is asked, nothing is sent.</summary>
    public void Dispose()
    {
        using (root.enter()) // where a test's end is, it is the current game no more
        {
            (GameContext.localStorageProvider as IDisposable)?.Dispose(); // lets the next program have the folder
            GameContext.gameManager?.chatManager?.socket?.Close(); // or it would try for ever, and keep the whole game for it
            (GameContext.logProvider as tamvikwrapper.TamvikLogProvider)?.eject(); // the next ones' lines are no concern of its
        }
        app.Dispose();
        leave.Dispose();
    }

    /// <summary>Deletes the player's folder. Files on their way to the disk still arrive.</summary>
    public static void Forget(string home) => Assert.True(Patience.Until(() =>
    {
        try
        {
            Directory.Delete(home, true);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }, static () => { }));
}
