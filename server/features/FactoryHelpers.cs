/*
 * Lets a helper chop at one wild object after another chop until that is cleared or the barn is
 * full. On the helper, Extra is the id of its target, with 0 for none, and Deadline is when the
 * running chop is done, with null for none; on the wild object, Extra counts the chops. GoOn
 * starts a chop if it can, and Chop finishes one and calls GoOn for the next. Chop is reached from
 * CatchUp for the time away and from the client's tick, while the commands set a target, drop it
 * or empty the barn.
 */
using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>Helpers clear the land chop by chop, also while nobody looks, until their barn is full.</summary>
public sealed class FactoryHelpers : Feature
{
    const string Helper = "factory_helper_base";
    const string Barn = "barn";
    const long Tolerance = 2000;

    public override void Fill(FeatureBook book)
    {
        book.Describe += (turn, it, answer) =>
        {
            if (!IsHelper(it)) return;
            answer.Attribute("barn_data", Json.array(it.More[Barn], good => good).toText());
            // Who is playing makes it himself, and the next one counts from when it was due.
            if (it.Deadline < turn.Now) answer.Attribute("chop_is_late", turn.Now - it.Deadline.Value);
        };
        // The helper has gone on alone; each chop began when the one before it was done.
        book.CatchUp += turn =>
        {
            // Chop sets the next deadline from the last one, so the loop makes up all that was
            // missed. With 5 minutes a chop, a deadline at 10:00 and the clock at 10:12, it chops
            // for 10:00, 10:05 and 10:10 and leaves 10:15 standing. The helpers are copied into an
            // array first, because Chop may replace objects on the map.
            foreach (var it in turn.Farm.Map.All.Where(IsHelper).ToArray())
                while (it.Deadline is { } moment && moment <= turn.Now) Chop(turn, it, moment);
            if (turn.Events.Count == 0) return;
            turn.IsAlone = true;
            turn.Finish();
        };
        book.Command("tick", Helper, (turn, _, it) =>
        {
            if (it.Deadline is { } moment && moment <= turn.Now + Tolerance) Chop(turn, it, moment);
        });
        book.Command("complete_build", Helper, (turn, command, it) =>
        {
            if (Buildings.Raise(turn, command, it) is not { } successor || !IsHelper(successor)) return;
            (successor.Extra, successor.Deadline) = (it.Extra, it.Deadline);
            successor.More.set(Barn, it.More.arrayAt(Barn).clone());
            // A helper that had stopped at a full barn may have room after the upgrade. The barn
            // must be copied before this, as GoOn counts what is in it.
            GoOn(turn, successor, turn.Now);
        });

        On(book, "start_remove_wild_obj_by_factory", (turn, command, it) =>
        {
            // A busy helper takes no second target; it has to finish or be reset first.
            if (it.Extra > 0 || turn.Farm.Map.Find(command.Int("targetID")) is not { } wild || wild.Location != it.Location || !HelperRules.canClear(it.Item, wild.Item)) return false;
            it.Extra = wild.Id;
            GoOn(turn, it, turn.Now);
            turn.Events.Add(("factory_helper_start", wild.Item.rewardItem, 0, 1));
            return true;
        });
        On(book, "reset_removing_obj", (_, _, it) =>
        {
            // Only the target and the running chop are dropped; the barn keeps its goods.
            if (it.Extra <= 0) return false;
            (it.Extra, it.Deadline) = (0, null);
            return true;
        });
        On(book, "remove_from_factory_barn", (turn, command, it) =>
        {
            var barn = it.More.arrayAt(Barn);
            int place = command.Int("itemAtBarnIndex");
            return place >= 0 && place < barn.count && Take(turn, it, [place], isOneDeed: false);
        });
        On(book, "take_all_from_factory_barn", (turn, _, it) => it.More.arrayAt(Barn).count is > 0 and var count && Take(turn, it, [.. Enumerable.Range(0, count)], isOneDeed: true));
        On(book, "take_all_of_type_from_factory_barn", (turn, command, it) =>
        {
            var barn = it.More.arrayAt(Barn);
            return barn.count > 0 && Take(turn, it, [.. Enumerable.Range(0, barn.count).Where(i => barn[i].asInt() == command.Int("typeID"))], isOneDeed: false);
        });
    }

    static bool IsHelper(MapObject it) => it.Item.superClass == Helper;

    /// <summary>A deed that can't be done means that the two sides have come apart.</summary>
    static void On(FeatureBook book, string name, Func<Turn, Command, MapObject, bool> apply) => book.Command(name, (turn, command) =>
    {
        if (turn.Farm.Map.Find(command.Int("factoryID")) is not { } it || it.Location != turn.Farm.Location || !IsHelper(it)) throw new Gone($"{command.Name}: there is no such helper.");
        // The helper is marked as touched before the deed, so the deeds can write to it directly.
        if (!apply(turn, command, turn.Farm.Map.Touch(it))) turn.TellAll();
    });

    static bool Take(Turn turn, MapObject it, int[] places, bool isOneDeed)
    {
        var barn = it.More.arrayAt(Barn);
        var taken = places.Select(place => turn.item(barn[place].asInt())).OfType<ItemRecord>().ToList();
        foreach (var item in taken)
        {
            turn.Rewards.Add(new Reward(item) { requiredQuantity = 1 });
            if (!isOneDeed) turn.Events.Add(("factory_helper_collect", item.itemName, 0, 1));
        }
        // Taking all at once is one event with the whole number, under the name of the last item:
        // three goods give one event of 3, not three of 1.
        if (isOneDeed && taken.Count > 0) turn.Events.Add(("factory_helper_collect", taken[^1].itemName, 0, taken.Count));
        // Goods are left out by place and not by type, so that taking place 1 from [5, 5, 7]
        // leaves [5, 7] in the old order.
        it.More.set(Barn, Json.array(Enumerable.Range(0, barn.count).Except(places), place => barn[place].asInt()));
        // There may be room again, and a helper that stood still begins from now, not from when it
        // stopped.
        GoOn(turn, it, turn.Now);
        return true;
    }

    static void GoOn(Turn turn, MapObject it, long moment)
    {
        // A running chop is left alone, so calling this more than once doesn't put it off.
        if (it.Deadline == null && it.Extra > 0 && it.More.arrayAt(Barn).count < it.Item.barnSize) turn.Farm.Map.Touch(it).Deadline = moment + it.Item.stageTime(it.State);
    }

    static void Chop(Turn turn, MapObject it, long moment)
    {
        // This has to come first: GoOn starts nothing while a deadline is set, and the loop in
        // CatchUp would not end if the old one stayed.
        turn.Farm.Map.Touch(it).Deadline = null;
        // The target may have been cleared or changed by somebody else meanwhile; then the helper
        // is free and the chop brings nothing.
        if (turn.Farm.Map.Find(it.Extra) is not { } wild || FarmCycle.of(wild.Item) is not WildCycle)
        {
            it.Extra = 0;
            return;
        }
        turn.Farm.Map.Touch(wild).Extra++;
        // Without a product the chop still counts, but nothing goes into the barn.
        if (turn.item(HelperRules.productOf(wild.Item) ?? "") is { } product) it.More.arrayAt(Barn).add(product.id);
        if (wild.Extra >= wild.Item.needChops)
        {
            Field.Replace(turn, wild);
            // With the target gone GoOn does nothing, and the helper waits for the next command.
            it.Extra = 0;
        }
        GoOn(turn, it, moment);
    }
}
