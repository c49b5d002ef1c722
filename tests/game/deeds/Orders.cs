/*
 * Has a random player fill or decline orders, and records what the board shows. Act sends commands
 * by order number. Describe names each entry after that number, and Excuses takes the number out
 * of the name again to look up the place on the server.
 */
using larkmoor.actionprocessor;
using larkmoor.businesslogic.orders.controllers;

namespace larkmoor.tests.deeds;

/// <summary>The order board.</summary>
public sealed class Orders : TriedFeature
{
    public override double Share => .5;

    public override IEnumerable<string> News => ["order_data"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // Places that are empty or declined have nothing to act on.
        if (player.Pick(OrderManager.instance.ordersData.Where(order => !order.isEmpty && !order.isDeclined)) is { } order)
            player.Do(order.isReady ? "fill an order" : "throw an order away", () => RandomPlayer.Order(
                order.isReady ? LarkmoorCommand.COMPLETE_ORDER : LarkmoorCommand.DECLINE_ORDER, ("orderNumber", $"{order.id}")));
    }

    /// <summary>
    /// Excuses splits the name at the space and uses the second part as a key, so "order 3" has to
    /// keep this form. A time below 0 is written as 0.
    /// </summary>
    public override void Describe(PlayedFarm farm, FarmState state)
    {
        foreach (var order in OrderManager.instance.ordersData.Where(order => !order.isEmpty || order.isDeclined))
            state.Add($"order {order.id}", order.isDeclined ? "waits" : string.Join(' ', order.orderItems.Select(good => $"{good.count} {good.itemMeta?.itemName}")), Math.Max(order.newOrderTime, 0));
    }

    /// <summary>Somebody has waited for days, and another one stands there when the player comes back. So does the board, when somebody without limits has sold it.</summary>
    public override bool Excuses(FarmChange change, Absence absence) => change.IsNew && change.After.what.StartsWith("trade_post ", StringComparison.Ordinal)
        || (change.Name.StartsWith("order ", StringComparison.Ordinal)
            && absence.Server.Look(turn => turn.Now - turn.Farm.Part("orders")["places"][change.Name.Split(' ')[1]].getLong("since") < 60_000));

    /// <summary>
    /// The text holds the items of the places together, so one changed order makes it a new text.
    /// </summary>
    public override IEnumerable<Promise> Promises => [new("somebody on the order board", 1, turn => string.Join(' ', turn.Farm.Part("orders")["places"].Select(order => order["items"].toText())))];
}
