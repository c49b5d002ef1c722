/*
 * Enters the compensations in the feature book: a reader that looks up the manager when it is
 * called, and the manager's commands.
 */
using engine.core.managers.compensations;

namespace larkmoor.businesslogic.compensations;

/// <summary>What the player is owed.</summary>
public sealed class Compensations : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.compensations, static () => CompensationsManager.instance);
        book.commands(CompensationsManager.commands);
    }
}
