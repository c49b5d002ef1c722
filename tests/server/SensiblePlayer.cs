using larkmoor.server;

namespace larkmoor.tests;

/// <summary>
/// Plays as people do: a quarter of an hour now and then, and a night's sleep. He does what somebody asks for, reaps and feeds
/// what is ready, clears land while he has energy, and spends his coins on what is new.
/// </summary>
public sealed partial class SensiblePlayer : IDisposable
{
    private const double SESSION = 15 * 60, BREAK = 2 * 3600, NIGHT = 9 * 3600, PATIENCE = 150;
    private const int SESSIONS_A_DAY = 5;
    private const double DAY = 24 * 3600;

    private readonly FarmStore _store = new(null);
    private readonly ManualClock _clock = new();
    private readonly Farms _farms;
    private readonly string _farm;
    private readonly Random _random = new(1);
    private readonly Recipes _recipes;
    private Turn? _turn;
    private string? _refused;
    private double _sessionEnds = SESSION;

    /// <param name="luck">Whoever has another farm rolls other numbers and gets other orders.</param>
    /// <param name="farm">He goes on with it from the moment when somebody left it.</param>
    public SensiblePlayer(Content content, int luck = 1, Json? farm = null)
    {
        _farms = new Farms(_store, content, new FeatureBook { Films = new HashSet<string> { ServerSettings.Everywhere } }, "salt", _clock) { LeadsBeginners = true };
        _farms.Received += (_, _, error) => _refused = error;
        for (int i = 1; i < luck; i++)
            _farms.Found();
        _farm = _farms.Found();
        if (farm != null)
        {
            _clock.Move((KeptFarms.MomentOf(farm) - _clock.GetUtcNow()).TotalSeconds);
            _farms.LayOut(_farm, farm);
        }
        _recipes = new Recipes(look(turn => turn));
        if (farm != null)
            return;
        act(0, "finish_tutor_step", ("tutorType", "btf"), ("stepID", "tutor_start_step19_year_window")); // he has no need of lessons
        act(0, "task_accept", ("task_ids", $"{MEDAL}"));
    }

    /// <summary>In all that there is, and not only in the life of the farm.</summary>
    public bool TakesPart { get; init; }

    /// <summary>Who comes less often has a longer night.</summary>
    public int SessionsADay { get; set; } = SESSIONS_A_DAY;

    private double night => SessionsADay == SESSIONS_A_DAY ? NIGHT : DAY - SessionsADay * SESSION - (SessionsADay - 1) * BREAK;

    /// <summary>What he has written down since the last level.</summary>
    public LevelDiary Diary { get; private set; } = new(1);
    public int Level => look(turn => turn.level);
    public long Coins => look(turn => turn.Farm.Amount("coins"));

    /// <summary>Until the next level, or until he has had enough.</summary>
    public LevelDiary PlayOneLevel(int sessions = 60)
    {
        int level = Level;
        Diary = new LevelDiary(level + 1);
        while (Level == level && Diary.Sessions < sessions)
        {
            if (!goOn())
                pause(++_sessions % SessionsADay == 0 ? night : BREAK);
        }
        Diary.Coins = Coins;
        if (Diary.LongestWithoutQuest <= LONG)
            Diary.Waiting = openQuests();
        return Diary;
    }

    /// <summary>As often as he comes in a day, until the same time tomorrow.</summary>
    /// <param name="morning">What he does as soon as he is there.</param>
    /// <param name="evening">And before he goes to bed.</param>
    public void PlayOneDay(Action morning, Action evening)
    {
        morning();
        var tomorrow = _clock.GetUtcNow().AddSeconds(DAY);
        for (int left = SessionsADay; left > 0; left--)
        {
            while (goOn()) { }
            _sessions++;
            if (left > 1)
            {
                pause(BREAK);
                continue;
            }
            evening();
            pause((tomorrow - _clock.GetUtcNow()).TotalSeconds);
        }
    }

    /// <returns>Whether there was anything more for this visit.</returns>
    private bool goOn()
    {
        if (_sessionEnds > 0 && (levelUp() || errands() || work() || spend()))
            return true;
        var (left, what) = look(nextReady);
        if (left > PATIENCE || left > _sessionEnds)
            return false;
        Diary.Wait(left, what);
        pass(left);
        return true;
    }

