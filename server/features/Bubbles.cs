/*
 * Runs a bubble game on a square board kept in the farm's state between commands. MakeField starts
 * a game; Delete checks a tapped group against the board, pays points, hurries a workshop slot and
 * lets the board settle. Delete and the reshuffle end in Go, which either writes the board or
 * closes the game and keeps the number of bubbles left, from which the prize is later drawn.
 * Before each group is removed, the board and its counters are kept, so one step back is possible;
 * Earned and Again carry the points through that step.
 */
using engine.core.rules.puzzles;

namespace larkmoor.server.features;

/// <summary>
/// Bubbles that pop in groups. The client says which one was tapped, and which went with it: of those that touch it may leave out what was
/// still falling. What that is worth and which product it hurries is worked out here.
/// </summary>
public sealed class Bubbles() : PuzzleFeature("bubbles")
{
    const string Points = "mini_game_bubble_points", Row = "row", LastId = "last", PointsBefore = "points", Left = "left", Games = "games", Before = "before", Moved = "moved", Earned = "earned", Again = "again";
    const int BonusTransaction = 295;

    protected override Supply[] Supplies { get; } =
    [
        new Supply("bubble_game_lives", "lvs", "max_lives") { IsLimited = true }, new Supply("bubble_game_reshuffle", "rfs", "max_reshuffles"),
        new Supply("bubble_game_universal_ball", "ubs", "max_universal_balls"), new Supply("bubble_game_step_back", "stb", "max_steps_back"),
    ];

    public override void Fill(FeatureBook book)
    {
        base.Fill(book);
        book.Count(Points);
        book.Resources["bubble_game_time"] = new(_ => 0, (_, _) => { }); // seconds that are only seen to fly
        Play(book, "delete_cells", Delete);
        Play(book, "use_reshuffle", (turn, command) =>
        {
            var board = Board(turn);
            // The places have to be read before the board changes, since note compares them with
            // the new ones to know what moved. Delete keeps the same order around settle.
            var places = BubblesFall.places(board);
            BubblesRules.makeFiledIsOkAndReshuffle(board, (from, to) => turn.roll(from, to, "Default"));
            BubblesFall.note(State(turn).objectAt(Moved), places, board, turn.Now);
            Pay(turn, command, "get_reshuffles");
            Go(turn, board, BubblesRules.haveAdjacentObjects(board));
        });
        Play(book, "use_universal_ball", MakeUniversal);
        Play(book, "use_step_back", (turn, command) =>
        {
            // With nothing kept there is nothing to pay for, and the client is only told the state
            // as it stands.
            if (State(turn)[Before] is { exists: true } before)
            {
                Pay(turn, command, "get_step_back");
                // The names kept are the state's own, so copying them overwrites the board, row
                // and last id. Removing the copy afterwards means a second step back needs a new
                // group first.
                foreach (var (name, value) in before.members) State(turn)[name] = value.clone();
                State(turn).remove(Before);
                TakeBack(turn);
            }
            turn.Tell(Data);
            turn.Tell(Field);
        });
    }

    void Play(FeatureBook book, string name, Action<Turn, Command> apply) => Play(book, name, turn => StatusOf(turn) == Playing, apply);

    /// <summary>A tub that was left in the middle of a game doesn't open by itself.</summary>
    protected override bool IsLeftOpen(Turn turn) => StatusOf(turn) != Menu;

    /// <summary>
    /// Draws the price or gain of a single action under the given key; the override with two
    /// parameters draws the prize of a finished game.
    /// </summary>
    void Pay(Turn turn, Command command, string what) => turn.Draw(command, Item(turn).dropRoot(), what);

    Board Board(Turn turn) => ReadField(turn, BubblesRules.SIZE, BubblesRules.SIZE);
    Json Level(Turn turn) => Settings(turn)["levels"][0];

