namespace engine.core.rules;

/// <summary>
/// The queue of a factory. Its earliest products are made, a fixed number at a time; finished ones keep their place
/// until they are collected. Times are milliseconds of one clock.
/// </summary>
public static class CraftLine
{
    /// <summary>One product in the line: waiting, being made (it has a deadline), or finished.</summary>
    public sealed class Slot(int itemId, int quantity = 1)
    {
        public int itemId { get; } = itemId;
        public int quantity { get; set; } = quantity;
        public long? deadline { get; set; }
        public bool isFinished { get; set; }
        public bool isWaiting => deadline == null && !isFinished;
    }

    /// <summary>The drop list of a product that holds its ingredients, and the time, for one kind of factory.</summary>
    public static string craftKey(ItemRecord factory) => "craft_" + factory.itemName;

    /// <summary>The drop list of a product that holds what is collected.</summary>
    public static string collectKey(ItemRecord factory) => "collect_" + factory.itemName;

    /// <summary>How long a product takes; buffs change it by a factor.</summary>
    public static long time(ItemRecord factory, ItemRecord product, float factor = 1)
    {
        string length = product.dropRoot()[craftKey(factory)][0].getText("stage_length");
        return length == "" ? 0 : (long)(StageLength.toMilliseconds(length) * factor);
    }

    /// <summary>Starts whatever may start now.</summary>
    public static void refresh(IEnumerable<Slot> line, ItemRecord factory, Func<int, long> timeOf, long now)
    {
        int counted = 0;
        foreach (var slot in line.Where(slot => !slot.isFinished))
        {
            if (++counted > factory.productsInCraft)
                break;
            if (!slot.isWaiting)
                continue;
            slot.deadline = now + timeOf(slot.itemId);
            slot.quantity = 1;
        }
    }

    /// <summary>Lets the line run on to a moment, each product starting when the one before it was done.</summary>
    public static void runTo(IReadOnlyCollection<Slot> line, ItemRecord factory, Func<int, long> timeOf, long now)
    {
        while (line.Where(slot => slot.deadline <= now).MinBy(slot => slot.deadline) is { } done)
        {
            long moment = done.deadline!.Value;
            done.deadline = null;
            done.isFinished = true;
            refresh(line, factory, timeOf, moment);
        }
    }
}
