using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Whether the farm is worth playing: levels, quests, orders and prices, as two players meet them and as they can be reckoned.</summary>
[Trait("speed", "slowest")]
public sealed class BalanceTests(ITestOutputHelper output)
{
    private const int LEVELS = 30, VISITS_A_DAY = 5, DAYS = 365, WEEKS = 3;

    /// <summary>
    /// One alone has good and bad luck, and each new quest deals it anew: what counts is how they fare on average. The first
    /// levels differ most, and are over soon: more players are asked about them.
    /// </summary>
    private const int PLAYERS = 3, BEGINNERS = 3, YOUTH = 15;

    /// <summary>So long it takes who comes twice a day to reach <see cref="LEVELS"/>. Others tell of that time.</summary>
    private const int DAYS_OF_YOUTH = 38;

    /// <summary>More than the dearest thing costs, which he buys when he can well afford it.</summary>
    private const int SAVINGS = 1_000_000;

    /// <summary>So often he comes back in the end, to finish what has been asked for.</summary>
    private const int LAST_VISITS = 50;

    /// <summary>So much worse than a level may be on average nobody may find it.</summary>
    private const double BAD_LUCK = 1.8;

    /// <summary>Coins that a thing costs whose purchase brings stars.</summary>
    private const int LEAST_FOR_STARS = 20;

    /// <summary>Nobody does it: quests of the server are made after it.</summary>
    private const string TEMPLATE = "ordered_by_the_server";

    private static readonly Content _content = Content.Share(TriedContent.Own);

    /// <summary>Several tests ask how they fared. The first ones live on until they have finished what was asked of them.</summary>
    private static readonly Lazy<Lives> _lives = new(live);

    private readonly List<string> _complaints = [];

    /// <param name="Diaries">Of <see cref="PLAYERS"/>, and then of <see cref="BEGINNERS"/>.</param>
    private sealed record Lives(List<LevelDiary>[] Diaries, HashSet<string> Met, HashSet<string> Finished);

    private void expect(bool holds, string otherwise)
    {
        if (!holds)
            _complaints.Add(otherwise);
    }

    private static Lives live()
    {
        var diaries = new List<LevelDiary>[PLAYERS + BEGINNERS];
        var (met, finished) = (new HashSet<string>(), new HashSet<string>());
        Parallel.For(0, diaries.Length, i =>
        {
            using var player = new SensiblePlayer(_content, i + 1);
            if (i >= PLAYERS)
            {
                diaries[i] = [.. Enumerable.Range(2, YOUTH - 1).Select(_ => player.PlayOneLevel())];
                return;
            }
            diaries[i] = [.. Enumerable.Range(2, LEVELS - 1).Select(_ => player.PlayOneLevel())];
            for (int left = LAST_VISITS; left > 0; left -= Math.Max(diaries[i][^1].Sessions, 1))
                diaries[i].Add(player.PlayOneLevel(left));
            lock (finished)
            {
                met.UnionWith(player.Met);
                finished.UnionWith(player.Finished);
            }
        });
        return new(diaries, met, finished);
    }

    [Fact]
    public void NoLevelIsDull()
    {
        var (diaries, met, finished) = _lives.Value;
        foreach (var life in diaries.Take(PLAYERS))
            output.WriteLine($"{LevelDiary.Head}\n{string.Join('\n', life)}\nopen in the end: {life[^1].Waiting}");
        expectAllDone(met, finished, 0, LEVELS); // a quest that nobody does spoils all that follows
        Assert.True(_complaints.Count == 0, string.Join('\n', _complaints));
        foreach (var level in diaries.SelectMany(life => life).Where(level => level.Level <= LEVELS).GroupBy(level => level.Level).OrderBy(level => level.Key))
            judge(level.Key, [.. level]);
        foreach (var (from, to) in new[] { (5, 10), (11, 15), (16, 20), (21, 25), (26, 30) })
            judge(from, to, [.. diaries.SelectMany(life => life).Where(level => level.Level >= from && level.Level <= to)]);
        Assert.True(_complaints.Count == 0, string.Join('\n', _complaints));
    }

