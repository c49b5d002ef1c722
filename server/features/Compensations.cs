namespace larkmoor.server.features;

/// <summary>What a player is owed, until he takes it.</summary>
public sealed class Compensations : Feature
{
    const string Element = "compensations", Reward = "compensation_reward", Everywhere = "-1";
    const int CompensationReward = 500;

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, turn => Json.array(Owed(turn), owed => owed.Value));
        book.Command("compensation_reward", (turn, command) =>
        {
            string id = command.Text("compensation_id");
            if (!turn.Farm.Part(Element).objectAt("owed").has(id))
            {
                turn.TellAll(); // he has it already
                return;
            }
            turn.Cause = (CompensationReward, "");
            var rewards = turn.Farm.Part(Element)["owed"][id]["rew"];
            var items = Json.array(rewards, reward => Json.obj((reward.getText("item_name"), Json.obj(("min_quantity", reward["quantity"])))));
            turn.Draw(command, Json.obj((Reward, Json.array(Json.obj(("roll", 0), ("items", items))))), Reward);
            turn.Farm.Part(Element)["owed"].remove(id);
        });
    }

    static IEnumerable<KeyValuePair<string, Json>> Owed(Turn turn) => turn.Farm.Part(Element)["owed"].members;

    /// <summary>The player hears of it with the next answer.</summary>
    /// <param name="message">The key of the text that comes with it.</param>
    internal static void Owe(Turn turn, string message, IEnumerable<(string item, int count)> items)
    {
        var owed = new OrderedDictionary<string, int>();
        foreach (var (item, count) in items) owed[item] = owed.GetValueOrDefault(item) + count;
        if (owed.Count == 0) return;
        var part = turn.Farm.Part(Element);
        int number = part.getInt("last") + 1;
        part["last"] = number;
        string id = number.ToString("D6", CultureInfo.InvariantCulture); // they are offered by the text of their ids
        part.objectAt("owed")[id] = Json.obj(
            ("c_id", id), ("lf", Everywhere), ("mes", message), ("rew", Json.array(owed, item => Json.obj(("item_name", item.Key), ("quantity", item.Value)))));
        turn.Tell(Element);
    }
}
