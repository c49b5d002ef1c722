/*
 * Rolls the contents of some chests ahead of time and hands them over when the chest is picked.
 * Prepare keeps the summed amounts in the object's More, where the Describe handler and Open find
 * them. A chest without them is drawn only when it is opened.
 */
using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>Chests that lie on the ground: what is in them, and how they are opened.</summary>
public sealed class Chests : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Made += Prepare;
        book.Describe += (_, it, answer) =>
        {
            if (ChestCycle.isChest(it.Item) && it.More.has(MapObject.Prepared)) answer.Attribute(MapObject.Prepared, it.More[MapObject.Prepared].toText());
        };
        book.Command("pick", ChestCycle.isChest, Open);
    }

    static void Prepare(Turn turn, MapObject it)
    {
        if (!ChestCycle.isChest(it.Item) || !it.Item.preparedRewards) return;
        var prepared = Json.obj();
        // Two rewards of 2 and 3 of the same item are kept as 5; plain assignment would lose the
        // first.
        foreach (var reward in ChestCycle.preparation(it.Item).SelectMany(turn.Roll))
            prepared[reward.item.itemName] = prepared.getInt(reward.item.itemName) + (int)reward.requiredQuantity;
        if (prepared.count > 0) it.More[MapObject.Prepared] = prepared;
    }

    static void Open(Turn turn, Command command, MapObject it)
    {
        var prepared = it.More[MapObject.Prepared];
        // A negative amount is a price. With -3 kept and 2 owned, 2 < 3 holds, so the chest stays
        // and nothing is paid or given.
        if (prepared.members.Any(cost => Quantities.owned(turn, turn.Item(cost.Key)) < -cost.Value.asLong()))
        {
            turn.TellAll();
            return;
        }
        foreach (var (name, quantity) in prepared.members)
            turn.Rewards.Add(new Reward(turn.Item(name)) { requiredQuantity = quantity.asInt(), transactionType = Reward.ITEM_ACTION });
        if (prepared.exists) turn.Events.Add((command.Name, it.Item.itemName, it.State, 1));
        else turn.Draw(command, FarmCycle.of(it.Item)!.pick(turn, it.At(turn.Now), new(command.Name))!.collect);
        if (it.Item.needOpenAnimation) Field.Replace(turn, it);
        else Field.Remove(turn, it);
    }
}
