namespace larkmoor.tests;

/// <summary>The library behind windows and sounds starts and ends for one thread at a time, as it does in the game.</summary>
static class Sdl
{
    public static readonly Lock Door = new();
}
