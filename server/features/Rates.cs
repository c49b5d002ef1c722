namespace larkmoor.server.features;

/// <summary>Who is best at what. Players are counted as they gain things, the people of the coast by the moment; the lists hold both.</summary>
public sealed class Rates : Feature
{
    const string PartName = "rates", Ever = "ever", Best = "_best", Before = "before", Last = "last", Won = "won", Taken = "taken", Paid = "paid", Told = "told", Element = "rate_data", Kept = "prizesKeptForYou";
    const int MostPlayers = 10_000;

    /// <summary>So many contests ago somebody may have scored and still find his prize, with the place that he had.</summary>
    const int Remembered = 8;
    const long Fresh = 30_000;

    /// <summary>So many scores of contests that are over are kept in mind.</summary>
    const int MostKept = 50_000;

    readonly Lock door = new();
    readonly Dictionary<(Contest, Villager), long> kept = [];
    Everybody? everybody;

    internal sealed record Line(Person Who, long Score);

    /// <summary>All who can stand in a list, as they were at a moment, and the lists that were made of them. Many look at once, and nobody minds half a minute.</summary>
    sealed record Everybody(long Since, List<(Person who, Villager villager)> Villagers, List<(Person who, Json scores)> Players)
    {
        public Dictionary<string, List<Line>> Lists { get; } = [];
    }

    public override void Fill(FeatureBook book)
    {
        book.Attributes(content => All(content).members.SelectMany(rate => Scores(rate.Key, rate.Value)), ScoreUnder);
        book.Listeners.Add(Count);
        book.Passed += TellChanges;
        book.CatchUp += SendLeftovers;
        book.Loaded += GoodNews.BeginAnew;
        book.Element(Element, turn => Json.obj(("r", Tell(turn))));
        book.Lists(".xml", Write);
        book.Command("receive_contest_reward", TakeReward);
    }

    static Json All(Content content) => content.Settings["rates"];
    static Json Part(Turn turn) => turn.Farm.Part(PartName);

    /// <summary>What is counted: always the same, or what the present contest is about.</summary>
    static string? Counted(Json rate, long now) => rate.getTextOrNull("counts") ?? Contests(rate, now).FirstOrDefault().Product;

    static IEnumerable<Contest> Contests(Json rate, long now) => rate["contests"].members.Select(one => Contest.At(one.Key, one.Value, now));

    // ---- a player's scores ----

    /// <summary>The names under which the client reads them from the player's record: that of all time where there is such a list, and those of contests.</summary>
    static IEnumerable<string> Scores(string key, Json rate) =>
        Contests(rate, 0).SelectMany(contest => new[] { contest.Attribute, contest.BestAttribute }).Prepend(rate.getBool("wgt") ? null : key).OfType<string>();

    static void Count(Turn turn)
    {
        foreach (var (key, rate) in All(turn.Content).members)
        {
            long gain = turn.Earned(Counted(rate, turn.Now));
            if (gain <= 0) continue;
            var scores = Part(turn).objectAt(key);
            scores[Ever] = scores.getLong(Ever) + gain;
            // Whoever hears of the winners first could still become one.
            foreach (var contest in Contests(rate, turn.Now).Where(contest => contest.StateAt(turn.Now).state == Contest.Active && !contest.IsCounted(turn.Arrived))) Add(scores, contest, gain);
            foreach (string name in Scores(key, rate)) turn.Tell(name);
        }
    }

    /// <summary>How all contests stand, which is the same for everybody and stays so for hours.</summary>
    sealed record Standing(string Text, long From, long Until);

    Standing? standing;

    string StandingAt(Turn turn)
    {
        long now = turn.Now;
        if (standing is { } known && known.From <= now && now < known.Until) return known.Text;
        var contests = All(turn.Content).members.SelectMany(rate => Contests(rate.Value, now)).Select(contest => (contest.Number, Now: contest.StateAt(now))).ToList();
        standing = new(string.Join(' ', contests.Select(contest => $"{contest.Number}:{contest.Now.state}")), now, contests.Select(contest => contest.Now.until).DefaultIfEmpty(now).Min());
        return standing.Text;
    }

    /// <summary>Contests begin, end and are counted while players are at work.</summary>
    void TellChanges(Turn turn)
    {
        if (turn.level < Level) return;
        string now = StandingAt(turn);
        if (Part(turn).getText(Told) == now) return;
        Part(turn)[Told] = now;
        turn.Tell(Element);
        foreach (string name in All(turn.Content).members.SelectMany(rate => Scores(rate.Key, rate.Value))) turn.Tell(name);
    }

