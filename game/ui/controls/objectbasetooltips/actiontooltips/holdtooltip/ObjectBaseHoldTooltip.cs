namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.holdtooltip;

/// <summary>Fills up while the player holds an object, and then he has it in his hand.</summary>
public sealed class ObjectBaseHoldTooltip : ObjectBaseActionTooltip
{
    /// <summary>A finger hides more than a pointer.</summary>
    private const float TOUCH_TOOLTIP_SHIFT_Y = 20;

    [Element("progress_image")] private readonly IImageZephObject progressImage = null!;

    public float holdTime { get; set; }
    public Action? onHoldComplete { get; set; }

    /// <summary>The hand needn't wait for the picture of its patience.</summary>
    protected override void onShow()
    {
        fill(0);
        ZephTween.to(view, tween => fill(Math.Min(tween.percentage, 1)), holdTime, () => onHoldComplete?.Invoke());
    }

    private void fill(float part)
    {
        if (rootView != null)
            progressImage.ringAmount = part;
    }

    protected override bool onRefresh(ObjectBase obj) => true;

    protected override void startTooltipAnimation()
    {
    }

    protected override void onResize(Vec3 top) =>
        rootView!.y = rootView.height * 0.5f + (GameContext.userInputProvider.isTouchSupported ? TOUCH_TOOLTIP_SHIFT_Y : 0);

    protected override void onHide() => ZephTween.killAllOf(view);
}
