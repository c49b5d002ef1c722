namespace engine.core.ui.controls.popupnotifications;

/// <summary>A short text that rises from a point of the screen and fades. Those that have ended are used again.</summary>
public sealed class PopupNotifications
{
    private const float WAY = 70;

    /// <summary>Between the text and the edge of the screen.</summary>
    private const float BORDER = 16;

    /// <summary>After so many lines the next one begins at its place again, rather than far below it.</summary>
    private const int MOST_LINES = 4;

    private readonly PopupNotificationsView _currentView = GameContext.gameObjectProvider.createPopupNotificationsView();
    private float _x;
    private float _y;

    private static Cache cache => GameRoot.single<Cache>();

    /// <summary>The parent was destroyed, and the view with it.</summary>
    private bool isGone => _currentView.view.rawData == null;

    public static void CreateAndShow(string text, float x, float y, IZephObject? parent, uint color, float time)
    {
        var free = cache.popupsCache;
        PopupNotifications? notification;
        while (free.TryPop(out notification) && notification.isGone)
        {
        }
        notification ??= new PopupNotifications();
        notification.show(text, parent, x, y, color, time, () => free.Push(notification));
    }

    /// <summary>Shows nothing while the same text still floats.</summary>
    public static void CreateAndShowSingle(string text, float x, float y, IZephObject? parent, uint color, float time)
    {
        // A text without a notification is one that floats now.
        var singles = cache.singlePopupsCache;
        if (singles.TryGetValue(text, out var notification) && notification == null)
            return;
        if (notification is not { isGone: false })
            notification = new PopupNotifications();
        singles[text] = null;
        notification.show(text, parent, x, y, color, time, () => singles[text] = notification);
    }

    public static string toStringStats() => $"Count in cache: {cache.popupsCache.Count}";

    private void show(string text, IZephObject? parent, float x, float y, uint color, float time, Action free)
    {
        (_x, _y) = (x, y);
        var root = _currentView.view;
        root.showAndRemoveVirtualNullParent();
        (parent ?? UIContext.staticsGui).addChild(root);
        root.enable = false;
        root.alpha = 1;
        _currentView.setText(text);
        _currentView.setColor(color);
        _y = placeBesideOthers();
        (x, y) = inView();
        root.setPosition(x, y, 0);
        cache.floating.Add(this);
        ZephTween.to(this, onTweenValue, time, () =>
        {
            cache.floating.Remove(this);
            if (!isGone)
                root.hideAndUseVirtualNullParent();
            free();
        });
    }

    /// <summary>Two that come at once can both be read: the later one stands beneath, or above where the screen ends there.</summary>
    private float placeBesideOthers()
    {
        var (x, start) = inView();
        float below = freeFrom(x, start, -1);
        float y = below < lowest ? freeFrom(x, start, 1) : below;
        return Math.Abs(start - y) < MOST_LINES * _currentView.height ? y : start;
    }

    /// <param name="way">1 looks upwards, -1 downwards.</param>
    private float freeFrom(float x, float y, int way)
    {
        foreach (var view in cache.floating.Where(other => !other.isGone).Select(other => other._currentView).OrderBy(view => view.view.y * way))
        {
            float height = (view.height + _currentView.height) / 2;
            if (view.view.parent == _currentView.view.parent && Math.Abs(view.view.y - y) < height && Math.Abs(view.view.x - x) <= (view.width + _currentView.width) / 2)
                y = view.view.y + way * height;
        }
        return y;
    }

    /// <summary>Where all of it is on the screen.</summary>
    private float lowest => (_currentView.view.parent?.globalToLocal(Vec3.zero).y ?? float.MinValue) + _currentView.height * 0.5f;

    private void onTweenValue(ZephTween tween)
    {
        if (isGone)
            return;
        _currentView.view.alpha = tween.getTweenValue(1, 0, ZephTween.EaseType.easeInBack);
        var (x, y) = inView();
        _currentView.view.setPosition(x, tween.getTweenValue(y, y + WAY, ZephTween.EaseType.linear), 0);
    }

    /// <summary>Where all of it can be read, on all of its way.</summary>
    private (float x, float y) inView()
    {
        if (_currentView.view.parent is not { } parent)
            return (_x, _y);
        var screen = GameContext.resolutionProvider;
        var (left, _, _) = parent.globalToLocal(Vec3.zero);
        var (right, top, _) = parent.globalToLocal(new Vec3(screen.screenWidth, screen.screenHeight, 0));
        float halfWidth = _currentView.width * 0.5f + BORDER;
        float x = right - left < 2 * halfWidth ? (left + right) * 0.5f : Math.Clamp(_x, left + halfWidth, right - halfWidth);
        return (x, Math.Min(Math.Max(_y, lowest), top - WAY - BORDER));
    }

    private sealed class Cache
    {
        public readonly List<PopupNotifications> floating = [];
        public readonly Stack<PopupNotifications> popupsCache = [];
        public readonly Dictionary<string, PopupNotifications?> singlePopupsCache = [];
    }
}
