using larkmoor.businesslogic.offers.views;

namespace larkmoor.businesslogic.offers;

/// <summary>What is there only for a while, each kind with a window of its own.</summary>
public sealed class Offers : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.window<OfferActionWindowBase>();
        book.window<OfferActionCustomImageWindow>();
        book.window<OfferActionLionWindow>();
        book.window<OfferWithDecorActionWindow>();
        book.window<OfferPayQuestActionWindow>();
    }
}
