/*
 * Fits an effect's particles to its target object: after the base init it puts area and particle
 * count back, then sets both from the size of the target's view, unless the target is small.
 */
namespace engine.core.world.display.visualEffects;

/// <summary>An effect that fills the whole of a large object.</summary>
public class ScalableVisualEffect(string name, bool alwaysOnTop = false) : VisualEffect(name, alwaysOnTop)
{
    private const int SMALL = 2;

    public override VisualEffectBase clone() => new ScalableVisualEffect(name, alwaysOnTop);

    public override void init()
    {
        base.init();
        if (isPlayComplete || particles is not { } effect)
            return;
        effect.resetArea();
        effect.resetParticles();
        if (targetObject is not { } target || (target.baseWidth <= SMALL && target.baseHeight <= SMALL) || target.model?.view is not { } view)
            return;
        var (width, _, depth) = view.boundsMaxSize - view.boundsMinSize;
        if (target.rotation % 180 != 0)
            (width, depth) = (depth, width);
        effect.area = new Vec3(width, effect.area.y, depth);
        // With 20 particles on 3.6 by 4, the sum 7.6 is cut to 7 and halved, which gives 70.
        effect.numParticles = (int)(effect.numParticles * ((int)(width + depth) * 0.5f));
    }
}
