/*
 * Plays the winter park for an imagined player on a clock moved by hand, and checks how fast it
 * grows and what is left over. The two longer tests call begin, then move the clock and call
 * visit, which gathers rewards and works through orders, boxes, workshop and houses until nothing
 * goes or he is content. Commands go through play, which fails the test on a refusal and drops the
 * cached turn. The helpers look and see fetch a new one when needed, so each decision rests on the
 * state after the last command.
 */
using engine.core.rules;
using engine.core.rules.craft;
using engine.core.rules.cycle;
using engine.core.rules.park;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Whether the winter park is worth coming back to: it grows for weeks, each day brings something, and nothing heaps up for which there is no use.</summary>
[Trait("speed", "slow")]
public sealed class ParkWinterTests(ITestOutputHelper output) : IDisposable
{
    /// <summary>
    /// PATIENCE counts days without anything new, ENOUGH the rounds at an endless house that a
    /// stock may pay for.
    /// </summary>
    private const int DAYS = 56, LEVEL = 24, ALL = 50, PATIENCE = 4, ENOUGH = 8, EVENINGS = 5, PLAYERS = 6;

    /// <summary>He looks in five times a day.</summary>
    private static readonly int[] Hours = [9, 2, 4, 5, 4];

    /// <summary>Or he has a quarter of an hour after supper. Minutes between his rounds.</summary>
    private static readonly int[] Evening = [0, 5, 10];

    private readonly ManualClock _clock = new();
    private readonly FarmStore _store = new(null);
    private Farms _farms = null!;
    private string _farm = "";
    /// <summary>
    /// The state as last read, or null when a command has been played since.
    /// </summary>
    private Turn? _turn;
    private string? _refused;
    private int _batches;

    /// <summary>Hands that came in a day, by what brought them.</summary>
    private readonly Dictionary<string, long> _earned = [];

    /// <summary>Pieces that the workshop has made.</summary>
    private readonly HashSet<string> _made = [];

    /// <summary>How often he has finished something at a house where one can always go on.</summary>
    private int _rounds;

    /// <summary>With so many finished houses he is content for today.</summary>
    private int _enough = int.MaxValue;

    public void Dispose() => _store.Dispose();

    /// <summary>He first comes when the first quests are done, with what they bring.</summary>
    private void begin()
    {
        _farms = new Farms(_store, Content.Share(TriedContent.Own), new FeatureBook(), "salt", _clock);
        // Keeps the answer to the latest command, null if it was accepted, for play to check.
        _farms.Received += (_, _, refusal) => _refused = refusal;
        _farm = _farms.Found();
        _made.Clear();
        (_turn, _batches) = (null, 0);
        look(turn => turn.Farm.Purse["level"] = LEVEL);
        look(turn => turn.Farm.Location = Conditions.CHRISTMAS_PARK);
        look(turn =>
        {
            foreach (var (item, count) in new[] { ("santa_staff", 60), ("hospitable_elf", 1), ("elf_with_present", 1), ("snowball", 20), ("gold", 500) })
                turn.Give(turn.Item(item), count);
            return 0;
        });
    }

    /// <summary>Whoever has a quarter of an hour after supper sees a house finished in it, and goes to bed. So it is for everybody, whatever his luck.</summary>
    [Fact]
    public void EachEveningAHouseIsFinished()
    {
        for (int player = 1; player <= PLAYERS; player++)
        {
            begin();
            for (int evening = 1; evening <= EVENINGS; evening++)
            {
                // One house more than he starts the evening with: with 4 finished he stops at 5.
                // The loop in visit reads this, so later rounds of the same evening only gather
                // rewards once it is reached.
                _enough = look(finished) + 1;
                foreach (int minutes in Evening)
                {
                    _clock.Move(minutes * 60);
                    visit();
                }
                output.WriteLine($"player {player}, evening {evening}: {look(describe)}");
                Assert.True(look(finished) >= _enough, $"no house was finished on evening {evening}");
                // The rounds take 0 + 5 + 10 = 15 minutes, so the other 1425 bring him back at the
                // same hour next evening.
                _clock.Move((24 * 60 - Evening.Sum()) * 60);
            }
        }
    }

    /// <summary>One hold of the glove may spend all hands that he comes with: that is a beginning, and no flood of boxes.</summary>
    [Fact]
    public void TheFirstHandsBringALevelOrTwo()
    {
        begin();
        // The number of hands is put in as experience, as if each one gave a point.
        Assert.InRange(see(park => park.locationLevelForExp(park.santaStaff)), 2, 3);
    }

