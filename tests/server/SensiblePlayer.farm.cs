/*
 * Tends the farm and shops for it. work ranks all that is ready, takes the most pressing, and
 * handles things of a kind in one batch; if the batch fails, it tries them one at a time through
 * bed, tend or pick. Seeds are chosen from the wishes first and by experience per time otherwise.
 * spend buys at most one thing per call, by usefulness and then by price. Both lower the shared
 * wishes as they go, so a plan that fails has to be followed by reconsider.
 */
using engine.core.rules.cycle;
using larkmoor.server;
using larkmoor.server.features;

namespace larkmoor.tests;

/// <summary>His farm: beds, animals, trees, wild things, and what he buys for it.</summary>
public sealed partial class SensiblePlayer
{
    /// <summary>So many of a kind are enough for him, and after so many deeds he looks up again.</summary>
    private const int ENOUGH = 5, FIELD = 48, DEEDS = 40, GREAT = 5000;

    /// <summary>
    /// Names of what he has bought himself. They keep him from buying the same pretty thing twice,
    /// and the diary from listing a name twice.
    /// </summary>
    private readonly HashSet<string> _owned = [];

    /// <summary>What somebody asked for comes first. All that is alike goes in one go, as long as there is enough for it.</summary>
    private bool work()
    {
        bool didSomething = false;
        // Sorting comes before the cut to 40, so the least pressing are left for the next call.
        // Groups keep the order in which their first member appears, so one wanted wild thing also
        // brings forward the other wild things among the 40. Empty beds form a group of their own,
        // because they need a seed and ripe ones don't.
        foreach (var alike in look(turn => around(turn).Where(it => !(it.Deadline > turn.Now) && FarmCycle.of(it.Item) != null)
            .Select(it => (it.Id, it.Item, it.State, rank: rankOf(turn, it))).Where(it => it.rank < int.MaxValue).OrderBy(it => it.rank).Take(DEEDS)
            .GroupBy(it => (it.Item.superClass, isEmpty: it.Item.superClass == "garden_bed_base" && it.State == BedCycle.WAIT)).ToList()))
        {
            // Has to come before the batch, which uses up the feed and water of all of them
            // together.
            if (alike.Key.superClass is "animal_base" or "fruit_tree_base")
                stockUp(alike.Select(it => (it.Item, it.State)));
            var deeds = alike.Key.isEmpty ? sowing(alike.Select(it => it.Id)) : [.. alike.Select(it => pick(it.Id, it.Item))];
            bool isWild = alike.Key.superClass == "wild_object_base";
            // Each stroke is reckoned as one energy, so 10 wild things with 4 energy left become 4
            // deeds.
            if (isWild)
                deeds = [.. deeds.Take((int)look(turn => turn.resource(turn.Item("energy"))))];
            if (isWild ? act(deeds) : earn(sourceOf(alike.Key.superClass), () => act(deeds)))
                didSomething = true;
            else
            {
                // sowing has already taken its seeds off the wishes, though the batch didn't go
                // through; building them anew puts those back before the single tries.
                reconsider();
                foreach (var (id, item, state, _) in alike)
                    didSomething |= item.superClass == "garden_bed_base" ? bed(id, state) : isWild ? deeds.Count > 0 && act([pick(id, item)]) : tend(id, item);
            }
            // The remaining groups were ranked before any of this happened, so he leaves them when
            // time is up or levelUp reports something.
            if (_sessionEnds <= 0 || levelUp())
                break;
        }
        return didSomething;
    }

