/*
 * Moves a dialogue icon from y 0 to its own y while its alpha goes from 0.8 to 1 and its size from
 * 95% to full. The constructor chooses signed scales by orientation, prepare stores the place, and
 * show applies each step. onCompleted and settle both set the stored y exactly.
 */
using larkmoor.businesslogic.dialogs.views;

namespace larkmoor.utils.animations;

/// <summary>What a character says comes up; on the right side it is mirrored.</summary>
public class BubbleIconShowAnimation : TweenAnimation
{
    private const float START_ALPHA = 0.8f;
    private const float END_ALPHA = 1;
    private const float SCALE_MIN_VALUE_LEFT = 0.95f;
    private const float SCALE_MIN_VALUE_RIGHT = -0.95f;
    private const float SCALE_MAX_ALIGN_RIGHT = -1;
    private const float SCALE_MAX_ALIGN_LEFT = 1;

    private readonly float _startScale;
    private readonly float _endScale;
    private Vec2 _startPos = null!;
    private Vec2 _endPos = null!;

    /// <summary>
    /// An orientation other than LEFT or RIGHT gives scale 0 from start to end.
    /// </summary>
    public BubbleIconShowAnimation(DialogMessageIconOrientation orientation, float time) : base(time) =>
        (_startScale, _endScale) = orientation switch
        {
            DialogMessageIconOrientation.LEFT => (SCALE_MIN_VALUE_LEFT, SCALE_MAX_ALIGN_LEFT),
            DialogMessageIconOrientation.RIGHT => (SCALE_MIN_VALUE_RIGHT, SCALE_MAX_ALIGN_RIGHT),
            _ => (0f, 0f),
        };

    protected override void prepare(IZephObject target)
    {
        target.alpha = START_ALPHA;
        _startPos = Vec2.zero;
        // Only the y of the two points is read later, so the target keeps its x throughout.
        _endPos = new Vec2(target.x, target.y);
    }

    protected override void show(IZephObject target, ZephTween tween)
    {
        // easeInBack first swings a little behind the start value before it heads for the end.
        target.y = tween.getTweenValue(_startPos.y, _endPos.y, ZephTween.EaseType.easeInBack);
        target.alpha = tween.getTweenValue(START_ALPHA, END_ALPHA, ZephTween.EaseType.easeInBack);
        // On the right the scale runs from -0.95 to -1. Both ends share one sign, so the icon
        // doesn't flip on its way.
        setScale(target, tween.getTweenValue(_startScale, _endScale, ZephTween.EaseType.easeInBack));
    }

    protected override void onCompleted()
    {
        if (targetLives)
            _target!.y = _endPos.y;
        base.onCompleted();
    }

    protected override void settle(IZephObject target)
    {
        target.y = _endPos.y;
        setScale(target, _endScale);
    }

    /// <summary>
    /// Only the horizontal scale keeps its sign: -0.95 gives scaleX -0.95 and scaleY 0.95, which
    /// mirrors the icon without standing it on its head.
    /// </summary>
    private static void setScale(IZephObject target, float scale)
    {
        target.scaleX = scale;
        target.scaleY = Math.Abs(scale);
    }
}
