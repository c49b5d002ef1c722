using engine.core.rules.cycle;

namespace larkmoor.server;

/// <summary>
/// A farm at work, command by command: the moment, the player's means, and what comes of it. The rules ask it for
/// everything that they need to know.
/// </summary>
public sealed partial class Turn : PlaceTurn, IFarmFacts
{
    /// <summary>Milliseconds. The player's clock is his own: what is at work here may still wait there, and what is done still be at work.</summary>
    public const long ClocksDiffer = 60_000;

    readonly FeatureBook book;
    readonly SharedRoll dice;
    readonly DropRules<Reward> drops;
    readonly HashSet<string> told = [];
    string? creating;
    Dictionary<string, Turn>? visits;

    internal Turn(Farm farm, Farms farms, FeatureBook book, string salt, long now) : base(farm, farms, now)
    {
        (Farm, this.book) = (farm, book);
        dice = new SharedRoll(farm.Id, salt, farm.Rolls);
        variants = new Variants(test => book.VariantOf(this, test));
        drops = new DropRules<Reward>(this, item => new Reward(item));
    }

    public Farm Farm { get; }

    /// <summary>The command that is at work.</summary>
    internal Command? Deed { get; set; }

    /// <summary>What the command has drawn so far; it is given when the command is through.</summary>
    public List<Reward> Rewards { get; } = [];

    /// <summary>What happened, for quests and whoever else counts.</summary>
    public List<(string name, string? item, int state, int count)> Events { get; } = [];

    /// <summary>The player's program never hears of what happens here, and the server counts it for his quests.</summary>
    internal bool IsAlone { get; set; }

    /// <summary>This command has brought the player to a new level. One that a thing merely asks for is an event as well.</summary>
    public bool HasReachedLevel => Events.Exists(it => it is { name: "create", item: "level" });

    /// <summary>Factors on the coins and the experience of this command.</summary>
    public float CoinsFactor { get; set; } = 1;
    public float ExperienceFactor { get; set; } = 1;

    /// <summary>What the history of gold says of this command's gains and costs; otherwise it names the thing and what was done with it.</summary>
    public (int type, string text)? Cause { get; set; }

    /// <summary>What an order of this command consisted of, by item.</summary>
    public IReadOnlyCollection<KeyValuePair<string, int>>? Delivered { get; set; }

    /// <summary>Names of elements and attributes that the client couldn't work out by itself.</summary>
    public IReadOnlySet<string> Told => told;
    public bool TellsAll { get; private set; }

    public void Tell(string piece) => told.Add(piece);

    /// <summary>What the player's program hears at once, when it is connected to the chat.</summary>
    internal List<(ServiceMessage kind, Json body)> Announced { get; } = [];

    public void Announce(ServiceMessage kind, Json body) => Announced.Add((kind, body));

    /// <summary>The player's program has just begun, and hears of everything for the first time.</summary>
    public bool IsLoaded { get; internal set; }

    /// <summary>The client asked for everything, or can't be trusted to have the same state.</summary>
    public void TellAll() => TellsAll = true;

    public ItemRecord Item(string name) => Content.Items.byName.GetValueOrDefault(name) ?? throw new Refused($"There is no \"{name}\".");

    /// <summary>
    /// The object that a command names, on the location where the player is. Whatever the command does to it is kept. What came without a network has another number
    /// here, and something else may have its own: so the player's program says of which kind it is.
    /// </summary>
    public MapObject Target(Command command) =>
        Farm.Map.Find(command.Int(command.Has("itemID") ? "itemID" : "item_id")) is { } found && found.Location == Farm.Location && found.Fog != FogState.Hidden && command.Int("icd", found.Item.id) == found.Item.id
            ? Farm.Map.Touch(found) : throw new Gone($"{command.Name}: there is no such object.");

    /// <summary>Another farm as it was last committed, with all that there is to ask and to tell of it. What one changes in there is lost, and within a turn it stays the same.</summary>
    public Turn Visit(string farm) => (visits ??= []).TryGetValue(farm, out var visit) ? visit : visits[farm] = farms.Visit(farm);

    /// <inheritdoc cref="Farms.IsHeard"/>
    public bool IsHeard(string player) => farms.IsHeard?.Invoke(this, player) == true;

    public bool IsOfOurClan(string player) => OurClan.Contains(player);

