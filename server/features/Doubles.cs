using engine.core.rules.puzzles;

namespace larkmoor.server.features;

/// <summary>
/// The game of pairs. The client says which two tiles it took away; the line between them is looked for again, and what they bring follows
/// from that. Who loses a level loses a life.
/// </summary>
public sealed class Doubles() : PuzzleFeature("doubles")
{
    const string Time = "double_game_time", Tile = "mini_game_doubles_object_base", Began = "began", Pairs = "pairs";
    const int Paused = 150, Bought = 30;

    /// <summary>Comes with every gain of time, in milliseconds.</summary>
    const long Extra = 3000;

    /// <summary>The client leaves itself more time than it is told, and on a bad line its clock jumps. Whoever has won there has won.</summary>
    const long Late = Turn.ClocksDiffer;

    /// <summary>The least that a pair takes, in milliseconds.</summary>
    const long Hand = 300;

    protected override Supply[] Supplies { get; } =
    [
        new Supply("double_game_lives", "lvs", "max_lives") { IsLimited = true }, new Supply("double_game_tips", "hia", "max_tips"), new Supply("double_game_pauses", "pss", "max_pauses"),
    ];

    public override void Fill(FeatureBook book)
    {
        book.CatchUp += turn =>
        {
            // Whoever went away in the middle of a level has lost it, unless he had stopped the clock. It costs a life of the old day, so it comes before the new one.
            if (StatusOf(turn) == Playing && IsOver(turn)) Fail(turn, null);
        };
        base.Fill(book);
        book.Count("mini_game_double_points");
        book.Resources[Time] = new(_ => 0, (turn, seconds) => Prolong(turn, seconds));
        book.Before += (turn, command) =>
        {
            // He may have set out before he saw the table: it waits for him, unless its time has run out.
            if (command.Name == "change_user_field" && StatusOf(turn) == Playing && State(turn).getInt(Pairs) == 0 && End(turn) > turn.Now) StopClock(turn);
        };
        Play(book, "delete_cells", Delete);
        Play(book, "show_tips", (turn, command) => Pay(turn, command, "get_tip"));
        Play(book, "start_pause", (turn, command) =>
        {
            if (!command.Has("is_free_pause")) Pay(turn, command, "get_pause");
            StopClock(turn);
        });
        Play(book, "end_pause", (turn, _) =>
        {
            SetEnd(turn, End(turn) + turn.Now - State(turn).getLong("pause"));
            State(turn).remove("pause");
            SetStatus(turn, Playing);
        }, Paused);
        Play(book, "buy_time", (turn, command) =>
        {
            turn.Draw(command, Item(turn).dropRoot(), "buy_time", Item(turn));
            Prolong(turn, Bought);
        });
        Play(book, "buy_time_by_video", (turn, _) =>
        {
            if (Ads.HavePaid(turn, FilmFor.TIME_ESSENCE)) Prolong(turn, Bought);
            else turn.Tell(Data);
        });
        Cheat(book, "mini_game_level", (turn, level) =>
        {
            End(turn, Menu);
            State(turn)["level"] = level;
        });
        Cheat(book, "give_doubles_pauses", (turn, pauses) => Turn.Change(turn.Farm.Purse, Supplies[2].Item, pauses));
        book.Command("doubles_play_tick", (turn, command) =>
        {
            if (StatusOf(turn) == Playing && End(turn) <= turn.Now) Fail(turn, command);
            else turn.Tell(Data);
        });
    }

    void Cheat(FeatureBook book, string name, Action<Turn, int> apply) => book.Cheats[name] = (turn, command) =>
    {
        apply(turn, Math.Max(0, command.Int("quantity")));
        turn.Tell(Data);
    };

    void Play(FeatureBook book, string name, Action<Turn, Command> apply, int status = Playing) =>
        Play(book, name, turn => StatusOf(turn) == status && (status == Paused || !IsOver(turn)), apply);

    // ---- a level ----

    static int Level(Turn turn) => turn.Farm.Part("doubles").getInt("level");
    Json Record(Turn turn) => Settings(turn)["levels"][Level(turn)];

    /// <summary>When the time is up, in milliseconds.</summary>
    long End(Turn turn) => State(turn).getLong("end");
    void SetEnd(Turn turn, long moment) => State(turn)["end"] = moment;
    bool IsOver(Turn turn) => End(turn) + Late < turn.Now;

    void Prolong(Turn turn, long seconds)
    {
        if (StatusOf(turn) == Playing) SetEnd(turn, End(turn) + seconds * 1000 + Extra);
    }

