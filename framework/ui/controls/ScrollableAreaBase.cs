/*
 * Moves a content view within limits worked out from how much it outgrows its mask. init ties the
 * handlers to the content, and onContentUpdated must follow, as the limits are 0 until then. A
 * press hooks onContentMouseMove to the frame updates, which shifts the content by the pointer's
 * way; the release starts a tween that carries it on, and the wheel moves it in single steps.
 * These three report to the onScroll callback and then to a virtual method of their own, through
 * which a subclass can follow the content.
 */
namespace engine.core.ui.controls;

/// <summary>
/// Content that is moved behind a mask: dragged, thrown and turned with the wheel. Position 0 has the middle of the content in
/// the middle of the mask. Call <see cref="onContentUpdated"/> whenever the content has another size.
/// </summary>
public class ScrollableAreaBase
{
    /// <summary>
    /// Multiplies the pointer's last way into the length of the throw: 10 units lead to 60, unless
    /// a limit comes first.
    /// </summary>
    private const float STOP_SPEED = 6;
    private const float STOP_TIME = 1.1f;
    private const float SCROLL_FACTOR_DEFAULT = 0.1f;
    private const float WHEEL_SPEED_DEFAULT = 8;

    private IZephObject? _content;
    private IZephObject? _mask;
    private Action? _onScroll;
    private float _prevMousePosX;
    private float _prevMousePosY;
    private float _maxContentPositionX;
    private float _minContentPositionX;

    protected float _scrollWheelSpeed { get; private set; } = WHEEL_SPEED_DEFAULT;
    protected bool _isInDrag { get; private set; }

    // The content stands highest at the top, where its upper edge is at that of the mask: that is its lowest y.
    protected float _maxContentPositionY { get; private set; }
    protected float _minContentPositionY { get; private set; }

    /// <summary>How far the slider goes while the content goes one unit; 0 without a slider.</summary>
    protected float _distancesDifferenceY { get; set; }

    protected IZephObject? content => _content;
    protected IZephObject? mask => _mask;

    /// <summary>How much longer the content is than the mask.</summary>
    protected float surplusX => _content!.width - _mask!.width;
    protected float surplusY => _content!.height - _mask!.height;

    public bool isMultitouchActivated => GameContext.userInputProvider.touchesCount > 1;
    /// <summary>
    /// Content of 500 in a mask of 300 has a surplus of 200, so the top is reached at y -100 and
    /// the bottom at 100.
    /// </summary>
    public bool isContentReachedTop => _content!.y <= -surplusY / 2;
    public bool isContentReachedBottom => _content!.y >= surplusY / 2;
    public bool isContentReachedLeft => _content!.x <= -surplusX / 2;
    public bool isContentReachedRight => _content!.x >= surplusX / 2;

    public bool canMove => _isInDrag && _content != null && _mask != null && !isMultitouchActivated
        && ((surplusY >= 0 && !(isContentReachedTop && getDeltaY < 0) && !(isContentReachedBottom && getDeltaY > 0))
            || (surplusX >= 0 && !(isContentReachedLeft && getDeltaX < 0) && !(isContentReachedRight && getDeltaX > 0)));

    /// <summary>How far the pointer has come since the last frame, down and to the left.</summary>
    public float getDeltaX => _prevMousePosX == 0 ? 0 : ScreenHelper.toUnits(_prevMousePosX - GameContext.userInputProvider.mousePositionX);
    /// <summary>
    /// A remembered 0 means that no pointer position is known, as after stopDrag, and gives no
    /// movement.
    /// </summary>
    public float getDeltaY => _prevMousePosY == 0 ? 0 : ScreenHelper.toUnits(_prevMousePosY - GameContext.userInputProvider.mousePositionY);

    public virtual void init(IZephObject content, IZephObject mask, float scrollWheelSpeed = WHEEL_SPEED_DEFAULT, Action? onScroll = null)
    {
        (_content, _mask, _scrollWheelSpeed, _onScroll) = (content, mask, scrollWheelSpeed, onScroll);
        content.onMouseDown += onContentMouseDown;
        content.onMouseUp += onContentMouseUp;
        content.onScroll += onScrollHandler;
    }

    public virtual void destroy()
    {
        reset();
        if (_content is { } content)
        {
            content.onMouseDown -= onContentMouseDown;
            content.onMouseUp -= onContentMouseUp;
            content.onScroll -= onScrollHandler;
        }
        (_content, _mask, _onScroll) = (null, null, null);
        _scrollWheelSpeed = WHEEL_SPEED_DEFAULT;
    }

    // ---- where the content stands ----

    public virtual void onContentUpdated()
    {
        reset();
        (_maxContentPositionX, _minContentPositionX) = (-surplusX / 2, surplusX / 2);
        (_maxContentPositionY, _minContentPositionY) = (-surplusY / 2, surplusY / 2);
        // Runs the present place through the new limits, so content that has shrunk does not stay
        // beyond them. The subclass hook comes after it and finds limits and position settled.
        setNewPosition(_content!.x, _content.y);
        onContentUpdatedInternal();
    }

    /// <param name="align">The upper or the lower end.</param>
    public virtual void setDefaultPosition(Align align)
    {
        if (align is not (Align.LowerCenter or Align.UpperCenter))
            return;
        // A throw still under way would write its own position over this one in its next step.
        forceStopResultMovingOfContent();
        // For content shorter than the mask the two limits change sides, and the smaller is the
        // lower end: 200 in 300 gives -50 for either align.
        _content!.y = align == Align.LowerCenter ? _minContentPositionY : Math.Min(_maxContentPositionY, _minContentPositionY);
        _content.x = 0;
    }

