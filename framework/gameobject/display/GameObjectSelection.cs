namespace engine.core.gameobject.display;

/// <summary>The outline on the ground around a chosen object. Outlines that nobody needs wait for the next object of the same size.</summary>
public abstract class GameObjectSelection(ObjectBase target)
{
    protected const float LIFT = 0.02f;

    private sealed class Cache : Dictionary<long, Stack<ISelection>>;

    protected int _lastSelectionWidth, _lastSelectionHeight;

    protected ObjectBase _target { get; } = target;
    protected ISelection? _selection { get; set; }

    public abstract void show(uint color);

    public void hide()
    {
        if (_selection is not { } shown)
            return;
        _selection = null;
        ZephTween.killAllOf(shown);
        shown.view.active = false;
        shown.view.parent?.removeChild(shown.view);
        GameRoot.single<Cache>()[shown.key].Push(shown);
    }

    /// <summary>The object has another size now.</summary>
    public void restore()
    {
        hide();
        _lastSelectionWidth = _lastSelectionHeight = 0;
    }

    /// <summary>Follows an object that is being dragged or turned.</summary>
    public void updatePosition()
    {
        if (_selection is not { view: { } outline } || _target.view is not { } view)
            return;
        var at = view.getPosition();
        outline.setPosition(at.x, _target.center3d.y + LIFT, at.z);
        outline.setRotation(0, _target.selectionRotation, 0);
    }

    protected static ISelection getSelectionModelFromCache(long key, uint color, int width, int height)
    {
        var cache = GameRoot.single<Cache>();
        if (!cache.TryGetValue(key, out var free))
            cache[key] = free = new();
        if (free.TryPop(out var waiting))
            return waiting;
        var made = GameContext.gameObjectProvider.createSelection(color, width, height);
        made.key = key;
        return made;
    }
}
