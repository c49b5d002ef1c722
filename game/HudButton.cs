namespace larkmoor;

/// <summary>A feature's button on the HUD: what it says and opens, and what it tells of news.</summary>
/// <param name="element">Its name. With an <see cref="icon"/> it lies in the drawer; else a panel has a place for it in its layout.</param>
public sealed class HudButton(string element, Action open)
{
    /// <summary>For a button that opens a window and does nothing else.</summary>
    public HudButton(string element, string window) : this(element, () => LarkmoorWindowProvider.instance.showWindow(window)) => this.window = window;

    public string element { get; } = element;
    public Action open { get; } = open;

    /// <summary>The window behind it. Goals that ask for it to be opened point at the button.</summary>
    public string? window { get; init; }

    /// <summary>Goals that ask for one of these deeds point at the button, too.</summary>
    public string[] deeds { get; init; } = [];

    /// <summary>The picture on a button in the drawer.</summary>
    public string? icon { get; init; }

    /// <summary>In the drawer the lowest comes first; who doesn't mind comes last.</summary>
    public int place { get; init; } = int.MaxValue;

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

    /// <summary>What the badge says while nothing is counted, such as "!"; none hides it.</summary>
    public Func<string?>? sign { get; init; }

    /// <summary>Gains of these items fly here.</summary>
    public string[] takes { get; init; } = [];

    internal bool isOpen => (GameContext.gameManager?.userManager?.player?.level ?? 0) >= level && isUseful?.Invoke() != false;
}
