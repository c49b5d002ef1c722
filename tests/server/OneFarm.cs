using larkmoor.server;

namespace larkmoor.tests;

/// <summary>One farm on a server of its own, and what its player's program sends.</summary>
public abstract class OneFarm : SeveralFarms
{
    /// <param name="content">The game's own, if it is left out.</param>
    protected OneFarm(Content? content = null)
        : base(1, content ?? Content.Share(TriedContent.Own))
    {
    }

    protected string _farm => _all[0];

    /// <summary>That of the game with items that a test may change.</summary>
    protected static Content ownItems() => new(Content.Share(TriedContent.Own).Document);

    protected T look<T>(Func<Turn, T> read) => _farms.Work(_farm, read);
    protected void change(Action<Turn> change) => _farms.Work(_farm, change);
    protected long amount(string resource) => look(turn => turn.Farm.Amount(resource));
    protected string play(string command, params (string name, string value)[] fields) => play(_farm, command, fields);
}
