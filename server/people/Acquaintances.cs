using larkmoor.server.features;

namespace larkmoor.server;

/// <summary>
/// People as one player knows them: with what he has given them, and with what his own clan says of them. Every element describes somebody
/// by this, so that it doesn't matter which one his program reads last.
/// </summary>
sealed class Acquaintances(Turn turn)
{
    const string Letter = "known anew", Changed = "has changed", KnownAs = "known_as";

    readonly Clan? clan = Unions.Own(turn);
    readonly string language = turn.Farm.Player.getText("language");

    public Person? Find(string id)
    {
        if (turn.People.Find(id, turn.Now, language) is not { } person) return null;
        if (clan?.RoleOf(id) is { } role) person = person with { Clan = clan.CardOf(role) };
        return Gifts.AsSeenBy(turn, person);
    }

    /// <summary>Whoever is called or looks otherwise by now, has reached a level, wishes for something else, or is in another clan: his friends and his clan hear of it with their next answers.</summary>
    public static void Spread(Turn turn)
    {
        var me = People.Player(turn.Farm.Id, turn.Farm.Part, turn.Content, turn.Now);
        string known = $"{me.FirstName} {me.LastName} {me.Photo} {me.Level} {string.Join(',', me.Wishes ?? [])} {me.Clan.Id}";
        if (turn.Farm.Player.getText(KnownAs) == known) return;
        turn.Farm.Player[KnownAs] = known;
        foreach (string id in Neighbours.Of(turn.Farm).Union(turn.OurClan).Where(id => turn.People.Exists(id) && turn.People.Villagers.Find(id) == null)) turn.Send(id, Letter, Json.obj());
    }

    /// <summary>The same right after this turn, for what he may change as often as he likes: a player can cause only so many letters, and he may have many friends.</summary>
    public static void SpreadSoon(Turn turn) => turn.Send(turn.Farm.Id, Changed, Json.obj());

    public sealed class Rumours : Feature
    {
        public override void Fill(FeatureBook book)
        {
            book.Listeners.Add(static turn =>
            {
                if (turn.HasReachedLevel) SpreadSoon(turn);
            });
            book.Inbox.Letter(Changed, static (turn, _) => Spread(turn));
            book.Inbox.Letter(Letter, static (turn, _) =>
            {
                turn.Tell("friends");
                turn.Tell("union_users_data");
            });
        }
    }
}
