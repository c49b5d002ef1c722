/*
 * Turns named start and end values into one tween that drives several display properties together.
 * Each row of the table ties two parameter names to a setter; tweenZephObject picks the rows that
 * apply and passes a callback to the shared tween method, which sets those properties from one
 * easing and one duration.
 */
namespace engine.core.utils.animations;

public partial class ZephTween
{
    private static readonly (string start, string end, Action<IZephObject, float> set)[] PROPERTIES =
    [
        ("startX", "endX", (target, value) => target.x = value),
        ("startY", "endY", (target, value) => target.y = value),
        ("startWidth", "endWidth", (target, value) => target.width = value),
        ("startHeight", "endHeight", (target, value) => target.height = value),
        ("startScaleX", "endScaleX", (target, value) => target.scaleX = value),
        ("startScaleY", "endScaleY", (target, value) => target.scaleY = value),
        ("startAlpha", "endAlpha", (target, value) => target.alpha = value),
    ];

    /// <summary>Tweens those properties of a display object of which both the start and the end are given.</summary>
    public static ZephTween? tweenZephObject(
        IZephObject target, ParametersCollection? prms, float time, EaseType easeType,
        Action? onComplete = null, float delay = 0, Action? onCancel = null)
    {
        if (prms is null)
            return null;
        // ToArray runs the query now, so the parameters are looked up once and not at each update.
        // Given startX, endX and startAlpha, only x moves, as alpha lacks its end.
        var changes = PROPERTIES
            .Where(property => prms.ContainsKey(property.start) && prms.ContainsKey(property.end))
            .Select(property => (property.set, start: (float)prms[property.start]!, end: (float)prms[property.end]!))
            .ToArray();
        return to(
            target,
            tween =>
            {
                foreach (var (set, start, end) in changes)
                    set(target, tween.getTweenValue(start, end, easeType));
            },
            time, onComplete, delay, onCancel);
    }
}
