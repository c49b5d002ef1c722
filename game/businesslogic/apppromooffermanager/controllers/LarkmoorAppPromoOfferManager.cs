/*
 * Gives the promo offer manager a type of this game and a single shared instance, which is guarded
 * and looked up through GameRoot.
 */
using engine.core.managers.apppromooffermanager;

namespace larkmoor.businesslogic.apppromooffermanager.controllers;

public sealed class LarkmoorAppPromoOfferManager : AppPromoOfferManager
{
    public LarkmoorAppPromoOfferManager() => GameRoot.onlyOne<LarkmoorAppPromoOfferManager>();

    public static LarkmoorAppPromoOfferManager instance => GameRoot.single<LarkmoorAppPromoOfferManager>();
}
