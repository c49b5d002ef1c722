namespace larkmoor.server.features;

/// <summary>
/// What works for a while. The client says when the time of a state is over, so that both change at the same point of the
/// player's deeds; what passes while he is away passes here.
/// </summary>
public sealed class Buffs : Feature
{
    const string Element = "premium_buff_data";
    const string State = "bs", Item = "in", Step = "ocs", Until = "bstf";

    /// <summary>What has worked last of each kind, until when it did.</summary>
    const string Ended = "buffs_ended";

    /// <summary>Clocks differ, and a command may wait for the one before it.</summary>
    const long Early = 60, Late = 10 * 60;

    /// <summary>Whoever stays away for long finds an old offer as he left it.</summary>
    const int MostSteps = 100;

    FeatureBook features = null!;

    public override void Fill(FeatureBook book)
    {
        features = book;
        BuffRules.fill(book.Figures, Effect);
        book.Element(Element, turn => Json.obj(("bd", All(turn).clone())));
        book.CatchUp += GoOn;
        book.CatchUp += turn => Pass(turn, 0);
        book.Passed += turn =>
        {
            if (Pass(turn, Late)) turn.Tell(Element);
        };
        book.Before += (turn, command) =>
        {
            if (command.Name != "change_user_field") return;
            Pass(turn, 0);
            Factories.GoOn(turn); // what works here may not work there
        };
        book.Listeners.Add(turn =>
        {
            // By the park's limit it may have been full, and nothing has filled it since.
            if (BuffRules.workAt(turn.Farm.Location) && turn.Events.Exists(it => it.name == "change_user_field")) book.Resources["energy"].Add(turn, 0);
        });
        book.Happenings["buff_at_once"] = Start;
        book.Command("buff_run_offer", (turn, command) =>
        {
            var kind = Kind(turn, command, command.Text("buffTypeName"));
            if (StateOf(turn, kind.buffType!) != BuffRules.INACTIVE) throw new Gone($"{command.Name}: it is offered already.");
            if (turn.level < turn.variants.level(kind)) throw new Refused($"{command.Name}: the level is too low.");
            Change(turn, kind.buffType!, BuffRules.OFFERED, kind.buffItems[1].asText(), 0, Seconds(turn) + BuffRules.seconds(kind.offerWaitTime));
        });
        book.Command("buff_tick", (turn, command) =>
        {
            var record = All(turn)[Kind(turn, command, command.Text("buffTypeName")).buffType!];
            if (record.getLong(Until) is > 0 and var until && until <= Seconds(turn) + Early) Next(turn, command.Text("buffTypeName"), Seconds(turn));
            turn.Tell(Element);
        });
        book.Command("buff_activate", (turn, command) => Use(turn, command, Seconds(turn)));
        book.Command("buff_add_time", (turn, command) =>
        {
            var kind = Kind(turn, command, turn.Item(command.Text("buffItemName")).buffType);
            if (StateOf(turn, kind.buffType!) != BuffRules.ACTIVE) throw new Gone($"{command.Name}: it has just ended.");
            Use(turn, command, Math.Max(All(turn)[kind.buffType!].getLong(Until), Seconds(turn)));
        });
    }

    /// <summary>Some are no potion, but begin to work as soon as one has them. Nobody chose the moment, so what works already loses nothing by it.</summary>
    void Start(Turn turn, ItemRecord item)
    {
        string kind = item.buffType!;
        var atWork = StateOf(turn, kind) == BuffRules.ACTIVE ? All(turn)[kind] : Json.empty;
        var best = turn.item(atWork.getText(Item)) is { } other && BuffRules.isStronger(other, item) ? other : item;
        Change(turn, kind, BuffRules.ACTIVE, best.itemName, BuffRules.NO_STEP, Math.Max(atWork.getLong(Until), Seconds(turn)) + BuffRules.seconds(item.timeActivation));
    }

    static Json All(Turn turn) => turn.Farm.Part("buffs");
    static long Seconds(Turn turn) => turn.Now / 1000;
    static string StateOf(Turn turn, string kind) => All(turn)[kind].getText(State, BuffRules.INACTIVE);

    static float Effect(Turn turn, string kind, float otherwise) =>
        StateOf(turn, kind) == BuffRules.ACTIVE ? turn.item(All(turn)[kind].getText(Item))?.effect ?? otherwise : otherwise;

    static ItemRecord Kind(Turn turn, Command command, string? name) =>
        turn.item(name ?? "") is { } kind && kind.buffType == kind.itemName ? kind : throw new Refused($"{command.Name}: that is no buff.");

    void Use(Turn turn, Command command, long from)
    {
        var item = turn.Item(command.Text("buffItemName"));
        var kind = Kind(turn, command, item.buffType);
        turn.Draw(command, item.dropRoot(), BuffRules.CHANGE_STATE, item);
        if (command.Name == "buff_activate") turn.Events.Add(("activate_buff", "", 0, 1));
        Change(turn, kind.buffType!, BuffRules.ACTIVE, item.itemName, BuffRules.NO_STEP, from + BuffRules.seconds(item.timeActivation));
    }

    /// <summary>A clock that was ahead had ended it.</summary>
    void GoOn(Turn turn)
    {
        var ended = turn.Farm.Part(Ended);
        foreach (var (kind, last) in ended.members.Where(one => one.Value.getLong(Until) > Seconds(turn) + Late).ToArray())
        {
            ended.remove(kind);
            if (StateOf(turn, kind) != BuffRules.ACTIVE) Change(turn, kind, BuffRules.ACTIVE, last.getText(Item), BuffRules.NO_STEP, last.getLong(Until));
        }
    }

    void Next(Turn turn, string kind, long from)
    {
        var record = All(turn)[kind];
        if (record.getText(State) == BuffRules.ACTIVE) turn.Farm.Part(Ended)[kind] = Json.obj((Item, record[Item]), (Until, record[Until]));
        var next = BuffRules.next(BuffRules.settings(turn), turn.item(record.getText(Item)), record.getText(State), record.getInt(Step));
        Change(turn, kind, next.state, record.getText(Item), next.step, next.seconds < 0 ? 0 : from + next.seconds);
    }

    /// <summary>Energy comes back and workshops work by the old rules until now, and by the new ones from here on.</summary>
    void Change(Turn turn, string kind, string state, string item, int step, long until)
    {
        Factories.GoOn(turn);
        features.Resources["energy"].Add(turn, 0);
        All(turn).set(kind, Json.obj((State, state), (Item, item), (Step, step), (Until, until)));
        features.Resources["energy"].Add(turn, 0);
        turn.Tell(Element);
    }

    /// <summary>Lets the times of all states pass that are over by so many seconds, each at its own moment.</summary>
    bool Pass(Turn turn, long by)
    {
        long now = turn.Now;
        int steps = 0;
        while (steps < MostSteps && Due(turn, now / 1000 - by) is { } due)
        {
            long moment = due.Value.getLong(Until);
            turn.Now = Math.Max(moment * 1000, turn.Farm.LastMoment);
            Next(turn, due.Key, moment);
            steps++;
        }
        turn.Now = now;
        return steps > 0;
    }

    static KeyValuePair<string, Json>? Due(Turn turn, long now)
    {
        var due = All(turn).members.Where(one => one.Value.getLong(Until) is > 0 and var until && until <= now).OrderBy(one => one.Value.getLong(Until)).ToList();
        return due.Count > 0 ? due[0] : null;
    }
}
