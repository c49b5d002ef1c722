namespace larkmoor.managers.location.views;

/// <summary>What one looks at on the way. It has no button: whoever opened it closes it when the new place stands.</summary>
public sealed class FarmFriendLoaderWindow : UIWindow
{
    [Element] private readonly IZephObject MaskWay = null!;
    [Element] private readonly IZephObject Sea = null!;
    [Element] private readonly IZephObject Boat = null!;
    [Element] private readonly ITextFieldZephObject? TextPlace = null;

    /// <summary>Land that doesn't come is asked for again, and nobody waits for that at sea.</summary>
    private const float PATIENCE = 10, LOOKS_EVERY = 0.1f;

    private Action<ParametersCollection?>? _onWindowShowed;
    private ParametersCollection? _onWindowShowedParams;
    private string? _lookout;
    private float _patience;

    public override bool canHideOnEsp => false;

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        MaskWay.scaleX = 0;
        _patience = PATIENCE;
        _onWindowShowed = parameters?.GetValueOrDefault("onWindowShowed") as Action<ParametersCollection?>;
        _onWindowShowedParams = parameters?.GetValueOrDefault("onWindowShowedParams") as ParametersCollection;
        TextPlace?.text = LarkmoorGameManager.instance.places.destination;
    }

    /// <summary>The sea reaches to all edges of the screen.</summary>
    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        UiLayoutHelper.scaleToScreenSize(Sea);
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        rock();
        _onWindowShowed?.Invoke(_onWindowShowedParams);
    }

    /// <summary>Nobody goes ashore before there is one.</summary>
    public override void closeWindow(IZephObject? caller = null)
    {
        TimerHelper.clearTimeout(_lookout);
        if (!ignoreCloseAnimation && isOpened && _patience > 0 && GameContext.gameManager.locationManager.currentLocation.isLandAwaited)
        {
            _patience -= LOOKS_EVERY;
            _lookout = TimerHelper.setTimeout(() => closeWindow(), LOOKS_EVERY, 1);
            return;
        }
        base.closeWindow(caller);
    }

    /// <summary>The boat goes up and down with the waves, and a little ahead.</summary>
    private void rock()
    {
        float x = Boat.x, y = Boat.y;
        ZephTween.to(Boat, tween =>
        {
            float time = tween.percentage * 12;
            Boat.setPosition(x + time * 9, y + 5 * MathF.Sin(time * 2.4f), 0);
            Boat.rotationZ = 2.5f * MathF.Sin(time * 2.4f - 0.8f);
        }, 12, () => Boat.setPosition(x, y, 0), 0, () => Boat.setPosition(x, y, 0));
    }

    protected override void onWindowRemoveFromScene()
    {
        TimerHelper.clearTimeout(_lookout);
        ZephTween.killAllOf(Boat);
        base.onWindowRemoveFromScene();
    }
}