    [Fact]
    public void AParkGrowsForWeeks()
    {
        begin();
        int risen = 0, lastRise = 0, whole = 0;
        for (int day = 1; day <= DAYS; day++)
        {
            foreach (int hours in Hours)
            {
                _clock.Move(hours * 3600);
                visit();
            }
            output.WriteLine($"day {day}: {look(describe)}; hands from {string.Join(", ", _earned.OrderByDescending(it => it.Value).Select(it => $"{it.Key} {it.Value}"))}");
            // Finished rounds count like new stages, so the park still counts as moving when every
            // house stands complete.
            if (look(stages) + _rounds > risen)
                (risen, lastRise) = (look(stages) + _rounds, day);
            if (whole == 0 && look(stages) == ALL)
                whole = day;
            Assert.True(day - lastRise <= PATIENCE, $"nothing new has stood in the park for {PATIENCE} days on day {day}");
            // What he holds at nightfall may not exceed what the day brought; otherwise hands pile
            // up from day to day. The sums are cleared after this, so each day is judged alone.
            Assert.True(see(park => park.santaStaff) <= _earned.Values.Sum(), $"hands have nothing to do on day {day}");
            _earned.Clear();
            if (day == 1)
                Assert.InRange(risen, 8, 18);
        }
        // If the park was never complete, whole is still 0 and fails here too.
        Assert.InRange(whole, 32, 45);
        // Only costs count, which are the negative parts of a price. A part of -5 allows a stock
        // of 5 * 8 = 40, and 41 fails.
        Assert.DoesNotContain(look(turn => houses(turn).Where(isEndless).SelectMany(it => Price.all(it.Item.clickerConfig, "produce_build")).Where(part => part.count < 0)
            .Select(part => (part.name, stock: Quantities.owned(turn, turn.Item(part.name)), part.count)).ToList()), good => good.stock > -good.count * ENOUGH);
    }

    private static IEnumerable<MapObject> houses(Turn turn) => turn.Farm.Map.On(Conditions.CHRISTMAS_PARK).Where(it => it.Item.superClass == ClickerCycle.CLASS);
    private static int finished(Turn turn) => houses(turn).Count(it => it.Item.itemName!.EndsWith('3'));
    /// <summary>
    /// The last character of the name is the stage: a name ending in 1 adds 0, one ending in 3 adds
    /// 2. ALL is thus what 25 houses ending in 3 add up to.
    /// </summary>
    private static int stages(Turn turn) => houses(turn).Sum(it => it.Item.itemName![^1] - '1');

    private string describe(Turn turn)
    {
        var park = new PlayersPark(turn);
        string stored = string.Join(", ", new[] { "santa_staff", "snowball", "fir_candy", "christmas_key", "fir_timber", "fir_lights", "fir_ribbon" }.Select(item => $"{item} {Quantities.owned(turn, turn.Item(item))}"));
        return $"{stages(turn)} of {ALL} stages and {_rounds} rounds, {houses(turn).Count(isWorkedOut)} lack material; level {park.locationLevel}, charm {park.attractivenessLevel}, dog {park.levelDog(park.dogExp)}, orders {turn.Farm.Part("park_orders").getInt("done")}; {stored}";
    }

    /// <summary>
    /// Extra holds the chops done so far. A house that needs none is never worked out, and so is
    /// not offered for completion.
    /// </summary>
    private static bool isWorkedOut(MapObject it) => it.Item.needChops > 0 && it.Extra >= it.Item.needChops;

    /// <summary>
    /// Completing such a house yields the same item again, so stages stays as it was and only
    /// _rounds shows the work.
    /// </summary>
    private static bool isEndless(MapObject it) => it.Item.produceBuild == it.Item.itemName;

