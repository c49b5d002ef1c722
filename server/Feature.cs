namespace larkmoor.server;

/// <summary>
/// One feature of the game, in one file of its own under features/: the commands that it understands, and what it tells
/// the client. Being there is enough; the server finds it by itself.
/// </summary>
public abstract class Feature
{
    public abstract void Fill(FeatureBook book);
}
