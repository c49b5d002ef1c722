namespace engine.core.utils;

/// <summary>Mini-games by the names that the configuration uses.</summary>
public abstract class MiniGamesHelper
{
    public abstract IMiniGameManager getManager(string name);
}
