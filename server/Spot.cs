namespace larkmoor.server;

/// <summary>Where something stands, and how.</summary>
public readonly record struct Spot(int X, int Y, float Z = 0, int Rotation = 0, float Scale = 1)
{
    /// <summary>Where the player put it.</summary>
    public static Spot In(Command command) =>
        new(command.Int("x"), command.Int("y"), command.Float("z"), command.Int("rotation", 0), command.Float("scale", 1));

    /// <summary>A tool turns things by quarters, and only some are a little larger or smaller than others.</summary>
    public bool IsSound => Rotation % 90 == 0 && Scale is > 0.2f and < 1.8f;
}
