namespace engine.core.ui.controls.popuptext;

/// <summary>What a map object says of itself, below the pointer. Its owner tells when it is there.</summary>
public class ObjectBasePopupText : Popup<ObjectBasePopupTextView>
{
    private const int SHIFT = 3;

    /// <summary>The buttons along the lower edge would cover it.</summary>
    private const float BOTTOM_BAR = 112;

    /// <summary>So far the tabs and the closing button stand out of what is unfolded.</summary>
    private const float OUTSTANDING = 20;

    private readonly Func<ObjectBasePopupDescriptor>? _getDescriptor;
    private ObjectBasePopupDescriptor _descriptor;

    public ObjectBasePopupText(Func<ObjectBasePopupDescriptor> getDescriptor, Align align, bool autoUpdate, float showDelay)
        : base(align, autoUpdate, showDelay) => _getDescriptor = getDescriptor;

    public ObjectBasePopupText(ObjectBasePopupDescriptor descriptor, Align align, float showDelay) : base(align, false, showDelay) =>
        _descriptor = descriptor;

    /// <summary>While this holds it keeps silent, and waits anew.</summary>
    public Func<bool>? isUnwanted { get; init; }

    protected override bool hasContent => _descriptor.headerText != null && isUnwanted?.Invoke() != true;

    public void attachPopup(IZephObject? container) => this.container ??= container;

    public void desroy() => destroy();

    protected override ObjectBasePopupTextView createView() => GameContext.gameObjectProvider.createObjectBasePopupView();
    protected override void fill(ObjectBasePopupTextView view) => view.setDescriptor(_descriptor);

    protected override void readContent()
    {
        if (_getDescriptor != null)
            _descriptor = _getDescriptor();
    }

    /// <summary>Here the place is that of the upper left corner.</summary>
    protected override void place(ObjectBasePopupTextView view)
    {
        var screen = GameContext.resolutionProvider;
        var (x, y, _) = GameContext.userInputProvider.mousePosition;
        float width = ScreenHelper.getScaledValue(view.backView!.width), height = ScreenHelper.getScaledValue(view.backView.height);
        x += align switch
        {
            Align.LowerRight => width,
            Align.LowerLeft => -width,
            _ => throw new NotImplementedException("Does not support align Popup: " + align),
        };
        if (x < 0)
            x = SHIFT;
        if (x + width > screen.screenWidth)
            x = screen.screenWidth - width - SHIFT;
        float lowest = lowestFree(x, x + width, y);
        if (y - height < lowest)
            y = (lowest > 0 ? Math.Max(y, lowest) : 0) + height + SHIFT;
        if (y > screen.screenHeight)
            y = screen.screenHeight - SHIFT;
        view.view.setPosition(container!.globalToLocal(new Vec3(x, y, 0)));
    }

    /// <summary>Over the buttons, and over what is unfolded there. Below that only the screen's edge is left.</summary>
    private static float lowestFree(float left, float right, float pointer)
    {
        float bar = ScreenHelper.getScaledValue(BOTTOM_BAR);
        if (UIContext.currentBottomHUD?.unfolded is not { } strip)
            return bar;
        var (x, y, _) = strip.getUIScreenCoords();
        if (Math.Abs((left + right) / 2 - x) > (ScreenHelper.getScaledValue(strip.width) + right - left) / 2)
            return bar;
        return pointer < y ? 0 : Math.Max(bar, y + ScreenHelper.getScaledValue(strip.height / 2 + OUTSTANDING));
    }
}
