using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>Posts that give a present for what they get. The client says what was chosen; everything else stands in their records.</summary>
public sealed class Posts : Feature
{
    /// <summary>In <see cref="MapObject.More"/>: what lies in it, and the second after which it may go.</summary>
    const string Product = "ifcpi", End = "itod";

    public override void Fill(FeatureBook book)
    {
        book.Made += (turn, it) =>
        {
            if (IsPost(it) && PostCycle.lifeOf(it.Item) is > 0 and var life) it.More[End] = turn.Now / 1000 + life;
        };
        book.Describe += (_, it, answer) =>
        {
            if (!IsPost(it)) return;
            answer.Attribute(Product, it.More.getInt(Product));
            answer.Attribute(End, it.More.getLong(End));
        };
        book.Command("pwg_send_item", PostCycle.CLASS, (turn, command, it) =>
        {
            var product = turn.item(command.Int("feedCurrentProductId"));
            if (product == null || !it.Item.feedProducts.Any(name => name.asText() == product.itemName) || product.level > turn.level)
                throw new Refused($"{command.Name}: {it.Item.itemName} doesn't take that.");
            if (IsOver(turn, it, Turn.ClocksDiffer, turn.isEventActive)) turn.TellAll();
            else if (Field.Apply(turn, command, it, PostCycle.send(it.At(turn.Now), PostCycle.exchangeOf(product.itemName)))) it.More[Product] = product.id;
        });
        book.Command("pwg_get_reward", PostCycle.CLASS, (turn, command, it) =>
        {
            Field.Ripen(turn, it);
            string product = turn.item(it.More.getInt(Product))?.itemName ?? "";
            if (Field.Apply(turn, command, it, PostCycle.receive(it.At(turn.Now), PostCycle.exchangeOf(product)))) it.More.remove(Product);
        });
        book.Command("complete_build", PostCycle.CLASS, (turn, command, it) =>
        {
            if (IsOver(turn, it, -Turn.ClocksDiffer, name => !TaskEvents.MayEnd(turn, name))) Buildings.Complete(turn, command, it);
            else turn.TellAll();
        });
    }

    static bool IsPost(MapObject it) => it.Item.superClass == PostCycle.CLASS;

    /// <param name="grace">By how much the player's clock may be behind ours.</param>
    static bool IsOver(Turn turn, MapObject it, long grace, Predicate<string> isActive) =>
        PostCycle.isOver(turn, it.At(turn.Now), it.More.getLong(End), (turn.Now - grace) / 1000, isActive);
}
