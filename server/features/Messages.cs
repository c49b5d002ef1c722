using engine.core.rules.clans;

namespace larkmoor.server.features;

/// <summary>What a player has to be told in words, by the codes for which his program has them. He hears each with the next answer, once.</summary>
public static class Messages
{
    const string Element = "messages", Words = "raw_text";

    /// <summary>After a deed the player's next one is near. What can wait isn't laid before him now.</summary>
    const long Pause = 3000;

    /// <summary>With these the game begins anew. It may be busy with something that must not be torn apart: then it hears them again.</summary>
    static readonly HashSet<string> Ending = ["multy_session", "banned", "user_disabled", "server_error", "destroy_user", "unexpected_error"];

    public sealed class Teller : Feature
    {
        public override void Fill(FeatureBook book)
        {
            book.Element(Element, (turn, answer) =>
            {
                var part = turn.Farm.Part(Element);
                var waiting = part.arrayAt("waiting");
                if (waiting.count == 0) return;
                Write(answer, waiting);
                part["waiting"] = Json.array(waiting.Where(message => Ending.Contains(message.getText("code"))), message => message);
                if (part["waiting"].count > 0) part["told"] = true;
                else part.remove("waiting");
            });
            book.Passed += turn =>
            {
                if (turn.Farm.Part(Element)["waiting"].count > 0) turn.Tell(Element);
            };
            book.Before += SpeakInPause;
            book.Loaded += turn =>
            {
                if (!turn.Farm.Part(Element).getBool("told")) return;
                turn.Farm.Part(Element).remove("waiting");
                turn.Farm.Part(Element).remove("told");
            };
        }
    }

    /// <summary>The player's program writes when he pauses, and whenever somebody calls it; only then his hand may be still.</summary>
    static void SpeakInPause(Turn turn, Command command)
    {
        var part = turn.Farm.Part(Element);
        if (part["mentioned"].count == 0 || command.Name is PlayedTime.NoDeed or "time_reward_ping") return;
        if (command.Name is not ("save_game" or "update_union_info")) part["busy"] = turn.Now;
        else if (turn.Now - part.getLong("busy") >= Pause && !Lessons.IsBeginner(turn))
        {
            foreach (var one in part["mentioned"]) turn.Message(Words, ("text", WordsOf(one)), ("quiet", true));
            foreach (string over in new[] { "mentioned", "busy" }) part.remove(over);
        }
    }

    static void Write(AnswerWriter answer, IEnumerable<Json> messages)
    {
        answer.Begin(Element);
        foreach (var message in messages)
        {
            answer.Begin("message");
            foreach (var (name, value) in message.members) answer.Attribute(name, value.asText());
            answer.End();
        }
        answer.End();
    }

    /// <summary>An answer that says nothing else.</summary>
    internal static string Alone(string code)
    {
        var answer = new AnswerWriter();
        answer.Begin("game_data");
        Write(answer, [Json.obj(("code", code))]);
        answer.End();
        return answer.ToString();
    }

    /// <summary>In the server's own words, for which no program has any.</summary>
    /// <param name="text">Its name among "server_texts".</param>
    /// <param name="about">What stands in its signs, such as "{name}".</param>
    public static void Say(this Turn turn, string text, params ReadOnlySpan<(string sign, string value)> about) =>
        turn.Message(Words, ("text", TextOf(turn, text, about)));

    /// <summary>The same, but what he holds stays in his hand: he hears it when that is free.</summary>
    public static void SayToFreeHand(this Turn turn, string text, params ReadOnlySpan<(string sign, string value)> about) =>
        turn.Message(Words, ("text", TextOf(turn, text, about)), ("quiet", true));

    /// <summary>To be heard in a quiet moment, since he has nothing to do about it. What has happened again by then is said once.</summary>
    /// <param name="who">Of whom it speaks, a player or a clan; "" where it is a thing. When that is over before the moment comes, it is to be forgotten.</param>
    public static void Mention(this Turn turn, string who, string text, params ReadOnlySpan<(string sign, string value)> about)
    {
        string said = TextOf(turn, text, about);
        var mentioned = turn.Farm.Part(Element).arrayAt("mentioned");
        if (mentioned.All(one => WordsOf(one) != said)) mentioned.add(Json.obj(("who", who), ("text", text), ("said", said)));
    }

    /// <summary>Farms of earlier versions have the words alone.</summary>
    static string WordsOf(Json mentioned) => mentioned.isObject ? mentioned.getText("said") : mentioned.asText();

    /// <summary>It still waits for its quiet moment.</summary>
    internal static bool IsUntold(this Turn turn, string who, string text) => turn.Farm.Part(Element)["mentioned"].Any(one => Speaks(one, who, text));

    /// <summary>It is no longer so, and he needn't hear that it was.</summary>
    internal static void Forget(this Turn turn, string who, string text)
    {
        if (turn.IsUntold(who, text)) turn.Farm.Part(Element)["mentioned"] = Json.array(turn.Farm.Part(Element)["mentioned"].Where(one => !Speaks(one, who, text)), one => one);
    }

    static bool Speaks(Json mentioned, string who, string text) => mentioned.isObject && mentioned.getText("who") == who && mentioned.getText("text") == text;

    /// <summary>He hasn't heard it yet, and it is no longer so.</summary>
    public static void Unsay(this Turn turn, string text, params ReadOnlySpan<(string sign, string value)> about)
    {
        string said = TextOf(turn, text, about);
        var part = turn.Farm.Part(Element);
        if (part["waiting"].count > 0) part["waiting"] = Json.array(part["waiting"].Where(message => message.getText("text") != said), message => message);
    }

    internal static bool IsWaiting(Turn turn) => turn.Farm.Part(Element)["waiting"].count > 0;

    static string TextOf(Turn turn, string text, params ReadOnlySpan<(string sign, string value)> about)
    {
        string said = Spoken.In(turn.Content.Document["server_texts"][text], turn.Farm.Player.getText("language")).asText();
        foreach (var (sign, value) in about) said = said.Replace(sign, value.Replace(ClanRules.MARKER, ""));
        return said;
    }

    /// <param name="more">Attributes that the text or the window of the code needs.</param>
    public static void Message(this Turn turn, string code, params ReadOnlySpan<(string name, Json value)> more)
    {
        var message = Json.obj(("code", code));
        foreach (var (name, value) in more) message[name] = value;
        turn.Farm.Part(Element).arrayAt("waiting").add(message);
        turn.Tell(Element);
    }
}
