/*
 * Checks that the client's RewardManager and the server's DropRules draw identical rewards, and
 * that costs are collected, reported and applied correctly. The constructor gives both sides the
 * same items, facts, level and salt. The main test then builds random reward roots, starts both
 * sides from one counter and compares the results and the counter they end on. Any input given to
 * one side alone would make them drift apart.
 */
using engine.core.config;
using engine.core.managers.random;
using engine.core.xml;

namespace larkmoor.tests;

public sealed class RewardManagerTests : IDisposable
{
    private const string SALT = "salt-for-the-test";
    /// <summary>
    /// "nobody" has no record in the constructor, so the random roots also name an item that
    /// neither side knows.
    /// </summary>
    private static readonly string[] NAMES = ["coins", "level", "wood", "stone", "ax", "bed", "random_present", "wheat", "apple", "nobody"];

    private readonly TestGame _game = new();
    /// <summary>
    /// The "77" must equal the id that User passes to its base, and the salt must equal
    /// RandomManager's, or the two sides would roll differently.
    /// </summary>
    private readonly FarmStub _server = new() { dice = new SharedRoll("77", SALT), level = 7 };
    private readonly Rewards _rewards;
    private readonly User _player = new() { level = 7, game_coins = 100 };

    public RewardManagerTests()
    {
        string[] records =
        [
            """{"id":1,"itemName":"coins","itemType":"reward"}""",
            """{"id":2,"itemName":"level","itemType":"reward"}""",
            """{"id":3,"itemName":"wood","itemType":"inventory","canBeGotAtLocations":"1,2"}""",
            """{"id":4,"itemName":"stone","itemType":"inventory"}""",
            """{"id":5,"itemName":"ax","itemType":"unlock"}""",
            """{"id":6,"itemName":"bed","itemType":"field"}""",
            """{"id":7,"itemName":"random_present","itemType":"reward"}""",
            """{"id":8,"itemName":"wheat","itemType":"inventory","isPlantProduct":true,"isRandomGift":true,"availableOnLocations":"all"}""",
            """{"id":9,"itemName":"apple","itemType":"inventory","isPlantProduct":true,"isRandomGift":true,"requiredLevel":5}""",
        ];
        var config = new Config();
        foreach (string record in records)
        {
            _server.add(record);
            config.add(new ItemMeta(Json.parse(record)));
        }
        config.setProducts(Json.array(9, 8));
        _server.allProductItems = [9, 8];
        // "6" is the id of the bed, the one producer used in the random test.
        _server.counts["6"] = 4;
        _server.active.UnionWith(["quest:3", "event:fair"]);

        GameContext.dynamicConfig = config;
        GameContext.gameManager = new Manager { userManager = new Users(_player) };
        var facts = FarmFacts.instance;
        // The client's counts are read from the server's own dictionary, but the quest and event
        // answers are written out a second time. They must match the names put into _server.active
        // above.
        facts.placedUnder = key => _server.counts.GetValueOrDefault(key);
        facts.questActive = id => id == 3;
        facts.eventActive = name => name == "fair";
        _rewards = new Rewards();
        GameContext.gameManager.rewardManager = _rewards;
        _server.platform = "";
        RandomManager.instance.salt = SALT;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ClientAndServerDrawTheSame()
    {
        int rolls = 0;
        for (int seed = 0; seed < 400; seed++)
        {
            // Seeding by the loop number makes a failing case repeatable. Upper bounds of Next are
            // exclusive: the multiplier is 1 to 3, the state 0 to 2, and the counter may start
            // below zero.
            var chance = new Random(seed);
            var root = randomRoot(chance);
            int counter = chance.Next(-5, 1_000_000);
            int multiplier = chance.Next(1, 4);
            int state = chance.Next(3);
            var producer = chance.Next(2) == 0 ? null : "bed";

            answer(counter);
            var client = _rewards.getDropsBonusesRewards(
                ObjectManager.getMetaByName(producer), root, "pick", true, multiplier, state: state);

            _server.dice.counter = counter;
            var server = new DropRules<Reward>(_server, item => new Reward(item)).collect(new DropRequest(root, "pick")
            {
                producer = producer == null ? null : _server.item(producer),
                multiplier = multiplier,
                state = state,
            });

            // Equal rewards are not enough: both sides must also have used up the same number of
            // rolls, or their next draw would differ.
            Assert.Equal(server.Select(text), client.Select(text));
            Assert.Equal(_server.dice.counter, RandomManager.instance.roll);
            rolls += _server.dice.counter - counter;
        }
        // Guards against a test that passes because nothing was random. The 400 roots must
        // together use more than 400 rolls, over one per root on average.
        Assert.True(rolls > 400, "the roots leave too little to chance to prove anything");
    }

    [Fact]
    public void ACommandCollectsWhatItCostsAndThrowsWhatIsMissing()
    {
        var bed = ObjectManager.getMetaByName("bed")!;
        var root = Json.parse("""{"pick":[{"items":[{"coins":{"min_quantity":-20}},{"wood":{"min_quantity":-1}}]}],"sell":[{"items":[{"coins":{"min_quantity":-20}}]}]}""");

        var command = new Command();
        command.urlVars["quantity"] = "2";
        // Two beds at -20 coins make -40. Processing just collects the reward in the command; the
        // player's coins fall from 100 to 60 when applyReward is called below.
        _rewards.processActionRewards(bed, root, "sell", command, state: 1);
        Assert.Equal(-40, Assert.Single(command.rewards).requiredQuantity);
        Assert.Equal(("test", "bed", 1, 2), (command.events[0].eventName, command.events[0].itemName, command.events[0].objectState, command.events[0].count));
        command.rewards[0].applyReward(command);
        Assert.Equal(60, _player.game_coins);

        // The same command still holds the 40 coins of the sale, so another 2 × 20 brings the need
        // to 80 against the 60 left. Wood needs 2 × 1 and there is none. Both shortages arrive in
        // one error, in the order of the items.
        var error = Assert.Throws<ResourceMultipleError>(() => _rewards.processActionRewards(bed, root, "pick", command));
        Assert.Equal("code:1 metaName:coins reqQuantity:80 curQuantity:60", error.errors[0].ToString());
        Assert.Equal("code:1 metaName:wood reqQuantity:2 curQuantity:0", error.errors[1].ToString());
    }

    [Fact]
    public void PremiumNeedsAReason()
    {
        var gold = new ItemMeta { itemName = "gold" };
        // Gold is refused at construction when the third argument, the transaction type, is left
        // out.
        var error = Assert.Throws<NotSupportedException>(() => new RewardItem(gold, 1));
        Assert.Equal("Can not apply premium reward without transactionType", error.Message);
        Assert.Equal(5, new RewardItem(gold, 5, 70).requiredQuantity);
    }

    /// <summary>
    /// Hands the client its counter the way a server answer does, as an attribute of game_data,
    /// while the server's dice are set directly.
    /// </summary>
    private static void answer(int counter)
    {
        var document = XmlDocument.fromText($"<game_data pseudo_counter='{counter}'/>");
        RandomManager.instance.loadState(new Command { gameDataXmlAttrs = document.getFirstElementWithTagName("game_data").attributes });
    }

    /// <summary>
    /// Rewards are compared through this text, so a property missing here is not compared between
    /// the sides.
    /// </summary>
    private static string text(Reward reward) =>
        $"{reward.item.itemName} {reward.requiredQuantity} {reward.state} {reward.dropName} {reward.isDropRandom} {reward.unlockerName} {reward.isHidden} {reward.transactionType} {reward.producer?.itemName}";

    /// <summary>
    /// Builds one to four drops with one to three items each. The ranges are chosen to fall on both
    /// sides of the rules: levels 5 to 9 around the player's 7, and quests 3 and 4 of which 3 is
    /// active. min_value may exceed max_value, for example 3 against 1, and both sides must treat
    /// that alike.
    /// </summary>
    private static Json randomRoot(Random chance)
    {
        var drops = Json.array();
        for (int count = chance.Next(1, 5); count > 0; count--)
        {
            var drop = Json.obj(("name", "drop" + count));
            maybe(drop, "roll", chance.Next(0, 6), 2);
            maybe(drop, "need_active_quest", Json.array(3, 4), 5);
            maybe(drop, "need_user_level", chance.Next(5, 10), 5);
            maybe(drop, "disabled_on_locations", "0", 9);
            var items = drop.arrayAt("items");
            for (int entries = chance.Next(1, 4); entries > 0; entries--)
            {
                var entry = Json.obj();
                maybe(entry, "min_value", chance.Next(1, 4), 3);
                maybe(entry, "max_value", chance.Next(1, 6), 3);
                maybe(entry, "min_quantity", chance.Next(-6, 4), 2);
                maybe(entry, "max_quantity", chance.Next(4, 9), 2);
                maybe(entry, "inc_percent_by_count", chance.Next(5, 60), 4);
                maybe(entry, "unlocker", "ax", 5);
                maybe(entry, "is_hidden", true, 5);
                maybe(entry, "products_filter_flags", "is_plant_product", 2);
                items.add(Json.obj((NAMES[chance.Next(NAMES.Length)], entry)));
            }
            drops.add(drop);
        }
        // About a third of the roots carry "pick_since_4" while the callers ask for "pick".
        return Json.obj((chance.Next(3) == 0 ? "pick_since_4" : "pick", drops));

        // Sets the key in one of oneOf cases on average. The value is drawn before the call, so it
        // uses up chance even when it is not set.
        void maybe(Json node, string key, Json value, int oneOf)
        {
            if (chance.Next(oneOf) == 0)
                node.set(key, value);
        }
    }

    private sealed class Config : DynamicConfig
    {
        public void add(ItemMeta meta) => allItemsByName[meta.itemName] = allItemsById[meta.id] = meta;

        public void setProducts(Json ids) => allProductItems = ids;
    }

    private sealed class User() : GameUser("77", null!);

    private sealed class Users(GameUser player) : UserManager
    {
        public override GameUser player { get; } = player;
    }

    private sealed class Manager : GameManager;

    private sealed class Command : GameAction
    {
        public override string name => "test";

        public override void processLocal()
        {
        }
    }

    private sealed class Rewards : RewardManager
    {
        public override void applyResourceThrowGetter(RewardItem reward, GameAction action) => applyUserResource(reward);
    }
}
