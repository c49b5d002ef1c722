namespace engine.core.interfaces;

/// <summary>Outlives a reload of the game, which finds it by itself: as a manager of the hub, or as an object of the game's root.</summary>
public interface IReloadable
{
    /// <summary>Forgets what is half done: an open payment, a reward on its way, a running sequence.</summary>
    void onReload();
}
