/*
 * Sees the player through the rise from level 1. If no level-up is running it starts the check
 * itself, and once the window is open an arrow points at the blue button after a while. The step
 * ends when nothing is due or in process and the window is closed.
 */
using larkmoor.businesslogic.levelup.controllers;

namespace larkmoor.tutor.steps.start;

/// <summary>The thanks of the village lift the player to the next level.</summary>
public sealed class TutorStartStep12LevelUp : GuidedStep
{
    private const float PATIENCE = 4;

    private static LarkmoorLevelUpManager levels => LarkmoorLevelUpManager.instance;
    /// <summary>
    /// False from level 2 on, however much experience there is.
    /// </summary>
    private static bool isDue => levels.player.level == 1 && levels.player.exp >= levels.experienceToNextLevel;
    private static UIWindow? window => open<UIWindow>(LarkmoorWindowProvider.LevelUpWindow);

    public override string id => "tutor_step12_level_up";
    public override bool canExecute => isDue || levels.isInProcess;

    public override void onExecute()
    {
        stage.set(Bars.None);
        until(() => !isDue && !levels.isInProcess && window == null);
        // The window is looked up again when the four seconds are over, as it may be closed by
        // then.
        when(() => window != null, () => stage.after(PATIENCE, () => stage.pointAt(() => window?.view.findChildByName("blue_button"), AlignPointArrow.Left)));
        when(() => !levels.isInProcess, levels.checkOnLevelUp);
    }
}
