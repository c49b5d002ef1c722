using engine.core.managers.tutor;

namespace larkmoor.businesslogic.tutor;

/// <summary>The first ten minutes.</summary>
public sealed class Lessons : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.tutorManager = LarkmoorTutorManager.instance);
        book.commands(TutorManager.finishCommand);
        book.start(_ => GameEventManager.instance.onTutorFinished += _ => TutorStage.instance.strike());
    }
}
