namespace engine.core.ui;

/// <summary>The layers of the interface and the panels in use, one set for each running game.</summary>
public sealed class UILayers
{
    public IZephObject? root, staticsScene, gameUIScene, tooltips, staticsTooltips, actionTooltips, gui, drop2d, windowShadow, window, popups;
    public IZephObject? staticsGui, splashRoot, progress, tmpInactiveUIRoot;

    /// <summary>Held by windows that are going away, and by whoever else lets no click through.</summary>
    public readonly OwnerLock inputLock = new();

    public HUDPanel? top, home, friend, location, right, left, taskHelpHudPanel;
    public HUDPanel? currentBottomHUD, currentTopHUD, currentRightPanel, currentLeftPanel;
}
