/*
 * Moves an icon to a random point and from there to its end. The point lies within 250 of zero on
 * both axes, wherever the icon started.
 */
namespace engine.core.ui.controls.dropicons;

/// <summary>All burst out together, grow a little, and are gone.</summary>
public class Drop2DIconType3 : Drop2DIcon
{
    private const float RADIUS = 250;
    private const float GROWTH = 1.1f;

    protected override float usualDelay => 0;

    protected override IEnumerable<Leg> way()
    {
        yield return new(duration, scatter(), scatter(), ZephTween.EaseType.easeOutQuad, ZephTween.EaseType.easeOutQuad)
        {
            size = (startSize.width * GROWTH, startSize.height * GROWTH), easeSize = ZephTween.EaseType.easeInOutQuad,
        };
        yield return new(duration * 0.8f, end.x, end.y, ZephTween.EaseType.easeInQuad, ZephTween.EaseType.easeInQuad)
        {
            size = endSize, easeSize = ZephTween.EaseType.easeInOutQuad,
        };
    }

    /// <summary>
    /// NextSingle() gives 0 up to but not including 1, so 0.75 becomes 0.5 and then 125.
    /// </summary>
    private static float scatter() => (GameContext.gameManager.dropManager!.dropRnd.NextSingle() * 2 - 1) * RADIUS;
}
