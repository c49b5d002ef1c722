/*
 * Leads the player to remove the object at 181, 142, and ends 0.8 seconds after it is gone. If
 * nothing stands there at the start, the step completes at once.
 */
using engine.core.analytics;

namespace larkmoor.tutor.steps.bering;

/// <summary>A tuft of grass stands in the way of everything else.</summary>
public sealed class BeringBayTutorStep4 : GuidedStep
{
    public const int FARMER_X = 184, FARMER_Y = 141, FARMER_TURN = 45;

    private const int GRASS_X = 181, GRASS_Y = 142;
    private const int PROGRESS = 5;

    private static ObjectBase? grass => GameContext.world.objects.getFirstByCoords(GRASS_X, GRASS_Y);

    public override string id => "tutor_arch_step3_remove_grass";
    public override bool canExecute => grass != null;

    public override void onExecute()
    {
        stage.set(Bars.Home);
        walk(farmer, FARMER_X, FARMER_Y, FARMER_TURN);
        stage.follow(grass, zoom: TutorStage.CLOSE);
        until(() => grass == null, 0.8f);
        // As soon as the farmer has the grass in his queue, arrow and speech go. If he drops it
        // unfinished, the moment below brings them back.
        when(() => isBusyWith(grass), () => { });
        otherwise(() =>
        {
            stage.mark(grass);
            speak("TutorStep3RemoveGrass", shiftY: 100, character: GameContext.charactersHelper.getCharacterByName("archeologist_character"));
        });
    }

    public override void complete()
    {
        // Also sent when the step is skipped, since start calls complete then.
        Analytics.sendEventProgress(PROGRESS);
        base.complete();
    }
}
