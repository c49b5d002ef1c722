using larkmoor.businesslogic.tutor.controllers;
using larkmoor.gameobjects.objects;

namespace larkmoor.tutor.steps.start;

/// <summary>A hen that has been waiting with her egg for somebody to tell.</summary>
public sealed class TutorStartStep10Chicken : GuidedStep
{
    private static AnimalBase? chicken => at<AnimalBase>(27, 17);

    public override string id => "tutor_step10_chicken";
    public override bool canExecute => chicken is { isProductCompleted: true };

    public override void onExecute()
    {
        stage.set(Bars.Level);
        stage.follow(chicken, isClose: true);
        walk(farmer, 28, 18, 45);
        until(() => chicken is not { isProductCompleted: true }, 0.3f);
        when(() => isBusyWith(chicken), () => stage.accept());
        otherwise(() =>
        {
            stage.mark(chicken);
            speak("TutorOrderBoardStep5");
        });
    }
}
