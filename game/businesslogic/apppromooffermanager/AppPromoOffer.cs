/*
 * Enters the promo offer in the game's feature book: its manager as slot, reader and listener for
 * changes, and its commands. The lambdas fetch the instance when they are called, not while the
 * book is being filled.
 */
using engine.core.managers.apppromooffermanager;
using larkmoor.businesslogic.apppromooffermanager.controllers;

namespace larkmoor.businesslogic.apppromooffermanager;

/// <summary>A present for some good turns.</summary>
public sealed class AppPromoOffer : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.appPromoOfferManager = LarkmoorAppPromoOfferManager.instance);
        book.reader(AnswerOrder.appPromoOffer, static () => LarkmoorAppPromoOfferManager.instance);
        book.listener(ChangeOrder.appPromoOffer, static action => LarkmoorAppPromoOfferManager.instance.onGameActionApplyChanges(action));
        book.commands(AppPromoOfferManager.commands);
    }
}
