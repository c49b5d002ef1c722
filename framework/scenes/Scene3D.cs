/*
 * Reacts to window changes by animating the HUD panels out or back in, once the base class has set
 * whether the interface accepts input.
 */
namespace engine.core.scenes;

/// <summary>The scene of the game: a world of models.</summary>
public class Scene3D : WorldScene
{
    protected override void processGuiOnWindowStatesChanges()
    {
        base.processGuiOnWindowStatesChanges();
        // A dialog in progress hides the interface even with no window open; a missing
        // dialogManager counts as no dialog.
        bool hide = GameContext.gameManager.dialogManager is { currentDialogInProgress: true } || GameContext.windowsManager.needHideGui;
        UIContext.currentTopHUD?.setNonWindowIconsVisibility(!hide);
        if (!isBaseTutorCompleted)
            return;
        GameContext.popupsController?.hideActive();
        UIContext.currentTopHUD?.animateGuiOnWindowsChanges(hide);
        UIContext.currentBottomHUD?.animateGuiOnWindowsChanges(hide);
        UIContext.currentRightPanel?.animateGuiOnWindowsChanges(hide);
        UIContext.tooltips.active = !hide;
    }
}
