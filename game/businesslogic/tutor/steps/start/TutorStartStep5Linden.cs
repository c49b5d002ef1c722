using larkmoor.businesslogic.tutor.controllers;
using larkmoor.gameobjects.objects;

namespace larkmoor.tutor.steps.start;

/// <summary>A linden grows right before the door, and is made of what the house needs.</summary>
public sealed class TutorStartStep5Linden : GuidedStep
{
    private static WildObjectBase? linden => at<WildObjectBase>(12, 28);

    public override string id => "tutor_step5_linden";
    public override bool canExecute => FarmhouseStep.farmhouse is { isReadyToBuild: false } && linden != null;

    public override void onExecute()
    {
        stage.set(Bars.None);
        stage.follow(FarmhouseStep.farmhouse);
        until(() => FarmhouseStep.farmhouse is not { isReadyToBuild: false } || linden == null, 0.8f);
        when(() => isBusyWith(linden), () => speak("TutorFarmhouseRepairStep3"));
        otherwise(() =>
        {
            stage.mark(linden);
            speak("TutorFarmhouseRepairStep3");
        });
    }
}
