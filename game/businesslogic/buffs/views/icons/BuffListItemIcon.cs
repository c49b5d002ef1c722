/*
 * Draws one buff in the list: coloured while it works, grey otherwise, with a badge, a timer and a
 * button that suit its state. Setup takes the buff and the tooltip manager from the card data, and
 * a refresh draws them. The mouse handlers are attached once and pass the current buff to the
 * tooltip manager. The button leads to the barn if the player has such a buff there, otherwise to
 * the purchase window.
 */
using engine.core.managers.buffs;

namespace larkmoor.businesslogic.buffs.views.icons;

/// <summary>A buff's card: grey until it is at work.</summary>
public sealed class BuffListItemIcon : GameItemIconBase
{
    private const string TITLE_ACTIVE_COLOR = "#9c4125";
    private const string TITLE_INACTIVE_COLOR = "#766648";

    [Element] private readonly IZephObject BackgroundActiveImage = null!;
    [Element] private readonly IZephObject BackgroundInactiveImage = null!;
    [Element] private readonly PictureSlot IconAnchor = null!;
    [Element] private readonly ITextFieldZephObject TitleLabel = null!;
    [Element] private readonly IZephObject SaleImage = null!;
    [Element] private readonly IZephObject TimeToExpirePanel = null!;
    [Element("TimeToExpirePanel/TimerCounterLabel")] private readonly ITextFieldZephObject _expires = null!;
    [Element] private readonly ITextFieldZephObject TimeToActivateLabel = null!;
    [Element("LeftBadgePanel")] private readonly Plate _badge = null!;
    [Element] private readonly IZephObject BuyButton = null!;

    private BuffItemBase? _buffData;
    private IBuffTooltipManager? _buffTooltipManager;

    private static BuffManager manager => GameContext.gameManager.buffManager!;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        // The handler reads the fields when the mouse comes, so it needs no renewal when the card
        // gets another buff.
        IconAnchor.view.onMouseOver += _ =>
        {
            if (_buffData is not null)
                _buffTooltipManager?.showBuffTooltip(IconAnchor.view.getWorldPosition(), _buffData);
        };
        IconAnchor.view.onMouseOut += _ => _buffTooltipManager?.hideBuffTooltip();
    }

    public override void setup(object? data)
    {
        // Wrong data is logged, and the card keeps its former buff and tooltip manager.
        if (data is BuffItemIconData buff)
            (_buffData, _buffTooltipManager) = (buff.buffItem, buff.buffTooltipManager);
        else
            Log.w("Invalid data passed to BuffListItemIcon.", LogTag._);
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_buffData is { } buff)
            draw(buff);
        base.onRefresh();
    }

    private void draw(BuffItemBase buff)
    {
        bool isActive = buff.isActiveState;
        // Comes first because the card may still be counting for the buff it showed before.
        hideTime();
        SaleImage.active = false;
        (BackgroundActiveImage.active, BackgroundInactiveImage.active) = (isActive, !isActive);
        TitleLabel.color = isActive ? TITLE_ACTIVE_COLOR : TITLE_INACTIVE_COLOR;
        TitleLabel.text = buff.typeDescription;
        IconAnchor.show(buff.getIconPath);
        IconAnchor.grey = !isActive;
        // An offered buff is marked as not active and a completed one as ended; any other state
        // gives the plate null.
        _badge.show(buff.isOfferedState ? GameContext.text["notActive"].ToUpperInvariant() : buff.isCompletedState ? GameContext.text["ended"].ToUpperInvariant() : null);
        setupButton(buff);
        // The other states have no time to show, so both timers stay hidden.
        if (isActive || buff.isForSale)
            showTime(buff);
    }

    private void setupButton(BuffItemBase buff)
    {
        // A stored buff goes before buying: if it is also for sale, the button still opens the
        // barn.
        bool hasOne = manager.isBuffInStorage(buff);
        BuyButton.active = hasOne || buff.isForSale;
        if (hasOne)
        {
            // Set anew at each drawing, as the handler holds the buff it was made for. For a
            // working or ended buff the label speaks of adding time, otherwise of applying it.
            ButtonHelper.setupButton(BuyButton, () => openBarn(buff), GameContext.text[buff.isActiveState || buff.isCompletedState ? "btnAddTime" : "apply"]);
        }
        else
            ButtonHelper.setupButton(BuyButton, () => manager.openBuyBuffWindow(buff, false, false), GameContext.text["btnBuy"]);
    }

    private static void openBarn(BuffItemBase buff)
    {
        // Opens the barn already searching for the buff's name, but only where buffs can be used.
        if (BuffManager.canUseHere())
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.StorageWindow, new() { ["search_element"] = buff.typeDescription });
    }

    private void hideTime()
    {
        // Stopped as well as hidden, so no old countdown goes on writing into a label that the
        // next buff uses.
        CountDown.stop(_expires);
        CountDown.stop(TimeToActivateLabel);
        TimeToExpirePanel.active = TimeToActivateLabel.active = false;
    }

    private void showTime(BuffItemBase buff)
    {
        // Less than one second isn't worth a countdown, and the timers stay hidden.
        if (buff.getTimeToFinish < 1)
            return;
        (TimeToExpirePanel.active, TimeToActivateLabel.active) = (buff.isActiveState, !buff.isActiveState);
        // An active buff counts in the expiry panel and one for sale in the activation label. At
        // the end hideTime takes both away.
        buff.showTimeLeft(buff.isActiveState ? _expires : TimeToActivateLabel, hideTime);
    }
}
