namespace larkmoor.server.features;

/// <summary>
/// Packs that are sold for money. A purchase is prepared, paid for, put into the player's box and opened, and each of these steps is
/// here once: whatever breaks in between, a pack that was paid for arrives, and arrives one time.
/// </summary>
public sealed class Payments : Feature
{
    const string PartName = "payments", Sets = "payments_set_data", Box = "payments_rewards_storage", Payer = "payer_data";
    const string Prepared = "prepared", Named = "named", Newest = "newest", Bought = "bought", Stored = "box", Last = "last", More = "sale_multiplier", Till = "platform";
    const string Portions = "phv", Day = "day", AsksForStatistics = "asks", Cancelled = "cancelled";

    /// <summary>The program may have ended between the store and us, and somebody who has paid comes back after days.</summary>
    const long Patience = 7 * Calendar.Day;
    const int Most = 10, MostPrepared = 50;

    /// <summary>How the books call them.</summary>
    const int UseAction = 181, StartAction = 210;

    public override void Fill(FeatureBook book)
    {
        book.Element(Sets, Tell);
        book.Element(Box, turn => Json.obj(("psd", Json.obj(("pi", Part(turn).objectAt(Stored).clone())))));
        book.Element(Payer, (turn, answer) =>
        {
            answer.Begin(Payer);
            answer.Attribute("value", (Part(turn)[Payer] is { exists: true } payer ? payer : Json.obj()).toText());
            if (Part(turn).has(AsksForStatistics)) answer.Attribute("sent_stats", "true");
            answer.End();
        });
        book.Tills.Add(_ => book.TakesTestPayments);
        book.Packs.Add(OfContent);
        book.Begin += turn => Keep(turn, [new() { gold = turn.Farm.Amount("gold"), transactionType = StartAction }]);
        book.Listeners.Add(AccountGems);
        book.CatchUp += turn =>
        {
            Part(turn)["told"] = OnNow(turn); // together with everything else
            if (Part(turn).getLong(Day) == turn.Now / Calendar.Day) return;
            Part(turn).set(Day, turn.Now / Calendar.Day).set(AsksForStatistics, true);
        };
        book.Before += (turn, _) =>
        {
            Part(turn).remove(Named); // it answers one question
            Part(turn).remove(AsksForStatistics); // who does something has read it
        };
        book.Passed += turn =>
        {
            string now = OnNow(turn);
            if (Part(turn).getText("told") == now) return;
            Part(turn)["told"] = now;
            turn.Tell(Sets);
        };
        book.Command("payments_buy_invoke", (turn, command) => Prepare(turn, command.Text("set_name"), command.Int("pay_quantity", 1)));
        book.Command("add_set_by_item_and_invoke", (turn, command) => Prepare(turn, command.Text("item_name"), 1));
        // After a payment. The store's word is not the player's: what he owns is told, and nothing is given for the asking.
        book.Command("refresh_game_on_balance", (turn, _) =>
        {
            if (book.TakesTestPayments) PayNewest(turn);
            foreach (string piece in new[] { "game_coins", "gold", Sets, Box }) turn.Tell(piece);
        });
        book.Command("use_payment", Open);
        book.Cheats["start_offer"] = (turn, command) =>
        {
            string offer = command.Text("item_offer");
            if (!turn.Content.Settings["packs"].has(offer) && turn.item(offer)?.isTimeOffer != true) throw new Refused($"There is no offer \"{offer}\".");
            DayOffers.Start(turn, offer);
        };
    }

    static Json Part(Turn turn) => turn.Farm.Part(PartName);
    static Json Costs(Turn turn) => turn.Content.Settings["payments_settings"]["many_costs"];
    static string OnNow(Turn turn) => string.Join(' ', turn.PacksAt(turn.Now).Select(pack => pack.Name));

    // ---- what is on offer ----

    static Dictionary<string, Json> Offered(Turn turn, long moment) => turn.PacksAt(moment).ToDictionary(pack => pack.Name, pack => Record(turn, pack));

    /// <summary>Those of the content. One with "every" comes again after so many days, and is there for "days".</summary>
    static IEnumerable<Pack> OfContent(Turn turn, long moment) =>
        from pack in turn.Content.Settings["packs"].members
        let started = DayOffers.EndOfStarted(turn, pack.Key, moment)
        let end = started ?? EndOf(pack.Value, moment)
        where started != null || (turn.level >= pack.Value.getInt("level") && end is null or > 0)
        select new Pack(pack.Key, pack.Value.getText("cost"), pack.Value["items"].members.Select(item => (item.Key, item.Value.asLong())))
        {
            Group = pack.Value.getTextOrNull("group"), IsHidden = pack.Value.has("hidden"), End = end, Limit = pack.Value.getInt("limit"),
            Payer = pack.Value.has("payer") ? pack.Value["payer"] : null, Gems = pack.Value.getDouble("gems", 1),
        };