    /// <summary>The best of all contests is kept, and what was scored in the latest ones: others may ask for their place in those much later.</summary>
    static void Add(Json scores, Contest contest, long gain)
    {
        var score = scores.objectAt(contest.Key);
        if (score.getInt("number") != contest.Number)
        {
            scores[contest.Key + Best] = Math.Max(scores.getLong(contest.Key + Best), score.getLong("score"));
            if (score.has(Last) && !score.has(Before)) score.objectAt(Before)[$"{score.getInt("number") - 1}"] = score[Last];
            score.remove(Last);
            var before = score.objectAt(Before);
            before[$"{score.getInt("number")}"] = score.getLong("score");
            // Of the present one there is a score already when the clock was ahead meanwhile.
            score.set("number", contest.Number).set("score", before.getLong($"{contest.Number}"));
            before.remove($"{contest.Number}");
            while (before.count > Remembered) before.remove(before.keys.First());
        }
        score["score"] = score.getLong("score") + gain;
    }

    static long ScoreIn(Json scores, Contest contest)
    {
        var score = scores[contest.Key];
        int number = score.getInt("number");
        if (number == contest.Number) return score.getLong("score");
        // Who hasn't scored since an older version knows only his last one.
        return score.has(Before) ? score[Before].getLong($"{contest.Number}") : number == contest.Number + 1 ? score.getLong(Last) : 0;
    }

    static string ScoreUnder(Turn turn, string attribute)
    {
        foreach (var (key, rate) in All(turn.Content).members)
        {
            var scores = Part(turn)[key];
            if (attribute == key) return $"{scores.getLong(Ever)}";
            foreach (var contest in Contests(rate, turn.Now))
            {
                if (contest.Attribute == attribute) return $"{ScoreIn(scores, contest)}";
                if (contest.BestAttribute == attribute) return $"{BestOf(scores, contest)}";
            }
        }
        return "0";
    }

    static long BestOf(Json scores, Contest contest) => Math.Max(scores.getLong(contest.Key + Best), ScoreIn(scores, contest));

    // ---- the lists ----

    /// <summary>"top_earned_game_coins.xml" of all time, "top_contest_earned_game_coins_12.xml" of a contest, "..._season_best.xml" of all seasons.</summary>
    bool Write(string file, People people, long now, AnswerWriter answer)
    {
        const string start = "top_", end = ".xml";
        if (!file.StartsWith(start, StringComparison.Ordinal)) return false;
        string name = file[start.Length..^end.Length];
        foreach (var (key, rate) in All(people.Content).members)
        {
            if (name == key) return Write(answer, key, Ranking(name, people, now, scores => scores[key].getLong(Ever), villager => EverOf(villager, rate, now)));
            foreach (var contest in Contests(rate, now))
            {
                string kind = contest.Settings.getText("cka");
                if (name == kind + Best)
                    return Write(answer, name, Ranking(name, people, now, scores => BestOf(scores[key], contest), villager => ScoreOf(villager, rate, contest.Before, now)));
                if (name.StartsWith(kind + "_", StringComparison.Ordinal) && int.TryParse(name[(kind.Length + 1)..], out int number)
                    && Array.Find([contest, contest.Before], one => one.OfYear == number) is { Key: not null } asked) return Write(answer, kind, Places(people, now, key, rate, asked));
            }
        }
        return false;
    }

    List<Line> Places(People people, long now, string key, Json rate, Contest contest) =>
        Ranking(contest.Name, people, now, scores => ScoreIn(scores[key], contest), villager => ScoreOf(villager, rate, contest, now));

    List<Line> Ranking(string name, People people, long now, Func<Json, long> player, Func<Villager, long> villager)
    {
        lock (door)
        {
            if (everybody is not { } all || now < all.Since || now >= all.Since + Fresh)
                everybody = all = new(now, [.. people.Villagers.All.Select(one => (people.Find(one.Id, now)!, one))], [.. people.PlayersWith(PartName, MostPlayers, now)]);
            if (all.Lists.TryGetValue(name, out var known)) return known;
            var players = all.Players.Select(one => new Line(one.who, player(one.scores))).ToList();
            var villagers = all.Villagers.Select(one => new Line(one.who, villager(one.villager))).ToList();
            return all.Lists[name] =
                [.. KeepUp(villagers, name, players).Concat(players).Where(line => line.Score > 0).OrderByDescending(line => line.Score).ThenBy(line => line.Who.Id, StringComparer.Ordinal)];
        }
    }

