namespace larkmoor.managers.location.views;

/// <summary>What one looks at on the way. It has no button: whoever opened it closes it when the new place stands.</summary>
public sealed class FarmFriendLoaderWindow : UIWindow
{
    [Element] private readonly IZephObject MaskWay = null!;
    [Element] private readonly IZephObject Sea = null!;
    [Element] private readonly IZephObject Boat = null!;
    [Element] private readonly ITextFieldZephObject? TextPlace = null;

    private Action<ParametersCollection?>? _onWindowShowed;
    private ParametersCollection? _onWindowShowedParams;

    public override bool canHideOnEsp => false;

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        MaskWay.scaleX = 0;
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
        ZephTween.killAllOf(Boat);
        base.onWindowRemoveFromScene();
    }
}
