using engine.core.managers.tutor.steps.@base;
using larkmoor.managers.location;

namespace larkmoor.tutor.steps;

/// <summary>
/// A step as a list of moments. In every frame the first one that holds is shown, so that a player who turns off the way is
/// led back to it: there is no order of events that could be missed.
/// </summary>
public abstract class GuidedStep : TutorialStepBase
{
    private readonly List<(Func<bool> holds, Action show)> _moments = [];
    private Func<bool> _isDone = static () => false;
    private int _current = -1;
    private float _rest, _restAfter;
    private bool _hasSpoken;

    protected static TutorStage stage => TutorStage.instance;
    protected static GameAvatarBase? farmer => AvatarManager.instance.currentAvatar;
    protected static GameAvatarBase supplier => AvatarManager.instance.createTaskSupplierAvatar();
    protected static LarkmoorLocationManager? places => GameContext.gameManager.locationManager as LarkmoorLocationManager;

    public sealed override void start()
    {
        if (canExecute)
            begin();
        else
            complete();
    }

    public sealed override void restart()
    {
        release();
        begin();
    }

    private void begin()
    {
        _moments.Clear();
        _isDone = static () => false;
        (_current, _rest, _restAfter) = (-1, 0, 0);
        GameContext.framesListener.onUpdate += look;
        onExecute();
    }

    public override void release()
    {
        GameContext.framesListener.onUpdate -= look;
        stage.clear();
        base.release();
    }

    // ---- what a step is made of ----

    /// <summary>What to show while something holds. Earlier ones go first.</summary>
    protected void when(Func<bool> holds, Action show) => _moments.Add((holds, show));

    protected void otherwise(Action show) => when(static () => true, show);

    /// <param name="isDone">The player has done it.</param>
    /// <param name="rest">Seconds in which he sees what came of it.</param>
    protected void until(Func<bool> isDone, float rest = 0) => (_isDone, _restAfter) = (isDone, rest);

    private void look(float seconds)
    {
        if (_isDone())
        {
            if (_rest == 0)
            {
                stage.clear();
                stage.accept();
                closeTutorWindow();
            }
            _rest += seconds;
            if (_rest >= _restAfter)
                complete();
            return;
        }
        int now = _moments.FindIndex(static moment => moment.holds());
        if (now == _current)
            return;
        _current = now;
        stage.clear();
        _hasSpoken = false;
        if (now >= 0)
            _moments[now].show();
        if (!_hasSpoken)
            closeTutorWindow();
    }

    // ---- words for steps ----

    protected void speak(string key, Align align = Align.LowerCenter, float shiftY = 0, ItemMeta? character = null, float shiftX = 0)
    {
        _hasSpoken = true;
        closeTutorWindow(); // or it would stay beneath the windows that came since
        showTutorialWindow(GameContext.text[key], character ?? GameContext.charactersHelper.taskSupplier, align, shiftX, shiftY);
    }

    /// <summary>A window that stands on the screen, with all that belongs into it.</summary>
    protected static T? open<T>(string name) where T : UIWindow => GameContext.windowsManager.getOpenedWindowInstance(name) as T;

    protected static ObjectBase? find(string itemName) => GameContext.world.objects.getFirstByItemName(itemName);

    protected static T? at<T>(int x, int y) where T : ObjectBase => GameContext.world.objects.objects.Values.OfType<T>().FirstOrDefault(obj => obj.x == x && obj.y == y);

    /// <summary>The farmer is on his way to it, or at work.</summary>
    protected static bool isBusyWith(ObjectBase? obj) => obj != null && GameActionProcessor.instance.actionsQueue.objectInQueue(obj);

    /// <summary>Who can't walk there stands there.</summary>
    protected static void walk(GameAvatarBase? who, int x, int y, int turn)
    {
        if (who is null)
            return;
        bool isElsewhere = who.x < 0; // he came with the program, and stands beside the world
        if (isElsewhere || (who.x, who.y) == (x, y) || !who.moveToPosition(x, y, (arrived, _, _) =>
        {
            if (arrived)
                who.setRotation(turn);
        }))
        {
            who.setPosition(x, y, 0);
            who.setRotation(turn);
        }
    }
}
