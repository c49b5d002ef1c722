namespace engine.core.managers.buffs;

/// <summary>Tells about a buff while the pointer rests on its card.</summary>
public interface IBuffTooltipManager
{
    void showBuffTooltip(Vec3 worldPosition, BuffItemBase buff);
    void hideBuffTooltip();
}
