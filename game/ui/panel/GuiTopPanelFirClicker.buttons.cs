/*
 * Connects the buttons for tasks, settings, mail, chat and cancelling to their windows and
 * actions, and keeps their badges current. initButtons sets up clicks and listens to the action
 * queue, so that the cancel button follows the queue between refreshes. refreshButtons reads
 * presents, messages and orders from the managers and rewrites the badges. The settings button
 * follows a flag that is set on each change of location, when a coming update also brings up the
 * warning.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.views;

namespace larkmoor.ui.panel;

// What leads away from the bar, and the warning that a new version is coming.
public sealed partial class GuiTopPanelFirClicker
{
    [Element("questIcon")] private readonly IZephObject _questButton = null!;
    [Element("questIcon/newIcon")] private readonly IZephObject _newIcon = null!;
    [Element("questIcon/doneIcon")] private readonly IZephObject _doneIcon = null!;
    [Element("UpdateWarningContainer")] private readonly UpdateWarning _updateWarning = null!;
    [Element("ChatButton")] private readonly IZephObject _chatButton = null!;
    [Element("ChatButton/NewMessageNotificationImage")] private readonly IZephObject _chatBadge = null!;
    [Element("NewMessageNotificationImage/NewMessageCountText")] private readonly ITextFieldZephObject _chatCount = null!;
    [Element("pnlRight/settingsBtn")] private readonly IZephObject _settingsButton = null!;
    [Element("pnlRight/mailBtn")] private readonly IZephObject _mailButton = null!;
    [Element("mailBtn/counterBack")] private readonly IZephObject _mailBadge = null!;
    [Element("counterBack/countText")] private readonly ITextFieldZephObject _mailCount = null!;
    [Element("pnlRight/CancelButton")] private readonly IZephObject _cancelButton = null!;

    /// <summary>
    /// False until the first change of location, and copied to the button by
    /// resetPanelVisibilities.
    /// </summary>
    private bool _settingsButtonVisible;

    /// <summary>
    /// Should run once per panel: a second run would subscribe to the queue's events again.
    /// </summary>
    private void initButtons()
    {
        _updateWarning.active = false;
        _hud.open(_questButton, null, LarkmoorWindowProvider.FirTaskwindow);
        _hud.open(_settingsButton, "settings", LarkmoorWindowProvider.FirSettingsWindow);
        _hud.open(_mailButton, "mailTabTitle", LarkmoorWindowProvider.FirMailWIndow);
        HudButtons.label(_questButton, GameContext.text["hudTasks"]);
        HudButtons.label(_mailButton, GameContext.text["mailTabTitle"]);
        _hud.buttons.add(_chatButton, "uiChat", Align.UpperRight, static () => managers.chatManager?.openChatWindow("general_chat"));
        HudButtons.label(_chatButton, GameContext.text["hudChat"]);
        // Stops what is queued, and asks for the user not to be saved along with it.
        _hud.buttons.add(_cancelButton, "btnCancel", Align.UpperRight, static () => GameActionProcessor.instance.stopGameActions(withSaveUser: false));
        // Adding and removing share one handler, because either can change whether the avatar
        // still has something to do.
        GameEventManager.instance.onCommandAddedToQueue += onQueueChanged;
        GameEventManager.instance.onCommandRemovedFromQueue += onQueueChanged;
    }

    /// <summary>
    /// Tasks and cancel button have their own methods, since they are also refreshed separately.
    /// The views are used without a check, so the panel must be initialised.
    /// </summary>
    private void refreshButtons()
    {
        _goldAdd.active = FirUniversalShopWindow.hasGems;
        refreshTasksIcon();
        refreshCancelButton();
        // A missing gift manager counts as no presents. The number is written even at 0, while the
        // badge is hidden.
        int presents = managers.giftManager?.giftCount ?? 0;
        _mailBadge.active = presents > 0;
        _mailCount.text = $"{presents}";
        var chat = managers.chatManager;
        // Without a chat manager both comparisons are false and the count becomes an empty text,
        // so button and badge disappear. With three new messages the badge shows 3.
        _chatButton.active = chat?.isChatSupported == true;
        _chatBadge.active = chat?.chatNewMessages > 0;
        _chatCount.text = $"{chat?.chatNewMessages}";
    }

    /// <summary>
    /// The queue passed in isn't looked at; the avatar manager is asked instead, and gives the same
    /// answer for both events.
    /// </summary>
    private void onQueueChanged(ActionsQueue queue) => refreshCancelButton();
    private void refreshCancelButton() => _cancelButton.active = AvatarManager.instance.hasAvatarActionInQueue();

    /// <summary>What can be handed in goes before what is new.</summary>
    public override void refreshTasksIcon()
    {
        if (!isInitialized)
            return;
        var board = FirClickerOrderManager.instance;
        // Must be set before the next line, which reads it. If orders can be completed and others
        // are new, just the done icon shows; the new icon follows once nothing is left to
        // complete.
        _doneIcon.active = board.canCompleteOrders;
        _newIcon.active = !_doneIcon.active && board.hasNewOrders;
    }

    /// <summary>
    /// The warning is requested again at each change of location while an update is coming. The
    /// flag is set even before initialisation, but the button isn't touched until after it.
    /// </summary>
    public override void updateGuiOnChangeLocation()
    {
        if (GameUpdateController.instance.updateIsComing)
            setupUpdatingTimer();
        _settingsButtonVisible = !GameContext.apiManager.isJapanWebGLNetwork;
        resetPanelVisibilities();
    }

    private void resetPanelVisibilities()
    {
        if (isInitialized)
            _settingsButton.active = _settingsButtonVisible;
    }

    // ---- a new version is coming ----

    public override void setupUpdatingTimer()
    {
        // Before initialisation the request is dropped; a later change of location repeats it if
        // the update is still coming.
        if (isInitialized)
            _updateWarning.show(this);
    }

    public override void disableUpdatingTimer()
    {
        if (isInitialized)
            _updateWarning.hide();
    }
}
