/*
 * Shows the chosen material in a one-cell panel, with its price in premium currency and a button
 * that buys it. setup keeps the data, onRefresh draws it, and buy queues a create command for the
 * same item. The panel is built in initResourcesIcon, which has to run before the first refresh.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>The material that the player has chosen. More of it can be had for gems.</summary>
public sealed class FirMaterialCraftIcon : GameItemIconBase
{
    [Element("materialIconAnchor")] private readonly IZephObject iconAnchor = null!;
    [Element("askMaterialButton")] private readonly IZephObject addToWishButton = null!;
    [Element("buyButton")] private readonly IZephObject buyForGoldButton = null!;
    [Element("buyButton/goldCount")] private readonly ITextFieldZephObject goldCountText = null!;
    [Element("materialDescText")] private readonly ITextFieldZephObject descText = null!;

    private ScrollablePanelBase _materialIcon = null!;
    private FirMaterialData? _materialData;

    public bool needGreyFilter { set => loadedView?.shade(value, FirCardIcon.LOCKED_WITH_TEXT); }

    protected override void initResourcesIcon()
    {
        // The material is read at the press, not here, so the button follows later setups; it
        // needs an item to be chosen by then.
        ButtonHelper.setupButton(addToWishButton, () => LarkmoorGiftManager.instance.openFirWishList(_materialData!.itemMeta!), GameContext.text["btnAskForGift"]);
        addToWishButton.active = false;
        ButtonHelper.setupButton(buyForGoldButton, buy, GameContext.text["btnBuy"]);
        descText.text = GameContext.text["createMaterialInfoText"];
        UIAlignHelper.changeLineSpacingForJapaneseLanguage(descText, 1);
        _materialIcon = new ScrollablePanelBase(this, new Table(1, 1));
        _materialIcon.place<FirMaterialcon>(iconAnchor, new Vec2(0, 0));
    }

    public override void setup(object? data)
    {
        // Other data becomes null, and then neither onRefresh nor buy does anything with the
        // material.
        _materialData = data as FirMaterialData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without an item the price, shade and picture stay as they were.
        if (_materialData?.itemMeta is { } item)
        {
            // Priced for the create command, the same one that buy sends, so the two have to
            // change together.
            goldCountText.text = $"{GameContext.gameShopUtils.getPremiumCurrencyCost(item, Command.CREATE)}";
            needGreyFilter = _materialData.isLocked;
            // The cell gets a new FirMaterialData for the item, not the one held here.
            _materialIcon.reloadPanelData([new FirMaterialData(item, false)]);
            _materialIcon.refreshPageContent();
        }
        base.onRefresh();
    }

    private void buy()
    {
        // Each press queues one piece by its item name. Nothing is drawn here; the view changes
        // with the next refresh.
        if (_materialData?.itemMeta is { } item)
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.CREATE, new URLVariables("className", item.itemName) { ["quantity"] = "1" });
    }
}
