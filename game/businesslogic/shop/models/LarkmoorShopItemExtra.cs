namespace larkmoor.businesslogic.shop.models;

/// <summary>Leads to where an item of the farm is made.</summary>
public class LarkmoorShopItemExtra(int itemId, ShopPurchases? purchases) : ShopItemExtra(itemId, purchases)
{
    public override bool buy(bool processActionWindow, int buyQuantity, bool tryVideoCreate)
    {
        if (string.IsNullOrEmpty(meta.onlyTextOnShopButton))
            LarkmoorTaskHelper.instance.handleCreate(name, meta.descriptionTextLocked);
        else
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text[meta.onlyTextOnShopButton]);
        return true;
    }
}