    private void visit()
    {
        play("get_user_data");
        // The list is made before the first command, since each command changes the farm and drops
        // the turn. The number of rewards follows from the time since the house began.
        foreach (var it in look(turn => houses(turn).Where(it => it.Item.rewardLimit > 0 && !(it.Deadline > turn.Now)).ToList()))
            earn("houses", "get_reward", ("itemID", $"{it.Id}"), ("reward_count", $"{look(turn => ClickerCycle.rewardsWithinLimit(it.Item, turn.Now - it.More.getLong("began")))}"));
        foreach (var elf in ElfKind.all.Where(elf => elf.canBeObtained))
        {
            // The state is read anew for each step, so an elf whose reward has just been taken can
            // be sent off again in the same visit if he then waits.
            if (state(elf) == ParkState.REWARD_STATE) earn("elves", "elf_take_reward", ("elfName", elf.serverName));
            if (see(park => park.needImproveElf(elf.name))) play("elf_improve", ("elfName", elf.serverName));
            if (state(elf) == ParkState.WAIT_STATE) play("elf_search", ("elfName", elf.serverName));
        }
        foreach (string deed in ParkState.dogInteractions)
        {
            // The price is negative, so -3 asks for at least 3 snowballs. The dog must also have
            // rested since this deed.
            if (look(turn => new PlayersPark(turn) is var park && park.dogNextTick(deed) <= turn.Now && park.snowball >= -price(park.objectInteraction(deed)![0])))
                earn("dog", "interact_with_dog", ("interaction", deed), ("nextTick", $"{look(turn => turn.Now + new PlayersPark(turn).dogRest(deed))}"));
        }
        if (look(turn => turn.Farm.Map.On(Conditions.CHRISTMAS_PARK).FirstOrDefault(it => it.Item.superClass == "pick_decor_base" && !(it.Deadline > turn.Now))) is { } slide)
            play("pick", ("itemID", $"{slide.Id}"));
        if (see(park => park.christmasKey) > 0)
            earn("chests", "pick", ("itemID", $"{look(turn => turn.Lay(turn.Item("frozen_chest"), turn.Farm.Location, new(97, 98))).Id}"));
        // Each step does one thing and starts over with the orders, so hands go to a house only
        // when the other three have nothing to do. The limit of 60 ends a visit that would
        // otherwise go on.
        for (int steps = 0; steps < 60 && look(finished) < _enough && (orders() || boxes() || workshop() || build()); steps++)
        {
        }
    }

    private static int price(Json interaction) => interaction["reward"]["collect"][0]["items"][0]["snowball"].getInt("min_quantity");

    private int state(ElfKind elf) => see(park => park.getElfDataFromServer(elf.serverName).getInt(ParkState.INFO_STATE, -1));

    private bool orders()
    {
        for (int place = 0; place < ParkBoard.TASKS_NUMBER; place++)
        {
            string index = $"{place}";
            if (look(turn => turn.Farm.Part("park_orders")["places"][place].has("until") && turn.Farm.Part("park_orders")["places"][place].getLong("until") <= turn.Now))
                play("fir_clicker_refresh_order", ("order_index", index));
            // Read after the refresh, which may have put another order in this place.
            int id = look(turn => turn.Farm.Part("park_orders")["places"][place].getInt("quest"));
            if (look(turn => new PlayerQuests(turn).Find(id)?.SeenFor(0) ?? 0) is > 0 and var seen)
                play("goal_inc_counter", ("task_id", $"{id}"), ("counter", "0"), ("count", $"{seen}"));
            // Returns at the first order completed; the caller's loop comes back for the rest.
            // Refreshing or counting alone is not reported as a step.
            if (look(turn => new PlayerQuests(turn) is var quests && quests.Find(id) is { isActiveTask: true } quest && quests.Rules.canComplete(quest)))
                return earn("orders", "fir_clicker_complete_order", ("order_index", index));
            // He has nobody to send presents to.
            if (place > 0 && asksFor("sent_gifts_fir_clicker", id))
                return play("fir_clicker_decline_order", ("order_index", index));
        }
        return false;
    }

    /// <summary>
    /// False also when the order is missing or not active, so an empty place asks for nothing.
    /// </summary>
    private bool asksFor(string what, int order) =>
        look(turn => new PlayerQuests(turn).Find(order) is { isActiveTask: true } quest && quest.currentGoals.Any(goal => goal.action == what || goal.className == what));

    private bool boxes()
    {
        foreach (int box in new[] { ParkState.FIR_SMALL_GIFT, ParkState.FIR_BIG_GIFT, ParkState.FIR_TREMENDOUS_GIFT })
        {
            if (look(turn => turn.stored(turn.item(box)!)) < 1)
                continue;
            // The box is improved before it is opened, by one level a time; the next box of the
            // kind may bring the next level.
            if (see(park => park.getGiftLevel(box) < park.maxGiftLevel(box) && park.isEnoughExpForImprove(box)))
                play("improve_gift_box", ("giftID", $"{box}"));
            return earn("boxes", "open_fir_gift_box", ("giftID", $"{box}"));
        }
        return false;
    }

