namespace engine.core.managers.shop;

/// <summary>One offer on the HUD.</summary>
public class SpecialOfferItem
{
    /// <summary>Where on the HUD it belongs.</summary>
    public virtual int offerPanelType => 0;
}
