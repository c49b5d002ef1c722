/*
 * Passes full-screen and splash requests on to the platform services and feeds mouse wheel turns
 * into the game's events. Calling init picks one wheel source: messages from the surrounding page
 * if the platform has an external interface, otherwise a check on frame updates. Both paths
 * dispatch only a direction, -1 or 1.
 */
namespace engine.core.scenes;

/// <summary>Ties the world and the interface together.</summary>
public abstract class Scene
{
    /// <summary>Milliseconds within which a wheel event of the page around the game is the echo of another one.</summary>
    private const long WHEEL_ECHO = 100;

    public bool isInitialized { get; private set; }
    public long lastSceneWheelEventTime { get; private set; }

    public virtual bool fullScreen
    {
        get => GameContext.resolutionProvider.fullScreen;
        set => GameContext.resolutionProvider.fullScreen = value;
    }

    public void toggleFullScreen()
    {
        if (GameContext.apiManager.platform.isSupportFullscreenToggling)
            fullScreen = !fullScreen;
    }

    public virtual void init(ActionsQueue actionsQueue, World world)
    {
        GameContext.resolutionProvider.onResize += onResize;
        if (GameContext.apiManager.platform.externalInterface is { } page)
        {
            page.addCallback("onMouseWheelFromIFrame", onMouseWheelFromIFrame);
            // Stamps each onMouseWheel event, whatever raised it, so that onMouseWheelFromIFrame
            // can tell an echo from a new turn.
            GameEventManager.instance.onMouseWheel += _ => lastSceneWheelEventTime = GameRoot.current.clock.milliseconds;
        }
        else
        {
            GameContext.framesListener.onUpdate += onFrameUpdate;
        }
        GameTicker.instance.isActive = true;
        GameContext.gameManager.gameActionProcessor.initCommandsQueue(actionsQueue);
        // Already true while a subclass runs the steps that follow its base.init call.
        isInitialized = true;
    }

    public virtual void showSplash(Action? onShow)
    {
        Log.i("showing splash", LogTag._);
        GameContext.apiManager.platform.showSplash(onShow);
    }

    public virtual void hideSplash()
    {
        Log.i("hiding splash", LogTag._);
        GameContext.apiManager.platform.hideSplash();
    }

    protected virtual void onResize()
    {
    }

    private static void onFrameUpdate(float deltaTime)
    {
        float delta = GameContext.userInputProvider.mouseWheelDelta;
        // Without this threshold, Math.Sign would turn tiny float noise into a full wheel step.
        if (Math.Abs(delta) >= 0.00001f)
            GameEventManager.instance.dispatchOnMouseWheel(Math.Sign(delta));
    }

    private void onMouseWheelFromIFrame(Json value)
    {
        int delta = value.asInt();
        // With the last event at 1000, a message at 1099 is dropped and one at 1100 passes.
        if (delta != 0 && GameRoot.current.clock.milliseconds - lastSceneWheelEventTime >= WHEEL_ECHO)
            GameEventManager.instance.dispatchOnMouseWheel(delta < 1 ? -1 : 1);
    }
}
