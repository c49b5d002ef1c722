/*
 * Moves a hand picture once along a curve, then hides it. The picture's loading, begun by show,
 * and the two ends, set by alignToGameObjectTop, can be ready in either order, and whichever comes
 * last starts glide. alignToGameObjectTop needs a view to exist, and setShift counts only if
 * called before the glide starts. isActive covers both the wait and the movement and keeps a
 * second glide from starting meanwhile.
 */
namespace engine.core.ui.controls.pointarrow;

/// <summary>A hand that glides from a button of an object's tooltip to the object, as the player's finger is to do.</summary>
public class HandHelpTool() : HelpPointer("HandHelpTool")
{
    private const float X_DEPTH = -100;
    private const float Y_DEPTH = 0;
    private const float SHIFT_X_DEFAULT = -50;
    private const float SHIFT_Y_DEFAULT = 20;
    private const float PICTURE_SIZE = 175;
    private const float SECONDS_BEFORE = 0.8f;
    private const float GLIDE_SECONDS = 1.4f;

    private (float x, float y) _startShift;
    private (float x, float y) _endShift;
    private (float x, float y) _startPos;
    private (float x, float y) _endPos;
    private bool _aligned;
    private bool _loaded;
    private string? _timeoutID;

    public delegate Vec2 StartPoint(IZephObject element, ObjectBase obj, float offsetX, float offsetY);

    /// <summary>It is about to glide, or does.</summary>
    public bool isActive { get; private set; }

    protected override string picturePath => "gui_items_pack6/hand_help_tool.png";

    public void setShift(float startShiftX, float startShiftY, float endShiftX, float endShiftY) =>
        (_startShift, _endShift) = ((startShiftX, startShiftY), (endShiftX, endShiftY));

    public void show(IZephObject newParent, float destroyTimeout = 0)
    {
        if (!visible)
            appear(newParent, PICTURE_SIZE, PICTURE_SIZE, destroyTimeout);
    }

    /// <summary>Sets both ends of its way.</summary>
    public void alignToGameObjectTop(ObjectBase obj, StartPoint getObjectClickTooltipPos)
    {
        // A scale factor of 1 gives 0.8; from 1.2 on the hand keeps its full size.
        view.scaleX = view.scaleY = Math.Min(GameContext.resolutionProvider.scaleFactor - 0.2f, 1);
        var end = UIAlignHelper.getObjectTopUIPos(view, obj);
        _endPos = (end.x, end.y);
        var start = getObjectClickTooltipPos(view, obj, 0, 0);
        _startPos = (start.x, start.y);
        _aligned = true;
        glide();
    }

    public override void hide()
    {
        if (view is null || !visible)
            return;
        base.hide();
        _aligned = _loaded = isActive = false;
        TimerHelper.clearTimeout(_timeoutID);
    }

    protected override void onPictureLoaded(ImageItem image)
    {
        _loaded = true;
        glide();
    }

    private void glide()
    {
        if (isActive || !_loaded || !_aligned)
            return;
        isActive = true;
        float size = Math.Min(GameContext.resolutionProvider.scaleFactor, 1);
        const float Half = PICTURE_SIZE * 0.5f;
        // With a scale factor of 1 and no extra shift, the start moves by 87.5 * 0.8 - 50 = 20 in
        // x and by -70 + 20 = -50 in y.
        var start = moved(_startPos, _startShift, Half * view.scaleX, Half * view.scaleY);
        var end = moved(_endPos, _endShift, Half, Half);
        // The control point of the curve. From x 0 to 200 it is 100 - 100 = 0, so halfway the hand
        // is at 50 instead of 100; with Y_DEPTH at 0, y runs straight.
        var depth = (x: (start.x + end.x) / 2 + X_DEPTH, y: (start.y + end.y) / 2 + Y_DEPTH);
        (view.x, view.y) = start;
        visible = true;
        _timeoutID = TimerHelper.setTimeout(
            () =>
            {
                if (isActive)
                    ZephTween.to(view, tween => step(Math.Min(tween.percentage, 1)), GLIDE_SECONDS, arrive);
            },
            SECONDS_BEFORE, 1);

        (float x, float y) moved((float x, float y) point, (float x, float y) shift, float halfWidth, float halfHeight) => (
            point.x + halfWidth + (shift.x + SHIFT_X_DEFAULT) * size,
            point.y - halfHeight + (shift.y + SHIFT_Y_DEFAULT) * size);

        void step(float t)
        {
            view.x = curve(start.x, depth.x, end.x, t);
            view.y = curve(start.y, depth.y, end.y, t);
        }
    }

    private void arrive()
    {
        // _loaded and _aligned stay set, so another alignToGameObjectTop glides again without
        // waiting for the picture.
        isActive = false;
        visible = false;
        _startPos = _endPos = (0, 0);
    }

    /// <summary>
    /// A quadratic Bézier curve: t = 0 gives from, t = 1 gives to, and over only pulls the way
    /// towards itself.
    /// </summary>
    private static float curve(float from, float over, float to, float t) => (1 - t) * (1 - t) * from + 2 * t * (1 - t) * over + t * t * to;
}