    /// <summary>Of all that somebody asks for from one level on, and before another one. Who comes with a small request is a matter of luck.</summary>
    private void expectAllDone(HashSet<string> met, HashSet<string> finished, int from, int until)
    {
        var small = _content.Settings["errands"]["quests"].Select(request => request[0].asText()).ToHashSet();
        var never = _content.Quests.Values.Where(quest => levelOf(quest) >= from && levelOf(quest) < until && SensiblePlayer.isForHim(_content, quest)).Select(quest => quest.qname!)
            .Where(name => !finished.Contains(name) && name != TEMPLATE && (met.Contains(name) || !small.Contains(name))).ToList();
        expect(never.Count == 0, $"nobody ever did {string.Join(", ", never)}: the simulated players learn new things in tests/game/deeds");

        static int levelOf(TaskRecord quest) => quest.require.FirstOrDefault(before => before.getText("className") == "level", Json.empty).getInt("count");
    }

    /// <summary>Who plays half an hour a day gets something new every other week or so, and after a year there is still more to come.</summary>
    [Fact]
    public void AYearIsNotTooLong()
    {
        using var player = new SensiblePlayer(_content, farm: KeptFarms.Latest(LEVELS)) { SessionsADay = 2 };
        var life = new List<LevelDiary>();
        for (int visits = DAYS_OF_YOUTH * player.SessionsADay; visits < DAYS * player.SessionsADay; visits += life[^1].Sessions)
        {
            life.Add(player.PlayOneLevel(DAYS * player.SessionsADay - visits));
            output.WriteLine($"day {(visits + life[^1].Sessions) / player.SessionsADay}: {life[^1]}");
        }
        int last = new LevelRules(_content.Settings).maxLevel + 1;
        expect(player.Level < last, $"after a year nothing is left: level {player.Level}");
        expect(player.Level > last - 10, $"after a year he has only reached level {player.Level}");
        foreach (var level in life)
        {
            expect(level.Sessions <= WEEKS * 7 * player.SessionsADay, $"level {level.Level} takes {level.Sessions / player.SessionsADay} days");
            expect(level.Coins < SAVINGS, $"at level {level.Level} {level.Coins} coins are there and nothing to spend them on");
        }
        expectAllDone(player.Met, player.Finished, LEVELS, player.Level - 1);
        Assert.True(_complaints.Count == 0, string.Join('\n', _complaints));
    }

    private void judge(int number, List<LevelDiary> lives)
    {
        most(level => level.Played / 60, number <= 10 ? 25 : number <= 20 ? 60 : 150, level => $"minutes are too long; {string.Join(", ", level.Refused.OrderByDescending(refused => refused.Value).Take(3))}");
        most(level => 100 * level.Idle / level.Played, 45, level => $"% of the time there is nothing to do but wait, the longest for {level.LongestWait}");
        most(level => level.LongestWithoutQuest / 60, number <= 10 ? 15 : 30, _ => "minutes nobody is content");
        most(level => level.FirstOrder, 10, _ => "minutes nothing can be done on the order board");
        most(level => level.LongestWithoutOrder / 60, 25, level => $"minutes no order is filled: {level.Board}");
        most(level => level.Coins, number <= 20 ? 15_000 : 90_000, _ => "coins are there and nothing to spend them on");
        most(level => level.Open.DefaultIfEmpty().Max(), 6, _ => "quests are open, which is too many");
        most(level => 2 - level.Open.DefaultIfEmpty(2).Min(), 0, _ => "quests too few are open");

        void most(Func<LevelDiary, double> measure, double limit, Func<LevelDiary, string> otherwise)
        {
            var (mean, worst) = (lives.Average(measure), lives.MaxBy(measure)!);
            expect(mean <= limit && measure(worst) <= Math.Max(limit * BAD_LUCK, 1),
                $"on the way to level {number}, for {mean:0.#} (at worst {measure(worst):0.#}, at most {limit}) {otherwise(worst)}\n    open: {worst.Waiting}");
        }
    }

    /// <summary>Orders bring a third to a half, and neither the fields nor the ovens are the only thing worth doing.</summary>
    private void judge(int from, int to, List<LevelDiary> levels)
    {
        double orders = levels.Sum(level => level.Earned.GetValueOrDefault("orders")) / (double)levels.Sum(level => level.Earned.Values.Sum());
        double ovens = levels.Sum(level => level.Made) / levels.Sum(level => level.Made + level.Raw);
        output.WriteLine($"levels {from} to {to}: {orders:P0} of the coins from orders, {ovens:P0} of the work's worth from ovens");
        expect(orders is > .3 and < .56, $"levels {from} to {to}: orders bring {orders:P0}");
        expect(ovens is > .07 and < .7, $"levels {from} to {to}: ovens bring {ovens:P0}");
    }

