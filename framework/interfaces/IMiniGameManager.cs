namespace engine.core.interfaces;

/// <summary>What the menu of mini-games needs of one.</summary>
public interface IMiniGameManager
{
    int requiredLevel { get; }

    /// <summary>Opens the window that fits the game's state, or says why it cannot be played.</summary>
    void openCurrentStateWindow(ParametersCollection? parameters = null);
}
