namespace tamvikwrapper.platformwrappers;

/// <summary>What only the running program can do for its platform.</summary>
public sealed class DesktopProgram
{
    /// <summary>The one that the game runs in.</summary>
    public static DesktopProgram current
    {
        get => GameRoot.current.find<DesktopProgram>() ?? throw new InvalidOperationException("No program runs this game.");
        set => GameRoot.current.set(value);
    }

    /// <summary>What the player's system speaks, such as "de" and "en", the one that he likes best first.</summary>
    public IReadOnlyList<string> languages { get; init; } = [];

    public required Action restart { get; init; }
    public required Action close { get; init; }

    /// <summary>Closing it would end somebody else's evening: it names them and asks, and one question is enough.</summary>
    public Func<bool> asksItself { get; init; } = static () => false;

    /// <summary>Opens an address with the system's program for it. Only such addresses come this far as the platform knows.</summary>
    public required Action<Uri> open { get; init; }
    public required Func<bool> isFullScreen { get; init; }
    public required Action<bool> setFullScreen { get; init; }
}