    /// <summary>More than sowing wheat again: for each touch of the hand, and in the end for the coins that it cost.</summary>
    [Fact]
    public void WhateverIsBoughtPaysForItself()
    {
        using var player = new SensiblePlayer(_content);
        player.look(turn =>
        {
            var recipes = new Recipes(turn);
            double worth(Json root, string key) => Price.all(root, key).Sum(part => part.name switch
            {
                "coins" => part.count,
                "exp" or "craftable_unlock" => 0,
                _ => part.count * (part.count < 0 ? cost(part.name) : recipes.worth(part.name)),
            });
            double cost(string name) => recipes.of(name) != null ? recipes.raw(name) : Math.Max(recipes.worth(name), -Price.of(turn.Item(name).dropRoot(), "create", "coins"));
            var wheat = turn.Item("wheat");
            double sowing = (worth(wheat.dropRoot(), "create") + worth(wheat.dropRoot(1), "pick")) / 2;
            output.WriteLine($"{"",16} |  price | a round, minutes | a touch |   life |  days until paid");
            foreach (var item in turn.Content.Items.byId.Values.Where(item => item is { shoppable: true } && (item.isSeed || (item is { superClass: "animal_base", isChild: false } or { superClass: "fruit_tree_base" }))).OrderBy(item => item.requiredLevel))
            {
                var (length, rounds, states, touches) = item.superClass switch
                {
                    "animal_base" => (item.stageTime(1), item.needFeeds, new[] { 0, 2 }, 2),
                    "fruit_tree_base" => (item.stageTime(2), item.harvests, [1, 3], 2),
                    _ => (item.stageTime(0), 1, [1], 2),
                };
                double price = -worth(item.dropRoot(), "create"), minutes = length / 60_000.0, round = states.Sum(state => worth(item.dropRoot(state), "pick"));
                double life = (round * rounds) + (item.superClass == "fruit_tree_base" ? worth(item.dropRoot(4), "pick") : 0) - price;
                double touch = (item.isSeed ? life : round) / touches;
                // Who stays a quarter of an hour can do a short round several times.
                double roundsADay = VISITS_A_DAY * Math.Clamp(15 / minutes, minutes > 120 ? 120 / minutes : 1, 3), days = price / round / roundsADay;
                output.WriteLine($"{item.itemName,16} | {price,6:0} | {round,6:0.0} {minutes,9:0} | {touch,7:0.0} | {life,6:0} | {days,5:0.0}");
                expect(item == wheat || touch > sowing * 1.2, $"{item.itemName} is more trouble than wheat");
                expect(item.isSeed || life > price / 2, $"{item.itemName} hardly earns its price");
                expect(item.isSeed || days < 5, $"{item.itemName} has to be waited for too long");
            }
            return 0;
        });
        Assert.Empty(_complaints);
    }

    [Fact]
    public void WhatQuestsAskForCanBeHad()
    {
        using var player = new SensiblePlayer(_content);
        player.look(turn =>
        {
            var reachable = turn.Farm.Map.All.Select(it => it.Item.itemName).Concat(turn.Content.Items.byName.Values.Where(item => item.buildingPlace).Select(item => item.itemName)).ToHashSet();
            for (var more = reachable.ToList(); more.Count > 0;)
                more = [.. more.Select(name => turn.Item(name).produceBuild).OfType<string>().Where(reachable.Add)];
            var names = turn.Content.Items.byName.Values.SelectMany(item => item.taskTagsAsList.Append(item.itemName).Append(item.superClass ?? "")).Append("event").Append("level").ToHashSet();
            var quests = new PlayerQuests(turn);
            foreach (var (quest, goal) in turn.Content.Quests.Values.Where(quest => SensiblePlayer.isForHim(_content, quest)).Select(quest => quests.Find(quest.id)!).SelectMany(quest => quest.Goals.Select(goal => (quest.record.qname, goal))))
            {
                expect(goal.className == null || goal.actions.Contains("open_window") || names.Contains(goal.className), $"{quest}: nothing is a {goal.className}");
                if (goal.type == "field" && turn.item(goal.className!) is { } item)
                    expect((item.shoppable && !item.isTimeOffer) || reachable.Contains(item.itemName), $"{quest}: {item.itemName} is not to be had, or not always");
            }
            return 0;
        });
        Assert.Empty(_complaints);
    }

