using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.shop.views;

namespace larkmoor.businesslogic.shop;

public sealed class Shop : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.gameShopManager = LarkmoorGameShopManager.instance);
        book.reader(AnswerOrder.gameShop, () => LarkmoorGameShopManager.instance);
        book.window<GameShopWindow>();
        book.window<MiniMarketWindow>();
        book.start(game => FarmFacts.instance.purchasesOf = item => game.gameShopManager!.getCurrentPseudoCount(item));
    }
}
