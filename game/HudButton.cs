namespace larkmoor;

/// <summary>A feature's button on the HUD: what it says and opens, and what it tells of news.</summary>
/// <param name="element">Its name in the panel's layout, which has a place for every feature.</param>
public sealed class HudButton(string element, Action open)
{
    /// <summary>For a button that opens a window and does nothing else.</summary>
    public HudButton(string element, string window) : this(element, () => LarkmoorWindowProvider.instance.showWindow(window))
    {
    }

    public string element { get; } = element;
    public Action open { get; } = open;

    /// <summary>The text under the button, where it has a plaque.</summary>
    public string? label { get; init; }

    /// <summary>The text beside the pointer.</summary>
    public string? hint { get; init; }

    /// <summary>The level from which on the player has a use for it.</summary>
    public int level { get; init; }

    /// <summary>Whether there is anything behind it just now.</summary>
    public Func<bool>? isUseful { get; init; }

    /// <summary>How many things in it wait for the player.</summary>
    public Func<int>? news { get; init; }

    /// <summary>Gains of these items fly here.</summary>
    public string[] takes { get; init; } = [];

    internal bool isOpen => (GameContext.gameManager?.userManager?.player?.level ?? 0) >= level && isUseful?.Invoke() != false;
}
