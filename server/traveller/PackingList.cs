using larkmoor.server.features;

namespace larkmoor.server;

/// <summary>
/// Invents what the traveller would like to have along: things that this player has or can make, and now and then something that he
/// only has to do. Of three places the first is filled soon, the last by tomorrow.
/// </summary>
public sealed class PackingList
{
    /// <summary>How many minutes it may take, what it is worth beside an order of the village, and the points for it, by the place.</summary>
    static readonly (double Minutes, double Worth, int Points)[] places = [(30, .9, 20), (4 * 60, 1.5, 30), (12 * 60, 2.3, 45)];

    const int GoldenIn = 6, MysteryIn = 8, DeedIn = 4, MostPieces = 24;
    const long GoldenTime = 8 * 3_600_000L;

    readonly Turn turn;
    readonly Json settings;
    readonly Random random;
    readonly List<Good> goods;
    readonly Pace pace;

    public PackingList(Turn turn)
    {
        this.turn = turn;
        settings = turn.Content.Settings["traveller_orders"];
        int number = turn.Farm.Part("traveller").getInt("invented") + 1;
        turn.Farm.Part("traveller")["invented"] = number;
        random = new Random(SharedRoll.value(turn.Farm.Id, "journeys", number, 0, int.MaxValue - 1));
        goods = Good.All(turn);
        pace = new Pace(turn);
    }

    /// <param name="place">Of the three, from 0 on.</param>
    /// <param name="isPlain">Whoever travels for the first time gets neither riddles nor haste.</param>
    /// <param name="others">What the other places ask for. She says nothing twice.</param>
    public Json Invent(int place, bool isPlain, IReadOnlyCollection<PlayerQuest> others)
    {
        var asked = others.SelectMany(quest => quest.Goals).Select(goal => goal.className).ToHashSet();
        var texts = settings["packing"].Select(name => name.asText()).Except(others.Select(quest => quest.record.qname)).ToList();
        var (minutes, worth, points) = isPlain ? places[0] : places[place];
        bool isGolden = !isPlain && random.Next(GoldenIn) == 0;
        if (isGolden) minutes = Math.Min(minutes, GoldenTime / 60_000 / 2); // nobody begins with it at once
        bool isMystery = !isPlain && !isGolden && random.Next(MysteryIn) == 0;
        var quest = (!isMystery && random.Next(DeedIn) == 0 ? Deed(asked, points) : null) ?? Goods(asked, texts[random.Next(texts.Count)]!, minutes, worth);
        if (isGolden) quest["reward"]["complete"][0]["items"][0].set("gold", Json.obj(("min_quantity", 1)));
        var order = Json.obj(("task", Quests.Invent(turn, quest).record.id), ("state", Expedition.Open), ("points", isGolden ? points * 2 : isMystery ? points + 10 : points));
        if (isMystery) order.set("kind", "mystery_order");
        return isGolden ? order.set("golden", (turn.Now + GoldenTime) / 1000 * 1000) : order;
    }

    /// <summary>Things that lie in the barn then, and go with her.</summary>
    Json Goods(HashSet<string?> asked, string text, double minutes, double worth)
    {
        var free = goods.FindAll(good => !asked.Contains(good.Item.itemName));
        var near = free.FindAll(good => pace.Minutes(good.Item, 1) <= minutes) is { Count: > 0 } soon ? soon : free;
        // A farm that gives nothing yet can still be swept.
        if (near.Count == 0) return Deed([], places[0].Points) ?? throw new InvalidOperationException("The content has nothing to do for a journey.");
        var good = near[random.Next(near.Count)];
        long coins = (long)((35 + 11 * Math.Min(turn.level, 18) + 5 * Math.Max(turn.level - 18, 0)) * worth), count = Math.Clamp(coins / good.Pay, 1, MostPieces);
        while (count > 1 && pace.Minutes(good.Item, count) > minutes) count--;
        long exp = turn.GainsOf(good.Item.dropRoot(), "sell_reward").Where(gain => gain.item == "exp").Sum(gain => (long)gain.count) * count;
        return Quest(
            text, Json.obj(("type", "barn"), ("className", good.Item.itemName), ("count", count), ("universal_type", "require")),
            (good.Item.itemName, -count), ("coins", good.Pay * count), ("exp", Math.Max(exp, 1)));
    }

    /// <summary>Something to do that can be done on this farm just now.</summary>
    Json? Deed(HashSet<string?> asked, int points)
    {
        var possible = settings["deeds"].members.Where(deed => !asked.Contains(deed.Value["goal"].getText("className"))
            && (!deed.Value.has("needs") || turn.Farm.Map.Count(0, deed.Value.getText("needs")) >= deed.Value["goal"].getInt("count"))).ToList();
        if (possible.Count == 0) return null;
        var (name, written) = possible[random.Next(possible.Count)];
        return Quest(name, written["goal"].clone(), ("coins", (long)points * 3), ("exp", points / 2 + turn.level));
    }

    static Json Quest(string texts, Json goal, params ReadOnlySpan<(string Item, long Count)> brings)
    {
        var items = Json.obj();
        foreach (var (item, count) in brings) items.set(item, Json.obj(("min_quantity", count)));
        return Json.obj(
            ("qname", texts), ("character", "traveler"), ("hidden", true), ("isHiddenTask", true), ("availableOnLocations", "0"), ("goal", Json.array(goal)),
            ("reward", Json.obj(("complete", Json.array(Json.obj(("items", Json.array(items))))))));
    }
}