    /// <summary>Fractions of stars are rounded up: at the price of a flower they would be the quickest way up.</summary>
    [Fact]
    public void NothingCheapBringsStars()
    {
        foreach (var item in _content.Items.byId.Values.Where(item => item.shoppable))
        {
            double paid(string with) => -Price.of(item.dropRoot(), "create", with);
            expect(paid("exp") >= 0 || paid("gold") > 0 || paid("coins") >= LEAST_FOR_STARS, $"{item.itemName} brings {-paid("exp")} stars for {paid("coins")} coins");
        }
        Assert.Empty(_complaints);
    }

    /// <summary>Or there would be tonics without end.</summary>
    [Fact]
    public void NoTonicMakesTwo()
    {
        const string tonic = "speed_mixture";
        foreach (var item in _content.Items.byId.Values)
        {
            var lists = Enumerable.Range(0, item.objectStates.count).Select(state => item.dropRoot(state)).ToList();
            if (lists.Exists(list => list.has("speed_up_by_" + tonic)))
                expect(lists.SelectMany(list => list.keys, (list, key) => Price.of(list, key, tonic)).Max() <= 1, $"{item.itemName} makes more of each tonic");
        }
        Assert.Empty(_complaints);
    }

    /// <summary>Not even on the days of the fair, for whoever stops at the best moment: else gems would come out of the stand without end.</summary>
    [Fact]
    public void NoCorkBringsMoreGemsThanItCosts()
    {
        var range = _content.Items.byName["shooting_range"];
        double cork = _content.Items.byId.Values.Select(item => item.dropRoot()).Where(root => Price.of(root, "create", range.ammo!) > 0 && Price.of(root, "create", "gold") < 0)
            .Min(root => -Price.of(root, "create", "gold") / Price.of(root, "create", range.ammo!));
        var prizes = ShootingRules.prizes(range);
        int times = _content.Settings["shooting_range_fair"].getInt("times");
        double taken(int score)
        {
            int reached = ShootingRules.reached([.. prizes.Select(prize => prize.getInt("required_score"))], score);
            return prizes.Take(reached).TakeLast(2).Select((prize, place) => Price.of(prize, ShootingRules.REWARD, "gold") * (place == 1 && score == range.maxScore ? times : 1)).Sum();
        }
        double[] worth = new double[range.maxScore + 1];
        for (int score = range.maxScore; score >= 0; score--)
        {
            double shot = score == range.maxScore ? 0 : Enumerable.Range(1, 100)
                .Average(roll => ShootingRules.points(range, score, roll) is > 0 and var points ? worth[Math.Min(score + points, range.maxScore)] : taken(score)) - cork;
            worth[score] = Math.Max(taken(score), shot);
        }
        Assert.Equal(0, worth[0]);
    }

    /// <summary>Who sells it by mistake gets no other one. What is built in steps can be built again.</summary>
    [Fact]
    public void WhatNoShopHasAsksBeforeItIsSold()
    {
        var steps = _content.Items.byId.Values.Select(item => item.produceBuild).ToHashSet();
        foreach (var item in _content.Items.byId.Values.Where(item => item is { sell: true, shoppable: false } && !steps.Contains(item.itemName)))
            expect(!string.IsNullOrEmpty(item.onSellOfferText), $"{item.itemName} is sold like a bench");
        Assert.Empty(_complaints);
    }

    /// <summary>Who comes five times a day needs two weeks and more for the levels of the story, but not a season.</summary>
    [Fact]
    public void TheStoryLastsForWeeks()
    {
        int visits = 0;
        foreach (var level in _lives.Value.Diaries[0].Where(level => level.Level <= LEVELS))
        {
            visits += level.Sessions;
            output.WriteLine($"level {level.Level} on day {1 + visits / VISITS_A_DAY}");
        }
        Assert.InRange(visits / VISITS_A_DAY, 13, 6 * 7);
    }
}
