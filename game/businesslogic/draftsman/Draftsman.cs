using larkmoor.businesslogic.draftsman.views;

namespace larkmoor.businesslogic.draftsman;

/// <summary>Research: what is found out once is known for good.</summary>
public sealed class Draftsman : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.commands(FactoryDraftsman.commands);
        book.window<FactoryDraftsmanWindow>(LarkmoorWindowProvider.FactoryDraftsmanWindow);
    }
}