    void StopClock(Turn turn)
    {
        State(turn)["pause"] = turn.Now;
        SetStatus(turn, Paused);
    }

    void Pay(Turn turn, Command command, string what) => turn.Draw(command, Item(turn).dropRoot(), what);

    protected override void TellMore(Turn turn, Json told)
    {
        told["lvl"] = Level(turn);
        if (StatusOf(turn) is not (Playing or Paused)) return;
        told["tta"] = End(turn) / 1000;
        if (StatusOf(turn) == Paused) told["sps"] = State(turn).getLong("pause") / 1000;
    }

    protected override Board? MakeField(Turn turn, Command command)
    {
        var level = Record(turn);
        if (!level.exists) return null;
        SetEnd(turn, turn.Now + level["settings"].getInt("timer") * 1000L);
        State(turn).set(Began, turn.Now).set(Pairs, 0);
        int game = State(turn).getInt("games") + 1;
        State(turn)["games"] = game;
        // Nobody has to work this out again, and the dice that both share stay as they are.
        var dice = new SharedRoll(turn.Farm.Id, $"pairs{game}.");
        var tiles = turn.Content.Items.byId.Values.Where(item => item.superClass == Tile).ToLookup(item => item.isPremiumCell, item => item.id);
        return PairsField.make(level, [.. tiles[false].Order()], [.. tiles[true].Order()], dice.next);
    }

    void Fail(Turn turn, Command? command)
    {
        End(turn, Menu);
        if (command != null) Pay(turn, command, "fail_game");
        else foreach (var cost in turn.Roll(Item(turn).dropRoot(), "fail_game")) turn.Give(cost.item, (long)cost.requiredQuantity);
    }

    protected override void Pay(Turn turn, Command command)
    {
        Earn(turn, command, Record(turn), "rewards");
        State(turn)["level"] = Level(turn) + 1;
        if (IsThrough(turn)) State(turn)["season"] = Season(turn);
    }

    /// <summary>What the level brings. Where it goes quicker than a hand, no contest counts that.</summary>
    void Earn(Turn turn, Command command, Json root, string key, ItemRecord? producer = null, long multiplier = 1)
    {
        int earlier = turn.Rewards.Count;
        turn.Draw(command, root, key, producer, multiplier: multiplier);
        if (turn.Now - State(turn).getLong(Began) >= State(turn).getInt(Pairs) * Hand) return;
        foreach (var reward in turn.Rewards.Skip(earlier)) reward.isReturned = true;
    }

    // ---- after the last one ----

    bool IsThrough(Turn turn) => Level(turn) > 0 && !Record(turn).exists;
    static string Season(Turn turn) => SeasonOfYear.At(turn.Content, turn.Now).Name;

    /// <summary>Whoever has cleared the whole table finds it laid anew on the first morning of the village's next season.</summary>
    protected override void FillUp(Turn turn)
    {
        base.FillUp(turn);
        if (IsThrough(turn) && State(turn).getText("season") != Season(turn)) State(turn)["level"] = 0;
    }

    // ---- a pair ----

    void Delete(Turn turn, Command command)
    {
        var settings = Record(turn)["settings"];
        var board = ReadField(turn, settings.getInt("field_width"), settings.getInt("field_height"));
        if (board.find(command.Int("firstObjectID")) is not { } first || board.find(command.Int("secondObjectID")) is not { } second || PairPaths.checkPath(board, first, second) is not { } path)
        {
            turn.TellAll();
            return;
        }
        board.remove(first);
        board.remove(second);
        var tile = turn.item(first.kind)!;
        State(turn)[Pairs] = State(turn).getInt(Pairs) + 1;
        Earn(turn, command, tile.dropRoot(), command.Name, tile, path.Count);
        if (tile.isPremiumCell) Earn(turn, command, tile.dropRoot(), "doubles_premium_delete_cell", tile);
        if (board.count == 0)
        {
            End(turn, Complete);
            foreach (string what in new[] { "complete_mini_game_level", "play_mini_game" }) turn.Events.Add((what, Item(turn).itemName, 0, 1));
            return;
        }
        SetEnd(turn, End(turn) + Extra);
        if (settings.getBool("has_gravity")) board.applyGravity(Record(turn)["gravity_regions"]);
        if (PairPaths.findPair(board) == null) PairPaths.makeFiledIsOkAndReshuffle(board, (from, to) => turn.roll(from, to, "Default"));
        WriteField(turn, board);
    }
}
