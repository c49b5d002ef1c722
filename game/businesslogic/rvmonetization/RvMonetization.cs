/*
 * Enters the film offer manager as a reader, together with its commands, into the game's feature
 * book.
 */
using engine.core.managers.rvmonetization.controllers;

namespace larkmoor.businesslogic.rvmonetization;

/// <summary>Offers that are paid for with films.</summary>
public sealed class RvMonetization : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.rvMonetization, static () => RVMonetizationManager.instance);
        book.commands(RVMonetizationManager.commands);
    }
}