    /// <summary>The others in the player's clan.</summary>
    public IEnumerable<string> OurClan => book.OurClan(this);

    // ---- stores ----

    /// <summary>Goods that lie where the player is, by name.</summary>
    public Json Storage => Store("storage", Farm.Location);

    /// <summary>Objects that he has put away there, by name.</summary>
    public Json Shed => Store("shed", Farm.Location);

    /// <summary>Each place has its own, unless the content lets all of them share those at home.</summary>
    public Json Store(string name, int location) =>
        Farm.Part(location == 0 || Content.Settings["common_storage_settings"].getBool("enabled") ? name : $"{name}_{location}");

    // ---- costs and gains ----

    /// <summary>Draws a list of a drop root. Refused when the player can't pay, or may not.</summary>
    /// <param name="producer">The item whose command it is; quests hear of it.</param>
    /// <param name="revert">Gives back what it cost.</param>
    /// <param name="goldFactor">Factor on the price in gold.</param>
    public void Draw(
        Command command, Json root, string key, ItemRecord? producer = null, int state = 0, long multiplier = 1, bool revert = false, float goldFactor = 1)
    {
        multiplier = features.Purchases.Left(this, key, producer, multiplier);
        if (multiplier < 1) throw new Refused($"{command.Name}: there is no more {producer?.itemName}.");
        creating = key == "create" ? producer?.itemName : null;
        var request = new DropRequest(root, key) { producer = producer, state = state, multiplier = multiplier, revert = revert, goldFactor = goldFactor };
        int earlier = Rewards.Count;
        var found = Requirements<Reward>.of(this, drops, request, Rewards);
        var why = Cause ?? (Reward.ITEM_ACTION, key == "create" ? $"type: bought. count: {multiplier}." : key.StartsWith("speed_up", StringComparison.Ordinal) ? "type: speed_up." : "");
        bool isBought = key == "create" && Rewards.Skip(earlier).Any(static reward => reward is { item.itemName: "gold", requiredQuantity: < 0 }); // nobody has worked for it
        foreach (var reward in Rewards.Skip(earlier)) (reward.transactionType, reward.cause, reward.isReturned) = (why.Item1, why.Item2, revert || isBought);
        creating = null;
        if (found.errors.Count > 0) throw Short(command, found.errors[0]);
        features.Purchases.Count(this, key, producer, multiplier);
        if (producer != null) Events.Add((command.Name, producer.itemName, state, (int)multiplier));
    }

    /// <summary>He has what it costs, and may buy it.</summary>
    public bool CanPay(Json root, string key) => !Lacks(root, key).Any();

    /// <summary>What stands between him and buying it.</summary>
    public IEnumerable<string> Lacks(Json root, string key) =>
        Requirements<Reward>.of(this, drops, new DropRequest(root, key) { includeRandom = false }).errors.Select(error => error.item.itemName!);

    /// <summary>What a list yields this time, for who gives it later.</summary>
    public List<Reward> Roll(Json root, string key) => Roll(new DropRequest(root, key));

    public List<Reward> Roll(DropRequest request) => Requirements<Reward>.of(this, drops, request).rewards;

    public void Draw(Command command, IEnumerable<Collecting> lists)
    {
        foreach (var list in lists)
            for (int i = 0; i < list.times; i++)
                Draw(command, list.root, list.key, list.producer, list.state, list.multiplier);
    }

    /// <summary>The gold that one piece of an item is worth, for everybody the same: what is tried out on some players changes only the shop.</summary>
    public long PriceInGold(ItemRecord item) => -(long)Requirements<Reward>.of(this, drops, new DropRequest(item.dropRoot(), "create") { producer = item, includeRandom = false })
        .rewards.Where(reward => reward is { item.itemName: "gold", requiredQuantity: < 0 }).Sum(reward => reward.requiredQuantity);

    /// <summary>What surely is in a box.</summary>
    public IEnumerable<(string item, int count)> ContentOf(ItemRecord box) => GainsOf(box.dropRoot(), "open");

    public IEnumerable<(string item, int count)> GainsOf(Json root, string key) =>
        Requirements<Reward>.of(this, drops, new DropRequest(root, key) { includeRandom = false })
            .rewards.Where(reward => reward.requiredQuantity > 0).Select(reward => (reward.item.itemName, (int)reward.requiredQuantity));

