namespace engine.core.rules;

/// <summary>The ground of the home farm. What lies behind the river opens with the bridge.</summary>
public static class HomeLand
{
    public const string BRIDGE = "bridge";

    public static readonly Footprint farm = new(0, 10, 60, 70);

    /// <summary>On the farm's street: who arrives there sees little else than his own land.</summary>
    public static readonly (int x, int y) arrival = (31, 23);

    public static readonly Footprint[] behindTheBridge = [new(95, 10, 25, 50), new(120, 10, 14, 25), new(120, 35, 7, 5)];

    /// <summary>From the farm's gate over the bridge to the other bank: one walks there, and builds nothing.</summary>
    public static readonly Footprint[] wayOverTheBridge = [new(60, 25, 6, 3), new(64, 27, 5, 3), new(68, 29, 27, 3)];

    public static bool isOpen(int x, int y, bool hasBridge) => farm.contains(x, y) || (hasBridge && Array.Exists(behindTheBridge, land => land.contains(x, y)));
}
