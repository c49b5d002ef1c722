/*
 * Tells the client what stands on the map, and carries out the commands that place, move, sell,
 * store, pick and speed up objects. Fill hooks the handlers into the feature book. The handlers
 * for standing objects find theirs through turn.Target, and what the present state or item doesn't
 * permit ends in TellAll with nothing changed. Growth runs on deadlines: Tick uses one up and lets
 * the object's cycle name the next state, whether it is called at catch-up, by the client's tick
 * or by Ripen. Picking and speeding up both end in Apply, which takes the object off the map or
 * hands it to Replace.
 */
using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>
/// All that stands on the map: placing, moving, selling, and the turns of what grows there. When an object is in another
/// state than a command needs, the two sides have come apart; the command is passed over, and the client hears everything anew.
/// </summary>
public sealed class Field : Feature
{
    /// <summary>The client's timers are its own, and a little early at times.</summary>
    const long Tolerance = 1000;
    const int MostAtOnce = 10_000;

    public override void Fill(FeatureBook book)
    {
        book.Element("field", (turn, answer) =>
        {
            answer.Begin("field");
            var (owner, objects) = Trips.MapOf(book, turn, Trips.Visited(turn));
            // The turn that MapOf returned goes along, not the asking one, so the remaining times
            // are reckoned by the clock of that turn.
            foreach (var it in objects) Describe(book, owner, it, answer);
            answer.End();
        });
        book.Attribute("placed_elsewhere", turn => Json.obj([.. turn.Farm.Map.Elsewhere(turn.Farm.Location).Select(found => (found.key, (Json)found.count))]).toText());
        book.Begin += turn => Lay(turn);
        book.CatchUp += turn =>
        {
            // The list is copied first because Tick may remove objects and lay others. An object
            // without a deadline never passes the comparison, and a deadline that Tick sets lies
            // after turn.Now, so each object is ticked once here.
            foreach (var it in turn.Farm.Map.All.Where(it => it.Deadline <= turn.Now).ToArray()) Tick(turn, it);
        };

        foreach (string create in new[] { "create", "create_by_video" }) book.Command(create, Create);
        book.Command("pick", Pick);
        book.Command("tick", (turn, command) =>
        {
            // With a deadline of 10,800 a tick at 10,000 still counts, as 800 is within the
            // tolerance; with 11,001 it doesn't. A tick that is too early, or for an object that
            // is gone, is dropped without an answer of its own.
            if (turn.Farm.Map.Find(command.Int("itemID")) is { } it && it.Deadline <= turn.Now + Tolerance) Tick(turn, it);
        });
        foreach (string speedUp in new[] { "speed_up_by_gold", "speed_up_by_speed_mixture", "speed_up_by_speed_item1", "speed_up_by_speed_item2" })
            book.Command(speedUp, SpeedUp);
        book.Command("move", Move);
        book.Command("sell", Sell);
        book.Command("add_item_to_shed", ToShed);
        book.Command("receive_item_from_shed", FromShed);
    }

    // ---- telling ----

    static void Describe(FeatureBook book, Turn turn, MapObject it, AnswerWriter answer)
    {
        answer.Begin(it.Item.itemName);
        answer.Attribute("id", it.Id);
        answer.Attribute("x", it.X);
        answer.Attribute("y", it.Y);
        answer.Attribute("z", it.Z.ToString(CultureInfo.InvariantCulture));
        answer.Attribute("rotation", it.Rotation);
        if (it.Scale != 1) answer.Attribute("scale", it.Scale.ToString(CultureInfo.InvariantCulture));
        answer.Attribute("current_skin", it.Skin);
        answer.Attribute("level", it.Level);
        answer.Attribute("extra_int_data", it.Extra);
        // Under fog time stands still.
        answer.Attribute("next_tick_time", it.Fog == FogState.Hidden ? it.FirstStage : it.Deadline is { } deadline ? Math.Max(deadline - turn.Now, 1) : 0);
        if (it.Fog != FogState.None) answer.Attribute("is_fog_object", "true");
        answer.Attribute("state", it.State);
        book.Tell(turn, it, answer);
        answer.End();
    }

