/*
 * Brings an icon to its end in three legs: to a scattered point about 30% of the way in x and 60%
 * in y, then some 100 units back, away from the end, and last to the end at half its end size.
 * Together they take 1.8 + 0.6 + 0.8 = 3.2 times the duration.
 */
namespace engine.core.ui.controls.dropicons;

/// <summary>Many at once scatter, gather in a row, and go home one by one.</summary>
public class Drop2DIconType2 : Drop2DIcon
{
    private const float RANDOM_OFFSET = 45;
    private const float AHEAD = 100;

    protected override float usualDelay => 0.04f;
    protected override float startAlpha => 0;

    protected override IEnumerable<Leg> way()
    {
        float x = end.x - 0.7f * (end.x - start.x) + scatter(), y = end.y - 0.4f * (end.y - start.y) + scatter();
        yield return new(duration * 1.8f, x, y, ZephTween.EaseType.easeOutQuad, ZephTween.EaseType.easeOutQuad)
        {
            size = (65, 65), easeSize = ZephTween.EaseType.easeInOutQuad,
        };
        float nextX = end.x < x ? x + AHEAD : x - AHEAD + scatter();
        // Less than 1 apart in x counts as flat, so nothing is divided by zero. 300 across and 900
        // in y would give 3, which is held to 1.
        float slope = Math.Abs(end.x - x) < 1 ? 0 : Math.Clamp((end.y - y) / (end.x - x), -1, 1); // a steeper one would lead off the screen
        yield return new(duration * 0.6f, nextX, y + slope * (nextX - x) + scatter(), ZephTween.EaseType.easeInSine, ZephTween.EaseType.easeInSine) { spacing = 0.25f };
        yield return new(duration * 0.8f, end.x, end.y, ZephTween.EaseType.easeInQuad, ZephTween.EaseType.easeInQuad)
        {
            size = (endSize.width * 0.5f, endSize.height * 0.5f), easeSize = ZephTween.EaseType.easeInOutQuad,
        };
    }

    private static float scatter() => (GameContext.gameManager.dropManager!.dropRnd.NextSingle() * 2 - 1) * RANDOM_OFFSET;
}
