/*
 * Orders, ship wishes and the board itself are tried on farms that the tests make up. Some tests
 * call the inventors directly within a turn, others send the player's commands, move the clock and
 * read the stored places again. For the large test, settle builds a random farm, canHave decides
 * whether a good can be got there, and price and cost weigh what an order pays against what goes
 * into it. The last two remember their results in dictionaries, since they depend on content and
 * not on the farm.
 */
using System.Diagnostics;
using engine.core.rules.craft;
using engine.core.rules.orders;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What the village writes on the board of farms of every level and kind.</summary>
public sealed class OrderTests(ITestOutputHelper output) : OneFarm
{
    /// <summary>
    /// 10,000 boards at 50 each make 200 farms. The level is 1 + i * 30 / 10,000, so it climbs from
    /// 1 for the first farm to 30 for the last one, at i = 9950.
    /// </summary>
    private const int BOARDS = 10_000, BOARDS_OF_A_FARM = 50, LEVELS = 30;

    private readonly Dictionary<string, double> _costs = [];
    private readonly Dictionary<int, double> _prices = [];

    private Content _content => _farms.Content;

    [Fact]
    public void EveryOrderCanBeFilledAndPays()
    {
        // A fixed seed gives the same farms on each run.
        var random = new Random(1);
        var asked = new HashSet<string>();
        var time = Stopwatch.StartNew();
        var (grown, petty) = (0, 0);
        change(turn =>
        {
            turn.Farm.Part("orders")["begun"] = true; // its first order is a lesson
            OrderInventor inventor = null!;
            // Answers of canHave for the present farm, by item id. They depend on its map and
            // barn, so they are cleared when the next farm is settled.
            var possible = new Dictionary<int, bool>();
            for (int i = 0; i < BOARDS; i++)
            {
                if (i % BOARDS_OF_A_FARM == 0)
                {
                    // The inventor is made after the farm is settled, so that it is never carried
                    // over from one farm to another.
                    settle(turn, 1 + i * LEVELS / BOARDS, random);
                    inventor = new OrderInventor(turn);
                    possible.Clear();
                }
                var board = Json.obj();
                for (int place = 1; place <= OrderRules.maxPlaces(OrderRules.config(turn), turn.level); place++)
                {
                    // Each order is put on the board before the next is invented, so the inventor
                    // is handed all earlier ones of this board.
                    var order = board[$"{place}"] = inventor.Invent(place, board);
                    var goods = order["items"].Select(good => (item: turn.item(good.getInt("i"))!, count: good.getInt("c"))).ToList();
                    foreach (var (item, _) in goods)
                        possible.TryAdd(item.id, canHave(turn, item));
                    bool canBeFilled = goods.Count > 0 && goods.TrueForAll(good => good.count > 0 && possible[good.item.id]);
                    // No good may be named twice within one order.
                    bool isClear = goods.DistinctBy(good => good.item.id).Count() == goods.Count;
                    // The order is weighed as a whole: one good may bring less than it costs if
                    // the others make up for it. Only the selling price counts, not the order's
                    // own reward.
                    bool pays = goods.Sum(good => good.count * price(good.item)) >= goods.Sum(good => good.count * cost(good.item));
                    if (!canBeFilled || !isClear || !pays)
                        Assert.Fail($"level {turn.level}: {string.Join(", ", goods.Select(good => $"{good.count} {good.item.itemName}"))} {(canBeFilled, isClear, pays)}");
                    // From level 25 on, orders whose goods would sell for less than 60 coins are
                    // counted; at the end they must be under 2% of those seen at these levels.
                    if (turn.level >= 25)
                        (grown, petty) = (grown + 1, petty + (goods.Sum(good => good.count * price(good.item)) < 60 ? 1 : 0));
                    asked.UnionWith(goods.Select(good => good.item.itemName));
                }
            }
        });
        output.WriteLine($"{time.Elapsed.TotalSeconds:0.0} s, {asked.Count} goods");
        // Guards against an inventor that passes all checks by asking for the same few goods.
        Assert.True(asked.Count > 60, string.Join(", ", asked));
        Assert.True(petty < grown * .02, $"{petty} of {grown} orders on large farms are for pocket money");
    }

