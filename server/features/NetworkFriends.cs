namespace larkmoor.server.features;

/// <summary>
/// Friends of a network who play here as well. Two are friends when each has named the other: the word of one alone lets nobody write to
/// strangers.
/// </summary>
public sealed class NetworkFriends : Feature
{
    const string Name = "network_friends", Named = "named", By = "by";
    const int Most = 300;

    public override void Fill(FeatureBook book)
    {
        book.Network("fb_token", "FB");
        book.Network("gpg_id", "GP");
        book.Command("sync_user_friends", (turn, command) =>
        {
            turn.Tell("friends");
            string[] methods = [.. book.MethodsOf(turn.Farm.Player.getText("network"))];
            var now = command.Ids("friends_ids").Take(Most).Select(id => turn.People.FarmOf(methods, id)).OfType<string>().Where(id => id != turn.Farm.Id).ToHashSet();
            var named = Part(turn.Farm).objectAt(Named);
            foreach (string friend in named.keys.Except(now).ToArray()) Tell(friend, false);
            foreach (string friend in now.Except(named.keys).ToArray()) Tell(friend, true);

            void Tell(string friend, bool isFriend)
            {
                Note(named, friend, isFriend);
                turn.Send(friend, Name, Json.obj(("is", isFriend)));
            }
        });
        book.Inbox.Letter(Name, (turn, letter) =>
        {
            Note(Part(turn.Farm).objectAt(By), letter.From, letter.Content.getBool("is"));
            turn.Tell("friends");
        });
    }

    static Json Part(Farm farm) => farm.Part(Name);

    static void Note(Json list, string friend, bool isFriend) => list.set(friend, isFriend ? true : Json.empty);

    public static IEnumerable<string> Of(Farm farm) => Part(farm)[Named].keys.Where(friend => Are(farm, friend));

    public static bool Are(Farm farm, string id) => Part(farm)[Named].has(id) && Part(farm)[By].has(id);

    /// <summary>Players' programs call friends by their ids in the network. Whoever has none is called by his farm's.</summary>
    public static string FarmOf(Turn turn, string friend) =>
        turn.People.FarmOf(turn.Networks, friend) is { } farm && Neighbours.Know(turn.Farm, farm) ? farm : friend;
}
