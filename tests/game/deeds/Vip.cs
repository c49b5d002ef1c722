/*
 * Lets the sensible player take a garland, if he takes part.
 */
namespace larkmoor.tests.deeds;

/// <summary>Garlands.</summary>
public sealed class Vip : TriedFeature
{
    public override bool Live(SensiblePlayer player) => player.TakesPart && player.TakeGarland();
}
