/*
 * Lets a post exchange goods at once, and counts for each product how often that was done in the
 * current day. The counts lie in the object's More under "today", by product id, and the object's
 * Deadline says when they are dropped. A new post gets its first deadline in Made; after that
 * EndDay, reached from CatchUp or from the client's tick, clears the counts and moves the deadline
 * on. Exchange checks the count before it draws anything and raises it afterwards.
 */
using engine.core.rules.craft;

namespace larkmoor.server.features;

/// <summary>Posts at which goods are given for others, so often a day.</summary>
public sealed class ExchangePosts : Feature
{
    const string Post = "exchange_post_base";
    const string Today = "today";
    const long Tolerance = 2000;

    public override void Fill(FeatureBook book)
    {
        // The player's day ends at midnight, and from then on every 24 hours.
        book.Made += (turn, it) =>
        {
            if (it.Item.superClass != Post) return;
            var now = DateTimeOffset.FromUnixTimeMilliseconds(turn.Now).ToLocalTime();
            // This gives 23:59:59.001 of the server's local day, with the offset that holds now.
            it.Deadline = new DateTimeOffset(now.Date.AddDays(1).AddSeconds(-1), now.Offset).ToUnixTimeMilliseconds() + 1;
        };
        book.Describe += (_, it, answer) =>
        {
            if (it.Item.superClass == Post)
                answer.Attribute("history_data", Json.array(it.More[Today].members, product => Json.obj(("i", int.Parse(product.Key)), ("q", product.Value))).toText());
        };
        book.CatchUp += turn =>
        {
            foreach (var it in turn.Farm.Map.All.Where(it => it.Item.superClass == Post && it.Deadline <= turn.Now).ToArray()) EndDay(turn, it);
        };
        book.Command("tick", Post, (turn, _, it) =>
        {
            if (it.Deadline <= turn.Now + Tolerance) EndDay(turn, it);
        });
        // Who builds it larger has no second day for it.
        book.Command("complete_build", Post, (turn, command, it) =>
        {
            if (Buildings.Raise(turn, command, it) is not { } successor || successor.Item.superClass != Post) return;
            successor.Deadline = it.Deadline;
            // A clone, so that the old object and its successor don't share one set of counts.
            successor.More.set(Today, it.More.objectAt(Today).clone());
        });
        book.Command("exchange_product", Post, Exchange);
    }

    /// <summary>
    /// The deadline moves by whole days until it is ahead, so it keeps its time of day after a long
    /// absence. The loop needs the same tolerance as the tick: if a tick came 1.5 seconds early and
    /// the deadline stayed where it was, the next tick would clear the counts a second time.
    /// </summary>
    static void EndDay(Turn turn, MapObject it)
    {
        turn.Farm.Map.Touch(it).More.remove(Today);
        while (it.Deadline <= turn.Now + Tolerance) it.Deadline += Calendar.Day;
    }

    static void Exchange(Turn turn, Command command, MapObject it)
    {
        // Products are listed by build step, and a post offers those of its own step and of the
        // steps below it.
        if (turn.item(command.Int("productID")) is not { } product || !it.Item.exchangeItems.members.Any(level => int.Parse(level.Key) <= it.Item.currentBuildStep && level.Value.Any(name => name.asText() == product.itemName)))
            throw new Refused($"{command.Name}: {it.Item.itemName} doesn't have that.");
        var recipe = new Recipe(product, it.Item.craftMarker ?? "");
        var today = it.More.objectAt(Today);
        // The exchanges already made today, without this one: the first is checked with 0.
        int count = today.getInt($"{product.id}");
        if (!WorkshopRules.mayExchange(turn, recipe, count) || !WorkshopRules.isOpen(turn, product))
        {
            turn.TellAll();
            return;
        }
        turn.Draw(command, recipe.root, recipe.craftKey, it.Item);
        turn.Draw(command, recipe.root, recipe.collectKey, it.Item);
        turn.Events.Add(("exchange_create", product.itemName, 0, 1));
        turn.Farm.Map.Touch(it);
        today[$"{product.id}"] = count + 1;
    }
}
