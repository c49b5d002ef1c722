namespace engine.core.managers.buffs;

/// <summary>A buff on a card or on the HUD.</summary>
public sealed class BuffItemIconData(BuffItemBase buffItem, IBuffTooltipManager? buffTooltipManager = null)
{
    public BuffItemBase buffItem { get; } = buffItem;
    public IBuffTooltipManager? buffTooltipManager { get; } = buffTooltipManager;
}
