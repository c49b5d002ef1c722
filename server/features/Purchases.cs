namespace larkmoor.server.features;

/// <summary>Goods that are sold only so often: how many the player has bought, and when there are more.</summary>
public sealed class Purchases : Feature
{
    const string Element = "shop_manager_data";
    const long Hour = 3_600_000;

    public override void Fill(FeatureBook book)
    {
        book.Bought = (turn, item) => Read(turn, item).getInt("count");
        book.Listeners.Add(turn =>
        {
            if (turn.HasReachedLevel && !DayOffers.IsChosen(turn)) turn.Tell(Element); // the day may have its offer only now
        });
        book.Quests.Begun += (turn, quest) =>
        {
            if (quest.Goals.Any(goal => turn.item(goal.className ?? "") is { isTimeOffer: true })) turn.Tell(Element);
        };
        book.Element(Element, turn => Json.obj(("it", Json.obj([.. from item in turn.Content.Items.byName.Values
                                                                               where item.isTimeOffer || turn.Farm.Part("purchases").has(item.itemName)
                                                                               select (item.id.ToString(CultureInfo.InvariantCulture), Tell(turn, item))]))));
    }

    /// <summary>By these lists one buys.</summary>
    static readonly string[] Prices = ["create", "create_by_video", "rv_create"];

    /// <summary>How many pieces there still are for him. Whoever asks for more gets those.</summary>
    internal static long Left(Turn turn, string list, ItemRecord? item, long asked) =>
        item != null && !turn.isMakingMaps && Prices.Contains(list) ? Limits.stillSold(turn, item, asked) : asked;

    internal static void Count(Turn turn, string list, ItemRecord? item, long pieces)
    {
        if (item != null && Prices.Contains(list)) Count(turn, item, pieces);
    }

    public static void Count(Turn turn, ItemRecord item, long pieces = 1)
    {
        if (item.pseudoLimited == 0) return;
        var bought = Read(turn, item).clone();
        long count = bought.getInt("count") + pieces;
        bought["count"] = count;
        if (item.isTimeOffer)
            bought["until"] = (DayOffers.EndOf(turn, item, turn.Now) ?? DayOffers.EndOf(turn, item, turn.Now - DayOffers.LastChance) ?? turn.Now) + DayOffers.LastChance;
        else if (count >= item.pseudoLimited && item.nextBuyTimeLength != 0 && !bought.has("until"))
            bought["until"] = turn.Now + item.nextBuyTimeLength * Hour;
        turn.Farm.Part("purchases")[item.itemName] = bought;
    }

    /// <summary>The player has bought a subscription that gives him, without a film, what this one is watched for.</summary>
    public static bool SpareFilms(Turn turn, string trigger) => turn.Content.Items.byName.Values.Any(item =>
        item is { isAdvertisingSubscription: true, pseudoLimited: > 0 } && turn.boughtOf(item) >= item.pseudoLimited && item.advertisingSubscriptionTriggersAsStringList.Contains(trigger));

    /// <summary>As it is at this moment: a wait that is over leaves nothing behind.</summary>
    static Json Read(Turn turn, ItemRecord item)
    {
        var bought = turn.Farm.Part("purchases")[item.itemName];
        if (bought.getLong("until") > turn.Now + LongestWait(item)) bought["until"] = turn.Now + LongestWait(item); // the clock was ahead when he bought it
        return bought.isNull || (bought.has("until") && bought.getLong("until") <= turn.Now) ? Json.obj() : bought;
    }

    static long LongestWait(ItemRecord item) => item.isTimeOffer ? Calendar.Day + DayOffers.LastChance : item.nextBuyTimeLength * Hour;

    static Json Tell(Turn turn, ItemRecord item)
    {
        var bought = Read(turn, item);
        var value = Json.obj(("bc", bought.getInt("count")));
        if (bought.has("until")) value.set("bt", (bought.getLong("until") + 999) / 1000);
        DayOffers.Tell(turn, item, value);
        return value;
    }
}