    private int _sessions = 1;

    /// <summary>He has reached another level.</summary>
    public Action? HasRisen { get; set; }

    private bool levelUp()
    {
        if (!look(turn => new LevelRules(turn.Content.Settings).canLevelUp(turn.level, turn.Farm.Amount("exp"))) || !act(20, "level_up", ("level", $"{Level}")))
            return false;
        HasRisen?.Invoke();
        return true;
    }

    // ---- time ----

    private static (double seconds, string what) nextReady(Turn turn) =>
        around(turn).Where(it => it.Deadline > turn.Now).Select(it => ((it.Deadline!.Value - turn.Now) / 1000.0 + 1, nameOf(turn, it))).DefaultIfEmpty((1e9, "nothing")).Min();

    private static string nameOf(Turn turn, MapObject it) => it.Item.superClass == "garden_bed_base" && turn.item(it.Extra) is { } seed ? seed.itemName : it.Item.itemName;

    private void pass(double seconds)
    {
        _clock.Move(seconds);
        _turn = null;
        Diary.Pass(seconds);
        _sinceQuest += seconds;
        _sinceOrder += seconds;
        _sessionEnds -= seconds;
    }

    public void pause(double seconds)
    {
        if (TakesPart)
            _farms.Delivered().Wait(); // what others have to say to him
        _clock.Move(seconds);
        _sessionEnds = SESSION;
        Diary.Sessions++;
        act(0, "get_user_data");
        var open = look(turn => new PlayerQuests(turn).Active.Where(quest => isHisStory(turn.Content, quest.record)).Select(quest => quest.record.qname!).ToList());
        Diary.Open.Add(open.Count);
        Met.UnionWith(open);
        Diary.FirstOrder = Math.Max(Diary.FirstOrder, look(soonest));
    }

    // ---- hands and eyes ----

    /// <summary>Something that he does, and how long it takes him.</summary>
    public readonly record struct Deed(double seconds, string command, params (string name, string value)[] fields);

    /// <returns>Whether the server took it.</returns>
    public bool act(double seconds, string command, params (string name, string value)[] fields)
    {
        if (act([new(seconds, command, fields)]))
            return true;
        string what = $"{command} {string.Join(' ', fields.Where(field => field.name is not ("x" or "y" or "itemID")).Select(field => field.value))}: {_refused}";
        Diary.Refused[what] = Diary.Refused.GetValueOrDefault(what) + 1;
        return false;
    }

    /// <summary>What goes quickly from one hand to the other is sent together, as by the game. The server takes all of it or nothing.</summary>
    private bool act(IReadOnlyList<Deed> deeds)
    {
        if (deeds.Count == 0)
            return false;
        var all = new Dictionary<string, string>();
        foreach (var (i, deed) in deeds.Index())
        {
            bool isLast = i == deeds.Count - 1;
            foreach (var (name, value) in deed.fields.Append(("command", deed.command)))
                all[isLast ? name : $"data_cmd[{i}][{name}]"] = value;
        }
        _turn = null;
        _farms.Play(_farm, new Batch(all));
        if (_refused != null)
            return false;
        pass(deeds.Sum(deed => deed.seconds));
        return true;
    }

    /// <summary>The same, and writes down the coins that it brought or cost.</summary>
    public bool earn(string source, double seconds, string command, params (string name, string value)[] fields) => earn(source, () => act(seconds, command, fields));

    private bool earn(string source, Func<bool> act)
    {
        long coins = Coins;
        if (!act())
            return false;
        Diary.Earned[source] = Diary.Earned.GetValueOrDefault(source) + Coins - coins;
        return true;
    }

    /// <summary>What he can reach. Other islands are on his map, too.</summary>
    public static IEnumerable<MapObject> around(Turn turn) => turn.Farm.Map.On(turn.Farm.Location);

    public T look<T>(Func<Turn, T> read)
    {
        if (_turn == null)
        {
            _farms.Delivered().Wait(); // what he looks at while a letter is opened there is stored no more
            _turn = _farms.Work(_farm, turn => turn);
        }
        return read(_turn);
    }

    public void Dispose() => _store.Dispose();
}
