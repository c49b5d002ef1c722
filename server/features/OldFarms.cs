namespace larkmoor.server.features;

/// <summary>What has changed since a farm was founded reaches it with the player's next visit.</summary>
public sealed class OldFarms : Feature
{
    const int Home = 0;
    const int Reach = 30;

    public override void Fill(FeatureBook book)
    {
        book.CatchUp += Ruin;
        book.CatchUp += Count;
        book.CatchUp += SendOn;
        book.CatchUp += KeepLevel;
        book.CatchUp += BringPrizes; // before those that still wait are sent to him, and count as paid
    }

    /// <summary>
    /// A new farm begins with ruins to be rebuilt. Farms that are older than a ruin get it as well: where it stands on a new farm, or as near
    /// to that as there is room.
    /// </summary>
    static void Ruin(Turn turn)
    {
        // Everything has its place in the lessons, and who makes a map says what stands there.
        if (turn.Farm.Location != Home || Lessons.IsBeginner(turn) || turn.isMakingMaps) return;
        foreach (var start in StartingFarm.objects(turn.Content.Settings["new_farm"]["map"]))
            if (turn.item(start.getText("item")) is { } item && IsRuin(item) && !HasAnyOf(turn, item)
                && turn.FindRoom(item, start.getInt("x"), start.getInt("y"), Reach) is var (x, y)) turn.Put(item, x, y);
    }

    /// <summary>What lay in the barn of some place, and is a number by now that he has wherever he is.</summary>
    static void Count(Turn turn)
    {
        foreach (string barn in turn.Farm.PartNames.Where(name => name == "storage" || name.StartsWith("storage_", StringComparison.Ordinal)).ToList())
        {
            var goods = turn.Farm.Part(barn);
            foreach (string name in goods.keys.Where(name => turn.item(name) is { } item && Belongings.keepingOf(item) == Keeping.Purse).ToList())
            {
                turn.Give(turn.Item(name), goods.getLong(name));
                goods.remove(name);
            }
        }
    }

    /// <summary>What friends send to another place came to the farm for a while, and is of no use there.</summary>
    static void SendOn(Turn turn)
    {
        if (turn.Farm.Player.getBool("sent_on")) return;
        turn.Farm.Player["sent_on"] = true;
        var barn = turn.Store("storage", Home);
        foreach (string name in barn.keys.ToList())
        {
            if (turn.item(name) is not { giftOnLocation: not Home } item) continue;
            long quantity = barn.getLong(name);
            barn.remove(name);
            Turn.Change(turn.Store("storage", item.giftOnLocation), name, quantity);
        }
    }

    /// <summary>The first levels of the winter park take more than they did. Whoever has one has all that it takes today, or the next would be far away.</summary>
    static void KeepLevel(Turn turn)
    {
        if (turn.Farm.Amount("fir_exp") == 0) return; // most were never there
        var park = new PlayersPark(turn);
        long earned = park.locationExpForLvlUp(park.locationLevel - 1);
        if (turn.Farm.Amount("fir_exp") < earned) turn.Farm.Purse["fir_exp"] = earned;
    }

    /// <summary>What somebody had won for his land in a contest once came nowhere. What still lies in a parcel comes when he opens it.</summary>
    static void BringPrizes(Turn turn)
    {
        if (turn.Farm.Player.getBool("prizes_brought")) return;
        turn.Farm.Player["prizes_brought"] = true;
        var kept = turn.Farm.Part("compensations")["owed"].members.SelectMany(parcel => parcel.Value["rew"]).ToLookup(item => item.getText("item_name"), item => item.getLong("quantity"));
        foreach (var prize in turn.Farm.Part("rates")["paid"].members.SelectMany(contest => contest.Value.members).GroupBy(item => item.Key, item => item.Value.asLong()))
            if (turn.item(prize.Key) is { itemType: "field" } thing) turn.Give(thing, prize.Sum() - kept[prize.Key].Sum());
    }

    static bool IsRuin(ItemRecord item) => item is { superClass: "building_base", produceBuild.Length: > 0, shoppable: false, move: false, buildingPlace: false };

    /// <summary>The ruin, or whatever has become of it.</summary>
    static bool HasAnyOf(Turn turn, ItemRecord ruin)
    {
        var stages = new HashSet<ItemRecord>();
        for (var stage = ruin; stage != null && stages.Add(stage); stage = turn.item(stage.produceBuild ?? ""))
            if (turn.Farm.Map.On(Home).Any(it => it.Item == stage)) return true;
        return false;
    }
}
