using System.Text;

namespace larkmoor.server;

/// <summary>Who says something, as his farm tells it. What his program says of him counts nothing.</summary>
sealed record Speaker(Person Person)
{
    /// <summary>Beginners only listen: anybody founds as many farms as he likes, and would drown the others.</summary>
    public bool IsBeginner { get; init; }

    /// <summary>He may only listen, in the general room.</summary>
    public bool IsBanned { get; init; }

    /// <summary>And until this moment, too.</summary>
    public long SilentUntil { get; init; }

    /// <summary>He looks after the server, and may speak for it.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>None for who is in no clan.</summary>
    public string ClanRoom => Person.Clan.Id == "" ? "" : $"{Person.Clan.Creator}_{Person.Clan.Id}";

    public static Speaker Of(Turn turn)
    {
        var (part, settings) = (turn.Farm.Part(features.Chat.Name), turn.Content.Settings["chat_config"]);
        return new(People.Player(turn.Farm.Id, turn.Farm.Part, turn.Content, turn.Now))
        {
            IsBeginner = turn.level < settings.getInt("required_level" + turn.Farm.Player.getText("game_platform"), settings.getInt("required_level", -1)),
            IsBanned = part.getBool("banned"), SilentUntil = part.getLong("silent"), IsDeveloper = turn.isDeveloper,
        };
    }

    /// <summary>Writes him into a message, the way that the client reads it.</summary>
    public void Write(Json message)
    {
        message.set("userId", Person.Id).set("userFirstName", Encode(Person.FirstName)).set("userLastName", Encode(Person.LastName))
            .set("userPhotoUrl", Encode(Person.Photo)).set("userLevel", Person.Level);
        if (Person.Clan.Id != "") message.set("userUnionCreatorId", Person.Clan.Creator).set("userUnionId", Person.Clan.Id).set("userUnionName", Encode(Person.Clan.Name));
    }

    public static string Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
}
