using engine.core.utils.animations;

namespace engine.core.ui.controls.popupnotifications;

/// <summary>A short text that rises from a point of the screen and fades. Those that have ended are used again.</summary>
public sealed class PopupNotifications
{
    private const float WAY = 70;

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
        root.setPosition(x, y, 0);
        root.enable = false;
        root.alpha = 1;
        _currentView.setText(text);
        _currentView.setColor(color);
        ZephTween.to(this, onTweenValue, time, () =>
        {
            if (!isGone)
                root.hideAndUseVirtualNullParent();
            free();
        });
    }

    private void onTweenValue(ZephTween tween)
    {
        if (isGone)
            return;
        _currentView.view.alpha = tween.getTweenValue(1, 0, ZephTween.EaseType.easeInBack);
        _currentView.view.setPosition(_x, tween.getTweenValue(_y, _y + WAY, ZephTween.EaseType.linear), 0);
    }

    private sealed class Cache
    {
        public readonly Stack<PopupNotifications> popupsCache = [];
        public readonly Dictionary<string, PopupNotifications?> singlePopupsCache = [];
    }
}
