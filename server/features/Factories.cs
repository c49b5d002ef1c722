/*
 * Runs the craft lines of workshops and the places in them, and lends its line methods to
 * Draftsman. Command wraps each deed on a line: it reads the map object into a Workshop, lets the
 * deed change it, and saves it only if the deed returns true. Create puts a slot into the line,
 * Collect and Remove take one out, and SpeedUp finishes one early. Places are bought for good in
 * the object's Extra or borrowed in TimeLimited, whose ends are in seconds, while the deadlines of
 * slots are in milliseconds.
 */
using engine.core.rules.craft;

namespace larkmoor.server.features;

/// <summary>Workshops, which go on working while the player is away.</summary>
public sealed class Factories : Feature
{
    /// <summary>The player's timers are his own, and a little early at times.</summary>
    const long Tolerance = 2000;

    public override void Fill(FeatureBook book)
    {
        book.Describe += (turn, it, answer) =>
        {
            if (WorkshopRules.hasLine(it.Item)) Tell(new Workshop(turn, it), answer);
        };
        book.CatchUp += turn => GoOn(turn, workshop => workshop.TimeLimited.RemoveAll(end => end <= turn.Now / 1000));
        book.Makers.Add(Makeable);
        Command(book, IsWorkshop, "create_product", Create);
        Command(book, IsWorkshop, "collect_product", Collect);
        Command(book, IsWorkshop, "remove_from_queue", Remove);
        Command(book, IsWorkshop, "speed_up_by_gold", SpeedUp);
        Command(book, IsWorkshop, "remove_time_limited_slot", EndPlace);
        book.Command("upgrade_build", IsWorkshop, BuyPlace);
        book.Command("improve_by_video", IsWorkshop, BorrowPlace);
    }

    /// <summary>
    /// Research houses have a line too, but Draftsman registers their commands. Without the second
    /// condition "speed_up_by_gold" would be registered twice for a house.
    /// </summary>
    internal static bool IsWorkshop(ItemRecord item) => WorkshopRules.hasLine(item) && !ResearchRules.isHouse(item);

    /// <summary>Brings every line up to now: whatever was begun so far takes as long as it did until here.</summary>
    internal static void GoOn(Turn turn, Action<Workshop>? change = null)
    {
        // Houses of research are included here, as the test is hasLine and not IsWorkshop.
        foreach (var it in turn.Farm.Map.All.Where(it => WorkshopRules.hasLine(it.Item)))
        {
            var workshop = new Workshop(turn, it);
            change?.Invoke(workshop);
            workshop.Save();
        }
    }

    /// <summary>
    /// Names what the workshops at location 0 can make out of the given goods and what isn't among
    /// them yet. A cost stands in the way only if its min_quantity is negative, the good is missing
    /// and no unlocker waives it. It looks one step ahead: a product that needs another new product
    /// appears only when called again with that one in the set.
    /// </summary>
    static IEnumerable<string> Makeable(Turn turn, IReadOnlySet<string> goods) =>
        from workshop in turn.Farm.Map.On(0).Select(it => it.Item).Where(IsWorkshop).Distinct()
        from name in workshop.craftItems
        let product = turn.item(name.asText())
        where product != null && !goods.Contains(product.itemName) && WorkshopRules.isOpen(turn, product)
        let recipe = new Recipe(product, WorkshopRules.markerOf(workshop))
        where recipe.exists && recipe.root[recipe.craftKey].All(list => list["items"].All(entry => entry.members.All(cost => cost.Value.getInt("min_quantity") >= 0 || goods.Contains(cost.Key) || IsWaived(turn, cost.Value))))
        select recipe.received;

    /// <summary>What has been found out costs nothing any more.</summary>
    static bool IsWaived(Turn turn, Json cost) => turn.item(cost.getText("unlocker")) is { } key && turn.isUnlocked(key.id);

