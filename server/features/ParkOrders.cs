/*
 * Keeps four places in the farm's part "park_orders", each with a quest, a state and, while it
 * rests, the time it waits for. Begin fills places that never had a quest; Hang chooses an order,
 * invents a quest from it and ties it to the place. Quests.Done leads to Finish, which hangs the
 * next story at once, while the other places go through Rest and wait for the refresh command.
 * Commands about one place go through Command, and Tell writes the board as the player gets it.
 */
using engine.core.rules.park;

namespace larkmoor.server.features;

/// <summary>
/// The order board of the winter park. One place tells a story, one has something that is quickly done, one work for a day, and one a dream.
/// Who hasn't wanted anything for longest comes first; but of the half that has waited longer, somebody who pays what a house is waiting for.
/// </summary>
public sealed class ParkOrders : Feature
{
    const string Element = "fir_clicker_order_manager_data", Board = "park_orders", Places = "places", Quest = "quest", State = "state", Until = "until", Next = "next", Done = "done", Bonus = "bonus", Given = "given";

    /// <summary>Milliseconds. The player's clock is his own, and a little early at times.</summary>
    const long Tolerance = 5000;

    /// <summary>
    /// The position is the index of the place, and the name is both the key of its orders and what
    /// the player is told. The code counts on the story being at 0.
    /// </summary>
    static readonly string[] Kinds = ["story", "quick", "steady", "dream"];

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, Tell);
        book.CatchUp += Begin;
        book.Listeners.Add(turn =>
        {
            // A journey ends all count-downs at the player's.
            if (!turn.Events.Exists(it => it is { name: "change_user_field", item: "14" })) return;
            Begin(turn);
            turn.Tell(Element);
        });
        book.Quests.Done += Finish;
        Command(book, "fir_clicker_complete_order", (turn, command, place, _) => place.getInt(State) == ParkBoard.ACTIVE_STATE && Quests.Complete(turn, command, place.getInt(Quest)));
        Command(book, "fir_clicker_decline_order", Decline);
        Command(book, "fir_clicker_refresh_order", (turn, _, place, index) =>
        {
            // A place due at 60000 is filled again from 55000 on. Hang takes the time away, so a
            // second request changes nothing.
            if (index == 0 || !place.has(Until) || place.getLong(Until) > turn.Now + Tolerance) return true; // he hears how it is
            Hang(turn, index);
            return true;
        });
        book.Command("add_tasks_bonus", (turn, _) =>
        {
            var board = turn.Farm.Part(Board);
            int bonus = board.getInt(Bonus);
            // One step for each request, and none before enough orders are done for the bonus
            // reached so far.
            if (board.getInt(Done) >= ParkBoard.ordersForNextBonus(bonus)) board[Bonus] = bonus + ParkBoard.BONUS_STEP;
            turn.Tell(Element);
        });
    }

    static void Command(FeatureBook book, string name, Func<Turn, Command, Json, int, bool> step) => book.Command(name, (turn, command) =>
    {
        int index = command.Int("order_index");
        if (turn.Farm.Part(Board)[Places][index] is not { isObject: true } place || index < 0) throw new Refused($"{command.Name}: there is no such place.");
        if (!step(turn, command, place, index)) turn.TellAll();
        turn.Tell(Element);
    });

    static Json Config(Turn turn) => turn.Content.Settings["fir_clicker_order_config"];

    static Json Tell(Turn turn)
    {
        var board = turn.Farm.Part(Board);
        return Json.obj(
            (ParkBoard.INFO_NEXT_MANUAL_LIST_INDEX, board.getInt(Next, 1)), (ParkBoard.INFO_COMPLETED_ORDERS_COUNT, board.getInt(Done)), (ParkBoard.INFO_TASKS_BONUS, board.getInt(Bonus)),
            (ParkBoard.INFO_ORDERS_ATTR, Json.array(Enumerable.Range(0, ParkBoard.TASKS_NUMBER), index =>
            {
                var place = board[Places][index];
                var told = Json.obj(
                    (ParkBoard.INFO_ORDER_TASK_ID_ATTR, place.getInt(Quest)), (ParkBoard.INFO_ORDER_TASK_SUBTYPE_ATTR, Kinds[index]), (ParkBoard.INFO_ORDER_SLOT_STATE_ATTR, place.getInt(State)));
                // Rounded up to whole seconds, so that the time told is never before ours: 60001
                // becomes 61, and 60000 becomes 60.
                return place.has(Until) ? told.set(ParkBoard.INFO_ORDER_TIME_REFRESH_ATTR, (place.getLong(Until) + 999) / 1000) : told;
            })));
    }

    /// <summary>At the first visit everybody has been waiting for somebody to come. And a story that was over may have been written on.</summary>
    static void Begin(Turn turn)
    {
        if (turn.Farm.Location != Conditions.CHRISTMAS_PARK || !Config(turn).has("orders")) return;
        var board = turn.Farm.Part(Board);
        if (!board.has(Places)) board[Places] = Json.array(Kinds, _ => Json.obj());
        // The story's place is tried again while it is at 0, which Hang writes when no story is
        // left.
        for (int index = 0; index < Kinds.Length; index++)
            if (!board[Places][index].has(Quest) || (index == 0 && board[Places][0].getInt(Quest) == 0)) Hang(turn, index);
    }

    // ---- who wants what ----

    static void Hang(Turn turn, int index)
    {
        var board = turn.Farm.Part(Board);
        var place = board[Places][index];
        place.remove(Until);
        if (ChooseNext(turn, board, index) is not { } name)
        {
            (place[Quest], place[State]) = (0, ParkBoard.FINISHED_STATE);
            return;
        }
        // A clone, as the removals below would otherwise change the content itself. The place
        // remembers the id of the invented quest.
        var record = Written(turn, name).clone();
        foreach (string own in new[] { "id", "superClass" }) record.remove(own);
        (place[Quest], place[State]) = (Quests.Invent(turn, record).record.id, ParkBoard.ACTIVE_STATE);
    }

    static Json Written(Turn turn, string name) => turn.Content.Document["tasks_by_id"].First(quest => quest.getText("qname") == name);

    static string? ChooseNext(Turn turn, Json board, int index)
    {
        if (index == 0)
        {
            // With three stories, next goes from 3 to 4 when the last is hung. At 4 there is none
            // and the number stays, so a fourth one written later is the next to come.
            int next = board.getInt(Next, 1);
            var story = Config(turn)["manual_tasks"];
            if (next > story.count) return null;
            board[Next] = next + 1;
            return story.getText($"{next}");
        }
        var given = board.objectAt(Given);
        // Each choice gets a number above all earlier ones, and a name never chosen counts as 0,
        // so the lowest has waited longest. The roll from farm and name orders equals.
        int number = given.members.Select(it => it.Value.asInt()).DefaultIfEmpty(0).Max() + 1;
        string[] all = [
            .. Config(turn)["orders"][Kinds[index]].Select(name => name.asText())
                .OrderBy(name => given.getInt(name)).ThenBy(name => SharedRoll.value(turn.Farm.Id, name, 0, 0, 1000)),
        ];
        var wanted = ParkBuildings.Wants(turn);
        // With A at 4, B at 6 and C never chosen the order is C, A, B, and the first (3 + 1) / 2 =
        // 2 are looked at. If A pays something wanted and C doesn't, A is chosen and gets 7; if
        // neither does, C is. The list must not be empty, for its first name is the last resort.
        string chosen = all.Take((all.Length + 1) / 2).FirstOrDefault(name => turn.GainsOf(Written(turn, name)["reward"], "complete").Any(gain => wanted.Contains(gain.item))) ?? all[0];
        given[chosen] = number;
        return chosen;
    }

    // ---- how it ends ----

    /// <summary>Whichever way the player handed it in.</summary>
    static void Finish(Turn turn, PlayerQuest quest)
    {
        var board = turn.Farm.Part(Board);
        int index = board[Places].Select(place => place.getInt(Quest)).ToList().IndexOf(quest.record.id);
        // Other quests end, too: one that wasn't invented or has no place on the board is left
        // alone.
        if (quest.Invented == null || index < 0) return;
        board[Done] = board.getInt(Done) + 1;
        turn.Events.Add(("fir_clicker_order_complete", "", 0, 1));
        Quests.Withdraw(turn, quest.record.id);
        if (index == 0) Hang(turn, index);
        else Rest(turn, board[Places][index]);
        turn.Tell(Element);
    }

    static bool Decline(Turn turn, Command command, Json place, int index)
    {
        int price = Config(turn).getInt("decline_cost");
        // The story can't be declined, and a place that is empty or resting costs nothing.
        if (index == 0 || place.getInt(State) != ParkBoard.ACTIVE_STATE || turn.Farm.Amount("gold") < price) return false;
        turn.Rewards.Add(new Reward(turn.Item("gold")) { requiredQuantity = -price, transactionType = Reward.ITEM_ACTION });
        Quests.Withdraw(turn, place.getInt(Quest));
        Rest(turn, place);
        return true;
    }

    /// <summary>
    /// The quest number stays, which keeps Begin from filling the place before its time.
    /// </summary>
    static void Rest(Turn turn, Json place) =>
        (place[State], place[Until]) = (ParkBoard.WAIT_FOR_INFO_STATE, turn.Now + StageLength.toMilliseconds(Config(turn).getText("refresh_time")));
}
