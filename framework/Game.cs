using engine.core.managers;

namespace engine.core;

/// <summary>Brings the game up step by step, and decides what a pause, a resume and a failure lead to.</summary>
public abstract class Game
{
    /// <summary>The game is loading: nothing restarts it now.</summary>
    public bool isRestartInited { get; protected set; } = true;

    public void loadGame()
    {
    }

    /// <summary>Empties the world and runs the loading steps again. Without force only when a resume asks for it.</summary>
    public abstract bool reloadGame(string? message, bool force, bool autoLoad);

    /// <summary>Restarts the program.</summary>
    public void restartApplication(string? message, string? buttonText = null, bool withDelay = false)
    {
    }
}
