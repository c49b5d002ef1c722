using larkmoor.businesslogic.building.views.factory;
using larkmoor.gameobjects.objects;

namespace larkmoor.businesslogic.factory;

/// <summary>Workshops with their lines of products.</summary>
public sealed class Factories : GameFeature
{
    public override void fill(GameFeatures book) 
    {
        book.commands(FactoryBase.commands);
        book.window<FactoryWindow>(LarkmoorWindowProvider.FactoryWindow);
    }
}
