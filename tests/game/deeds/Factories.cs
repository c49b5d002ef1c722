/*
 * Has a random player run the workshops, and records what their places hold. Act picks one
 * standing workshop and one of its places, then a roll chooses the deed. Describe writes a line
 * for each place, so that two states of a farm can be compared by name.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Workshops.</summary>
public sealed class Factories : TriedFeature
{
    public override double Share => 12;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (player.Pick(farm.Standing<FactoryBase>().Where(factory => factory is not FactoryDraftsman)) is not { } factory) return;
        // The slot is null when there is none to pick. Rolls 1 to 5 then fail their guards and end
        // in "make", which otherwise gets only 6 to 9.
        var slot = player.Pick(factory.items);
        switch (player.Next(10))
        {
            case 0: player.Do("buy a place", factory.improve); break;
            case 1 when slot != null: player.Do("call off", () => factory.removeFromQueue(slot, null, null)); break;
            case 2 when slot != null: player.Do("hurry a product", () => factory.speedUpByPremium(slot)); break;
            case < 6 when slot != null: player.Do("collect", () => factory.collectProduct(slot, null)); break;
            default:
                player.Do("make", () => factory.startCreateProduct(ObjectManager.getMetaByName(player.Pick(factory.meta.craftItems)!.asText())!, [new DropParams()]));
                break;
        }
    }

    /// <summary>
    /// With places done at 500 and 900, one that waits is given 500. With nothing being made,
    /// DefaultIfEmpty turns the minimum into 0 instead of an exception.
    /// </summary>
    public override void Describe(PlayedFarm farm, FarmState state)
    {
        foreach (var factory in farm.All<FactoryBase>())
        {
            // Who waits begins when the first of the others is done.
            long next = factory.items.Where(slot => slot.isCrafting).Select(slot => FarmState.When(slot.ticker)).DefaultIfEmpty().Min();
            foreach (var (i, slot) in factory.items.Index())
                state.Add($"object {factory.objectDBID:00000} place {i}", $"{slot.itemMeta?.itemName} {slot.state}", slot.isCrafting ? FarmState.When(slot.ticker) : slot.isWait ? next : 0);
        }
    }

    public override void Equip(Turn turn) => Build(turn, "mill");
}
