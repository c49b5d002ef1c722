namespace larkmoor.ui.controls.objectbasetooltips;

/// <summary>
/// A small panel over one map object. It decides nothing by itself: a few times a second it asks the object what to show.
/// One that was hidden serves the next object.
/// </summary>
public abstract class ObjectBaseTooltip : UIEntity
{
    private const float OUTSIDE = -10000;
    private const float OPENING_TIME = 0.2f;
    private const float CLOSED = 0.6f;

    private sealed class Pool
    {
        public readonly Dictionary<Type, Stack<ObjectBaseTooltip>> free = [];
    }

    private bool _firstShow, _isMissing;

    protected ObjectBaseTooltip() : base("ObjectBaseTooltip") => load();

    /// <summary>A lost connection costs one showing: the next one asks for the layout again.</summary>
    private void load()
    {
        _isMissing = false;
        GameContext.windowsManager.guiBuildManager.loadGuiView(layoutName, ResourcePaths.getGuiUrl(resourcePath), onLoaded, () => _isMissing = true);
    }

    /// <summary>Fills the fields that are marked as elements.</summary>
    protected virtual string layoutName => GetType().Name;
    public string resourcePath => $"windows/{layoutName}.json";

    /// <summary>The layer that it is shown on.</summary>
    protected abstract IZephObject parent { get; }

    /// <summary>The layout's root; none while that is on its way.</summary>
    protected IZephObject? rootView { get; private set; }
    protected ObjectBase? tooltipGameObject { get; private set; }

    /// <summary>The tool that asked for it; none when the object shows it by itself.</summary>
    public UserActionBase? userAction { get; protected set; }
    public bool isDisplayed => isAttached && view.active;
    public bool isAttached => view?.parent != null;

    /// <summary>Where the object stands.</summary>
    protected Vec3 objectWorldPosition => (tooltipGameObject?.model?.view ?? tooltipGameObject?.view)?.getWorldPosition() ?? new Vec3(OUTSIDE, OUTSIDE, 0);

    // ---- a new one for every object ----

    public static T take<T>() where T : ObjectBaseTooltip, new() =>
        GameRoot.single<Pool>().free.GetValueOrDefault(typeof(T))?.TryPop(out var free) == true ? (T)free : new T();

    /// <summary>Has one ready before the first tap, which then needn't wait for a layout.</summary>
    public static void prepare<T>() where T : ObjectBaseTooltip, new()
    {
        if (GameRoot.single<Pool>().free.GetValueOrDefault(typeof(T)) is not { Count: > 0 })
            new T().giveBack();
    }

    private void giveBack()
    {
        var pool = GameRoot.single<Pool>().free;
        if (!pool.TryGetValue(GetType(), out var free))
            pool[GetType()] = free = new();
        free.Push(this);
    }

    // ---- showing ----

    public void show(ObjectBase gameObject, UserActionBase? userAction)
    {
        (tooltipGameObject, this.userAction) = (gameObject, userAction);
        _firstShow = true;
        if (_isMissing)
            load();
        if (!isAttached)
            parent.addChild(view);
        onShow();
        TooltipBeat.instance.join(this);
        refreshTooltip();
    }

    private void onLoaded(IZephObject layout)
    {
        if (view == null)
            return;
        rootView = layout;
        view.addChild(layout);
        ElementField.fill(this, layout);
        initTooltipResources();
        layout.active = true;
        if (isAttached)
            refreshTooltip();
    }

    /// <summary>It stands over another object, though perhaps without its layout yet.</summary>
    protected virtual void onShow()
    {
    }

    /// <summary>Once, when the layout stands.</summary>
    protected virtual void initTooltipResources()
    {
    }

    public virtual void refreshTooltip()
    {
        if (tooltipGameObject?.objectUI == null || rootView == null)
            return;
        view.active = onRefresh(tooltipGameObject);
        if (!_firstShow || !view.active)
            return;
        _firstShow = tooltipGameObject.model == null; // what was just bought may still be loading
        alignView();
        startTooltipAnimation();
    }

    /// <summary>Draws what the object says now. False while there is nothing to show.</summary>
    protected abstract bool onRefresh(ObjectBase obj);

    protected virtual void startTooltipAnimation()
    {
    }

    protected void springOpen() => TweenAnimationHelper.springOut(rootView!, CLOSED, OPENING_TIME);

    // ---- over the object ----

    /// <summary>Stands at the object's foot; its parts are placed by where the object's top is.</summary>
    public virtual void alignView()
    {
        if (tooltipGameObject?.model == null || rootView == null)
        {
            view.setPosition(OUTSIDE, OUTSIDE, 0);
            return;
        }
        var foot = UIAlignHelper.getObjectCenterUIPos(view, tooltipGameObject);
        view.setPosition(foot);
        onResize(UIAlignHelper.getObjectTopUIPos(view, tooltipGameObject) - foot);
    }

    protected virtual void onResize(Vec3 top)
    {
    }

    /// <summary>Out of sight until it is aligned again.</summary>
    public void moveAway() => view.y = OUTSIDE * 10;

    // ---- hiding ----

    /// <summary>False when what it says stays, whoever may have left.</summary>
    public virtual bool tryHide()
    {
        hide();
        return true;
    }

    public void hide()
    {
        if (tooltipGameObject == null)
            return;
        onHide();
        (tooltipGameObject, userAction) = (null, null);
        TooltipBeat.instance.leave(this);
        view.active = false;
        view.parent?.removeChild(view);
        giveBack();
    }

    protected virtual void onHide()
    {
    }
}
