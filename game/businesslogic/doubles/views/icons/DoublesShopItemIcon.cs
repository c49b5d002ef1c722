/*
 * Draws one cell of the Doubles shop in one of three looks: nothing, a booster, or a game item.
 * The looks and their buttons are bound once in initResourcesIcon. After that each onRefresh reads
 * the data entity anew, shows the view belonging to its type and lets the matching Offer fill it.
 * The buttons look the offer up at the moment of the press, so they buy what the cell holds then,
 * not what it held at set-up.
 */
using larkmoor.businesslogic.doubles.models;
using larkmoor.businesslogic.doubles.models.enums;

namespace larkmoor.businesslogic.doubles.views.icons;

/// <summary>Something for the game that one can still get before it starts.</summary>
public sealed class DoublesShopItemIcon : GameItemIconBase
{
    private const string SHOW_ADV_BUTTON_TEXT = "Видео";

    [Element("EmptyItem")] private readonly IZephObject _emptyItemView = null!;
    [Element("BoosterItem")] private readonly Offer _boosterItem = null!;
    [Element("GameItem")] private readonly Offer _gameItem = null!;

    private StateView<DoublesShopItemType> _types = null!;

    /// <summary>
    /// Null when the cell holds nothing or data of another kind; a press then does nothing, and
    /// onRefresh only logs.
    /// </summary>
    private DoublesShopItemData? offer => IconDataEntity as DoublesShopItemData;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _types = new((DoublesShopItemType.Empty, [_emptyItemView]), (DoublesShopItemType.Booster, [_boosterItem.view]), (DoublesShopItemType.GameItem, [_gameItem.view]));
        _boosterItem.init(() => offer?.buyCallback(), SHOW_ADV_BUTTON_TEXT);
        _gameItem.init(() => offer?.buyCallback(), GameContext.text["btnVideoAd"]);
    }

    public override void onRefresh()
    {
        // Without data the cell keeps its former look, and the base refresh is skipped as well.
        if (offer is not { } shown)
        {
            Log.e("No shop items data returned from server for Doubles mini game.", LogTag.UI);
            return;
        }
        _types.show(shown.type);
        switch (shown.type)
        {
            case DoublesShopItemType.Empty:
                break;
            case DoublesShopItemType.GameItem:
                show(_gameItem, shown);
                break;
            case DoublesShopItemType.Booster:
                show(_boosterItem, shown);
                break;
            default:
                // A new shop item type needs both a view in _types and a case here, or the refresh
                // of its cell ends in this exception.
                throw new ArgumentException($"'{shown.type}' is an unsupported shop item type.");
        }
        base.onRefresh();
    }

    private void show(Offer place, DoublesShopItemData shown)
    {
        place.show(shown);
        // Title and description stand on two lines of one tooltip, hung on the container of the
        // look that is shown now.
        setTooltip(place.tooltipArea, $"{shown.title}\n{shown.descripion}", 1, align: Align.LowerLeft);
    }

    /// <summary>What is offered, how many, and for what.</summary>
    private sealed class Offer(IZephObject view) : ElementControl(view)
    {
        [Element] private readonly ITextFieldZephObject ItemCounter = null!;
        [Element] private readonly ITextFieldZephObject PlusCharacter = null!;
        [Element] private readonly PictureSlot IconAnchor = null!;
        [Element] private readonly PriceLabel BuyButton = null!;
        [Element] private readonly IZephObject ShowAdvButton = null!;
        [Element("ShowAdvButton/VideoIcon")] private readonly IZephObject VideoIcon = null!;
        [Element] private readonly IZephObject ItemContainer = null!;
        [Element] private readonly IZephObject AdvLabelBackground = null!;
        [Element] private readonly IZephObject BuyLabelBackground = null!;

        public IZephObject tooltipArea => ItemContainer;

        public void init(Action buy, string filmText)
        {
            ButtonHelper.setupButton(BuyButton.view, buy);
            ButtonHelper.setupButton(ShowAdvButton, buy, filmText);
            GameContext.gameManager.seasonsManager.loadVideoIcon(null, VideoIcon.width, VideoIcon.height, VideoIcon);
        }

        public void show(DoublesShopItemData shown)
        {
            PlusCharacter.text = "+";
            ItemCounter.text = $"{shown.count}";
            IconAnchor.show(shown.iconUrl);
            // Exactly one way of buying is visible. For BuyForAdv the film button and its
            // background are on and the price button and its background off; for any other buy
            // type it is the reverse.
            bool isForFilm = shown.buyType == DoublesShopItemBuyType.BuyForAdv;
            BuyLabelBackground.active = BuyButton.active = !isForFilm;
            AdvLabelBackground.active = ShowAdvButton.active = isForFilm;
            // Price and readiness are written for the hidden button too, so neither keeps the
            // state of a former offer when the cell is filled again.
            BuyButton.show(ObjectManager.getMetaByName(LarkmoorResourceNames.PREMIUM_CURRENCY), shown.price);
            BuyButton.view.showReady(shown.canBuy);
            ShowAdvButton.showReady(shown.canBuy);
        }
    }
}
