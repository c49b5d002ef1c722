/*
 * Joins the shop manager to the game: as its shop, as reader of the shop's part of the answer, and
 * as the source of FarmFacts' purchase counts.
 */
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.businesslogic.shop;

public sealed class Shop : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.gameShopManager = LarkmoorGameShopManager.instance);
        book.reader(AnswerOrder.gameShop, () => LarkmoorGameShopManager.instance);
        book.start(game => FarmFacts.instance.purchasesOf = item => game.gameShopManager!.getCurrentPseudoCount(item));
    }
}
