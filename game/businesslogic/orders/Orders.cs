using larkmoor.businesslogic.orders.controllers;

namespace larkmoor.businesslogic.orders;

/// <summary>What the people of the village want, and say on a board.</summary>
public sealed class Orders : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.order, () => OrderManager.instance);
        book.commands(OrderCommands.rows);
    }
}