    /// <summary>The farm as it is when a player comes for the first time, or one place of it.</summary>
    internal static void Lay(Turn turn, int? place = null)
    {
        var farm = turn.Content.Settings["new_farm"];
        foreach (var start in StartingFarm.objects(farm["map"], Lessons.IsBeginner(turn) ? farm["asleep"] : null))
        {
            // Without a place everything is laid, each object at the location its own record
            // names.
            if (place == null || place == start.getInt("location")) turn.Lay(start, start.getInt("location"));
        }
    }

    // ---- placing ----

    static void Create(Turn turn, Command command)
    {
        var item = turn.Item(command.Text("className"));
        int quantity = command.Int("quantity", 1);
        if (quantity is < 1 or > MostAtOnce) throw new Refused($"{command.Name}: this is not for sale like that.");
        // Several at once are only for pseudo items that no task hides, since those never reach
        // the map.
        if (quantity > 1 && (!item.pseudoItem || !string.IsNullOrEmpty(item.hideIfTask))) throw new Refused($"{command.Name}: {item.itemName} is placed one by one.");
        // What has no price isn't for sale.
        if (!turn.isMakingMaps && !DropKeys.hasList(turn, turn.variants.dropRoot(item), command.Name, item)) throw new Refused($"{command.Name}: {item.itemName} is not for sale.");
        // What was for sale, or had room, when the player took it in hand may be so no more.
        bool isSold = DayOffers.IsOn(turn, item) && !DayOffers.IsHidden(turn, item) && Conditions.isSold(turn, item);
        // The dependency counts only for what will stand on the map and names a dependency type.
        // Both cases return before the draw, so nothing is taken or given.
        if (!turn.isMakingMaps && (!isSold || (!item.pseudoItem && item.dependencyObjectType != 0 && !turn.isDependencyMet(item))))
        {
            if (!isSold) turn.Message(DayOffers.IsOver);
            turn.TellAll();
            return;
        }
        if (item.paymentItem) throw new Refused($"{command.Name}: {item.itemName} is sold for money only.");
        turn.Draw(command, turn.variants.dropRoot(item), command.Name, item, 0, quantity, goldFactor: Quests.GoldFactor(turn, command, item, quantity));
        // Quantity is 1 for whatever gets placed, because the check above lets more through only
        // for pseudo items; one Place is enough.
        if (!item.pseudoItem) Place(turn, command, item);
        else if (item.isLootboxForKeys) turn.Events.Add(("buy_lootbox_for_keys", "", 0, 1));
    }

    /// <summary>What the player chose a place for. A changed game might choose any, and have as many as it likes.</summary>
    static void Place(Turn turn, Command command, ItemRecord item)
    {
        if (Limits.isReached(turn, item)) throw new Refused($"{command.Name}: there are enough of {item.itemName}.");
        turn.Put(item, Spot.In(command));
    }

    static void Move(Turn turn, Command command)
    {
        var it = turn.Target(command);
        // The state is taken as of now through At, and a map maker may move anything. The same
        // holds for selling.
        if (!turn.isMakingMaps && !FarmCycle.mayBeMoved(it.At(turn.Now)))
        {
            turn.TellAll();
            return;
        }
        turn.Move(it, Spot.In(command));
        turn.Farm.Map.LeaveFog(it);
        turn.Events.Add((command.Name, it.Item.itemName, it.State, 1));
    }

    static void Sell(Turn turn, Command command)
    {
        var it = turn.Target(command);
        if (!turn.isMakingMaps && !FarmCycle.mayBeSold(it.At(turn.Now)))
        {
            turn.TellAll();
            return;
        }
        // The draw depends on the state the object is in, so a ripe and an unripe one may bring
        // different things.
        turn.Draw(command, it.Item.dropRoot(), command.Name, it.Item, it.State);
        turn.Farm.Map.Remove(it);
    }

    static void ToShed(Turn turn, Command command)
    {
        var it = turn.Target(command);
        if (!turn.isMakingMaps && !it.Item.canPlaceToShed)
        {
            turn.TellAll();
            return;
        }
        // The shed keeps only a count for each item name. State, level and skin go with the
        // object, and FromShed puts down a new one.
        turn.Farm.Map.Remove(it);
        turn.Events.Add((command.Name, it.Item.itemName, it.State, 1));
        Turn.Change(turn.Shed, it.Item.itemName, 1);
    }

