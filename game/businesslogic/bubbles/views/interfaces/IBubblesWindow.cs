namespace larkmoor.businesslogic.bubbles.views.interfaces;

/// <summary>Where what is won flies in the window in which the game is played.</summary>
public interface IBubblesWindow
{
    Vec3 dropCoinsEndPosition { get; }
    Vec3 dropCraftTimeEndPosition { get; }
}
