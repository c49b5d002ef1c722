/*
 * Hides the interface while at least one open window asks for it, after the base class has decided
 * whether the interface accepts input.
 */
namespace engine.core.scenes;

/// <summary>The scene of a world of flat pictures.</summary>
public class Scene2D : WorldScene
{
    protected override void processGuiOnWindowStatesChanges()
    {
        base.processGuiOnWindowStatesChanges();
        bool hide = GameContext.windowsManager.openedWindows.Any(window => window.needHideGuiOnShow);
        UIContext.currentTopHUD?.setNonWindowIconsVisibility(!hide);
        // Until then only the top icons follow the windows.
        if (!isBaseTutorCompleted)
            return;
        if (UIContext.currentBottomHUD is { } bottom)
            bottom.view.active = !hide;
        UIContext.tooltips.active = !hide;
    }
}