    [Fact]
    public void NobodyTellsAStoryTwiceInAnHour()
    {
        const int Orders = 100, Between = 20;
        change(turn =>
        {
            turn.Farm.Part("orders")["begun"] = true;
            var board = Json.obj();
            var told = new List<int>();
            for (int i = 0; i < Orders; i++)
            {
                int place = 1 + i % 4;
                // The old order goes first, so the inventor sees the place as empty and only the
                // other three orders.
                board.remove($"{place}");
                board[$"{place}"] = new OrderInventor(turn).Invent(place, board);
                told.Add(board[$"{place}"].getInt("n"));
                // The newest story is compared with up to 20 before it: at i = 25 those are
                // numbers 5 to 24.
                Assert.DoesNotContain(told[i], told.SkipLast(1).TakeLast(Between));
            }
        });
    }

    /// <summary>One wagon at a time, never more than half of it, and something rare for each. On large farms it takes thousands.</summary>
    [Theory]
    [InlineData(25, 900, 200, 450, "straw_lark gold box_builder great_hourglass")]
    [InlineData(45, 44_735, 2000, 5000, "straw_lark exp_buff_3 product_yarn gold")]
    public void WhatHeapsUpIsWantedByTheWagon(int level, int wheat, int least, int most, string thanks)
    {
        var wagons = look(turn =>
        {
            turn.Farm.Part("orders")["begun"] = true;
            turn.Farm.Purse["level"] = level;
            turn.Storage["wheat"] = wheat;
            // One inventor serves all 40 boards, and the board is new each time, so what it learns
            // from the farm has to come from the turn.
            var inventor = new OrderInventor(turn);
            var wagons = new List<(int Count, string Thanks)>();
            for (int i = 0; i < 40; i++)
            {
                var board = Json.obj();
                for (int place = 1; place <= 8; place++) board[$"{place}"] = inventor.Invent(place, board);
                // An order with 200 or more of one good counts as a wagon. The limits in the data
                // follow from the barn: 450 is half of 900, while at 44,735 wheat the upper bound
                // of 5000 lies far below half.
                var found = board.Where(order => order["items"].Any(good => good.getInt("c") >= 200)).ToList();
                Assert.InRange(found.Count, 0, 1);
                wagons.AddRange(found.Select(order => (order["items"]["0"].getInt("c"), string.Join(' ', order["iar"].keys.Select(item => turn.item(int.Parse(item))!.itemName)))));
                // A real item is handed over as if the wagon had been filled, so that the next
                // boards are invented for somebody who owns it. Pseudo items such as gold are not
                // given.
                if (found.Count > 0 && turn.Item(wagons[^1].Thanks) is { pseudoItem: false } keepsake) turn.Give(keepsake, 1);
            }
            return wagons;
        });
        Assert.InRange(wagons.Count, 8, 35);
        Assert.All(wagons, wagon => Assert.InRange(wagon.Count, least, most));
        Assert.Equal(thanks, string.Join(' ', wagons.Take(4).Select(wagon => wagon.Thanks)));
        Assert.Single(wagons, wagon => wagon.Thanks == "straw_lark"); // nobody is glad of a second one
    }

