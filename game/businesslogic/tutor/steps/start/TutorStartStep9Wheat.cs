using larkmoor.businesslogic.tutor.controllers;
using larkmoor.gameobjects.objects;

namespace larkmoor.tutor.steps.start;

/// <summary>The first harvest.</summary>
public sealed class TutorStartStep9Wheat : GuidedStep
{
    private static GardenBedBase? bed => at<GardenBedBase>(26, 24);

    public override string id => "tutor_step9_wheat";
    public override bool canExecute => bed is { isCOMPLETED: true };

    public override void onExecute()
    {
        stage.set(Bars.Level);
        stage.follow(bed, 1, isClose: true);
        walk(supplier, 26, 31, 45);
        walk(farmer, 24, 23, 45);
        until(() => bed is not { isCOMPLETED: true }, 0.5f);
        when(() => isBusyWith(bed), () => stage.accept());
        otherwise(() =>
        {
            stage.mark(bed);
            speak("TutorOrderBoardStep4");
        });
    }
}
