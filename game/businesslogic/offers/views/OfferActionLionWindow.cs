/*
 * Shows the pack with a picture of 847.2 by 265.3 in place of the offer's usual icon, and with its
 * goods in sight whatever the profit.
 */
namespace larkmoor.businesslogic.offers.views;

/// <summary>A pack with a picture as wide as the window.</summary>
[ElementNames(NAMES)]
public sealed class OfferActionLionWindow : OfferActionCustomImageWindow
{
    public override string resourcePath => GameContext.gameManager.seasonsManager.giveOfferActionLionWindow();
    protected override float topImageWidth => 847.2f;
    protected override float topImageHeight => 265.3f;

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        iconAnchor?.active = false;
        // Has to follow the base call, which hides the goods when there is a total profit.
        goodsAnchor.active = true;
    }
}
