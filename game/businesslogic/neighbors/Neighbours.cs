/*
 * Hooks the neighbours into the game: the manager's slot, its reader for three keys, two resources
 * that can be counted, its commands, and a figure for the neighbour limit that is added at the
 * start.
 */
using engine.core.managers.neighbors;
using larkmoor.businesslogic.neighbors.controllers;

namespace larkmoor.businesslogic.neighbors;

/// <summary>The other farms along the coast, and those who live there.</summary>
public sealed class Neighbours : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.neighborsManager = LarkmoorNeighborsManager.instance);
        book.reader(AnswerOrder.neighbors, () => LarkmoorNeighborsManager.instance, "neighbours_data", "friends", "invitable_neighbours");
        book.resource(new("neighbors") { read = () => LarkmoorNeighborsManager.instance.realNeighbours.Count() });
        // A negative number is read as none: -1 gives 0.
        book.resource(new("invitees") { read = static () => Math.Max(GameContext.gameManager.userManager.player.invitees, 0) });
        // A farm without a club adds 0 to the limit.
        book.start(_ => FarmFacts.instance.figures.add(NeighbourRules.LIMIT, farm => NeighbourRules.club(farm)?.additionNeighboursLimit ?? 0));
        book.commands(NeighborsManager.commands);
    }
}
