using engine.core.rules;

namespace larkmoor.desktop;

/// <summary>How the window stood when the game ended. The next one begins so.</summary>
public sealed class WindowMemory
{
    /// <summary>Seconds that a window has to stay as it is: on its way to the whole screen it grows before it says so.</summary>
    const float Calm = .5f;

    readonly string file;
    ((int Width, int Height), bool) seen;
    float calm;

    public WindowMemory(string home)
    {
        file = Path.Combine(home, "window.json");
        try
        {
            if (!File.Exists(file) || !Json.tryParse(File.ReadAllText(file), out var kept)) return;
            Size = (Math.Max(kept.getInt("width"), 320), Math.Max(kept.getInt("height"), 240));
            (Maximised, Full) = (kept.getBool("maximised"), kept.getBool("full"));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Then it begins as the first time.
        }
    }

    /// <summary>As for a screen that enlarges nothing. Of a window that fills the screen, the one that it had before.</summary>
    public (int Width, int Height) Size { get; private set; } = (1280, 720);

    /// <summary>Also what it goes back to from the full screen.</summary>
    public bool Maximised { get; private set; }

    public bool Full { get; private set; }

    /// <summary>Looks at it in each frame.</summary>
    public void Follow(App app, Window window) => app.Frame += seconds =>
    {
        if (!app.Minimised) Note(window.PlainSize, window.Maximised, window.FullScreen, seconds);
    };

    public void Note((int Width, int Height) size, bool maximised, bool full, float seconds)
    {
        Full = full;
        calm = (size, maximised) == seen && !full ? calm + seconds : 0;
        seen = (size, maximised);
        if (calm < Calm) return;
        Maximised = maximised;
        if (!maximised) Size = size;
    }

    public void Keep()
    {
        try
        {
            File.WriteAllText(file, Json.obj(("width", Size.Width), ("height", Size.Height), ("maximised", Maximised), ("full", Full)).toText());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The game ends all the same.
        }
    }
}