    /// <summary>Adds what this farm can make of the goods that it has, and of what was made of them.</summary>
    public void AddMakeable(HashSet<string> goods)
    {
        int before;
        do
        {
            before = goods.Count;
            foreach (var maker in book.Makers) goods.UnionWith([.. maker(this, goods)]);
        }
        while (goods.Count > before);
    }

    /// <summary>The player's level is too low for it, or nobody has opened it yet. What it costs doesn't matter.</summary>
    public bool IsLocked(Json root, string key)
    {
        var price = Requirements<Reward>.of(this, drops, new DropRequest(root, key) { includeRandom = false });
        return price.unlocker != null || price.errors.Exists(error => error.item.itemName == "level");
    }

    /// <summary>Takes an object's turn: draws its lists and puts it into its new state. True when it has to leave the map.</summary>
    public bool Apply(Command command, MapObject it, Outcome outcome)
    {
        if (outcome.refused != null) throw Short(command, outcome.refused);
        if (outcome.price > Farm.Amount("gold")) throw new Refused($"{command.Name}: costs {outcome.price} gold.");
        Draw(command, outcome.collect);
        Farm.Map.Touch(it);
        (it.State, it.Extra) = (outcome.state, outcome.extra);
        if (!outcome.isStageKept) it.Deadline = outcome.time > 0 ? Now + outcome.time : null;
        return outcome.isGone;
    }

    /// <summary>Adds to, or takes from, what the player has.</summary>
    public void Give(ItemRecord item, long quantity)
    {
        switch (Belongings.keepingOf(item))
        {
            case Keeping.Purse when book.Resources.TryGetValue(item.itemName, out var resource):
                resource.Add(this, quantity);
                break;
            case Keeping.Purse:
                Change(Farm.Purse, item.itemName, quantity); // nobody counts it yet, but it isn't lost
                break;
            case Keeping.Barn or Keeping.Shed:
                Change(StoreOf(item), item.itemName, quantity);
                break;
            case Keeping.Keys:
                Farm.Unlocks[item.id.ToString(CultureInfo.InvariantCulture)] = true;
                break;
            case Keeping.Nowhere when item.itemType == "field":
                if (quantity > 0) Change(Store("shed", 0), item.itemName, quantity); // what a list asks for only has to stand there
                break;
            default:
                if (book.Happenings.TryGetValue(item.itemType ?? "", out var happen)) happen(this, item);
                break;
        }
    }

    /// <summary>Takes what something costs in goods. False when he hasn't so much, or it isn't sold like that.</summary>
    public bool Take(string name, int cost)
    {
        if (item(name) is not { } means || cost < 1 || stored(means) < cost) return false;
        Give(means, -cost);
        return true;
    }

    /// <summary>The player pays, or gets, what he was shown, as long as that may be right by his clock. Otherwise ours counts.</summary>
    /// <param name="at">What is right by a clock that goes so many milliseconds before ours.</param>
    public static T AsShown<T>(Func<long, T> at, Predicate<T> isShown)
    {
        T[] possible = [.. new[] { 0, -ClocksDiffer, ClocksDiffer }.Select(at)];
        return possible[Math.Max(Array.FindIndex(possible, isShown), 0)];
    }

    Json StoreOf(ItemRecord item) => Belongings.keepingOf(item) == Keeping.Shed ? Shed : Storage;

    public static void Change(Json amounts, string name, long by)
    {
        long amount = amounts.getLong(name) + by;
        if (amount == 0) amounts.remove(name);
        else amounts[name] = amount;
    }

    /// <summary>The command is through: its rewards are given, in their order.</summary>
    internal void Finish()
    {
        foreach (var reward in Rewards)
        {
            int quantity = Applied(reward);
            if (quantity == 0) continue;
            Give(reward.item, quantity);
            if (quantity < 0) Events.Add(("remove", reward.item.itemName, reward.state, -quantity));
            else if (reward.withCreateEventAfterApply) Events.Add(("create", reward.item.itemName, reward.state, quantity));
        }
        foreach (var listener in book.Listeners) listener(this);
        IsAlone = false;
        Rewards.Clear();
        Events.Clear();
        Delivered = null;
        Cause = null;
        CoinsFactor = ExperienceFactor = 1;
        Farm.Rolls = dice.counter;
    }

    int Applied(Reward reward) => Quantities.toApply(reward.item.itemName, reward.requiredQuantity, CoinsFactor, ExperienceFactor);

