/*
 * Registers two windows, one with a building's looks and one with what a single look takes.
 */
using larkmoor.businesslogic.customize.views;

namespace larkmoor.businesslogic.customize;

/// <summary>Buildings change their looks.</summary>
public sealed class Customize : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.window<CustomizeWindow>();
        book.window<CustomizeBuildingWindow>();
    }
}