    /// <summary>Feed and water for all of them. What he can't buy he makes.</summary>
    private void stockUp(IEnumerable<(ItemRecord item, int state)> hungry)
    {
        // Costs are negative counts. Three animals that eat 2 each, with 4 in store, give 6 - 4 =
        // 2 missing; what the store covers is dropped.
        foreach (var (food, missing) in look(turn => hungry.SelectMany(it => Price.all(it.item.dropRoot(it.state), "pick")).Where(part => part.count < 0).GroupBy(part => part.name)
            .Select(part => (turn.Item(part.Key), -part.Sum(one => one.count) - turn.stored(turn.Item(part.Key)))).Where(part => part.Item2 > 0).ToList()))
        {
            // The price is negative too, so subtracting it raises the limit: 2 missing at 5 coins
            // each need more than 70, which leaves him over 60.
            if (food.shoppable && Coins > 60 - Price.of(food.dropRoot(), "create", "coins") * missing)
                act(6, "create", ("className", food.itemName), ("quantity", $"{missing}"));
        }
    }

    private static string sourceOf(string? superClass) => superClass switch { "garden_bed_base" => "fields", "animal_base" => "animals", "fruit_tree_base" => "trees", _ => "other" };

    /// <summary>
    /// Wild things get a single stroke per deed; one that needs more comes up again in a later
    /// round.
    /// </summary>
    private static Deed pick(int id, ItemRecord item) =>
        item.superClass == "wild_object_base" ? new(2.5, "pick", ("itemID", $"{id}"), ("chops", "1")) : new(.7, "pick", ("itemID", $"{id}"));

    private List<Deed> sowing(IEnumerable<int> beds) => look(turn =>
    {
        // Nothing is paid while the batch is planned, so the coins are counted down here: with 100
        // and a seed at 30, three beds get it and the fourth has 10 to choose with.
        long coins = Coins;
        var deeds = new List<Deed>();
        foreach (int id in beds)
        {
            if ((askedSeed(turn, coins) ?? bestSeed(turn, coins)) is not { } seed)
                break;
            coins -= priceOf(seed);
            // Done while planning, so that the next bed sees one wish fewer and no seed is sown
            // more often for a quest than it asks.
            sown(seed);
            deeds.Add(new(.5, "pick", ("itemID", $"{id}"), ("plantID", $"{seed.id}")));
        }
        return deeds;
    });

    /// <summary>
    /// Lower goes first: 0 for wild things that are wanted, 1 for animals, trees and the like, 2
    /// for beds, 3 for other wild things. int.MaxValue leaves it out altogether.
    /// </summary>
    private int rankOf(Turn turn, MapObject it)
    {
        switch (it.Item.superClass)
        {
            case "wild_object_base":
                if (turn.resource(turn.Item("energy")) <= 0)
                    return int.MaxValue;
                if (wishes.Materials.Contains(it.Item.rewardItem ?? "") || it.Item.taskTagsAsList.Exists(wishes.Materials.Contains))
                    return 0;
                // While something is awaited, energy isn't spent on wild things that nobody asked
                // for.
                return TakesPart && wishes.IsAwaited ? int.MaxValue : 3;
            case PetCycle.CLASS or PostCycle.CLASS:
            case var _ when it.More[MapObject.Prepared].members.Any(cost => Quantities.owned(turn, turn.Item(cost.Key)) < -cost.Value.asLong()): // a chest that he can't open yet
                return int.MaxValue;
            // With no feed in store and hardly any coins to buy it, trying would only fail. The
            // same goes for a tree, which needs 2 water.
            case "animal_base" when it.State == AnimalCycle.WAIT && it.Item.feedProduct is { } feed && turn.Storage.getLong(feed) == 0 && Coins < 60:
            case "fruit_tree_base" when it.State == TreeCycle.WAIT && turn.Storage.getLong("water") < 2 && Coins < 60:
                return int.MaxValue;
            default:
                return it.Item.superClass == "garden_bed_base" ? 2 : 1;
        }
    }

    private bool bed(int id, int state)
    {
        if (state != BedCycle.WAIT)
            return earn("fields", .7, "pick", ("itemID", $"{id}"));
        // Here the wish is lowered only after the seed is in the ground, unlike in sowing, so a
        // failure needs no repair.
        if (look(turn => askedSeed(turn, Coins) ?? bestSeed(turn, Coins)) is not { } seed || !earn("fields", .5, "pick", ("itemID", $"{id}"), ("plantID", $"{seed.id}")))
            return false;
        sown(seed);
        return true;
    }