    /// <summary>Where the two sides have come apart, the command is passed over and the client hears everything anew.</summary>
    internal static void Command(FeatureBook book, Predicate<ItemRecord> isOfKind, string name, Func<Turn, Command, Workshop, bool> apply) => book.Command(name, isOfKind, (turn, command, it) =>
    {
        var workshop = new Workshop(turn, it);
        // A deed that returns false loses its changes to the line, but not what it has drawn. So
        // it must make its checks before the first Draw.
        if (!apply(turn, command, workshop)) turn.TellAll();
        else workshop.Save();
    });

    static void Tell(Workshop workshop, AnswerWriter answer)
    {
        // The end is rounded up to whole seconds: 10,001 ms is told as 11 and 10,000 as 10. A slot
        // without a deadline is told without a time.
        answer.Attribute("craft_line", Json.array(workshop.Line, slot =>
        {
            var told = Json.obj(("id", slot.recipe.product.id), ("q", slot.times));
            if (slot.isFinished) told.set("f", true);
            // The client counts seconds. One that has begun isn't over.
            if (slot.deadline is { } end) told.set("t", (end + 999) / 1000);
            return told;
        }).toText());
        if (workshop.TimeLimited.Count > 0) answer.Attribute("tlcs", Json.array(workshop.TimeLimited, end => end).toText());
    }

    // ---- the line ----

    static bool Create(Turn turn, Command command, Workshop workshop)
    {
        if (turn.item(command.Int("craftId")) is not { } product || !workshop.Item.craftItems.Any(name => name.asText() == product.itemName))
            throw new Refused($"{command.Name}: {workshop.Item.itemName} doesn't make that.");
        var recipe = workshop.RecipeOf(product);
        // A missing quantity counts as 1, and any other number is refused.
        if (!recipe.exists || command.Int("quantity", 1) != 1) throw new Refused($"{command.Name}: {product.itemName} isn't made like that.");
        if (!workshop.HasRoom || !WorkshopRules.isOpen(turn, product) || WorkshopRules.isLimitReached(turn, workshop.Item, product, workshop.Line)) return false;
        Begin(turn, command, workshop, recipe);
        return true;
    }

    /// <summary>
    /// Takes the costs and adds the slot, for workshops and research houses alike. The caller must
    /// have checked room and limits, and the line is kept only when Command saves it.
    /// </summary>
    internal static void Begin(Turn turn, Command command, Workshop workshop, Recipe recipe)
    {
        turn.Draw(command, recipe.root, recipe.craftKey, workshop.Item);
        turn.Events.Add(("factory_start_create", recipe.product.itemName, 0, 1));
        workshop.Line.Add(new CraftSlot(recipe));
    }

    internal static bool Collect(Turn turn, Command command, Workshop workshop)
    {
        if (workshop.At(command.Int("collectIndex")) is not { } slot) return false;
        // With a deadline at 10,000 and the clock at 8,500 the line is run on to 10,000, so that
        // the slot can count as finished below. More than two seconds early it stays unfinished
        // and the deed fails.
        if (slot.deadline is { } end && end <= turn.Now + Tolerance) workshop.RunTo(end);
        if (!slot.isFinished) return false;
        turn.Draw(command, slot.recipe.root, slot.recipe.collectKey, workshop.Item);
        // This number goes only into the events; the goods themselves come from the draw above.
        int quantity = WorkshopRules.quantity(turn, workshop.Item, slot);
        workshop.Line.Remove(slot);
        turn.Events.Add(("factory_collect_product", slot.recipe.received, 0, quantity));
        turn.Events.Add(("factory_collect", workshop.Item.itemName, 0, quantity));
        return true;
    }

