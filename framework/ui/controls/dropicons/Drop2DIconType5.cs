/*
 * Streams icons to their ends in a straight line at even speed. A counter shared through GameRoot
 * spreads their starts.
 */
namespace engine.core.ui.controls.dropicons;

/// <summary>A quick stream of many, from the left and the right in turn.</summary>
public class Drop2DIconType5 : Drop2DIcon
{
    private const float START_POINT_OFFSET = 50;

    private sealed class Count
    {
        public int icons;
    }

    protected override float usualDelay => 0.05f;
    protected override bool tellsItsLanding => false;

    /// <summary>
    /// Four icons make a round: 50, 0, -50 and 0, times the scale factor; the fifth begins again at
    /// 50.
    /// </summary>
    protected override float takeSide() =>
        START_POINT_OFFSET * GameContext.resolutionProvider.scaleFactor * (GameRoot.single<Count>().icons++ % 4) switch { 0 => 1, 2 => -1, _ => 0 };

    protected override IEnumerable<Leg> way() => [new(duration, end.x, end.y, ZephTween.EaseType.linear, ZephTween.EaseType.linear)];
}