    /// <summary>So much of an item the player has earned by this command. To watch a film is no work.</summary>
    public long Earned(string? item) => Rewards.Where(reward => reward.item.itemName == item && reward.requiredQuantity > 0 && !reward.isReturned && reward.transactionType != features.Ads.FilmReward).Sum(reward => (long)Applied(reward));

    static Refused Short(Command command, Shortage error) =>
        new($"{command.Name}: {error.item.itemName} {error.current} of {error.required} (code {error.code}).");

    // ---- what the rules ask ----

    public ItemRecord? item(string name) => Content.Items.byName.GetValueOrDefault(name);
    public ItemRecord? item(int id) => Content.Items.byId.GetValueOrDefault(id);
    public IEnumerable<int> allProductItems => Content.Products;
    public Json gameSettings => Content.Settings;
    public int roll(int min, int max, string place) => dice.next(min, max);
    public int locationId => Farm.Location;

    /// <summary>The one for which the player's program was dressed when it began, also when he plays into another.</summary>
    public string season => Farm.Player.getTextOrNull("season") ?? SeasonNow;

    internal string SeasonNow => Seasons.current(Seasons.on(Content.Settings["seasons_settings"], DateTimeOffset.FromUnixTimeMilliseconds(Now)), Farm.Player.getText("game_platform"));

    public Variants variants { get; }
    public long added(string figure) => book.Figures.sum(figure, this);
    public float factor(string figure) => book.Figures.product(figure, this);

    /// <summary>By which players of networks log in.</summary>
    internal IEnumerable<string> Networks => book.NetworkMethods;
    public string platform => Farm.Player.getText("payment_platform");
    public int level => (int)Farm.Amount("level");

    /// <summary>Somebody here takes this player's money.</summary>
    public bool SellsForMoney => book.Tills.Exists(till => till(this));

    /// <summary>His program shows films, as far as the server knows: not because he says so.</summary>
    public bool ShowsFilms => book.Films.Contains(ServerSettings.Everywhere)
        || (Farm.Player.getText("game_platform") is var page && book.Films.Contains(page) && book.IsPlausible(page, Farm.Player.getText("came_by")));

    /// <summary>What is sold for money to this player at a moment, and what is promised to him without.</summary>
    public IEnumerable<Pack> PacksAt(long moment) => (SellsForMoney ? book.Packs.Concat(book.Promotions) : book.Promotions).SelectMany(offers => offers(this, moment));

    public bool isDeveloper => book.Developers.Contains(Farm.Id) || Farm.Id == book.DeveloperHere;
    public bool isMakingMaps => isDeveloper && features.Cheats.IsMakingMaps(Farm);
    public long maxEnergy => EnergyRules.limit(this);
    public long resource(ItemRecord item) =>
        book.Resources.TryGetValue(item.itemName, out var resource) ? resource.Read(this) : Farm.Amount(item.itemName);
    public long stored(ItemRecord item) => StoreOf(item).getLong(item.itemName);
    public bool isUnlocked(int itemId) => Farm.Unlocks.count > 0
        && (Farm.Unlocks.has(itemId.ToString(CultureInfo.InvariantCulture)) || (item(itemId) is { } stored && Storage.getLong(stored.itemName) > 0));

    /// <inheritdoc cref="QuestFacts"/>
    public QuestFacts Quests => book.Quests;

    public bool isQuestActive(int questId) => book.Quests.IsActive(this, questId);
    public bool isQuestCompleted(int questId) => book.Quests.IsCompleted(this, questId);
    public bool isQuestGroupActive(string group) => book.Quests.IsGroupActive(this, group);
    public bool isEventActive(string eventName) => book.Quests.IsEventActive(this, eventName);
    public int clanEffect(string improvement) => book.ClanEffect(this, improvement);
    public int placed(string key) => Farm.Map.Count(Farm.Location, key);
    public int placedElsewhere(string key) => Farm.Map.CountElsewhere(Farm.Location, key);
    public int placedByName(string itemName) => Farm.Map.Count(Farm.Location, itemName);

    /// <summary>The client counts the command in work, too.</summary>
    public int beingCreated(string itemName) => itemName == creating ? 1 : 0;
    public int boughtOf(ItemRecord item) => book.Bought(this, item);
    public bool isDependencyMet(ItemRecord item) => book.IsDependencyMet(this, item);
}
