/*
 * Lists the shop's packs that are marked for the season pass, four in a row. Each refresh asks the
 * shop manager again and filters its packs by isSeasonPassPack before they go to show.
 */
using larkmoor.businesslogic.shop.views;

namespace larkmoor.businesslogic.seasonpass.views.parts;

/// <summary>The packs of the shop that help with a season.</summary>
public sealed class SeasonPassPaymentsWindowPart(UIWindow parent, IZephObject movie)
    : SeasonPassListWindowPart(parent, movie, "Payments", typeof(GameShopIcon), new Table(1, 4), new Vec2(ITEMS_CELL_SIZE_X, ITEMS_CELL_SIZE_Y), isCentred: false)
{
    private const float ITEMS_CELL_SIZE_X = 253;
    private const float ITEMS_CELL_SIZE_Y = 382;

    public override void onRefresh() =>
        show(GameContext.gameManager.gameShopManager!.getShopItemsByDepartments(GameShopDepartments.OTHER, GameShopSubDepartments.PACKS).FindAll(item => item.meta.isSeasonPassPack));
}