    /// <summary>0 while it is away, null for one that is always there.</summary>
    public static long? EndOf(Json pack, long moment)
    {
        if (!pack.has("every")) return null;
        long length = pack.getInt("every") * Calendar.Day, first = pack.getInt("from") * Calendar.Day, begin = ((moment - first) / length * length) + first, end = begin + (pack.getInt("days") * Calendar.Day);
        return moment < end ? end : 0;
    }

    /// <summary>As the client reads it.</summary>
    static Json Record(Turn turn, Pack pack)
    {
        var record = Json.obj(("si", string.Join(',', pack.Items.Select(one => $"{turn.Item(one.item).id},{one.count}"))), ("sc", pack.Cost), ("sii", pack.Name));
        if (pack.Group != null) record.set("sg", pack.Group);
        if (pack.Payer != null) record.set("pset", pack.Payer.clone());
        if (pack.IsHidden) record.set("pv", true);
        if (pack.End is { } end) record.set("st", end / 1000);
        if (pack.Limit > 0) record.set("spl", pack.Limit).set("ibqa", Part(turn)[Bought].getInt(Key(pack.Name, record)));
        return record;
    }

    /// <summary>What comes again can be bought again.</summary>
    static string Key(string name, Json set) => set.has("st") ? $"{name} {set.getLong("st")}" : name;

    static Json Tell(Turn turn)
    {
        var told = Json.obj(("pitd", Json.obj([.. Offered(turn, turn.Now).Select(one => (one.Key, one.Value))])), ("pid", Part(turn).getText(Last, "0")));
        if (Part(turn).has(Named) && AllPrepared(turn)[Part(turn).getText(Newest)] is { exists: true } prepared)
        {
            string name = prepared.getText("name");
            told["pitd"].set(name, prepared["set"].clone());
            told.set("pn", name).set("pq", prepared["quantity"]).set("dplid", prepared["id"]);
        }
        return told;
    }

    // ---- the road of a purchase ----

    /// <summary>Always answered: whoever can't have a pack must be free to buy another one.</summary>
    static void Prepare(Turn turn, string name, int quantity)
    {
        turn.Tell(Sets);
        Part(turn).remove(Newest);
        var set = Offered(turn, turn.Now).GetValueOrDefault(name) ?? Offered(turn, turn.Now - DayOffers.LastChance).GetValueOrDefault(name) ?? OfItem(turn, name);
        if (set is null) turn.Message(DayOffers.IsOver);
        if (set is null || set.getText("sc") == "" || quantity is < 1 or > Most || (set.getInt("spl") > 0 && set.getInt("ibqa") + quantity > set.getInt("spl"))) return;
        var prepared = Json.obj(("id", NewNumber(turn)), ("name", name), ("set", set), ("quantity", quantity), ("at", turn.Now));
        if (Multiplier(turn) is var more and > 1 && turn.item(name)?.canDiscount == true) prepared.set(More, more); // what the card shows, however long the store takes
        var all = AllPrepared(turn).set(prepared.getText("id"), prepared);
        if (all.count > MostPrepared) all.removeAt(0);
        Part(turn).set(Named, true).set(Newest, prepared["id"]);
    }

