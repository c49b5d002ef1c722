/*
 * Picks one visible, idle object that has random effects and plays one of them on it. When nothing
 * qualifies, that round passes without an effect.
 */
using engine.core.managers.random;
using engine.core.world.display.visualEffects;

namespace engine.core.world;

/// <summary>Now and then something stirs before the player's eyes without anybody's doing, such as a leaf that falls.</summary>
internal sealed class Breeze(World world)
{
    private const float PAUSE = 4;

    public void start() => TimerHelper.setTimeout(stir, PAUSE, 0);

    private void stir()
    {
        ObjectBase? chosen = null;
        int found = 0;
        foreach (var obj in world.objects.objects.Values)
        {
            // Chooses in a single pass without a list: the nth match replaces the earlier choice
            // with chance 1/n, so three matches end at a third each. The draw must stay last,
            // since ++found may count only matches.
            if (obj is { randomEffects.Count: > 0, model: not null, stepsBack: false, isInDrag: false, inProcessRemoving: false, view: { } view }
                && ScreenHelper.isOnScreen(view.getScreenCoords()) && RandomManager.instance.getUnsafeRandom(0, ++found) == 0)
            {
                chosen = obj;
            }
        }
        if (chosen?.randomEffects is { } effects)
            VisualEffectManager.instance.playEffectAtObject(effects[RandomManager.instance.getUnsafeRandom(0, effects.Count)], chosen);
    }
}
