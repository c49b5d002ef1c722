using engine.core.world.display.visualEffects;

namespace larkmoor.businesslogic.factory;

/// <summary>Workshops with their lines of products.</summary>
public sealed class Factories : GameFeature
{
    /// <summary>What rises from a roof and falls from a tree while somebody works there, so that one sees it from afar.</summary>
    private static readonly string[] busy = ["busy", "busy_smoke", "busy_flour", "busy_dust", "busy_water", "busy_milk", "busy_wool", "busy_juice", "busy_wax", "busy_sugar", "busy_paint", "busy_straw", "busy_cloth", "busy_paper", "busy_leaves", "busy_ideas"];

    public override void fill(GameFeatures book)
    {
        foreach (string name in busy)
            VisualEffects.add(name);
        book.commands(FactoryBase.commands);
    }
}
