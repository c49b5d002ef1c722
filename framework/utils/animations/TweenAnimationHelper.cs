/*
 * Starts tweens on a view straight from static calls, without an animation object to keep.
 * startRotation, startMove and startScale read the view's present state and hand it with the
 * matching setter to startUniversalTween, which adds the offset and writes all three components
 * each frame. None of these four ends earlier tweens of the view, whereas startAroundRotation and
 * springOut do.
 */
using static engine.core.utils.animations.ZephTween;

namespace engine.core.utils.animations;

/// <summary>Short ways to turn, move and scale a view by an offset. Every speed is a duration in seconds.</summary>
public static class TweenAnimationHelper
{
    /// <summary>Seconds of a turn.</summary>
    public const float DEFAULT_SPEED = 5;

    public static readonly Vec3 AROUND_ROTATION_Z_POSITIVE = new(0, 0, 360);
    public static readonly Vec3 AROUND_ROTATION_Z_NEGATIVE = new(0, 0, -360);

    public static void startRotation(
        IZephObject viewObject, Vec3 offset, float speed, Action<ParametersCollection?>? onComplete = null,
        ParametersCollection? completeParams = null, Action? onCancel = null, EaseType easeType = EaseType.linear) =>
        startUniversalTween(
            viewObject, viewObject.getEulerRotation(), offset, viewObject.setRotation, speed, onComplete, completeParams, onCancel, easeType);

    public static void startMove(
        IZephObject viewObject, Vec3 offset, float speed, Action<ParametersCollection?>? onComplete = null,
        ParametersCollection? completeParams = null, Action? onCancel = null, EaseType easeType = EaseType.linear) =>
        startUniversalTween(
            viewObject, viewObject.getPosition(), offset, viewObject.setPosition, speed, onComplete, completeParams, onCancel, easeType);

    public static void startScale(
        IZephObject viewObject, Vec3 offset, float speed, Action<ParametersCollection?>? onComplete = null,
        ParametersCollection? completeParams = null, Action? onCancel = null, EaseType easeType = EaseType.linear) =>
        startUniversalTween(
            viewObject, viewObject.getScale(), offset, viewObject.setScale, speed, onComplete, completeParams, onCancel, easeType);

    /// <summary>
    /// onComplete gets completeParams when the time has run; a killed tween calls onCancel instead.
    /// </summary>
    public static void startUniversalTween(
        IZephObject viewObject, Vec3 startVector, Vec3 offsetVector, Action<Vec3>? onSetter, float speed,
        Action<ParametersCollection?>? onComplete, ParametersCollection? completeParams, Action? onCancel, EaseType easeType)
    {
        var (startX, startY, startZ) = startVector;
        // The end is fixed here, once: from (10, 0, 0) with an offset of (5, 0, 0), a linear tween
        // writes x = 12.5 at half time, wherever the view has been moved meanwhile.
        var (endX, endY, endZ) = startVector + offsetVector;
        to(
            viewObject,
            tween => onSetter?.Invoke(new Vec3(
                tween.getTweenValue(startX, endX, easeType),
                tween.getTweenValue(startY, endY, easeType),
                tween.getTweenValue(startZ, endZ, easeType))),
            speed, () => onComplete?.Invoke(completeParams), 0, onCancel);
    }

    /// <summary>Turns a view until its tweens are ended.</summary>
    public static void startAroundRotation(IZephObject viewObject, Vec3? offsetAngleDegree = null, float speed = DEFAULT_SPEED)
    {
        // A view that is already tweening is left alone, so repeated calls don't stack turns. A
        // turn that has just completed doesn't count, which lets its callback begin the next.
        if (isTweening(viewObject))
            return;
        // isTweening does not see tweens started in this frame, but killing does; two calls in one
        // frame thus leave one rotation.
        stopAnimation(viewObject);
        // No onCancel is given, and a killed tween does not call onComplete, so killing breaks the
        // chain.
        startRotation(
            viewObject, offsetAngleDegree ?? AROUND_ROTATION_Z_POSITIVE, speed,
            _ => startAroundRotation(viewObject, offsetAngleDegree, speed));
    }

    /// <summary>Trembles sideways and comes to rest where it was.</summary>
    public static void shake(IZephObject viewObject, float time, Action? onComplete = null)
    {
        float rest = viewObject.x;
        // With equal start and end the yoyo swings up to 2.5 to either side of rest.
        to(viewObject, tween => viewObject.x = tween.percentage >= 1 ? rest : tween.getTweenValue(rest, rest, EaseType.yoyo), time, onComplete);
    }

    /// <summary>Grows to its full size, and a little beyond it on the way.</summary>
    public static void springOut(IZephObject viewObject, float from, float time, Action? onComplete = null)
    {
        killAllOf(viewObject);
        // Set at once, because the tween makes its first step only in the next frame and the view
        // would show at its old scale until then.
        scaleTo(from);
        to(viewObject, tween => scaleTo(tween.getTweenValue(from, 1, EaseType.easeOutBack)), time, onComplete);

        void scaleTo(float scale) => viewObject.setScale(scale, scale, 1);
    }

    public static void stopAnimation(IZephObject viewObject) => killAllOf(viewObject);
}
