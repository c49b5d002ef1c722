using System.Collections.Concurrent;
using SkiaSharp;

namespace tamvik;

/// <summary>
/// The frame loop. Every frame takes the same steps: <see cref="Happened"/> for each thing that the player did, <see cref="Frame"/>,
/// finished background work, <see cref="Tasks"/>, clips and particles with their events, <see cref="LateFrame"/>, <see cref="Draw"/>,
/// then the release of what was destroyed.
/// A listener that fails is logged, and all others still run. Without a window the same steps run, as fast as somebody calls them.
/// </summary>
public sealed class App : IDisposable, ITextHost
{
    /// <summary>After a pause, such as a computer that slept, the game goes on where it was instead of leaping ahead.</summary>
    public const float LongestFrame = .1f;

    readonly ConcurrentQueue<Action> finished = [];
    readonly MainThread mainThread;
    readonly TimeProvider clock;
    long frameStart;
    string? reminder;
    string clipboard = "";
    bool closed, fullScreen;

    public App(Window? window = null, TimeProvider? clock = null)
    {
        Window = window;
        Input = window?.Input ?? new();
        Graphics = window?.Graphics ?? new();
        (Width, Height) = (window?.Width ?? 1280, window?.Height ?? 720);
        this.clock = clock ?? TimeProvider.System;
        frameStart = this.clock.GetTimestamp();
        mainThread = new(this);
        window?.Redraw = Redraw;
    }

    public event Action<InputEvent>? Happened;
    public event Action<float>? Frame;

    /// <summary>Waiting work goes on.</summary>
    public event Action<float>? Tasks;

    public event Action<float>? LateFrame;

    /// <summary>Not raised while nobody can see the window.</summary>
    public event Action? Draw;

    /// <summary>The picture is finished and not yet shown: <see cref="SavePicture"/> sees all of it. Raised for frames without one, too.</summary>
    public event Action? Drawn;

    public event Action? Resized;
    public event Action<bool>? FocusChanged;
    public event Action<bool>? MinimisedChanged;

    /// <summary>The player wants to close the window. A listener that has to finish something first sets <see cref="CloseRequest.Held"/>
    /// and calls <see cref="Close"/> later.</summary>
    public event Action<CloseRequest>? Closing;

    public Window? Window { get; }
    public Input Input { get; }
    public Graphics Graphics { get; }

    /// <summary>The size of the picture in pixels.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>What no notch and no round corner covers, from the upper left.</summary>
    public System.Drawing.Rectangle SafeArea => Window?.SafeArea ?? new(0, 0, Width, Height);

    /// <summary>What the player speaks, such as "de" and "en", the one that he likes best first.</summary>
    public IReadOnlyList<string> Languages { get; init; } = [];

    /// <summary>Somebody looks at the pictures. A script does so only while it keeps one: all other frames run without.</summary>
    public bool Watched { get; set; } = true;

    /// <summary>Whoever draws says so when the picture would be the one that is there already. The next frame comes sooner then, and with more of the processor.</summary>
    public bool IsStill { get; set; }

    /// <summary>What comes between two frames that nobody sees, in place of the screen's own pace.</summary>
    public Action Rest { get; set; } = () => Thread.Sleep(10);

    /// <summary>The system's scale for interfaces as dots per inch.</summary>
    public float DotsPerInch => Window?.DotsPerInch ?? 96;

    public bool Focused { get; private set; } = true;
    public bool Minimised { get; private set; }

    /// <summary>Seconds since the frame before, at most <see cref="LongestFrame"/>.</summary>
    public float FrameTime { get; private set; }

    public long FrameCount { get; private set; }

    public bool FullScreen
    {
        get => Window?.FullScreen ?? fullScreen;
        set
        {
            if (Window == null) fullScreen = value;
            else Window.FullScreen = value;
        }
    }

    /// <summary>The system's clipboard, or one of its own without a window.</summary>
    public string Clipboard
    {
        get => Window == null ? clipboard : Window.Clipboard;
        set
        {
            if (Window == null) clipboard = value;
            else Window.Clipboard = value;
        }
    }

    /// <summary>What the window asks the player to come back for. It ends when he does, or with none.</summary>
    public string? Reminder
    {
        get => reminder;
        set
        {
            if (reminder == value) return;
            reminder = value;
            Window?.Remind(value);
        }
    }

    /// <summary>Runs frames until the program is closed.</summary>
    public void Run()
    {
        while (Step()) { }
    }

