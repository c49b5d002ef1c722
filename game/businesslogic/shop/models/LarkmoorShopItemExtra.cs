/*
 * Sells nothing when bought: the item's meta decides which guidance is shown, and the quantity and
 * video arguments are ignored. A text for the button wins over the customize handler, and all else
 * ends in handleCreate, with handleField run before it where the meta names that handler.
 */
namespace larkmoor.businesslogic.shop.models;

/// <summary>Leads to where an item of the farm is made.</summary>
public class LarkmoorShopItemExtra(int itemId, ShopPurchases? purchases) : ShopItemExtra(itemId, purchases)
{
    public override bool buy(bool processActionWindow, int buyQuantity, bool tryVideoCreate)
    {
        if (!string.IsNullOrEmpty(meta.onlyTextOnShopButton))
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text[meta.onlyTextOnShopButton]);
        else if (meta.extraShopHelperHandler == "handleCustomize")
            TaskHelper.handleCustomize(name);
        else
        {
            if (meta.extraShopHelperHandler == "handleField")
                LarkmoorTaskHelper.instance.handleField(name, withMessageBox: true);
            LarkmoorTaskHelper.instance.handleCreate(name, meta.descriptionTextLocked);
        }
        return true;
    }
}
