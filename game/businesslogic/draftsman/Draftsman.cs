namespace larkmoor.businesslogic.draftsman;

/// <summary>Research: what is found out once is known for good.</summary>
public sealed class Draftsman : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.commands(FactoryDraftsman.commands);
    }
}
