namespace larkmoor.businesslogic.factoryhelper;

/// <summary>Helpers that clear the land by themselves.</summary>
public sealed class FactoryHelpers : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.commands(FactoryHelperBase.commands);
    }
}