    /// <summary>Who can't be helped makes room after three days, or after six if he has something rare for it. Who can be helped asks in other words.</summary>
    [Fact]
    public void NobodyWaitsForEver()
    {
        change(turn =>
        {
            turn.Farm.Purse["level"] = 12;
            turn.Storage["wheat"] = 5;
        });
        // This visit comes before the three orders are written over, so whatever it changes on the
        // board can't touch them.
        play("get_user_data");
        change(turn =>
        {
            // Place 1 can be filled from the 5 wheat in the barn, while 99 and 98 loaves are out
            // of reach. Only place 3 offers gold. The counts differ so that asked() tells the
            // orders apart.
            foreach (var (place, good, count, gold) in new[] { (1, "wheat", 5, 0), (2, "product_bread", 99, 0), (3, "product_bread", 98, 1) })
            {
                var order = turn.Farm.Part("orders")["places"][$"{place}"];
                // The customer is taken from a group that shares one icon, so there is another
                // text for the same figure to change to.
                order["n"] = turn.Content.Settings["order_board_config"]["customers"].Select(name => turn.Item(name.asText())).GroupBy(customer => customer.iconName).First(said => said.Count() > 1).First().id;
                order["items"] = Json.obj(("0", Json.obj(("i", turn.Item(good).id), ("c", count))));
                order["iar"] = gold == 0 ? Json.obj() : Json.obj(($"{turn.Item("gold").id}", Json.obj(("c", gold))));
                order.remove("iatr");
            }
        });
        string before = asked();
        string[] words = said();
        Assert.Equal("5 99 98", before);
        // After two days nothing may have changed, neither goods nor words.
        wait(2);
        Assert.Equal((before, string.Join(' ', words)), (asked(), string.Join(' ', said())));
        // Day three: the 99 loaves are gone, the 98 stay for their gold, and the wheat is asked
        // for in other words.
        wait(1);
        Assert.Equal(("5", "98"), (asked().Split(' ')[0], asked().Split(' ')[2]));
        Assert.DoesNotContain("99", asked());
        Assert.NotEqual(words[0], said()[0]);
        // Day six: now the 98 are gone as well, and the wheat still stands.
        wait(3);
        Assert.DoesNotContain("98", asked());
        Assert.StartsWith("5 ", asked());

        void wait(int days)
        {
            _clock.Move(days * 24 * 3600);
            play("get_user_data");
        }

        string asked() => string.Join(' ', orders().Select(order => order["items"]["0"].getInt("c")));
        string[] said() => [.. orders().Select(order => order.getText("n"))];
        Json[] orders() => look(turn => Enumerable.Range(1, 3).Select(place => turn.Farm.Part("orders")["places"][$"{place}"].clone()).ToArray());
    }

    /// <summary>What takes work comes on top.</summary>
    [Fact]
    public void AShipFirstAsksForWhatLiesInTheBarn()
    {
        change(turn =>
        {
            settle(turn, 25, new Random(3));
            // settle has left random goods in the barn; they are cleared so that only strawberries
            // and feathers can be the wish in stock. ToList is needed because names are removed
            // during the loop.
            foreach (string name in turn.Storage.keys.ToList()) turn.Storage.remove(name);
            turn.Storage.set("strawberry", 1500).set("product_feather", 92);
            for (int ship = 0; ship < 40; ship++)
            {
                var wishes = new ShipInventor(turn).Invent([], Json.empty)["is"];
                // The first wish must be covered by the barn in full, and at least one more must
                // follow it.
                if (ship > 0) // the first one is written
                    Assert.True(wishes.count > 1 && turn.stored(turn.item(wishes[0].getInt("oid"))!) >= wishes[0].getInt("oiq"), wishes.toText());
            }
        });
    }

    [Fact]
    public void APlaceIsHadForAWhileAndAWaitIsMadeShorter()
    {
        change(turn =>
        {
            turn.Farm.Purse["level"] = 5;
            turn.Storage["speed_mixture"] = 4;
        });
        Assert.Equal(4, places().count);
        play("get_user_data"); // its level has opened another one
        play("add_order_place_by_video", 8); // behind all that he will ever have
        play("add_order_place_by_video", 9); // more than the level allows
        // Place 8 was refused and 9 was opened, with three of the four mixtures gone after both
        // requests.
        Assert.Equal(("1 2 3 4 5 9", 1), (string.Join(' ', places().keys), look(turn => turn.Storage.getInt("speed_mixture"))));

        play("decline_order", 2);
        Assert.True(places()["2"].has("until"));
        play("speed_up_declined_order", 2);
        Assert.False(places()["2"].has("until"));

        // One second past seven days: the place that was had for a while is gone, and the five of
        // the level remain.
        _clock.Move(7 * 24 * 3600 + 1);
        play("get_user_data");
        Assert.Equal(5, places().count);

        Json places() => look(turn => turn.Farm.Part("orders")["places"].clone());
    }

    /// <summary>Whatever a level brings, such as new orders, doesn't come with a thing that only asks for one.</summary>
    [Fact]
    public void WhoBuysWhatNeedsALevelReachesNone()
    {
        change(turn => turn.Farm.Purse.set("level", 9).set("coins", 9000));
        play("get_user_data");
        play("decline_order", 2);
        _clock.Move(24 * 3600);
        // Picks any pseudo item that asks for level 2 to 8, below the player's 9, and is bought
        // with coins. A price is a negative quantity, hence the < 0.
        string pot = _content.Items.byName.Values.First(item => item is { pseudoItem: true, paymentItem: false, requiredLevel: > 1 and < 9 } && Price.of(item.dropRoot(), "create", "coins") < 0).itemName;
        play("create", ("className", pot));
        // "until" is still there a day after the refusal, so the purchase has not written a new
        // order in place 2.
        Assert.Equal((1, true), look(turn => (turn.Storage.getInt(pot), turn.Farm.Part("orders")["places"]["2"].has("until"))));
    }

