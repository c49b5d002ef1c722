/*
 * Has NeighbourRules work out the neighbour limit from the farm's facts and the purchased slots,
 * anew at each reading.
 */
using engine.core.managers.neighbors;

namespace larkmoor.businesslogic.neighbors.controllers;

public sealed class LarkmoorNeighborsManager : NeighborsManager
{
    public static LarkmoorNeighborsManager instance => GameRoot.single<LarkmoorNeighborsManager>();

    public override int effectiveNeighbourLimit => NeighbourRules.limit(FarmFacts.instance, purchasedNeighborsSlots);
}
