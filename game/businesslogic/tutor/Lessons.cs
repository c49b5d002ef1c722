using engine.core.managers.tutor;

namespace larkmoor.businesslogic.tutor;

/// <summary>The first ten minutes.</summary>
public sealed class Lessons : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.tutorManager = LarkmoorTutorManager.instance);
        book.commands(TutorManager.finishCommand);
        book.start(_ => GameEventManager.instance.onTutorFinished += _ => endOnStage(TutorStage.instance));
    }

    /// <summary>The last step may have given the screen back already, and points at what comes next.</summary>
    private static void endOnStage(TutorStage stage)
    {
        if (stage.isSet)
            stage.strike();
    }
}