    static string NewNumber(Turn turn)
    {
        long id = Part(turn).getLong("next", 1);
        Part(turn)["next"] = id + 1;
        return id.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>By their numbers, the oldest first: a store may take its time. Earlier versions had room for one.</summary>
    static Json AllPrepared(Turn turn)
    {
        var all = Part(turn).objectAt(Prepared);
        if (!all.has("id")) return all;
        Part(turn).set(Newest, all["id"]).set(Prepared, Json.obj((all.getText("id"), all)));
        return Part(turn)[Prepared];
    }

    /// <summary>Some things of the shop are sold for money: a pack with just that in it.</summary>
    static Json? OfItem(Turn turn, string name)
    {
        if (!turn.SellsForMoney || turn.item(name) is not { paymentItem: true } item || turn.variants.paymentCost(item) is not { Length: > 0 } cost || !DayOffers.IsOn(turn, item)) return null;
        var root = turn.variants.dropRoot(item);
        if (turn.IsLocked(root, "create") || (item.pseudoLimited > 0 && turn.boughtOf(item) + Part(turn)[Stored].Count(one => one.getText("name") == name) >= item.pseudoLimited)) return null;
        return SetOf(turn, item, cost);
    }

    static Json SetOf(Turn turn, ItemRecord item, string cost)
    {
        var gains = turn.Roll(turn.variants.dropRoot(item), "create").Where(gain => gain.requiredQuantity > 0).ToList();
        string contents = gains.Count > 0 ? string.Join(',', gains.Select(gain => $"{gain.item.id},{(long)gain.requiredQuantity}")) : $"{item.id},1";
        return Json.obj(("si", contents), ("sc", cost), ("sii", item.itemName), ("pv", true));
    }

    /// <summary>A developer's shop: what was prepared last is paid for as soon as he says so.</summary>
    static void PayNewest(Turn turn)
    {
        if (AllPrepared(turn)[Part(turn).getText(Newest)] is not { isObject: true } prepared) return;
        if (turn.Now <= prepared.getLong("at") + Patience) Pay(turn, prepared, prepared.getText("id"));
        AllPrepared(turn).remove(prepared.getText("id"));
    }

    /// <summary>
    /// What a store has been paid for, as the farm gets it; null for what isn't sold there. Some portals know no names of costs, and then the sum
    /// says which it was. Where both are known both have to fit: some hear the price from the player's program.
    /// </summary>
    public static Json? Note(Content content, Receipt receipt)
    {
        var costs = content.Settings["payments_settings"]["many_costs"];
        string? cost = costs.has(receipt.Product) ? receipt.Product
            : costs.keys.FirstOrDefault(cost => receipt.Product != "" && costs[cost].getText(receipt.Platform + "SERVICE") == receipt.Product);
        if (cost == null && receipt.Price == null) return null;
        var paid = Json.obj(
            ("id", receipt.Id ?? receipt.Transaction), ("cost", cost), (Till, receipt.Platform), ("payload", receipt.Payload), ("prepared", receipt.Prepared), ("quantity", receipt.Quantity));
        if (receipt.Price is { } price) paid.set("price", price);
        if (receipt.IsCancelled) paid.set(Cancelled, true);
        return costs.keys.Any(one => Enumerable.Range(1, Most).Any(quantity => Pays(costs, paid, one, quantity))) ? paid : null;
    }

    static bool Pays(Json costs, Json paid, string cost, int quantity) =>
        paid.getText("cost", cost) == cost && (!paid.has("price") || costs[cost].getInt(paid.getText(Till)) * quantity == paid.getInt("price"));

    /// <summary>What the player is about to pay for, for the portal that asks him for the money.</summary>
    public static Json? Chosen(Turn turn, string till) => AllPrepared(turn)[Part(turn).getText(Newest)] is not { isObject: true } prepared ? null : Json.obj(
        ("prepared", prepared["id"].clone()), ("price", Price(turn, prepared, till)),
        ("name", Spoken.In(turn.Content.Document["server_texts"][prepared["set"].getText("sii")], turn.Farm.Player.getText("language")).clone()));

    /// <summary>A purchase of that number was worked off last.</summary>
    internal static bool Has(Place farm, string id) => farm.Part(PartName).getText(Last) == id;

    /// <summary>
    /// A store has confirmed a purchase, or says that nobody will pay for it. It pays what was prepared for it; without a number that is the newest one of that price, and of those
    /// the one whose name the store has kept. Whoever has prepared too many others since gets what is sold for that price.
    /// </summary>
    /// <param name="paid">As <see cref="Note"/> has written it.</param>
    internal static void Credit(Turn turn, Json paid)
    {
        string payload = paid.getText("payload");
        var fitting = AllPrepared(turn).Where(one => Pays(Costs(turn), paid, one["set"].getText("sc"), one.getInt("quantity"))).Reverse().ToList();
        var numbered = fitting.Find(one => one.getText("id") == paid.getText("prepared"));
        if (paid.getBool(Cancelled))
        {
            if ((numbered ?? (paid.getTextOrNull("prepared") != null ? null : fitting.FirstOrDefault())) is { } dropped) AllPrepared(turn).remove(dropped.getText("id"));
            return;
        }
        var prepared = numbered ?? fitting.Find(one => payload.EndsWith("_" + one.getText("name"), StringComparison.Ordinal))
            ?? fitting.FirstOrDefault() ?? Anything(turn, paid);
        if (!paid.has("price")) prepared.set("quantity", Math.Min(prepared.getInt("quantity"), paid.getInt("quantity")));
        prepared.set(Till, paid[Till]);
        Pay(turn, prepared, paid.getText("id"));
        AllPrepared(turn).remove(prepared.getText("id"));
        foreach (string piece in new[] { Sets, Box }) turn.Tell(piece);
    }

    static Json Anything(Turn turn, Json paid)
    {
        var fitting = from quantity in Enumerable.Range(1, Most)
            from item in turn.Content.Items.byName.Values
            where item is { paymentItem: true, paymentCost.Length: > 0 } && Pays(Costs(turn), paid, item.paymentCost, quantity)
            orderby quantity, item.id
            select Json.obj(("id", NewNumber(turn)), ("name", item.itemName), ("set", SetOf(turn, item, item.paymentCost!)), ("quantity", quantity));
        return fitting.FirstOrDefault() ?? throw new Refused($"Nothing costs that: {paid.toText()}.");
    }

    /// <summary>It is paid for, and lies in the box from now on.</summary>
    /// <param name="id">By which the store and the player's program know it.</param>
    static void Pay(Turn turn, Json prepared, string id)
    {
        string name = prepared.getText("name");
        var entry = Json.obj(("name", name), ("set", prepared["set"].clone()), ("quantity", prepared["quantity"]));
        foreach (string more in new[] { More, Till }) entry.set(more, prepared[more]);
        Part(turn).objectAt(Stored).set(prepared.getText("id"), entry);
        Part(turn)[Last] = id;
        GoldHistory.Pay(turn, turn.item(name), Price(turn, prepared));
        if (!prepared["set"].has("spl")) return;
        string key = Key(name, prepared["set"]);
        Part(turn).objectAt(Bought)[key] = Part(turn)[Bought].getInt(key) + prepared.getInt("quantity");
    }

    /// <summary>A sale that is on now gives more gems.</summary>
    static double Multiplier(Turn turn) => turn.PacksAt(turn.Now).Select(pack => pack.Gems).DefaultIfEmpty(1).Max();

    static void Open(Turn turn, Command command)
    {
        string id = command.Text("paymentID");
        if (Part(turn)[Stored][id] is not { isObject: true } bought) throw new Gone($"{command.Name}: it is open already.");
        Part(turn)[Stored].remove(id);
        int quantity = bought.getInt("quantity");
        foreach (var (item, count) in PackRules.contents(bought["set"].getText("si")))
        {
            if (turn.item(item) is not { } thing) continue;
            turn.Rewards.Add(new Reward(thing) { requiredQuantity = PackRules.granted(thing.itemName, count, quantity, bought.getDouble(More, 1)), transactionType = UseAction });
        }
        if (turn.item(bought["set"].getText("sii")) is { } owner) Purchases.Count(turn, owner);
        var cost = Costs(turn)[bought["set"].getText("sc")];
        if (cost.has("rewards")) turn.Draw(command, cost, "rewards", multiplier: quantity);
        foreach (var reward in turn.Rewards) reward.isReturned = true; // money earns nothing
        Account(turn, Price(turn, bought));
        turn.Tell(Box); // the next one, if there is one
    }

    /// <summary>In the money of who has taken it.</summary>
    static int Price(Turn turn, Json purchase) => Price(turn, purchase, purchase.getText(Till, turn.platform));

    static int Price(Turn turn, Json purchase, string till) => Costs(turn)[purchase["set"].getText("sc")].getInt(till) * purchase.getInt("quantity");

    /// <summary>What a payment says of the player.</summary>
    static void Account(Turn turn, int money)
    {
        var payer = Part(turn).objectAt(Payer);
        double period = payer.getDouble("tpers") + money;
        payer.set("lpt", turn.Now / 1000).set("lpl", turn.level).set("lpc", money).set("mpc", Math.Max(payer.getDouble("mpc"), money)).set("tpers", period)
            .set("tpc", payer.getInt("tpc") + 1).set("tps", payer.getDouble("tps") + money)
            .set("pg", PackRules.payerGroup(Costs(turn).members.Select(cost => cost.Value.getInt(turn.platform)), period));
    }

    // ---- gems, and what was paid for them ----

    /// <summary>Every gem has come at one time, for money or as a present, and the last ones go first.</summary>
    static void AccountGems(Turn turn)
    {
        var changes = GoldHistory.Changes(turn);
        if (changes.Length == 0) return;
        var portions = Part(turn)[Payer][Portions].Select(RecordReader.make<PremiumHashValueItem>).ToList();
        foreach (var (reward, amount) in changes)
        {
            int type = Math.Max(reward.transactionType, 0);
            if (amount < 0) PackRules.spend(portions, -amount);
            else if (type != UseAction && portions.LastOrDefault() is { money: 0 } last && last.transactionType == type) last.gold += amount; // presents of one kind need one line
            else portions.Add(new() { gold = amount, money = type == UseAction ? Part(turn)[Payer].getInt("lpc") : 0, transactionType = type });
        }
        Keep(turn, portions);
    }

    static void Keep(Turn turn, IEnumerable<PremiumHashValueItem> portions) => Part(turn).objectAt(Payer)[Portions] = Json.array(portions, RecordReader.write);
}