    private void sown(ItemRecord seed)
    {
        // May fall below 0 when bestSeed picks a seed whose wish is already met; askedSeed looks
        // only at those above 0.
        if (wishes.Sow.TryGetValue(seed.itemName, out int left))
            wishes.Sow[seed.itemName] = left - 1;
    }

    private bool tend(int id, ItemRecord item)
    {
        if (item.superClass == "wild_animal_base" && look(turn => turn.resource(turn.Item("energy"))) <= 0)
            return false; // it is quicker than he is now
        string source = sourceOf(item.superClass);
        // Tries as it is, then once more if feed could be bought. buyFeed returns false when
        // nothing was bought, and then there is no second try.
        return earn(source, .7, "pick", ("itemID", $"{id}")) || (buyFeed(item) && earn(source, .7, "pick", ("itemID", $"{id}")));
    }

    private bool buyFeed(ItemRecord item)
    {
        string? need = item.feedProduct ?? (item.superClass == "fruit_tree_base" ? "water" : null);
        // With 2 or more in store, lack of feed isn't taken for the reason, and nothing is bought.
        return need != null && look(turn => turn.Storage.getLong(need)) < 2 && Coins > 60 && act(6, "create", ("className", need), ("quantity", "5"));
    }

    private static long priceOf(ItemRecord seed) => (long)-Price.of(seed.dropRoot(), "create", "coins");

    /// <summary>
    /// The coins are passed in rather than read, so that sowing can ask with what its plan has
    /// left.
    /// </summary>
    private static bool isOpen(Turn turn, ItemRecord seed, long coins) => seed.isSeed && seed.requiredLevel <= turn.level && priceOf(seed) <= coins;

    private ItemRecord? askedSeed(Turn turn, long coins) =>
        wishes.Sow.Where(wish => wish.Value > 0).Select(wish => turn.Item(wish.Key)).FirstOrDefault(seed => isOpen(turn, seed, coins));

    /// <summary>What brings most in the time that he stays; the slowest one before he leaves.</summary>
    private ItemRecord? bestSeed(Turn turn, long coins) =>
        _seeds.Where(seed => isOpen(turn, seed, coins)).MaxBy(seed => seed.stageTime(0) / 1000 is var time && time < _sessionEnds
            ? Price.of(seed.dropRoot(1), "pick", "exp") / Math.Max(time, 60.0)
            : Price.of(seed.dropRoot(1), "pick", "exp") / Math.Max(time, BREAK));

    /// <summary>
    /// Found once and then kept, so level and price have to be checked at each use, in isOpen.
    /// </summary>
    private List<ItemRecord> _seeds => field ??= look(turn => turn.Content.Items.byId.Values.Where(item => item.isSeed).ToList());

    // ---- the shop ----