    public virtual void setNewPosition(float x, float y) => (_content!.x, _content.y) = (processContentX(x), processContentY(y));

    /// <summary>
    /// Math.Clamp would throw when the limits are crossed, as they are for content smaller than the
    /// mask. Here the outer Min decides then: limits of 50 and -50 turn any x into -50.
    /// </summary>
    public float processContentX(float x) => Math.Min(Math.Max(x, _maxContentPositionX), _minContentPositionX);
    public float processContentY(float y) => Math.Min(Math.Max(y, _maxContentPositionY), _minContentPositionY);

    // ---- dragging ----

    /// <summary>Lets go.</summary>
    public void reset()
    {
        GameContext.framesListener.onUpdate -= onContentMouseMove;
        stopDrag();
    }

    protected void startDrag()
    {
        rememberPointer();
        _isInDrag = true;
    }

    protected void stopDrag()
    {
        _isInDrag = false;
        _prevMousePosX = _prevMousePosY = 0;
    }

    protected void rememberPointer() =>
        (_prevMousePosX, _prevMousePosY) = (GameContext.userInputProvider.mousePositionX, GameContext.userInputProvider.mousePositionY);

    protected void dispatchScroll() => _onScroll?.Invoke();

    private void onContentMouseDown(IZephObject pressed, float x, float y)
    {
        forceStopResultMovingOfContent();
        if (isMultitouchActivated)
            return;
        // Removed before it is added, so that a second press without a release between does not
        // move the content twice per frame.
        GameContext.framesListener.onUpdate -= onContentMouseMove;
        GameContext.framesListener.onUpdate += onContentMouseMove;
        startDrag();
    }

    private void onContentMouseUp(IZephObject released, float x, float y)
    {
        // Must come before reset, which forgets the pointer: the throw is measured from its last
        // remembered position and would have no length.
        if (_isInDrag && !isMultitouchActivated)
            processStopScrollAndRunResultMoving();
        reset();
    }

    private void onContentMouseMove(float deltaTime)
    {
        if (!_isInDrag || _content is null)
            return;
        if (isMultitouchActivated)
        {
            // A second finger ends the drag for good: the content follows again only after a new
            // press.
            reset();
            return;
        }
        // Read before rememberPointer, which makes both 0. The pointer is remembered even when the
        // content can't move, so its way does not pile up into a jump.
        var (deltaX, deltaY) = (getDeltaX, getDeltaY);
        rememberPointer();
        if (!canMove)
            return;
        (_content.x, _content.y) = (movedX(-deltaX), movedY(-deltaY));
        dispatchScroll();
        onContentMouseMoveInternal(deltaY, deltaX);
    }

    /// <summary>Where it comes to, one way. What fits there stays where it is.</summary>
    private float movedX(float way) => surplusX > 0 ? processContentX(_content!.x + way) : _content!.x;
    private float movedY(float way) => surplusY > 0 ? processContentY(_content!.y + way) : _content!.y;

    // ---- after a throw ----

    public void forceStopResultMovingOfContent() => ZephTween.killAllOf(_content);

    private void processStopScrollAndRunResultMoving()
    {
        forceStopResultMovingOfContent();
        var (startX, startY) = (_content!.x, _content.y);
        float endX = movedX(-getDeltaX * STOP_SPEED), endY = movedY(-getDeltaY * STOP_SPEED);
        if (endX != startX || endY != startY)
            ZephTween.to(_content, slide, STOP_TIME);

        void slide(ZephTween tween)
        {
            // destroy does not stop the tween, so a step may come when content and mask are
            // already null.
            if (_isInDrag || _content is not { destroyed: false } content || _mask is null)
                return;
            if (isMultitouchActivated)
            {
                forceStopResultMovingOfContent();
                return;
            }
            var (x, y) = (content.x, content.y);
            content.x = tween.getTweenValue(startX, endX, ZephTween.EaseType.easeOutQuad);
            content.y = tween.getTweenValue(startY, endY, ZephTween.EaseType.easeOutQuad);
            dispatchScroll();
            onContentResultMoved(content.x - x, content.y - y);
        }
    }

    // ---- the wheel ----

    private void onScrollHandler(float deltaY)
    {
        forceStopResultMovingOfContent();
        if (isMultitouchActivated || surplusY < 0 || (deltaY > 0 && isContentReachedTop) || (deltaY < 0 && isContentReachedBottom))
            return;
        float factor = _distancesDifferenceY == 0 ? SCROLL_FACTOR_DEFAULT : _distancesDifferenceY;
        // Without a slider one wheel unit is 8 / 0.1 = 80 units of content at the default speed.
        // With one, the division makes _scrollWheelSpeed the slider's own way: at 0.5 the content
        // goes 16 and the slider 8.
        _content!.y = processContentY(_content.y - _scrollWheelSpeed * deltaY / factor);
        dispatchScroll();
        onScrollHandlerInternal(deltaY);
    }

    // ---- for those who show where the content stands ----

    protected virtual void onContentUpdatedInternal()
    {
    }

    /// <summary>
    /// Gets the pointer's way, y first. The content moves with the opposite sign, and less or not
    /// at all where a limit stops it.
    /// </summary>
    protected virtual void onContentMouseMoveInternal(float deltaY, float deltaX)
    {
    }

    protected virtual void onScrollHandlerInternal(float deltaY)
    {
    }

    /// <summary>
    /// Gets the content's own change of place, x first, unlike the values of a drag.
    /// </summary>
    protected virtual void onContentResultMoved(float deltaX, float deltaY)
    {
    }
}