    /// <summary>A new piece each time, and one that he has already when somebody asks for one.</summary>
    private bool workshop()
    {
        // First throws if no workshop stands in the park, so the farm must come with one.
        var it = look(turn => turn.Farm.Map.On(Conditions.CHRISTMAS_PARK).First(it => it.Item.superClass == "fir_clicker_factory_base"));
        string id = $"{it.Id}";
        if (look(turn => new Workshop(turn, it).At(0) is { isFinished: true }))
            return play("collect_product", ("itemID", id), ("collectIndex", "0"));
        // He starts nothing while a piece is in the line, so there is one at a time.
        if (look(turn => !new Workshop(turn, it).HasRoom || new Workshop(turn, it).Line.Count > 0))
            return false;
        bool isWanted = look(turn => turn.Farm.Part("park_orders")["places"].Select(place => place.getInt("quest")).ToList()).Exists(order => asksFor("fir_clicker_decor_tag", order));
        // False sorts before true, so pieces not made yet come first. One made already is let
        // through only when an order wants a decoration.
        var next = look(turn => it.Item.craftItems.Select(name => turn.Item(name.asText())).OrderBy(piece => _made.Contains(piece.itemName!))
            .FirstOrDefault(piece => (isWanted || !_made.Contains(piece.itemName!)) && WorkshopRules.isOpen(turn, piece) && new Workshop(turn, it).RecipeOf(piece) is var recipe && canPay(turn, recipe.root, recipe.craftKey)));
        // The single bar runs both sides: Add gives false for a piece made before, yet the step
        // still counts as done.
        return next != null && play("create_product", ("itemID", id), ("craftId", $"{next.id}"), ("quantity", "1")) | _made.Add(next.itemName!);
    }

    /// <summary>
    /// Parts that are not negative cost nothing and pass; -7 asks for 7 in stock. A price without
    /// parts can be paid.
    /// </summary>
    private static bool canPay(Turn turn, Json root, string key) => Price.all(root, key).All(part => part.count >= 0 || Quantities.owned(turn, turn.Item(part.name)) >= -part.count);

    /// <summary>Whatever is done soonest, new houses first.</summary>
    private bool build()
    {
        if (look(turn => houses(turn).Where(isWorkedOut).Where(it => canPay(turn, it.Item.clickerConfig, "produce_build")).MinBy(it => it.Item.needChops)) is { } done)
        {
            if (isEndless(done)) _rounds++;
            return play("complete_build", ("itemID", $"{done.Id}")) | levels();
        }
        long hands = see(park => park.santaStaff);
        // Endless houses sort last whatever they lack: a new one with 40 chops to go comes before
        // an endless one with 5. Among equals the least work wins.
        if (hands < 1 || look(turn => houses(turn).Where(it => it.Extra < it.Item.needChops).MinBy(it => (isEndless(it), it.Item.needChops - it.Extra))) is not { } house)
            return false;
        // With 12 hands and 30 chops missing he sends 12; with 50 hands he sends 30 and keeps 20
        // for the next step.
        return play("pick", ("itemID", $"{house.Id}"), ("chops", $"{Math.Min(hands, house.Item.needChops - house.Extra)}")) | levels();
    }

    /// <summary>
    /// The loops end because play drops the turn, so each condition sees the level just gained. It
    /// returns true so that build can join it to a command with a single bar.
    /// </summary>
    private bool levels()
    {
        if (look(turn => new PlayersPark(turn) is var park && park.locationLevel < park.locationLevelForExp(turn.Farm.Amount("fir_exp")))) play("fir_clicker_location_level_up");
        while (see(park => park.attractivenessLevel < park.getAttractivenessLevelByExp())) earn("charm", "attractiveness_level_up");
        while (look(turn => new PlayersPark(turn) is var park && turn.Farm.Amount("attractiveness_exp") >= park.getAttarctivenessExpForNextElfBonus())) play("add_elf_bonus");
        return true;
    }

    /// <summary>
    /// Books the difference in hands around one command: 60 before and 75 after add 15 to the
    /// source. Hands gained through play alone are missing from the daily sum.
    /// </summary>
    private bool earn(string source, string command, params (string name, string value)[] fields)
    {
        long before = see(park => park.santaStaff);
        bool isTaken = play(command, fields);
        _earned[source] = _earned.GetValueOrDefault(source) + see(park => park.santaStaff) - before;
        return isTaken;
    }

    /// <summary>
    /// Each command gets a batch number of its own, 1.1, 1.2 and so on. A refusal fails the test
    /// here, so the true it returns only tells the callers that something was done.
    /// </summary>
    private bool play(string command, params (string name, string value)[] fields)
    {
        var all = fields.ToDictionary(field => field.name, field => field.value);
        (all["command"], all["batch"]) = (command, $"1.{++_batches}");
        _turn = null;
        _farms.Play(_farm, new Batch(all));
        Assert.Null(_refused);
        return true;
    }

    private T see<T>(Func<PlayersPark, T> read) => look(turn => read(new PlayersPark(turn)));

    /// <summary>
    /// Reads that follow each other share one turn until the next command. The turn is handed out
    /// of Work and read afterwards, and begin and the chest in visit also write through it.
    /// </summary>
    private T look<T>(Func<Turn, T> read)
    {
        if (_turn == null)
        {
            _farms.Delivered().Wait(); // what he looks at while a letter is opened there is stored no more
            _turn = _farms.Work(_farm, turn => turn);
        }
        return read(_turn);
    }
}