    protected override void TellMore(Turn turn, Json told)
    {
        var state = State(turn);
        told.set("mxid", state.getInt(LastId)).set("sdc", state.getInt(Row)).set("cb", state.getInt(Left)).set("cusb", state.has(Before)).set("psg", state.getLong(PointsBefore));
        told["res"]["nsa"] = state.getInt(Games);
    }

    // ---- from the start to the end ----

    protected override Board MakeField(Turn turn, Command command)
    {
        Pay(turn, command, "start_game");
        var state = State(turn);
        // The number becomes part of the name for the shared roll, together with the farm's id: a
        // farm's third game rolls under "bubbles3.".
        int game = state.getInt(Games) + 1;
        // The points owned now are noted so that Go can subtract them and judge this game alone. A
        // copy from the last game is dropped, or a step back would bring its board into this one.
        state.set(Games, game).set(PointsBefore, turn.Farm.Amount(Points)).set(Row, 0).set(LastId, BubblesRules.SIZE * BubblesRules.SIZE - 1).remove(Before);
        state.remove(Moved);
        // Nobody has to work this out again, and the dice that both share stay as they are.
        return BubblesField.make(Level(turn), item => turn.Item(item).id, new SharedRoll(turn.Farm.Id, $"bubbles{game}.").next);
    }

    void Go(Turn turn, Board board, bool goesOn)
    {
        if (goesOn)
        {
            WriteField(turn, board);
            return;
        }
        // Pieces with y at SIZE or above lie outside the playing field and don't count as left
        // over.
        int left = board.pieces.Count(ball => ball.y < BubblesRules.SIZE);
        foreach (string what in BubblesStars.events(Level(turn)["rewards"], left, turn.Farm.Amount(Points) - State(turn).getLong(PointsBefore)))
            turn.Events.Add((what, Item(turn).itemName, 0, 1));
        // Left is stored because the prize is worked out from it in a later call. With Before
        // gone, the game that has ended can't be stepped back into.
        State(turn).set(Left, left).remove(Before);
        End(turn, Complete);
    }

    protected override void Pay(Turn turn, Command command)
    {
        var (root, key) = BubblesStars.prize(Level(turn)["rewards"], State(turn).getInt(Left));
        turn.Draw(command, root, key);
    }

    // ---- a group ----

    void Delete(Turn turn, Command command)
    {
        var board = Board(turn);
        var moved = State(turn).objectAt(Moved);
        // Columns and rows are paired by position: "1,1,2" with "3,4,4" gives (1,3), (1,4) and
        // (2,4).
        HashSet<(int, int)> told = [.. Numbers(command.Text("xCells")).Zip(Numbers(command.Text("yCells")))];
        // A bubble joins the group if the client named it or if it can't still be falling by the
        // server's notes. So one left out while at rest makes the sets differ, and the command is
        // answered with the true state. A group needs at least two, and the tapped one must be in
        // the field and not universal.
        if (board.find(command.Int("firstObjectID")) is not { isUniversal: false, y: < BubblesRules.SIZE } first
            || BubblesRules.searchObjects(board, first, ball => told.Contains((ball.x, ball.y)) || !BubblesFall.mayFall(moved, ball, turn.Now)) is not { Count: > 1 } group
            || !told.SetEquals(group.Select(static ball => (ball.x, ball.y))))
        {
            turn.TellAll();
            return;
        }
        // This must come before the removal below, and it replaces the copy kept for the group
        // before.
        State(turn)[Before] = Json.obj(("field", board.write()), (Row, State(turn).getInt(Row)), (LastId, State(turn).getInt(LastId)));
        int points = BubblesRules.points(group.Count);
        var figures = Settings(turn)["all_combinations"][0];
        // A negative index means no figure. Otherwise the figure's bonus multiplies the points, so
        // 12 points with a bonus of 3 become 36, for the workshop as well as for the purse.
        if (BubblesFigures.combinationIndex(group, figures, key => turn.isUnlocked(turn.Item(key).id)) is >= 0 and var figure) points *= figures[figure][0].getInt("bonus");
        Hurry(turn, command, points);
        foreach (var ball in group)
        {
            board.remove(ball);
            if (turn.item(ball.bonus) is not { } bonus) continue;
            turn.Rewards.Add(new Reward(bonus) { requiredQuantity = BubblesRules.bonus(bonus.itemName), transactionType = BonusTransaction });
            turn.Events.Add(("delete_cell_with_bonus", Item(turn).itemName, 0, 1));
        }
        Earn(turn, points);
        var places = BubblesFall.places(board);
        // Settle counts on from the last id and row in this object, and both are written back
        // afterwards so that new bubbles get fresh ids.
        var row = new BubblesRow(State(turn).getInt(LastId), State(turn).getInt(Row));
        bool goesOn = BubblesRules.settle(board, Level(turn), first.kind, row, (from, to) => turn.roll(from, to, "Default"));
        BubblesFall.note(moved, places, board, turn.Now);
        State(turn).set(Row, row.moves).set(LastId, row.maxId);
        Go(turn, board, goesOn);
    }

