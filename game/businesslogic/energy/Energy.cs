/*
 * Ties energy into the game: EnergyManager reads its part of the answers, and the energy resource
 * is read and raised through the same manager, with each gain reported to analytics.
 */
using engine.core.analytics;
using larkmoor.businesslogic.energy.controllers;

namespace larkmoor.businesslogic.energy;

public sealed class Energy : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.energy, () => EnergyManager.instance);
        book.resource(new(LarkmoorResourceNames.ENERGY)
        {
            read = () => EnergyManager.instance.energy,
            add = (reward, quantity) =>
            {
                EnergyManager.instance.addEnergy(quantity);
                Analytics.trackEnergy(reward.trackLabelStatsItem, reward.trackActionSource!, quantity);
            },
        });
    }
}