    /// <summary>Nobody races against people who are far behind. The best of the coast come close to the best player; who only tastes it stays where he is.</summary>
    static IEnumerable<Line> KeepUp(List<Line> villagers, string name, List<Line> players)
    {
        const double close = .85, closest = .99;
        long best = villagers.Select(line => line.Score).DefaultIfEmpty().Max();
        double reached = players.Select(line => line.Score).DefaultIfEmpty().Max() * (close + (closest - close) * new Random(Villagers.Hash(name)).NextDouble());
        return best == 0 || reached <= best ? villagers : villagers.Select(line => line with { Score = (long)(line.Score * Math.Pow(reached / best, Math.Pow((double)line.Score / best, 2))) });
    }

    /// <summary>The game wants an identity for everybody in such a list, also for guests.</summary>
    internal static bool Write(AnswerWriter answer, string attribute, IEnumerable<Line> lines)
    {
        answer.Begin("game_users");
        foreach (var (who, score) in lines)
        {
            answer.Begin("user");
            who.Write(answer);
            if (who.Network == null)
            {
                answer.Attribute("social_id", who.Id);
                answer.Attribute("social_platform", "NONE");
            }
            answer.Attribute(attribute, score);
            answer.End();
        }
        answer.End();
        return true;
    }

    // ---- what the people of the coast have done ----

    static long EverOf(Villager villager, Json rate, long now) => (long)(villager.AgeAt(now) * 7 * rate.getInt("a_day") * Talent(villager));

    long ScoreOf(Villager villager, Json rate, Contest contest, long now)
    {
        if (now < contest.End) return Earned(villager, rate, contest, now);
        if (kept.TryGetValue((contest, villager), out long score)) return score;
        if (kept.Count == MostKept) kept.Clear();
        return kept[(contest, villager)] = Earned(villager, rate, contest, now);
    }

    static long Earned(Villager villager, Json rate, Contest contest, long now) =>
        villager.LevelAt(contest.Start) < Level ? 0 : (long)(villager.Count("score in " + contest.Key, contest.Start, Math.Min(now, contest.End), 6) * rate.getInt("a_day") / 6f * Talent(villager));

    /// <summary>Some live from it, others only taste it.</summary>
    static float Talent(Villager villager) => .15f + villager.Fate("talent for scores", 0).NextSingle() * 1.1f;

    // ---- contests ----

    /// <summary>Before that nobody has anything to show, and no contest disturbs his first days.</summary>
    const int Level = 7;

    Json Tell(Turn turn)
    {
        var told = Json.obj();
        if (turn.level < Level) return told;
        var news = Waiting(turn).FirstOrDefault();
        // Everybody farms, and not everybody plays: the lists of the games hang behind the others.
        foreach (var (key, rate) in All(turn.Content).members.OrderBy(rate => rate.Key.StartsWith("mini_game", StringComparison.Ordinal)))
        {
            var record = Json.obj(("ccd", Json.obj([.. Contests(rate, turn.Now).Select(contest => (contest.Key, Tell(turn, contest, news)))])));
            foreach (string flag in new[] { "wgt", "br" })
                if (rate.getBool(flag)) record.set(flag, true);
            if (rate.has("stop")) record.set("stop", rate["stop"]);
            told.set(key, record);
        }
        return told;
    }

    static Json Tell(Turn turn, Contest contest, (Contest Contest, Json Items) news)
    {
        var (state, until) = contest.StateAt(turn.Now);
        var shown = state == Contest.Waits ? contest.Next : contest;
        var record = Json.obj(
            ("its", state), ("tda", until / 1000), ("tid", shown.OfYear), ("tcpid", shown.Before.OfYear), ("cka", contest.Settings["cka"]),
            ("cra", Json.array(contest.Settings["prizes"], prize => Json.obj(("items", Json.array([.. prize["items"].members.Select(item => (Json)$"{item.Key} {item.Value.asInt()}")])), ("place", Json.obj(("min_quantity", prize["from"]), ("max_quantity", prize["to"])))))));
        if (contest.Settings.getBool("is_season")) record.set("is_season", true);
        else record.set("is_week", true);
        // The client opens the list when the time has come, and nobody may be asking the server just then.
        if (state == Contest.Waits) record.set("jsa", "true");
        if (shown.Product is { } product) record.set("cpa", product).set("cppa", shown.Before.Product!);
        if (news.Contest.Key == contest.Key && GoodNews.IsTurnOf(turn, news.Contest.Name, news.Contest.End)) record.set("itrd", Json.obj(("items", news.Items.clone()), ("reward_receive", false)));
        return record;
    }

