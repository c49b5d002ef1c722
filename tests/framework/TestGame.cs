using engine.core.localization;
using engine.core.utils.log;
using engine.core.world.camera3d;

namespace larkmoor.tests;

/// <summary>
/// A game of its own without a window: its clock stands still until the test moves it, frames run when the test asks
/// for them, texts read as their keys. Whatever the test does until it is disposed happens in this game.
/// </summary>
public sealed class TestGame : IDisposable, IFramesListener, ILogProvider, IClassProvider
{
    private readonly ManualClock time;
    private readonly IDisposable leave;

    /// <param name="time">Of a test whose time goes on when this game has ended.</param>
    /// <param name="waitsForFiles">Whether the game is the same, frame by frame, on every machine; without, files come when they come.</param>
    public TestGame(ManualClock? time = null, bool waitsForFiles = false)
    {
        this.time = time ?? new();
        Clock = new GameClock(this.time);
        leave = new GameRoot { clock = Clock, random = new((int)this.time.GetTimestamp()), waitsForFiles = waitsForFiles }.enter();
        GameContext.framesListener = this;
        GameContext.logProvider = this;
        GameContext.classProvider = this;
        GameContext.text = new Keys();
        GameContext.gameObjectProvider = Stub.Make<IGameObjectProvider>(("createUIEmpty", (string name, bool _) => FakeView.Named(name)));
    }

    public event Action<float>? onUpdate;
    public event Action<LogRecord>? onMessage;

    public GameClock Clock { get; }

    public long Now => Clock.milliseconds;

    public List<LogRecord> Logged { get; } = [];

    public bool AnyoneListensToFrames => onUpdate is not null;

    /// <summary>One frame, and the time it takes.</summary>
    public void Frame(float seconds = 0.1f)
    {
        Wait(seconds);
        onUpdate?.Invoke(seconds);
    }

    /// <summary>Time without a frame, as in a pause.</summary>
    public void Wait(double seconds) => time.Move(seconds);

    /// <summary>Frames of a tenth of a second for as long as that.</summary>
    public void Run(double seconds)
    {
        for (int i = 0; i < (int)Math.Round(seconds * 10); i++)
            Frame();
    }

    public void log(LogRecord record)
    {
        Logged.Add(record);
        onMessage?.Invoke(record);
    }

    public IVector2 getVector2(float x, float y) => new Vector { x = x, y = y };
    public IVector3 getVector3(float x, float y, float z) => new Vector { x = x, y = y, z = z };
    public ICameraManager get2DCameraManager() => throw new NotSupportedException();
    public ICameraManager get3DCameraManager() => throw new NotSupportedException();

    public void Dispose() => leave.Dispose();

    private sealed class Vector : IVector2, IVector3
    {
        public float x { get; set; }
        public float y { get; set; }
        public float z { get; set; }
    }

    private sealed class Keys : LocalizationManager
    {
        public override string this[string key] => key;
    }
}