    /// <summary>What he had before a step back comes back to him first.</summary>
    void Earn(Turn turn, int points)
    {
        var state = State(turn);
        // With 30 owed and 50 earned, 30 are marked as returned and 20 are new. With 30 owed and
        // 20 earned, all 20 are returned and 10 stay owed.
        int again = Math.Min(state.getInt(Again), points);
        state.set(Earned, points).set(Again, state.getInt(Again) - again);
        turn.Rewards.Add(new Reward(turn.Item(Points)) { requiredQuantity = again, isReturned = true });
        turn.Rewards.Add(new Reward(turn.Item(Points)) { requiredQuantity = points - again });
    }

    /// <summary>With the bubbles their points go back. Otherwise the largest group would count again and again.</summary>
    void TakeBack(Turn turn)
    {
        var state = State(turn);
        int points = state.getInt(Earned);
        // Earned goes to zero, so the same group can't be taken back twice, and its points are
        // added to what Earn will mark as returned.
        state.set(Earned, 0).set(Again, state.getInt(Again) + points);
        Turn.Change(turn.Farm.Purse, Points, -points);
        turn.Tell(Points);
    }

    /// <summary>
    /// What can't be read becomes -1 instead of being dropped, so later numbers keep their
    /// partners: "4,x,6" gives 4, -1, 6.
    /// </summary>
    static IEnumerable<int> Numbers(string list) => list.Split(',').Select(number => int.TryParse(number, CultureInfo.InvariantCulture, out int read) ? read : -1);

    static void Hurry(Turn turn, Command command, int points)
    {
        // Without a workshop, or a slot with a deadline, nothing is hurried, and the group still
        // counts.
        if (command.Text("factoryID") == "" || turn.Farm.Map.Find(command.Int("factoryID")) is not { } it || !Factories.IsWorkshop(it.Item)) return;
        var workshop = new Workshop(turn, it);
        if (workshop.At(command.Int("slotId")) is not { deadline: not null } slot) return;
        BubblesRules.hurry(slot, points, turn.Now);
        workshop.Save();
    }

    /// <summary>It was paid for, and so it stays what it is when the player takes a step back.</summary>
    void MakeUniversal(Turn turn, Command command)
    {
        var board = Board(turn);
        if (board[command.Int("x"), command.Int("y")] is not { } ball || !BubblesRules.canBeUniversal(ball))
        {
            turn.TellAll();
            return;
        }
        Pay(turn, command, "get_universal_ball");
        ball.isUniversal = true;
        WriteField(turn, board);
        // The kept board is keyed by bubble id, so the mark finds the same bubble wherever it lay
        // then. One that came later has no entry there and is passed over.
        if (State(turn)[Before]["field"][ball.id.ToString(CultureInfo.InvariantCulture)] is { exists: true } earlier) earlier["u"] = true;
    }
}
