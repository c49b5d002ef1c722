/*
 * Enters the film offers into the game's feature book: their manager as a reader, their commands,
 * and film stubs as a resource.
 */
using engine.core.managers.rvmonetization.controllers;
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.rvmonetization;

/// <summary>Offers that are paid for with films.</summary>
public sealed class FilmOffers : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.rvMonetization, static () => RVMonetizationManager.instance);
        // Both functions look the player up at each call, so no user object is held from the time
        // of registering.
        book.resource(new("film_stub") { read = static () => player.filmStubs, add = static (_, quantity) => player.filmStubs += quantity });
        book.commands(RVMonetizationManager.commands);
    }

    private static LarkmoorGameUser player => LarkmoorUserManager.instance.specificProjectGameUser;
}