    /// <summary>What somebody asks for, then workshops, then animals and trees, and something pretty when he has coins to spare.</summary>
    private bool spend(bool onlyAsked = false)
    {
        long coins = Coins;
        var wanted = look(turn =>
        {
            // Time offers are taken only when asked for, even on an ordinary visit to the shop.
            var open = _goods.Where(it => it.item.requiredLevel <= turn.level && DayOffers.IsOn(turn, it.item) && Conditions.isSold(turn, it.item) && (!(onlyAsked || it.item.isTimeOffer) || wishes.ToBuy.Contains(it.item.itemName)) && !Limits.isReached(turn, it.item) && hasMaterials(turn, it.item) && hasHome(turn, it.item)).ToList();
            // The cheapest thing of use 0 or 1, even if he can't pay for it yet; 0 if there is
            // none, which never counts as saving.
            double next = open.Where(it => usefulness(turn, it.item) <= 1).Select(it => it.price).DefaultIfEmpty(0).Min();
            // With 1000 coins and a workshop at 1500 ahead, animals may cost up to 250 and pretty
            // things are out. With nothing to save for, the limits are 500 and 250. A pretty thing
            // above GREAT may take four fifths of his coins, so one at 8000 needs 10000.
            return open.Select(it => (it.item, it.price, use: usefulness(turn, it.item)))
                // He saves for the great things, and buys the small ones beside them.
                .Where(it => it.use < 4 && it.price <= it.use switch { <= 1 => coins, 2 => coins / (next > coins ? 4 : 2), _ => next > coins ? 0 : it.price > GREAT ? coins * .8 : coins / 4 })
                .OrderBy(it => it.use).ThenBy(it => it.price).Select(it => it.item).FirstOrDefault();
        });
        if (wanted == null || place(wanted) is not { } at || !act(12, "create", ("className", wanted.itemName), ("x", $"{at.x}"), ("y", $"{at.y}")))
            return false;
        if (_owned.Add(wanted.itemName))
            Diary.Bought.Add(wanted.itemName);
        // Taken off at once, or the next call would buy it again before the wishes are rebuilt.
        wishes.ToBuy.Remove(wanted.itemName);
        return true;
    }

    /// <summary>0 what is asked for, 1 a new workshop or building, 2 what gives something, 3 what is pretty and new, 4 nothing for him.</summary>
    private int usefulness(Turn turn, ItemRecord item)
    {
        // Comes before the counting, so a quest can get him a sixth animal although ENOUGH is 5.
        if (wishes.ToBuy.Contains(item.itemName))
            return 0;
        int count = turn.placedByName(item.itemName);
        return item.superClass switch
        {
            "factory_base" or "pick_decor_base" => count == 0 ? 1 : 4,
            "animal_base" or "fruit_tree_base" => count < ENOUGH && !item.isChild ? 2 : 4,
            "garden_bed_base" => count < FIELD ? 2 : 4,
            _ => _owned.Contains(item.itemName) ? 4 : 3,
        };
    }

    /// <summary>
    /// Only pets need one: the thing they depend on must already stand on the farm.
    /// </summary>
    private static bool hasHome(Turn turn, ItemRecord item) => item.superClass != PetCycle.CLASS || around(turn).Any(it => it.Item.id == item.dependencyObjectType);

    /// <summary>A quest in his book still wants it.</summary>
    public static bool isAskedFor(Turn turn, string action) => new PlayerQuests(turn) is var quests
        && quests.Active.Any(quest => quest.Goals.Where((goal, at) => goal.action == action && !quests.Rules.isReady(quest, at)).Any());

    /// <summary>
    /// Coins are passed over here, because spend weighs the price itself.
    /// </summary>
    public static bool hasMaterials(Turn turn, ItemRecord item) =>
        Price.all(item.dropRoot(), "create").All(part => part.count >= 0 || part.name == "coins" || turn.Storage.getLong(part.name) >= -part.count);

    /// <summary>
    /// Kept after the first look, with prices. What costs no coins is left out, so spend never
    /// considers it.
    /// </summary>
    private List<(ItemRecord item, double price)> _goods => field ??= look(turn => turn.Content.Items.byId.Values
        .Where(item => item is { shoppable: true, itemType: "field" }).Select(item => (item, -Price.of(item.dropRoot(), "create", "coins"))).Where(it => it.Item2 > 0).ToList());

    /// <summary>
    /// Tries up to 2000 random spots, x from 0 to 59 and y from 10 to 77, as the upper bounds are
    /// exclusive. Null means that none was hit, not that the farm is full.
    /// </summary>
    private (int x, int y)? place(ItemRecord item) => look<(int, int)?>(turn =>
    {
        var ghost = new MapObject { Id = 0, Item = item };
        for (int i = 0; i < 2000; i++)
        {
            int x = _random.Next(0, 60), y = _random.Next(10, 78);
            if (turn.CanPlace(ghost, x, y, 0))
                return (x, y);
        }
        return null;
    });
}
