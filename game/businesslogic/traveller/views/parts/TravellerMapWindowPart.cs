/*
 * Puts a TravellerMap on a page of a window and adds the season's main reward. The constructor
 * builds the frame and hands it to the map; each refresh aligns both, updates the reward while a
 * season is active, and then draws the map. Selecting the page opens the window of the chosen
 * expedition, if there is one.
 */
using larkmoor.businesslogic.traveller.controllers;

namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>The route as a page of the window with the quests, with what waits at its end. An expedition that was chosen opens by itself.</summary>
public sealed class TravellerMapWindowPart : WindowPart
{
    [Element("")] private readonly TravellerMap _map = null!;
    [Element] private readonly IZephObject MainRewardPanel = null!;
    [Element("MainRewardPanel/MainRewardTitleText")] private readonly ITextFieldZephObject _mainRewardTitle = null!;
    [Element("MainRewardPanel/MainRewardAnchor")] private readonly PictureSlot _mainReward = null!;
    [Element("TimerContainerView/TimerDescriptionTextView")] private readonly IZephObject _timerText = null!;
    [Element("TimerContainerView/TimerBackView")] private readonly IZephObject _timerBack = null!;

    private readonly ScreenFrame _frame;
    /// <summary>
    /// Kept so that the popup is made once and not again with each refresh.
    /// </summary>
    private PopupText? _popupMainReward;

    public TravellerMapWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        // Must exist before the map's init and the pin of the reward panel, which both use it.
        _frame = new(view);
        _mainRewardTitle.text = GameContext.text["UIRewardTaskMap"];
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(_timerText, _timerBack);
        _map.init(_frame, ElementHorizontalPosition.RightCorner, () => parent.closeWindow());
        _frame.pin(MainRewardPanel, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner);
    }

    /// <summary>The window does it for the page that is on show.</summary>
    protected override bool needSubscribeForParentRefresh => false;

    private static ItemMeta? mainReward => TravellerManager.instance.mainRewardItemMeta;

    public void alignPosition()
    {
        _frame.align();
        _map.align();
    }

    public override void onSelect() => tryOpenExpeditionWindow();

    /// <summary>
    /// Static, so that it can be called without a page.
    /// </summary>
    public static void tryOpenExpeditionWindow()
    {
        // Despite its name, hasSelectedExpedition is text, not a yes or no. Even when it is
        // filled, currentExpedition may be null, and then nothing opens.
        if (!string.IsNullOrEmpty(ExpeditionManager.instance.hasSelectedExpedition))
            ExpeditionManager.instance.currentExpedition?.windowData.openWindow();
    }

    public override void onRefresh()
    {
        alignPosition();
        // The map is drawn with or without an active season; only the reward depends on one.
        if (TravellerManager.instance.isSeasonActive)
            showMainReward();
        _map.show();
    }

    private void showMainReward()
    {
        _mainReward.show(mainReward);
        // While there is no popups controller the field stays null, so a later refresh tries
        // again.
        if (_popupMainReward != null || GameContext.popupsController is not { } popups)
            return;
        // Gets the function and not its result, so the text need not be fixed to the reward of
        // this moment.
        _popupMainReward = popups.creatPopupText(_mainReward.view, updatePopuptext, Align.LowerRight, false, 0);
        _popupMainReward.attachPopup(UIContext.popups);
    }

    public static string updatePopuptext() => mainReward?.about ?? "";
}
