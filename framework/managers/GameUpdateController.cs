using engine.core.ui.managers;

namespace engine.core.managers;

/// <summary>Counts down to an update that the server announced, and stops the game for it.</summary>
public class GameUpdateController
{
    /// <summary>Seconds before the update from which the screen is covered.</summary>
    public const int TIME_FOR_SPLASH = 10;

    private readonly GameFrameTimer _updateTimer = new(0, 0);

    public GameUpdateController() => _updateTimer.onTick += onTick;

    public static GameUpdateController instance => GameRoot.single<GameUpdateController>();

    /// <summary>The update has come, and nobody has said here that it is over.</summary>
    public bool isGameClosed { get; private set; }

    public bool splashScreenActive { get; private set; }
    public bool updateIsComing => _updateTimer.isRunning;
    public int updateSecTime => (int)_updateTimer.secondsToFinish;

    private static bool tutorIsActive => GameContext.gameManager.tutorManager.tutorIsActive;

    public void onEnableUpdateMessage(int seconds)
    {
        if (tutorIsActive)
            return;
        SceneGameProgressManager.instance.hideProgress(_updateTimer); // it was put off in its last seconds
        watch(true);
        _updateTimer.init(seconds, 0);
        _updateTimer.start();
        UIContext.currentTopHUD?.setupUpdatingTimer();
    }

    public void onDisableUpdateMessage()
    {
        if (tutorIsActive)
            return;
        bool isOnItsWay = !isGameClosed && GameContext.game.isRestartInited;
        isGameClosed = false;
        _updateTimer.reset();
        watch(false);
        UIContext.currentTopHUD?.disableUpdatingTimer();
        SceneGameProgressManager.instance.hideProgress(_updateTimer);
        if (!isOnItsWay) // who is just being let in would be so twice, and lose what he began in between
            GameContext.game.reloadGame(null, true, true); // it may still run, and on somebody else's farm
    }

    private void watch(bool on)
    {
        if (on == splashScreenActive)
            return;
        splashScreenActive = on;
        if (on)
            GameContext.framesListener.onUpdate += coverScreen;
        else
            GameContext.framesListener.onUpdate -= coverScreen;
    }

    private void coverScreen(float deltaTime)
    {
        if (updateSecTime > TIME_FOR_SPLASH)
            return;
        watch(false);
        SceneGameProgressManager.instance.showProgress(_updateTimer);
    }

    private void onTick(GameFrameTimer timer)
    {
        timer.reset();
        isGameClosed = true;
        GameContext.game.reloadGame(null, true, false);
        GameEventManager.instance.dispatchGameLoadingState(new GameLoadingState(GameContext.text.getUpdatingMessageString(), 100));
    }
}
