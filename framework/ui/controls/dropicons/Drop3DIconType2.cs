using engine.core.managers.drop;

namespace engine.core.ui.controls.dropicons;

/// <summary>All pieces spring out at once, in all directions, and don't lie for long.</summary>
public class Drop3DIconType2(float displacement) : Drop3DIcon(displacement)
{
    protected override float disappearTime => 0.7f;
    protected override float direction => displacement > 0 ? displacement + 7 * random.NextSingle() : random.NextSingle();
    protected override bool bounces => true;

    public override void init(DropItem dropItem, DropParams dropParams)
    {
        dropParams.simulataneousDrop = true;
        base.init(dropItem, dropParams);
    }
}
