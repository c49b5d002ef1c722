/*
 * Carries questions for an item between neighbours and keeps those that wait in the farm's
 * "requests" part. Send has a villager bring the item at once, or writes a letter to the friend's
 * farm, where the inbox hands it to Hear; LetVillagersAsk puts villagers' questions through Hear
 * as well. Accepting and discarding both go through Take. The ends of questions and of the wait
 * between two of them are stored in seconds, but "next" in milliseconds like turn.Now, so
 * comparisons have to convert accordingly.
 */
namespace larkmoor.server.features;

/// <summary>Asking a friend for something. He finds the question beside the player's name, and one thing comes when he says yes.</summary>
public sealed class Requests : Feature
{
    const string Letter = "request";
    const long Minute = 60_000, Day = 24 * 60 * Minute;

    /// <summary>For which a question waits.</summary>
    const long Life = 3 * Day;
    const int MostWaiting = 20;

    public override void Fill(FeatureBook book)
    {
        book.Element("rgIDS", (turn, answer) =>
        {
            answer.Begin("rgIDS");
            foreach (var (group, friends) in Part(turn)["groups"].members) answer.Attribute(group, friends.toText());
            answer.End();
        });
        book.Command("send_request", Send);
        book.Command("accept_request", (turn, command) =>
        {
            string friend = NetworkFriends.FarmOf(turn, command.Text("friendID")), name = command.Text("requestName");
            // Take has removed the question by now, so accepting twice gives once. An expired or
            // unknown one ends here without an error.
            if (Take(turn, friend, name) is not { } asked) return;
            if (turn.People.Villagers.Find(friend) is { } villager) Gifts.Thank(turn, villager, isWish: true);
            else if (turn.item(asked.getInt("item_id")) is { } item) Gifts.SendTo(turn, friend, item, 1, isFree: false);
        });
        book.Command("discard_request", (turn, command) => Take(turn, NetworkFriends.FarmOf(turn, command.Text("friendID")), command.Text("requestName")));
        book.Inbox.Letter(Letter, (turn, letter) =>
        {
            // A letter from somebody who isn't a neighbour when it is read is dropped without a
            // word.
            if (Neighbours.Are(turn.Farm, letter.From)) Hear(turn, letter.From, letter.Content.getText("name"), letter.Content["item"]);
        });
        book.Passed += LetVillagersAsk;
    }

    static void Hear(Turn turn, string from, string name, Json item)
    {
        var asked = Open(turn);
        // The limit counts friends, not questions: with 20 waiting a new friend is dropped, while
        // one who waits already may add another name or renew the same one.
        if (!asked.has(from) && asked.count >= MostWaiting) return;
        asked.objectAt(from)[name] = Json.obj(("time", (turn.Now + Life) / 1000), ("count", 1), ("item_id", item));
        turn.Tell("friends");
    }

    /// <summary>Questions that wait for an answer, by who asks.</summary>
    static Json Open(Turn turn)
    {
        var asked = Part(turn).objectAt("asked");
        // Copies are walked, because Remove changes both levels underneath.
        foreach (var (friend, names) in asked.members.ToArray())
            foreach (var (old, _) in names.members.Where(one => one.Value.getLong("time") * 1000 <= turn.Now).ToArray()) Remove(asked, friend, old);
        return asked;
    }

    /// <summary>Every few days one of the player's neighbours has run out of something.</summary>
    static void LetVillagersAsk(Turn turn)
    {
        var part = Part(turn);
        if (turn.level < Visits.FromLevel || turn.Now < part.getLong("next")) return;
        var asked = Open(turn);
        var needy = Neighbours.Of(turn.Farm).Select(turn.People.Villagers.Find).OfType<Villager>().Where(one => one.IsAwake(turn.Now) && !asked.has(one.Id)).ToArray();
        // "Next" stays as it is here, so a later pass tries again as soon as some villager is
        // awake and has no open question.
        if (needy.Length == 0) return;
        // The seed is made of the farm and the number of the day, so the moment within the day
        // doesn't change the draw.
        var chance = new Random(Villagers.Hash($"{turn.Farm.Id} asked for something {turn.Now / Day}"));
        bool isFirst = !part.has("next");
        // Next(30, 60) gives 30 to 59, taken as hours: 36 makes 129,600,000 ms. It is set before
        // the return below, so the first pass only starts the clock.
        part["next"] = turn.Now + chance.Next(30, 60) * 60 * Minute;
        if (isFirst) return; // he has only just got to know them
        var (name, entry) = chance.GetItems(turn.Content.Settings["requests"].members.Where(one => one.Value.has("item")).ToArray(), 1)[0];
        Hear(turn, needy[chance.Next(needy.Length)].Id, name, turn.Item(entry.getText("item")).id);
    }

    /// <summary>What somebody asks of the player, for the attribute "requests" beside his name; null for nothing.</summary>
    internal static string? Of(Turn turn, string friend) => Part(turn)["asked"][friend] is { count: > 0 } asked ? asked.toText() : null;

    static Json Part(Turn turn) => turn.Farm.Part("requests");

    /// <summary>
    /// Removes the question even when it has expired, but hands it back only while its end lies
    /// ahead. Null also stands for one that was never there.
    /// </summary>
    static Json? Take(Turn turn, string friend, string name)
    {
        var asked = Part(turn)["asked"];
        if (!asked[friend].has(name)) return null;
        var taken = asked[friend][name];
        Remove(asked, friend, name);
        return taken.getLong("time") * 1000 > turn.Now ? taken : null;
    }

    static void Remove(Json asked, string friend, string name)
    {
        asked[friend].remove(name);
        // A friend without questions has to go, since Hear counts friends against the limit and
        // LetVillagersAsk passes over whoever still has an entry.
        if (asked[friend].count == 0) asked.remove(friend);
    }

    static void Send(Turn turn, Command command)
    {
        string id = command.Text("friendID"), friend = NetworkFriends.FarmOf(turn, id), name = command.Text("requestName");
        var entry = turn.Content.Settings["requests"][name];
        if (!entry.exists) throw new Refused($"{command.Name}: nobody can be asked that.");
        if (!Neighbours.Are(turn.Farm, friend))
        {
            turn.Tell("friends");
            return;
        }
        if (entry.getText("request_group") is { Length: > 0 } group)
        {
            var asked = Part(turn).objectAt("groups").objectAt(group);
            // Somebody may be called by two names, and is asked once a day all the same.
            if (Math.Max(asked.getLong(id), asked.getLong(friend)) > turn.Now / 1000)
            {
                turn.Tell("rgIDS");
                return;
            }
            // The wait is 24 hours for each group and friend, not a calendar day: asked at second
            // 1,000,000, the next one passes from second 1,086,400 on.
            long until = (turn.Now + Day) / 1000;
            asked.set(id, until).set(friend, until);
        }
        turn.Events.Add(("ask_request", entry.getText("item"), 0, 1));
        // Only what the request is about: whoever asks doesn't choose another thing.
        if (turn.item(entry.getText("item")) is not { } item) return;
        if (turn.People.Villagers.Find(friend) is { } villager) Gifts.Bring(turn, villager, item);
        else turn.Send(friend, Letter, Json.obj(("name", name), ("item", item.id)));
    }
}
