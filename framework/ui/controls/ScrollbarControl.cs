/*
 * Keeps a slider and the content behind a mask in step. onContentUpdatedInternal works out the
 * slider's height, its limits and _distancesDifferenceY, the slider's way per unit of the
 * content's way, and the handlers use that ratio to turn a move of one into a move of the other.
 * While the slider is held, framesListener drives both. Call init first.
 */
namespace engine.core.ui.controls;

/// <summary>Content behind a mask with a slider beside it. The slider shows only when there is more than fits.</summary>
public class ScrollbarControl : ScrollableAreaBase
{
    private IZephObject? _backSlider;
    private IZephObject? _slider;
    private float _maxSliderPosition;
    private float _minSliderPosition;

    public bool sliderInActiveState => surplusY > 0;

    /// <param name="sliderObject">Holds "Back" and "Slider".</param>
    public void init(IZephObject content, IZephObject mask, IZephObject sliderObject, float scrollWheelSpeed = 8, Action? onScroll = null)
    {
        init(content, mask, scrollWheelSpeed, onScroll);
        _backSlider = sliderObject.getChild("Back")!;
        _slider = sliderObject.getChild("Slider")!;
        _backSlider.active = _slider.active = false;
        _slider.onMouseDown += onSliderMouseDown;
        _slider.onMouseUp += onSliderMouseUp;
    }

    public override void destroy()
    {
        base.destroy();
        // The slider may still be held down, and the listener would go on calling this object at
        // each frame.
        GameContext.framesListener.onUpdate -= onSliderMouseMove;
        if (_slider is null || _backSlider is null)
            return;
        _backSlider.active = _slider.active = false;
        _slider.onMouseDown -= onSliderMouseDown;
        _slider.onMouseUp -= onSliderMouseUp;
        _slider = _backSlider = null;
    }

    public override void setDefaultPosition(Align align)
    {
        base.setDefaultPosition(align);
        if (align == Align.LowerCenter)
            _slider!.y = _minSliderPosition;
        else if (align == Align.UpperCenter)
            _slider!.y = Math.Max(_maxSliderPosition, _minSliderPosition);
    }

    /// <summary>The content has another size, and stands there, and not as far on the way as before.</summary>
    public void onContentUpdated(float y)
    {
        onContentUpdated();
        if (!sliderInActiveState)
            return;
        content!.y = processContentY(y);
        // The reverse of the sum in onContentUpdatedInternal: the content's place is given and the
        // slider's follows from it.
        _slider!.y = processSliderY(_maxSliderPosition - (content.y - _maxContentPositionY) * _distancesDifferenceY);
    }

    public float processSliderY(float y) => Math.Max(Math.Min(y, _maxSliderPosition), _minSliderPosition);

    protected override void onContentUpdatedInternal()
    {
        if (_slider is null || _backSlider is null)
            return;
        _slider.active = _backSlider.active = sliderInActiveState;
        float track = _backSlider.height;
        // A mask of 200 and content of 400 on a track of 200 give a slider of 100 and limits of 50
        // and -50. Content smaller than the mask would outgrow the track, hence the cap.
        _slider.height = Math.Min(mask!.height / content!.height * track, track);
        _maxSliderPosition = (track - _slider.height) / 2;
        _minSliderPosition = -_maxSliderPosition;
        _distancesDifferenceY = sliderInActiveState ? _maxSliderPosition / Math.Abs(_maxContentPositionY) : 0;
        _slider.y = processSliderY(_slider.y);
        // The slider keeps its place and the content follows. With _maxContentPositionY at -100
        // and a ratio of 0.5, a slider at 50 puts the content at -100, and one at -50 puts it at
        // 100. A ratio of 0 can't be divided by.
        content.y = _distancesDifferenceY == 0 ? 0 : processContentY(_maxContentPositionY + (_maxSliderPosition - _slider.y) / _distancesDifferenceY);
    }

    protected override void onContentMouseMoveInternal(float deltaY, float deltaX) => moveSlider(_distancesDifferenceY * deltaY);
    protected override void onScrollHandlerInternal(float deltaY) => moveSlider(_scrollWheelSpeed * deltaY);
    /// <summary>
    /// Gets the sideways delta first, unlike onContentMouseMoveInternal, and turns the sign round.
    /// </summary>
    protected override void onContentResultMoved(float deltaX, float deltaY) => moveSlider(-_distancesDifferenceY * deltaY);

    private void moveSlider(float by) => _slider!.y = processSliderY(_slider.y + by);

    private void onSliderMouseDown(IZephObject pressed, float x, float y)
    {
        forceStopResultMovingOfContent();
        // Taken off first, so that a second press without a release doesn't move it twice a frame.
        GameContext.framesListener.onUpdate -= onSliderMouseMove;
        GameContext.framesListener.onUpdate += onSliderMouseMove;
        startDrag();
    }

    private void onSliderMouseUp(IZephObject released, float x, float y)
    {
        GameContext.framesListener.onUpdate -= onSliderMouseMove;
        stopDrag();
    }

    private void onSliderMouseMove(float deltaTime)
    {
        if (!canMove)
            return;
        float delta = getDeltaY;
        rememberPointer();
        // With a ratio of 0.5, a delta of 10 moves the content by 20 and the slider by -10.
        if (_distancesDifferenceY != 0)
            content!.y = processContentY(content.y + delta / _distancesDifferenceY);
        moveSlider(-delta);
        dispatchScroll();
    }
}