    /// <summary>His clock may go a little before the server's, or after it.</summary>
    [Theory]
    [InlineData(-20, false, 5)]
    [InlineData(20, true, 0)]
    [InlineData(-3600, false, 0)]
    [InlineData(3600, true, 5)]
    public void ABonusEndsWhenThePlayerSeesItEnd(int secondsLeft, bool saysSo, int brings)
    {
        // Twenty seconds either way are forgiven and the player's view holds: 20 s too late still
        // brings 5, and 20 s early brings nothing if his program said that the bonus ended. An
        // hour is too much, and then the server's clock decides.
        long before = look(turn =>
        {
            var order = turn.Farm.Part("orders")["places"]["1"];
            // He gets just what the order asks for, so that it can be completed.
            foreach (var good in order["items"])
                turn.Give(turn.item(good.getInt("i"))!, good.getInt("c"));
            // The ordinary reward is emptied, so any gold comes from the timed one. Its "t" is in
            // seconds, while turn.Now is in milliseconds.
            order["iar"] = Json.empty;
            order["iatr"] = Json.obj(($"{turn.Item("gold").id}", Json.obj(("c", 5), ("t", turn.Now / 1000 + secondsLeft))));
            return turn.Farm.Amount("gold");
        });
        if (saysSo)
            play("remove_additional_reward", 1);
        play("complete_order", 1);
        Assert.Equal(before + brings, look(turn => turn.Farm.Amount("gold")));
    }

    /// <summary>Orders are also written while he is on an island.</summary>
    [Fact]
    public void WhatLiesInTheBarnAtHomeIsThereAtOnce()
    {
        change(turn =>
        {
            turn.Storage["product_bread"] = 5;
            // turn.Storage follows the location: the bread above went to the barn at home, the
            // flour below goes to the island's store. The order of these lines is what the test
            // rests on.
            turn.Farm.Location = 1;
            turn.Storage["product_flour"] = 5;
            var pace = new Pace(turn);
            Assert.Equal((0, false), (pace.Minutes(turn.Item("product_bread"), 5), pace.IsInBarn(turn.Item("product_flour"))));
        });
    }

    /// <summary>Where new farms have it, or beside what the player has built there.</summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData("barn", 1)]
    public void AFarmWithoutABoardFindsOne(string? inItsPlace, int furtherThan)
    {
        var before = look(turn =>
        {
            var board = turn.Farm.Map.All.First(it => it.Item.itemName == "trade_post");
            turn.Farm.Map.Remove(board);
            if (inItsPlace != null)
                turn.Farm.Map.Add(new MapObject { Id = turn.Farm.NextObjectId(), Item = turn.Item(inItsPlace), X = board.X, Y = board.Y });
            return board.Area;
        });
        play("get_user_data");
        // The second visit must find the board that the first has set up, and not add another.
        play("get_user_data");
        change(turn =>
        {
            var board = Assert.Single(turn.Farm.Map.All, it => it.Item.itemName == "trade_post");
            // With 0 both bounds are 0, so the board must stand on its old spot; with 1 it must
            // have moved by 1 to 12 tiles, both directions added up.
            Assert.InRange(Math.Abs(board.X - before.x) + Math.Abs(board.Y - before.y), furtherThan, furtherThan * 12);
            Assert.True(turn.CanPlace(board, board.X, board.Y, board.Rotation));
        });
    }

    private void play(string command, int order) => play(command, ("orderNumber", $"{order}"));

