namespace larkmoor.art.content;

/// <summary>
/// An order of the winter park is written once, with somebody behind it, one goal and one reward:
/// <code>"park_kit_for_kat": { "name": [...], "text": [...], "goal": { "play_york": 1 }, "pays": { "snowball": 12 } }</code>
/// It becomes a quest that never begins by itself. The server makes others after it, one player at a time. Those of the "story" come in their order.
/// </summary>
static class ParkOrders
{
    const int FirstId = 8000;
    const string Story = "story";

    /// <param name="addQuest">Takes a quest that is still written as one tells it.</param>
    public static void Write(Json groups, Json config, Action<string, Json> addQuest)
    {
        int number = FirstId;
        foreach (var (group, orders) in groups.members)
        {
            foreach (var (name, written) in orders.members)
            {
                if (group == Story) config.objectAt("manual_tasks")[$"{config["manual_tasks"].count + 1}"] = name;
                else config.objectAt("orders").arrayAt(group).add(name);
                addQuest(name, Json.obj(
                    ("id", number++), ("autoStart", false), ("hidden", true), ("isHiddenTask", true), ("customWindow", "FirTaskWindow"), ("availableOnLocations", "14"), ("name", written["name"].clone()),
                    ("text", written["text"].clone()), ("goal", Json.array(written["goal"].clone())), ("reward", Json.obj(("complete", written["pays"].clone())))));
            }
        }
    }
}
