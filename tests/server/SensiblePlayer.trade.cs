/*
 * Plays the simulated player's turn at the quay: building, shipping, opening chests and swapping.
 * The steps run in this order within trade, each seeing the farm as the one before left it. What a
 * step may use is decided by canPay for buildings and chests and by filled for ships, which holds
 * back goods that quests want or that are to be kept.
 */
using larkmoor.server.features;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>The quay: he builds what he can there, and fills the holds of the ships.</summary>
public sealed partial class SensiblePlayer
{
    private const int TRADERS_HOUSE = 30141, SWAP = 8;

    /// <summary>Places on the quay on which nothing stands yet.</summary>
    public static IEnumerable<ItemRecord> quay(Turn turn) => turn.Content.Items.byId.Values.Where(place => place is { buildingPlace: true, produceBuild.Length: > 0 }
        && turn.Item(place.produceBuild) is { superClass: "shipment_pier_object_base" or "exchange_post_base" } or { id: TRADERS_HOUSE }
        && place.requiredLevel <= turn.level && Limits.countWithFutureStages(turn, place) == 0);

    /// <summary>
    /// Only negative parts are costs. The larger of the two amounts has to cover a cost alone: for
    /// a cost of 5, having 3 as a resource and 4 in storage isn't enough.
    /// </summary>
    private static bool canPay(Turn turn, ItemRecord item) =>
        Price.all(item.dropRoot(), "produce_build").All(part => part.count >= 0 || Math.Max(turn.resource(turn.Item(part.name)), turn.stored(turn.Item(part.name))) >= -part.count);

    private bool trade()
    {
        bool didSomething = each(turn => quay(turn).Where(place => canPay(turn, place)).Select(place => place.id), id => act(8, "complete_build", ("itemID", "-1"), ("typeID", $"{id}")));
        // Goes on until no order can be filled or a command fails. An order for 4 of a good of
        // which 3 are kept needs 7 in storage. Since shipping changes the stock, _wishes is
        // dropped before filled is asked again.
        while (look(filled) is { } pier && earn("ships", 6, "shipment_complete_order", ("orderID", pier)))
        {
            didSomething = true;
            _wishes = null;
        }
        // The reward is asked for only after the chest's building step has succeeded.
        didSomething |= each(turn => turn.Farm.Map.All.Where(it => it.Item.superClass == "pirate_ground_chest_base" && canPay(turn, it.Item)).Select(it => it.Id), id =>
            act(4, "complete_build", ("itemID", $"{id}")) && earn("ships", 3, "shipment_get_pirate_chest_reward"));
        var post = look(turn => turn.Farm.Amount("shipment_top_points") < SWAP ? null : turn.Farm.Map.All.FirstOrDefault(it => it.Item.superClass == "exchange_post_base"));
        // The single bar makes the swap happen even when something was done before; a double one
        // would skip it.
        return didSomething | (post != null && act(3, "exchange_product", ("itemID", $"{post.Id}"), ("productID", look(turn => $"{turn.Item("swap_wood").id}"))));
    }

    /// <summary>A pier whose ship can be filled with what he doesn't keep for himself.</summary>
    private string? filled(Turn turn) => turn.Farm.Part("shipment")["orders"].members.Where(order => !order.Value.has("order_status") && order.Value["is"].All(good =>
        turn.item(good.getInt("oid")) is { } item && !wishes.ForQuests.Contains(item.itemName) && turn.stored(item) >= good.getInt("oiq") + wishes.Kept.GetValueOrDefault(item.itemName))).Select(order => order.Key).FirstOrDefault();
}