    /// <summary>Runs one frame. False once the program is closed.</summary>
    public bool Step()
    {
        if (closed) return false;
        var before = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(mainThread); // so that an await in here comes back to the loop
        try
        {
            if (Window != null) Look(Window);
            if (closed) return false;

            long now = clock.GetTimestamp();
            FrameTime = Math.Clamp((float)clock.GetElapsedTime(frameStart, now).TotalSeconds, 0, LongestFrame);
            frameStart = now;
            FrameCount++;

            while (Input.Next(out var happened)) Raise(Happened, happened);
            bool isBehind = Input.IsBehind;
            Raise(Frame, FrameTime);
            for (int count = finished.Count; count > 0 && finished.TryDequeue(out var work); count--) Try(work);
            Raise(Tasks, FrameTime);
            Motion.Advance(FrameTime, Watched && !Minimised);
            Raise(LateFrame, FrameTime);
            if (!Minimised)
            {
                if (isBehind) IsStill = true; // the hand is quicker than the pictures, which catch up with it
                else if (Watched) Raise(Draw);
                Raise(Drawn);
            }
            Try(Graveyard.Empty);
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(before);
        }
        return !closed;
    }

    /// <summary>Runs something in the next frame, on the main thread. May be called from any thread.</summary>
    public void Post(Action work) => finished.Enqueue(work);

    /// <summary>Ends the program after this frame, without asking.</summary>
    public void Close() => closed = true;

    /// <summary>Asks to close, as the player does with the window's cross.</summary>
    public void RequestClose()
    {
        var request = new CloseRequest();
        Raise(Closing, request);
        if (!request.Held) Close();
    }

    /// <summary>Somebody waits for letters.</summary>
    public bool Writing { get; private set; }

    /// <inheritdoc/>
    public void Write(Area? place)
    {
        Writing = place != null;
        if (Window == null) return;
        Window.TextField = place is { } area
            ? new((int)area.Min.X, (int)(Height - area.Max.Y), (int)area.Size.X, (int)area.Size.Y)
            : null;
    }

    /// <summary>Changes the size of the window, or of the picture that nobody sees.</summary>
    public void Resize(int width, int height)
    {
        if (Window == null) SetSize(width, height);
        else Window.Resize(width, height); // the system decides; the new size comes with the next frames
    }

    /// <summary>The window tells this by itself; without one it is for tests.</summary>
    public void SetFocus(bool focused)
    {
        if (Focused == focused) return;
        Focused = focused;
        Raise(FocusChanged, focused);
    }

    /// <summary>The window tells this by itself; without one it is for tests.</summary>
    public void SetMinimised(bool minimised)
    {
        if (Minimised == minimised) return;
        Minimised = minimised;
        Raise(MinimisedChanged, minimised);
    }

    /// <summary>Saves what was drawn as a PNG file.</summary>
    public void SavePicture(string path) => KeepPicture()(path);

    /// <summary>Holds on to the picture as it is now. What comes back writes it to a file, at any time and on any thread.</summary>
    public Action<string> KeepPicture()
    {
        if (Window == null) throw new NotSupportedException("Without a window there is no picture.");
        var (pixels, width, height) = (Graphics.ReadWindow(), Width, Height);
        return path =>
        {
            int row = width * 4;
            using var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
            for (int y = 0; y < height; y++) pixels.AsSpan((height - 1 - y) * row, row).CopyTo(picture.GetPixelSpan()[(y * row)..]);
            using var file = File.Create(path);
            using var all = picture.PeekPixels();
            all.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 1)); // large, but soon there
        };
    }

    public void Dispose()
    {
        Motion.End();
        Try(Graveyard.Empty); // what was destroyed since the last frame would hold its program until this thread runs another
        Window?.Redraw = null; // it may stay for the next program
        Window?.Dispose();
    }

    /// <summary>Shows the frame before and learns what has become of the window since.</summary>
    void Look(Window window)
    {
        if (!Watched) Try(Rest);
        if (IsStill) Thread.Sleep(1);
        bool stays = window.NextFrame(Watched && !IsStill);
        IsStill = false;
        SetSize(window.Width, window.Height);
        SetMinimised(window.Minimised);
        SetFocus(window.Focused);
        if (stays) return;
        window.KeepOpen();
        RequestClose();
    }

    /// <summary>Only draws. Time, input and the news of another size wait for the next frame.</summary>
    bool Redraw()
    {
        if (FrameCount == 0 || !Watched || Minimised || closed) return false;
        var (width, height, time) = (Width, Height, FrameTime);
        (Width, Height, FrameTime, IsStill) = (Window!.Width, Window.Height, 0, false);
        Raise(Draw);
        bool isNew = !IsStill;
        (Width, Height, FrameTime, IsStill) = (width, height, time, false);
        return isNew;
    }

    void SetSize(int width, int height)
    {
        if ((Width, Height) == (width, height)) return;
        (Width, Height) = (width, height);
        Raise(Resized);
    }

    static void Raise(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Try(listener);
    }

    static void Raise<T>(Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(value);
            }
            catch (Exception error)
            {
                EngineLog.Write(error);
            }
        }
    }

    static void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            EngineLog.Write(error);
        }
    }

    sealed class MainThread(App app) : SynchronizationContext
    {
        public override void Post(SendOrPostCallback work, object? state) => app.Post(() => work(state));
        public override SynchronizationContext CreateCopy() => this;
    }
}

/// <summary>The player's wish to close the window.</summary>
public sealed class CloseRequest
{
    public bool Held { get; set; }
}