    /// <summary>What the player has won and not yet taken, of each contest the first. Who has waited longest comes first.</summary>
    List<(Contest Contest, Json Items)> Waiting(Turn turn) =>
    [
        .. from rate in All(turn.Content).members
           from contest in Contests(rate.Value, turn.Now)
           let prize = Prize(turn, rate.Key, rate.Value, contest)
           where prize != null
           let won = contest with { Number = prize.getInt("number") }
           orderby won.End
           select (won, prize["items"]),
    ];

    /// <summary>The oldest prize of a contest. It stays what he was told, whatever is heard later of others.</summary>
    Json? Prize(Turn turn, string key, Json rate, Contest contest)
    {
        var (won, taken) = (Part(turn).objectAt(Won), Part(turn).objectAt(Taken));
        var last = contest.LastCounted(turn.Now);
        if (won[contest.Key].getInt("number") > last.Number) won.remove(contest.Key); // the clock was ahead, and that one isn't over yet
        if (won.has(contest.Key)) return won[contest.Key];
        if (taken.getInt(contest.Key) > last.Number) taken[contest.Key] = last.Number;
        for (int number = Math.Max(taken.getInt(contest.Key), last.Number - Remembered) + 1; number <= last.Number; number++)
        {
            var played = last with { Number = number };
            if (ScoreIn(Part(turn)[key], played) <= 0) continue;
            taken[contest.Key] = number; // no place changes any more
            int place = Places(turn.People, turn.Now, key, rate, played).FindIndex(line => line.Who.Id == turn.Farm.Id) + 1;
            if (contest.Settings["prizes"].FirstOrDefault(prize => place >= prize.getInt("from") && place <= prize.getInt("to")) is { } prize
                && PaidPrizes.Missing(Part(turn)[Paid], played.Name, prize["items"]) is { count: > 0 } items) return won[contest.Key] = Json.obj(("number", number), ("items", items));
        }
        return null;
    }

    /// <summary>He hears of one prize each time that he comes. When the next contests have been counted before he has heard of all, the rest is sent to him.</summary>
    void SendLeftovers(Turn turn)
    {
        if (turn.level < Level) return;
        long latest = All(turn.Content).members.SelectMany(rate => Contests(rate.Value, turn.Now)).Select(contest => contest.LastCounted(turn.Now).End).DefaultIfEmpty().Max();
        var owed = new List<(string, int)>();
        while (Waiting(turn).Skip(1).Where(prize => prize.Contest.End < latest).ToList() is { Count: > 0 } left)
        {
            foreach (var (contest, items) in left)
            {
                owed.AddRange(items.members.Select(item => (item.Key, item.Value.asInt())));
                IsTaken(turn, contest);
            }
        }
        Compensations.Owe(turn, Kept, owed);
    }

    static void IsTaken(Turn turn, Contest contest)
    {
        Part(turn).objectAt(Taken)[contest.Key] = contest.Number;
        PaidPrizes.Add(Part(turn).objectAt(Paid), contest.Name, Part(turn)[Won][contest.Key]["items"]);
        Part(turn)[Won].remove(contest.Key);
    }

    void TakeReward(Turn turn, Command command)
    {
        string key = command.Text("rate_key"), name = command.Text("contest_key");
        var rate = All(turn.Content)[key];
        if (!rate["contests"].has(name)) throw new Refused($"{command.Name}: there is no such contest.");
        var contest = Contest.At(name, rate["contests"][name], turn.Now);
        var prize = Prize(turn, key, rate, contest) ?? throw new Gone($"{command.Name}: there is nothing to take.");
        IsTaken(turn, contest with { Number = prize.getInt("number") });
        foreach (var (item, count) in prize["items"].members) turn.Rewards.Add(new Reward(turn.Item(item)) { requiredQuantity = count.asInt(), transactionType = ContestAction });
    }

    /// <summary>How the books call it.</summary>
    const int ContestAction = 320;
}
