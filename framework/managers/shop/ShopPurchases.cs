using engine.core.managers.specialtooltipmanager;
using engine.core.ui.managers;

namespace engine.core.managers.shop;

/// <summary>How often an item was bought, until when it is offered, and when there will be more of it. All cards of the item share this.</summary>
public sealed class ShopPurchases
{
    /// <summary>The server's clock goes first, so that nothing is asked for too early.</summary>
    private const int EXTRA_TIME = 1500;

    private readonly ItemMeta _meta;
    private readonly EntityTick _nextTickNextBuyTimeInfo;
    private readonly EntityTick _nextTickTimeOfferInfo;

    public ShopPurchases(ItemMeta meta)
    {
        _meta = meta;
        _nextTickNextBuyTimeInfo = new EntityTick(onTick, $"ShopItem_{meta.id}BuyInfo", -1);
        _nextTickTimeOfferInfo = new EntityTick(onTick, $"ShopItem_{meta.id}OfferInfo", -1);
        lastChance = new($"ShopItem_{meta.id}LastChance");
    }

    public int count { get; private set; }
    public bool hasJustBegun { get; set; }

    /// <summary>Windows that show the offer a last time end it.</summary>
    public LastChance lastChance { get; }

    public int offerStatus { get; private set; }
    public bool isOfferActive => offerStatus == ShopItem.ACTIVE_OFFER_STATUS;
    public EntityTick nextBuy => _nextTickNextBuyTimeInfo;
    public EntityTick offerEnd => _nextTickTimeOfferInfo;

    public void add(int quantity)
    {
        count += quantity;
        if (count < _meta.pseudoLimited)
            return;
        offerStatus = ShopItem.UNDEFINED_OFFER_STATUS;
        _nextTickTimeOfferInfo.reset();
        if (!_meta.isTimeOffer && _nextTickNextBuyTimeInfo.isUndefined && _meta.nextBuyTimeLength != 0)
            _nextTickNextBuyTimeInfo.createTickFromNow((long)_meta.nextBuyTimeLength * ShopItem.MINUTES);
    }

    public void load(Json data)
    {
        forget();
        hasJustBegun = data.has(ShopItem.INFO_JUST_STARTED_ATTR);
        count = data.getInt(ShopItem.INFO_ITEM_BUY_COUNT_ATTR);
        if (_meta.isTimeOffer)
        {
            offerStatus = data.getInt(ShopItem.INFO_ITEM_OFFER_STATUS);
            if (isOfferActive)
            {
                lastChance.isOn = false; // it has come again
                _nextTickTimeOfferInfo.createTickFromServerTime(data[ShopItem.INFO_ITEM_OFFER_TIME], EXTRA_TIME, true);
            }
        }
        else if (data.has(ShopItem.INFO_ITEM_NEXT_BUY_TIME_ATTR))
        {
            _nextTickNextBuyTimeInfo.createTickFromServerTime(data[ShopItem.INFO_ITEM_NEXT_BUY_TIME_ATTR], EXTRA_TIME, true);
        }
    }

    private void forget()
    {
        _nextTickNextBuyTimeInfo.reset();
        _nextTickTimeOfferInfo.reset();
        count = 0;
        offerStatus = ShopItem.UNDEFINED_OFFER_STATUS;
    }

    /// <summary>A wait or an offer has ended.</summary>
    private void onTick()
    {
        long end = _nextTickTimeOfferInfo.isUndefined ? _nextTickNextBuyTimeInfo.milliseconds : _nextTickTimeOfferInfo.milliseconds;
        forget();
        lastChance.begin(end);
        OfferShowManager.instance.endOffer($"shop_item_{_meta.id}");
        UIContext.refreshOffersPanels();
        SpecialTooltipManager.instance.refreshSpecialTooltip();
        GameContext.windowsManager?.refreshOpened();
    }
}
