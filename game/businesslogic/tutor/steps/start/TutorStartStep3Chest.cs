using larkmoor.businesslogic.tutor.controllers;

namespace larkmoor.tutor.steps.start;

/// <summary>The first tap on the farm, and something comes of it.</summary>
public sealed class TutorStartStep3Chest : GuidedStep
{
    private static ObjectBase? chest => find("chest_tutor");

    public override string id => "tutor_step3_chest";
    public override bool canExecute => chest != null;

    public override void onExecute()
    {
        stage.set(Bars.Level);
        stage.follow(chest);
        walk(supplier, 17, 29, 45);
        walk(farmer, 14, 25, 45);
        until(() => chest is null or { inProcessRemoving: true }, 2);
        when(() => isBusyWith(chest), () => stage.accept());
        otherwise(() =>
        {
            stage.mark(chest, 1);
            speak("TutorChestStep1");
        });
    }
}
