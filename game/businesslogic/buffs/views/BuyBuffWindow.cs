/*
 * Shows one buff with its time and the options to buy it. The buff and two wishes for the time
 * after closing come with the window's parameters; a refresh draws them, or closes the window if
 * there is no buff. One countdown runs at a time, for the effect or for the offer. On closing, the
 * window either lets the buff's icon fly to the panel or opens the list of buffs, if asked to.
 */
using engine.core.managers.buffs;
using larkmoor.businesslogic.buffs.views.icons;

namespace larkmoor.businesslogic.buffs.views;

/// <summary>One kind of buff, and the ways to get it.</summary>
public sealed class BuyBuffWindow : UIWindow
{
    private const int BUY_OPTION_ROWS = 4;
    private const int BUY_OPTIONS_COLUMNS = 1;

    private static readonly Vec2 BUY_OPTION_SIZE = new(645, 70);
    private static readonly Vec2 BUY_OPTIONS_OFFSET = new(0, 4);

    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly ITextFieldZephObject WindowTitleLabel = null!;
    [Element] private readonly PictureSlot BuffIconAnchor = null!;
    [Element] private readonly ITextFieldZephObject BuffTitleLabel = null!;
    [Element] private readonly ITextFieldZephObject BuffDescriptionLabel = null!;
    [Element] private readonly IZephObject BuffTimePanel = null!;
    [Element("BuffTimePanel/BuffTimeLabel")] private readonly ITextFieldZephObject BuffTimeLabel = null!;
    [Element("BuffTimePanel/EffectTimerPanel")] private readonly IZephObject EffectTimerPanel = null!;
    [Element("BuffTimePanel/EffectTimerPanel/TimerCounterLabel")] private readonly ITextFieldZephObject _effectTime = null!;
    [Element("BuffTimePanel/OfferTimerPanel")] private readonly IZephObject OfferTimerPanel = null!;
    [Element("BuffTimePanel/OfferTimerPanel/TimerCounterLabel")] private readonly ITextFieldZephObject _offerTime = null!;
    [Element] private readonly IZephObject BuyOptionsAnchor = null!;
    [Element] private readonly IZephObject BackButton = null!;

    private InfiniteScrollablePanelBase _buyOptions = null!;
    private BuffItemBase? _buffData;
    private bool _needShowInBuffsListAfterClose;
    private bool _needDropBuffIconAfterClose;

    private static BuffManager manager => GameContext.gameManager.buffManager!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(BackButton, closeWindowHandler, GameContext.text["btnReturn"]);
        WindowTitleLabel.text = GameContext.text["buffWndTitle"];
        // Persian reads from right to left, so label and timers change places. With the label at
        // 10 and the timers at 120, the label goes to 120 and both timers to 10; the old x is kept
        // first because the next line overwrites it.
        if (GameContext.text.isPersianLanguage)
        {
            float label = BuffTimeLabel.x;
            BuffTimeLabel.x = EffectTimerPanel.x;
            EffectTimerPanel.x = OfferTimerPanel.x = label;
            UIAlignHelper.changeTextAlignForPersianLanguage(BuffTimeLabel, Align.MiddleLeft);
        }
        // Four rows and one column, turned by a whole page; no arrows are attached.
        _buyOptions = new(
            this, typeof(BuyBuffOptionIcon), Orientation.Vertical, new Table(BUY_OPTION_ROWS, BUY_OPTIONS_COLUMNS), BUY_OPTION_ROWS, BUY_OPTIONS_OFFSET, BUY_OPTION_SIZE);
        _buyOptions.attachPanel(BuyOptionsAnchor);
        hideTime();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // The two warnings only tell a missing buff from one of the wrong type. Both end with null
        // in _buffData, and the refresh then closes the window.
        if (parameters?.GetValueOrDefault("buff") is not { } given)
            logger.warn("No buff passed to BuyBuffWindow.");
        else if (given is not BuffItemBase)
            logger.warn("Invalid buff data passed to BuyBuffWindow.");
        _buffData = parameters?.GetValueOrDefault("buff") as BuffItemBase;
        // Read anew at each opening; a missing parameter, or anything but true, counts as false.
        _needShowInBuffsListAfterClose = parameters?.GetValueOrDefault("needShowInListAfterClose") is true;
        _needDropBuffIconAfterClose = parameters?.GetValueOrDefault("needDropBuffIconAfterClose") is true;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Nothing below can be drawn without a buff, so the refresh ends here.
        if (_buffData is not { } buff)
        {
            closeWindow();
            return;
        }
        BuffTitleLabel.text = buff.typeDescription;
        BuffDescriptionLabel.text = buff.typeDescriptionText;
        BuffIconAnchor.show(buff.getIconPath);
        _buyOptions.reloadPanelData(manager.getBuyBuffIconData(buff), buff);
        _buyOptions.refreshPageContent();
        showTime(buff);
    }

    private void showTime(BuffItemBase buff)
    {
        // The buff may have gone from offered to active since the last refresh, so the other timer
        // has to be stopped and hidden first.
        hideTime();
        // Nothing to count. For an inactive buff onTimeOver only hides the panel, but for an
        // active one with less than a second left it closes the window.
        if (buff.isInactiveState || buff.isOfferCallbackState || buff.getTimeToFinish < 1)
        {
            onTimeOver();
            return;
        }
        bool isActive = buff.isActiveState;
        BuffTimeLabel.text = GameContext.text[isActive ? "effectOver" : "offerWork"] + ":";
        (BuffTimePanel.active, EffectTimerPanel.active, OfferTimerPanel.active) = (true, isActive, !isActive);
        // The same handler runs when this countdown ends, so an expiry seen here and one seen at a
        // refresh are treated alike.
        buff.showTimeLeft(isActive ? _effectTime : _offerTime, onTimeOver);
    }

    private void hideTime()
    {
        CountDown.stop(_effectTime);
        CountDown.stop(_offerTime);
        BuffTimePanel.active = EffectTimerPanel.active = OfferTimerPanel.active = false;
    }

    private void onTimeOver()
    {
        // Only an active buff closes the window; when an offer runs out, just the time disappears.
        // The last two checks prevent closing a window that isn't open or is already on its way
        // out.
        if (_buffData is { isActiveState: true } && isOpened && !isClosing)
        {
            // Cleared before closing, since onWindowClosing reads it and would open the list.
            _needShowInBuffsListAfterClose = false;
            closeWindow();
        }
        hideTime();
    }

    protected override void onWindowClosing()
    {
        base.onWindowClosing();
        // Stops the countdowns, which could otherwise call onTimeOver after the window has gone.
        hideTime();
        if (_buffData is not { } buff)
            return;
        // If both wishes are set, the flying icon wins and the list stays closed.
        if (_needDropBuffIconAfterClose)
            buff.dropBuffIconToBuffPanel();
        else if (_needShowInBuffsListAfterClose)
            manager.openBuffListWindow(buff.buffTypeName);
        // Each wish holds for one closing only.
        _needDropBuffIconAfterClose = _needShowInBuffsListAfterClose = false;
    }
}
