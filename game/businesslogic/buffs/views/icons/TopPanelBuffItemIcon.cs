/*
 * Shows a single buff with its picture, the time left and a buy button, and hides itself when
 * there is none. setup keeps the buff, onRefresh draws it, and a click leads to the buff list or
 * to the purchase, depending on the buff's state.
 */
using engine.core.managers.buffs;

namespace larkmoor.businesslogic.buffs.views.icons;

/// <summary>A buff on the HUD, as long as it works or can be had.</summary>
public sealed class TopPanelBuffItemIcon : GameItemIconBase
{
    [Element("IconAnchor")] private readonly PictureSlot _imageAnchor = null!;
    [Element("TimerCounterLabel")] private readonly ITextFieldZephObject _timerText = null!;
    [Element("ButtonBuy")] private readonly IZephObject _buttonBuy = null!;

    private BuffItemBase? _buffData;

    private static BuffManager manager => GameContext.gameManager.buffManager!;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        ButtonHelper.setupButton(_buttonBuy, openPurchase, GameContext.text["btnBuy"]);
        _imageAnchor.view.onMouseClick += (_, _, _) => onClick();
    }

    public override void setup(object? data)
    {
        // Data of another type gives null here, and onRefresh then hides the view.
        _buffData = (data as BuffItemIconData)?.buffItem;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Stopped on each refresh, also when the buff is gone, so that an earlier countdown does
        // not go on writing into this text.
        CountDown.stop(_timerText);
        loadedView!.active = _buffData is not null;
        if (_buffData is { } buff)
        {
            _buttonBuy.active = buff.isForSale;
            _imageAnchor.show(buff.getIconPath);
            buff.showTimeLeft(_timerText);
        }
        base.onRefresh();
    }

    private void onClick()
    {
        // Active is asked first, so a buff that is active and offered as well opens the list. In
        // other states a click does nothing.
        if (_buffData is { isActiveState: true } buff)
            manager.openBuffListWindow(buff.buffTypeName);
        else if (_buffData is { isOfferedState: true })
            openPurchase();
    }

    private void openPurchase() => manager.openBuyBuffWindow(_buffData!, false, false);
}