    static bool Remove(Turn turn, Command command, Workshop workshop)
    {
        if (workshop.At(command.Int("removeIndex")) is not { isFinished: false } slot) return false;
        // The deadline less the time of the recipe is the moment of beginning: 58 seconds left of
        // 60 means begun 2 seconds ago. Without a deadline the comparison is false, and the next
        // line lets such a slot go anyway.
        bool hasJustBegun = slot.deadline - WorkshopRules.time(turn, slot.recipe) >= turn.Now - Turn.ClocksDiffer;
        if (slot.deadline != null && !hasJustBegun && !slot.recipe.allowsRemoval) return false;
        // The same list that Begin has drawn, this time the other way round.
        turn.Draw(command, slot.recipe.root, slot.recipe.craftKey, workshop.Item, revert: true);
        workshop.Line.Remove(slot);
        return true;
    }

    internal static bool SpeedUp(Turn turn, Command command, Workshop workshop)
    {
        if (workshop.At(command.Int("itemIndex")) is not { } slot || !slot.recipe.allowsSpeedUp) return false;
        // The slot may have finished here while the client still showed it running. Then its
        // DoneAt counts as the end, as long as that isn't further back than the clocks may differ.
        if ((slot.deadline ?? slot.DoneAt) is var end && end < turn.Now - Turn.ClocksDiffer) return false;
        // The price depends on the seconds left, and the two clocks may see different ones. So it
        // is worked out for a shifted clock and compared with the quantity that the client names.
        long units = Turn.AsShown(shift => WorkshopRules.speedUpUnits((end - turn.Now + shift) / 1000), units => units == command.Long("quantity"));
        CraftLine.finish(slot);
        if (units > 0) turn.Draw(command, workshop.Prices, command.Name, workshop.Item, 0, units); // the last second is free
        return true;
    }

    // ---- places ----

    static void BuyPlace(Turn turn, Command command, MapObject it)
    {
        // Registered without the wrapper Command, so it answers a failure itself. It needs no
        // Save, because the bought place is counted on the map object and not in the line.
        var workshop = new Workshop(turn, it);
        if (!WorkshopRules.canImprove(turn, it.Item, it.Extra, workshop.TimeLimited.Count))
        {
            turn.TellAll();
            return;
        }
        // Both lists must be drawn before Extra goes up, since the key of the first depends on it;
        // otherwise the price of the following place would be taken.
        foreach (string list in new[] { WorkshopRules.improveKey(it.Item, it.Extra), WorkshopRules.IMPROVE_SLOT })
            turn.Draw(command, workshop.Prices, list, it.Item, it.State);
        turn.Farm.Map.Touch(it).Extra++;
    }

    /// <summary>A place for a while.</summary>
    static void BorrowPlace(Turn turn, Command command, MapObject it)
    {
        var workshop = new Workshop(turn, it);
        var root = workshop.Prices;
        if (workshop.TimeLimited.Count >= it.Item.timeLimitedQueueMaxSize || !root.has(command.Name)) throw new Refused($"{command.Name}: there is no such place.");
        // The first item in the price list says how long the place lasts, in minutes.
        if (root[command.Name][0]["items"][0].keys.FirstOrDefault() is not { } name || turn.Item(name) is not { timeLife: > 0 } paid) throw new Refused($"{command.Name}: nothing says for how long.");
        turn.Draw(command, root, command.Name, it.Item, it.State);
        long now = turn.Now / 1000, asked = command.Long("time");
        // The client's time is taken if it is near enough to the server's. Asked at 1001 with a
        // life of 30 minutes, the place ends at 2801. EndPlace later looks for exactly this
        // number, so a second's difference would keep it from being found.
        workshop.TimeLimited.Add((Math.Abs(asked - now) <= Turn.ClocksDiffer / 1000 ? asked : now) + (long)paid.timeLife * 60);
        workshop.Save();
    }

    /// <summary>
    /// An end that is still ahead or isn't in the list gives false, and the client is told
    /// everything anew.
    /// </summary>
    static bool EndPlace(Turn turn, Command command, Workshop workshop) =>
        command.Long("timeForRemove") is var end && end <= (turn.Now + Tolerance) / 1000 && workshop.TimeLimited.Remove(end);
}
