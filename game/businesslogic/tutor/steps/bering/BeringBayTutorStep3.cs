/*
 * Holds the player at the combo button until the location manager reports the combo "5". If that
 * is chosen already, or combos are disabled in the config, the step completes without showing
 * anything.
 */
namespace larkmoor.tutor.steps.bering;

/// <summary>One tap can do the work of five.</summary>
public sealed class BeringBayTutorStep3 : GuidedStep
{
    private const string WANTED = "5";

    private static IZephObject? button => UIContext.currentBottomHUD?.comboButtonx5View;
    /// <summary>
    /// Without a LarkmoorLocationManager places is null, and the combo counts as not chosen.
    /// </summary>
    private static bool isChosen => places?.currentCombo == WANTED;

    public override string id => "tutor_arch_step2_choose_combo";
    public override bool canExecute => !isChosen && GameContext.dynamicConfig.ComboSettings.getBool("enabled", true);

    public override void onExecute()
    {
        stage.set(Bars.Home);
        walk(farmer, BeringBayTutorStep4.FARMER_X, BeringBayTutorStep4.FARMER_Y, BeringBayTutorStep4.FARMER_TURN);
        until(() => isChosen);
        // Shows nothing while the button is missing; once it exists, the next moment takes over.
        when(() => button == null, () => { });
        otherwise(() =>
        {
            stage.allowOnly(() => UIContext.currentBottomHUD?.view, () => button);
            stage.pointAt(() => button, AlignPointArrow.Top);
            speak("TutorStep2ChooseCombo", Align.MiddleCenter, character: GameContext.charactersHelper.getCharacterByName("archeologist_character"));
        });
    }
}