    static void FromShed(Turn turn, Command command)
    {
        var item = turn.Item(command.Text("className"));
        // Place tests the limit as well, but throws. Tested here, a reached limit ends in TellAll
        // before the count in the shed is lowered.
        if (turn.Shed.getLong(item.itemName) < 1 || Limits.isReached(turn, item))
        {
            turn.TellAll();
            return;
        }
        turn.Events.Add((command.Name, item.itemName, 0, 1));
        Turn.Change(turn.Shed, item.itemName, -1);
        Place(turn, command, item);
    }

    // ---- turns ----

    static void Tick(Turn turn, MapObject it)
    {
        // The old deadline goes first: if the item has no cycle, or the cycle returns nothing, the
        // object keeps its state and has no timer, and catch-up doesn't find it again.
        turn.Farm.Map.Touch(it).Deadline = null;
        if (FarmCycle.of(it.Item)?.tick(turn, it.At(turn.Now)) is not { } ended) return;
        (it.State, it.Extra) = (ended.state, ended.extra);
        // A time of 60,000 at moment 1,000,000 gives the deadline 1,060,000. A time of 0 means
        // that nothing more happens by itself.
        it.Deadline = ended.time > 0 ? turn.Now + ended.time : null;
        // This comes after the new state is set, because the event that Remove adds carries that
        // state.
        if (ended.isGone) Replace(turn, it);
    }

    /// <summary>What is about to be ready is so at the player's already.</summary>
    internal static void Ripen(Turn turn, MapObject it)
    {
        if (it.Deadline <= turn.Now + Tolerance) Tick(turn, it);
    }

    internal static void Pick(Turn turn, Command command)
    {
        var it = turn.Target(command);
        // This has to come before the cycle is asked, or a pick that arrives a little early would
        // still meet the unripe state.
        Ripen(turn, it);
        if (FarmCycle.of(it.Item) is WildCycle && !Warmth.Allows(turn))
        {
            turn.TellAll(); // for the player it may be a second earlier
            return;
        }
        var asked = new FarmCommand(command.Name, command.Int("plantID", 0), command.Int("chops", 0));
        // An item without a cycle gives null, just as a refused pick does, and Apply answers both
        // with TellAll.
        Apply(turn, command, it, FarmCycle.of(it.Item)?.pick(turn, it.At(turn.Now), asked));
    }

    static void SpeedUp(Turn turn, Command command)
    {
        var it = turn.Target(command);
        // The price can change with the time left, so the outcome is worked out for shifted
        // moments and compared with the quantity the client sent. A null outcome matches no
        // quantity.
        var outcome = Turn.AsShown(
            shift => FarmCycle.of(it.Item)?.speedUp(turn, it.At(turn.Now + shift), new FarmCommand(command.Name)), price => price?.collect[0].multiplier == command.Int("quantity", 1));
        if (Apply(turn, command, it, outcome) && command.Name != FarmCommand.SPEED_UP_BY_GOLD)
            turn.Events.Add(("speed_up_process", it.Item.itemName, it.State, 1));
    }

    /// <summary>
    /// False comes back only for a null outcome. True also covers the case where the outcome was
    /// applied and the object stays.
    /// </summary>
    internal static bool Apply(Turn turn, Command command, MapObject it, Outcome? outcome)
    {
        if (outcome == null)
        {
            turn.TellAll();
            return false;
        }
        if (!turn.Apply(command, it, outcome)) return true;
        // The last outcome removes the object without a "remove" event and without a successor;
        // otherwise Replace sees to both.
        if (outcome.isLast) turn.Farm.Map.Remove(it);
        else Replace(turn, it);
        turn.Draw(command, outcome.collectAfter);
        return true;
    }

    internal static void Remove(Turn turn, MapObject it)
    {
        turn.Farm.Map.Remove(it);
        turn.Events.Add(("remove", it.Item.itemName, it.State, 1));
    }

    /// <summary>The object goes, and what its record names comes.</summary>
    internal static MapObject? Replace(Turn turn, MapObject it)
    {
        // The old object goes first, so its successor is laid on ground already free. When the
        // roll gives nothing it is gone all the same, and the caller gets null.
        Remove(turn, it);
        if (Replacement.roll(turn, it.Item) is not { } next) return null;
        var (x, y, z, rotation) = Replacement.place(it.Item, it.X, it.Y, it.Z, it.Rotation);
        // The old object's own location is used, which needn't be the one where the player is.
        return turn.Lay(next, it.Location, new(x, y, z, rotation));
    }
}
