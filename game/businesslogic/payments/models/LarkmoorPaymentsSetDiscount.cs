/*
 * Shows or hides the sale sign on the home panel's shop button, and clears the sale when its time
 * is up.
 */
using engine.core.managers.payments;
using larkmoor.ui.panel;

namespace larkmoor.businesslogic.payments.models;

public sealed class LarkmoorPaymentsSetDiscount(string name, float multiplier) : PaymentSetDiscount(name, multiplier)
{
    public static void showOnShop(bool isOn)
    {
        if (UIContext.currentBottomHUD is not GuiBottomPanelHome home)
            return;
        if (isOn)
            home.showShopDiscount();
        else
            home.hideShopDiscount();
    }

    public override void onTick()
    {
        // The sign and the discount go first, so the redraw below finds no sale.
        showOnShop(false);
        paymentsSetManager.resetDiscountAction();
        base.onTick(); // draws the cards anew
    }
}
