namespace engine.core.ui.controls;

/// <summary>
/// A picture that is loaded by its address. Lists change their pictures all the time, so a released one is kept, with what it
/// has loaded, for whoever asks for the same address next.
/// </summary>
public abstract class PooledPicture<TItem, TPicture>(string name) : UIEntity(name)
    where TItem : PooledPicture<TItem, TPicture>, new()
    where TPicture : class, IZephObject
{
    private Action<TItem, float, float>? _clickHandler;
    private Action<IZephObject, float, float>? _cleanClickHandler;
    private Action<TItem>? _loadSuccessHandler;
    private Action<string>? _loadErrorHandler;
    private bool _isLoadFailed;
    private bool _isPooled;

    /// <summary>Makes a button of the picture while anybody listens.</summary>
    public event Action<TItem, float, float>? onClick
    {
        add
        {
            if (_clickHandler is null)
                ButtonHelper.setupButton(view, (_, x, y) => _clickHandler?.Invoke((TItem)this, x, y));
            _clickHandler += value;
        }
        remove
        {
            if (_clickHandler is null)
                return;
            _clickHandler -= value;
            if (_clickHandler is null)
                ButtonHelper.cleanUpButton(view);
        }
    }

    /// <summary>A click without the looks and sounds of a button. The same handler is called once, however often it is added.</summary>
    public event Action<IZephObject, float, float>? onClickClean
    {
        add
        {
            if (view is null)
                return;
            if (_cleanClickHandler is null)
                view.onMouseClick += dispatchCleanClick;
            _cleanClickHandler -= value;
            _cleanClickHandler += value;
        }
        remove
        {
            _cleanClickHandler -= value;
            if (_cleanClickHandler is null)
                view?.onMouseClick -= dispatchCleanClick;
        }
    }

    /// <summary>The address of the picture.</summary>
    public string? url { get; set; }

    /// <summary>When false the picture ends with its release.</summary>
    public bool cachable { get; set; } = true;
    public bool active { get => view.active; set => view.active = value; }

    /// <summary>What was loaded, as it stands in the view; none before.</summary>
    protected TPicture? picture { get; private set; }
    protected bool isLoaded { get; private set; }

    /// <summary>Whether the picture is there for its owner, or will be.</summary>
    private bool isSound => !_isPooled && !_isLoadFailed && view is { destroyed: false };

    private string? loadedUrl { get; set; }

    private static Dictionary<string, Stack<TItem>> cachePool => GameRoot.single<Pool>().free;

    // ---- getting one ----

    /// <summary>The current picture when it already shows that address; no picture comes without one.</summary>
    protected static bool isCurrent(TItem? current, string url, Action<TItem>? onSuccess)
    {
        if (current is not { isSound: true } || current.url != url)
            return false;
        onSuccess?.Invoke(current);
        return true;
    }

    protected static bool isAddress(string? url, string warning)
    {
        if (url is null)
            Log.w(warning, LogTag._);
        return url != null;
    }

    /// <summary>One that had the address before, or a new one, under its new parent.</summary>
    protected static TItem takeFree(string url, IZephObject? parent)
    {
        var item = popFree(url) ?? new TItem();
        item._isPooled = false;
        item.loadedUrl = url;
        item.attach(parent);
        item.view.active = true;
        item.view.enable = item.view.mouseEnabled = true;
        item.view.alpha = 1;
        item.view.setPosition(0, 0, 0);
        item.view.setRotation(0, 0, 0);
        item.view.setScale(1, 1, 1);
        return item;
    }

    /// <summary>What was kept under its parent may have gone with that.</summary>
    private static TItem? popFree(string url)
    {
        if (!cachePool.TryGetValue(url, out var free))
            return null;
        while (free.TryPop(out var item))
        {
            if (item.view is { destroyed: false })
                return item;
        }
        return null;
    }

    // ---- loading ----

    public void load(Action<TItem>? onSuccess, Action<string>? onError)
    {
        (_loadSuccessHandler, _loadErrorHandler) = (onSuccess, onError);
        if (isLoaded)
        {
            complete();
            return;
        }
        if (string.IsNullOrEmpty(loadedUrl) || (url == loadedUrl && !_isLoadFailed))
            return; // it is on its way
        url = loadedUrl;
        _isLoadFailed = false;
        request(loadedUrl, onLoaded, onFailed);
    }

    protected abstract void request(string url, Action<string, object?> onSuccess, Action<string> onError);

    /// <summary>The picture has come, or has another owner who wants nothing of the former one's looks.</summary>
    protected virtual void applyLook(TPicture picture)
    {
    }

    /// <summary>The owner has let go.</summary>
    protected virtual void forgetLook()
    {
    }

    public void clearHandlers() => (_loadSuccessHandler, _loadErrorHandler) = (null, null);

    private void onLoaded(string loaded, object? original)
    {
        if (view is not { destroyed: false })
            return;
        if (!isLoaded)
        {
            picture = (TPicture)((TPicture)original!).clone();
            view.addChild(picture);
            isLoaded = true;
        }
        complete();
    }

    private void complete()
    {
        picture!.active = true;
        applyLook(picture);
        _isLoadFailed = false;
        var ready = _loadSuccessHandler;
        clearHandlers();
        ready?.Invoke((TItem)this);
    }

    private void onFailed(string message)
    {
        if (view is null)
            return;
        _isLoadFailed = true;
        var failed = _loadErrorHandler;
        clearHandlers();
        failed?.Invoke(message);
    }

    // ---- letting go ----

    /// <summary>Gives the picture back. It is no longer the caller's; a second call does nothing.</summary>
    /// <param name="notRemoveFromParentOnCache">Leaves it where it is, unseen, which is cheaper in a list.</param>
    public void destroy(bool notRemoveFromParentOnCache)
    {
        if (_isPooled || view is null)
            return;
        if (_clickHandler != null)
            ButtonHelper.cleanUpButton(view);
        view.onMouseClick -= dispatchCleanClick;
        (_clickHandler, _cleanClickHandler) = (null, null);
        clearHandlers();
        forgetLook();
        if (!cachable || string.IsNullOrEmpty(url) || !isSound)
        {
            destroy();
            return;
        }
        ZephTween.killAllOf(view);
        if (notRemoveFromParentOnCache)
            view.active = false;
        else
            unParent();
        _isPooled = true;
        if (!cachePool.TryGetValue(url, out var free))
            cachePool[url] = free = [];
        free.Push((TItem)this);
    }

    public override void destroy()
    {
        base.destroy();
        picture = null;
        isLoaded = false;
    }

    public void unParent() => view.parent?.removeChild(view);

    protected void attach(IZephObject? parent) => parent?.addChild(view);

    private void dispatchCleanClick(IZephObject clicked, float x, float y) => _cleanClickHandler?.Invoke(clicked, x, y);

    private sealed class Pool
    {
        public readonly Dictionary<string, Stack<TItem>> free = [];
    }
}
