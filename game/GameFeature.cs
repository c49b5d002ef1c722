namespace larkmoor;

/// <summary>
/// One feature of the game, in one file of its own within the feature's folder: its managers, commands and buttons. Being there
/// is enough; the game finds it by itself, and its windows, too. What the server does for it stands there in a file of the same name.
/// </summary>
public abstract class GameFeature
{
    public abstract void fill(GameFeatures book);
}
