namespace engine.core.interfaces;

/// <summary>Outlives a reload of the game.</summary>
public interface IReloadable
{
    /// <summary>Forgets what is half done: an open payment, a reward on its way, a running sequence.</summary>
    void onReload();
}
