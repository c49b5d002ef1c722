namespace larkmoor.tests;

/// <summary>A puzzle with the real client on the real server.</summary>
public abstract class PlayedPuzzle : IDisposable
{
    protected readonly PlayedServer _server = new();
    protected PlayedFarm? _farm;

    public void Dispose()
    {
        _farm?.Dispose();
        _server.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <param name="trouble">How many of all answers get lost.</param>
    protected PlayedFarm begin(double trouble = 0)
    {
        var line = new BadLine(new Random(5), trouble, _server.Answer);
        do
        {
            _farm?.Dispose();
            _farm = new PlayedFarm(_server, line);
        }
        while (_farm.IsOver);
        return _farm;
    }
}
