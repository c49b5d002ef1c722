namespace engine.core.scenes;

/// <summary>A scene with a map in it: windows and the interface over the map switch the map's input off.</summary>
public abstract class WorldScene : Scene
{
    private const string POINTER_ON_UI = "GameUIScene_onMouseOver";

    private bool _mouseOnUI;

    public override void init(ActionsQueue actionsQueue, World world)
    {
        base.init(actionsQueue, world);
        GameContext.uiContext.initHUDPanels();
        GameContext.world = world;
        world.init();
        var events = GameEventManager.instance;
        foreach (var window in GameContext.windowsManager.openedWindows)
            holdMap(window); // it will let go when it closes, as the loader does
        events.OnWindowOpeningStarted += (_, window) => holdMap(window);
        events.OnWindowOpened += (_, _) => processGuiOnWindowStatesChanges();
        events.OnWindowClosed += onWindowClosed;
        UIContext.gameUIScene.onMouseOver += onPointerOverUI;
        UIContext.gameUIScene.onMouseOut += onPointerLeftUI;
    }

    protected override void onResize()
    {
        // A wider view may reach over the border of the map.
        GameContext.world?.controller?.camera.clampCameraPosition();
        GameContext.uiContext.rearrangeGuiPanel();
        GameContext.gameObjectUIController?.updateUIItemsPositions();
    }

    // Each window switches the map off and on under its own name.
    private static void holdMap(UIWindow window)
    {
        if (window.needDisableFieldOnShow)
            GameContext.world.controller.setEnabledWorld(false, window.windowName);
    }

    private void onWindowClosed(WindowEventArgs args, UIWindow window)
    {
        if (window.needDisableFieldOnShow)
            GameContext.world.controller.setEnabledWorld(true, window.windowName);
        processGuiOnWindowStatesChanges();
    }

    private void onPointerOverUI(IZephObject layer)
    {
        if (_mouseOnUI || GameContext.world.controller.isDragStarted)
            return;
        _mouseOnUI = true;
        GameContext.world.controller.setEnabledWorld(false, POINTER_ON_UI);
    }

    private void onPointerLeftUI(IZephObject layer)
    {
        if (!_mouseOnUI)
            return;
        _mouseOnUI = false;
        GameContext.world.controller.setEnabledWorld(true, POINTER_ON_UI);
    }

    protected virtual void processGuiOnWindowStatesChanges() =>
        UIContext.gui.enable = !GameContext.windowsManager.openedWindows.Any(window => window.needDisableGuiOnShow);

    protected static bool isBaseTutorCompleted => GameContext.gameManager.tutorManager.isCompletedBaseTutor;
}
