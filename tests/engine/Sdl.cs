using tamvik;

namespace larkmoor.tests;

/// <summary>The library behind windows and sounds starts and ends for one thread at a time, as it does in the game.</summary>
static class Sdl
{
    public static readonly Lock Door = new();

    /// <summary>A small one; the test is passed over where there is no screen.</summary>
    public static Window OpenWindow()
    {
        try
        {
            return new Window("Test", 64, 64);
        }
        catch (InvalidOperationException error)
        {
            Assert.Skip(error.Message);
            throw;
        }
    }
}