    /// <summary>Another farm: some of what its level opens stands there, and some goods lie in the barn.</summary>
    private void settle(Turn turn, int level, Random random)
    {
        // Level comes first in this list of steps, and the map and barn are emptied before they
        // are filled, so nothing of the farm before is left but its garden beds. About three in
        // four of the animals and workshops within the level are set up, and one in eight of the
        // pseudo items is stored, 1 to 29 of each.
        turn.Farm.Purse["level"] = level;
        foreach (var it in turn.Farm.Map.All.Where(it => it.Item.superClass != "garden_bed_base").ToList())
            turn.Farm.Map.Remove(it);
        foreach (var item in _content.Items.byName.Values.Where(item => item.requiredLevel <= level && (item.shopProduct != null || item.superClass == "factory_base") && random.Next(4) > 0))
            turn.Farm.Map.Add(new MapObject { Id = turn.Farm.NextObjectId(), Item = item });
        foreach (string name in turn.Storage.keys.ToList())
            turn.Storage.remove(name);
        foreach (var item in _content.Items.byName.Values.Where(item => item.pseudoItem && item.requiredLevel <= level && random.Next(8) == 0))
            turn.Storage[item.itemName] = random.Next(1, 30);
    }

    /// <summary>
    /// A good can be had if it is in the barn, unlocked, a seed within the level, or the product of
    /// something on the map. Otherwise a workshop on the map must have a recipe for it whose
    /// ingredients can all be had by the same test, down to the raw ones. craftable_unlock is no
    /// good to be got, so WorkshopRules answers for it.
    /// </summary>
    private static bool canHave(Turn turn, ItemRecord good) =>
        turn.Storage.has(good.itemName) || turn.isUnlocked(good.id) || (good.isSeed && good.requiredLevel <= turn.level)
        || turn.Farm.Map.All.Any(it => it.Item.shopProduct == good.itemName
            || (good.requiredLevel <= turn.level && new Recipe(good, it.Item.itemName) is { exists: true } recipe && taken(recipe).All(part =>
                part.name == "craftable_unlock" ? WorkshopRules.isOpen(turn, good) : canHave(turn, turn.Item(part.name)))));

    /// <summary>What was found out once is no part of it.</summary>
    private static IEnumerable<(string name, int count)> taken(Recipe recipe) =>
        recipe.root[recipe.craftKey].SelectMany(list => list["items"]).SelectMany(entry => entry.members).Where(member => !member.Value.has("unlocker"))
            .Select(member => (member.Key, count: -member.Value.getInt("min_quantity"))).Where(part => part.count > 0);

    /// <summary>
    /// Sums one name over all drops of a list. What is taken has a negative quantity, so the result
    /// is below zero for a price: -10 coins means that 10 are paid.
    /// </summary>
    private static long gain(Json list, string name) => list.Sum(drop => drop["items"].Sum(entry => entry[name].getInt("min_quantity")));

    /// <summary>
    /// Coins for selling one piece, looked up once per item.
    /// </summary>
    private double price(ItemRecord good) =>
        _prices.TryGetValue(good.id, out double known) ? known : _prices[good.id] = gain(good.dropRoot()[OrderRules.SELL], "coins");

    /// <summary>Coins for seeds and feed, of all that goes into one piece.</summary>
    private double cost(ItemRecord good)
    {
        // Needed for more than speed: recipes share ingredients, and each would be worked out
        // again for every good above it.
        if (_costs.TryGetValue(good.itemName, out double known))
            return known;
        // Tried in this order: a seed's price divided by its harvest, then the first recipe found,
        // then the feed of an animal. A seed for 10 coins that yields 2 costs 5 apiece. Recipes
        // and feed call cost again for what goes in, and Math.Max(1, ...) keeps a missing yield
        // from dividing by zero. What fits none of these stays at 0.
        double cost = 0;
        if (good.isSeed)
            cost = -gain(good.dropRoot()["pick"], "coins") / (double)Math.Max(1, gain(good.dropRoot(1)["pick"], good.itemName));
        else if (_content.Items.byName.Values.Select(maker => new Recipe(good, maker.itemName)).Where(recipe => recipe.exists).Take(1).ToArray() is [var recipe])
            cost = taken(recipe).Sum(part => part.count * this.cost(_content.Items.byName[part.name])) / Math.Max(1, gain(recipe.root[recipe.collectKey], recipe.received));
        else if (_content.Items.byName.Values.FirstOrDefault(item => item.shopProduct == good.itemName && item.feedProduct != null) is { } animal)
            cost = this.cost(_content.Items.byName[animal.feedProduct!]);
        return _costs[good.itemName] = cost;
    }
}
