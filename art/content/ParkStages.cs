namespace larkmoor.art.content;

/// <summary>
/// A building of the winter park is written once, with its place:
/// <code>"cocoa_house": { "at": [104, 92], "name": ["Cocoa house", ...], "text": ["...", ...] }</code>
/// It becomes three things, one a stage, and each building of the list is more work than the one before, and brings more. "wants" names what a frame
/// takes to become a house, if not lights. A building with "again" is never done: there stands what it is called then, and what each round takes.
/// </summary>
static class ParkStages
{
    const int FirstId = 71_000, Stages = 3, Hour = 3600;

    /// <summary>Hands for a round at a house that is never done. So many come together in a day or two.</summary>
    const int Round = 8000;

    static readonly string[] finds = ["snowball", "fir_candy", "snowball", "fir_ribbon"];

    /// <param name="addItem">Takes an item as one writes it.</param>
    public static void Write(Json buildings, Json settings, Action<string, Json> addItem)
    {
        var land = settings.objectAt("lands").arrayAt("14");
        int number = 0;
        foreach (var (name, written) in buildings.members)
        {
            for (int stage = 1; stage <= Stages; stage++)
            {
                string own = Name(name, stage);
                var item = Json.obj(("like", "park_building"), ("id", FirstId + number * Stages + stage), ("modelName", own), ("name", written["name"]), ("text", written["text"]));
                if (stage == Stages) item.set("icon", $"buildings/{own}/{own}");
                else item.set("iconName", $"park/{Name(name, Stages)}.png").set("produceBuild", Name(name, stage + 1)).set("needChops", Chops(number, stage)).set("clickerConfig", Work(Build(number, stage, written)));
                if (stage == Stages && written["again"] is { exists: true } again)
                    item.set("name", again["name"]).set("produceBuild", own).set("needChops", Round).set("clickerConfig", Work(BuildOn(again["takes"])));
                if (stage > 1) item.set("rewardLimit", 2 + stage).set("states", Rewards(number, stage));
                addItem(own, item);
            }
            land.add(Json.obj(("item", Name(name, 1)), ("x", written["at"][0]), ("y", written["at"][1]), ("z", written["at"][2].asInt())));
            number++;
        }
    }

    static string Name(string building, int stage) => $"park_{building}_{stage}";

    /// <summary>The more there is, the more hands come by themselves, and whoever holds on works quicker and quicker: the last houses are a day's work and more.</summary>
    static int Chops(int number, int stage) => 5 * (int)Math.Round((stage == 1 ? 10 + 6 * number + 2.2 * Math.Pow(number, 2.45) : 60 + 40 * number + 13 * Math.Pow(number, 2.3)) / 5);

    /// <summary>What a chop takes and gives, by one and by the heap.</summary>
    /// <param name="build">What it takes to build what comes next, and what that gives.</param>
    static Json Work(Json build) => Configuration.DropTables(Json.obj(
        ("pick", Json.obj(("santa_staff", -1), ("fir_exp", 1), ("small_gift_click_exp", 1))),
        ("pick_x5", Json.obj(("santa_staff", -5), ("fir_exp", 5), ("small_gift_click_exp", 5), ("big_gift_click_exp", 1))),
        ("produce_build", build)));

    static Json Build(int number, int stage, Json written)
    {
        int charm = (stage == 1 ? 8 : 20) + number * 3;
        var (good, count) = stage == 1 ? ("fir_timber", 2 + number) : Finery(number, written.getText("wants", "fir_lights"));
        return Json.obj((good, -count), ("attractiveness_exp", charm), ("objects_attractiveness", charm), ("fir_exp", 5 * stage), ("tremendous_gift_click_exp", stage));
    }

    /// <summary>Goods come together while all hands are busy: the later a house is, the more of them there are for it.</summary>
    static (string Good, int Count) Finery(int number, string good)
    {
        int count = (int)(2 + number + Math.Pow(number, 3) / 100);
        return (good, good == "snowball" ? 10 * count : count);
    }

    static Json BuildOn(Json takes)
    {
        var round = Json.obj(("fir_big_gift_box", 1), ("attractiveness_exp", 40), ("objects_attractiveness", 40), ("fir_exp", 15), ("tremendous_gift_click_exp", 3));
        foreach (var (good, count) in takes.members) round.set(good, -count.asInt());
        return round;
    }

    /// <summary>Early houses pay little and often, late ones much and rarely. In a few of them something else is found, too.</summary>
    static Json Rewards(int number, int stage)
    {
        var reward = Json.obj(("santa_staff", stage + number / 2));
        if (number % 4 == 0) reward.set(finds[number / 4 % finds.Length], 1);
        return Json.array(Json.obj(("get_reward", reward)), Json.obj(("time", $"{(number + 1) * Hour / 2}s")));
    }
}
