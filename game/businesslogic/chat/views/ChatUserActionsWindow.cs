/*
 * Offers what can be done about one chat user: visit, report, block or unblock, and for developers
 * also copy the ID or block for good. initBeforeShow takes the user from the parameters, and
 * onRefreshWindow sets up whatever depends on who he is. Most buttons go through the local setup,
 * which closes the window before acting. The tutor can be neither reported nor blocked, and a
 * dialog answers instead.
 */
using engine.core.managers.chat;
using engine.core.managers.collections;

namespace larkmoor.businesslogic.chat.views;

/// <summary>What one can do about somebody who talks: visit him, complain of him, or not read him any more.</summary>
public sealed class ChatUserActionsWindow : ChatPopup
{
    [Element("PermanentBanButton")] private readonly IZephObject _permanentBlockButtonView = null!;
    [Element("CopyIdButton")] private readonly IZephObject _copyIdButtonView = null!;
    [Element("VisitFarmButton")] private readonly IZephObject _visitFarmButtonView = null!;
    [Element("ReportButton")] private readonly IZephObject _reportButtonView = null!;
    [Element("BlockInChatButton")] private readonly IZephObject _blockInChatButtonView = null!;

    private GameUser? _user;

    private static ChatManager chat => GameContext.gameManager.chatManager!;
    private bool isTutor => _user?.farmID == GameUser.TUTOR_USER_ID;

    protected override void initWindowResources()
    {
        // Set up directly and not through the local setup, so the window stays open after this
        // tap.
        ButtonHelper.setupButton(_permanentBlockButtonView, () => GameContext.gameManager.cheatManager?.permanentBlockInChat(_user!.farmID), "Permanent Block");
        setup(_copyIdButtonView, copyIdHandler, "chat_user_action_copy_id");
        setup(_visitFarmButtonView, () => GameContext.gameManager.locationManager.viewFriendLocation(_user!), "chat_user_action_visit_farm");
        setup(_reportButtonView, reportHandler, "chat_user_action_report");
        // Cancelling needs no action, because setup already closes the window.
        setup(_closeButtonView, static () => { }, "chat_user_action_cancel");
    }

    /// <summary>
    /// The window closes first, so that a dialog, message or visit started by the action doesn't
    /// begin under it.
    /// </summary>
    private void setup(IZephObject button, Action act, string key) => ButtonHelper.setupButton(button, (clicked, _, _) =>
    {
        closeWindow(clicked);
        act();
    }, GameContext.text[key]);

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _user = parameters?.GetValueOrDefault("user") as GameUser;
    }

    protected override void onRefreshWindow()
    {
        // Without a user the whole refresh is left out, the base part too.
        if (_user is null)
            return;
        _permanentBlockButtonView.active = _copyIdButtonView.active = GameContext.gameManager.userManager.player.isDeveloper && !isTutor;
        // Set up at each refresh and not once at the start, as both label and action depend on
        // whether the user is blocked right now.
        if (chat.isUserBlocked(_user.farmID))
            setup(_blockInChatButtonView, () => GameContext.uiContext.doAtHome(() => chat.unblockUsers(_user.farmID)), "chat_user_action_unblock_in_chat");
        else
            setup(_blockInChatButtonView, blockInChatHandler, "chat_user_action_block_in_chat");
        base.onRefreshWindow();
    }

    private void copyIdHandler()
    {
        GameContext.clipboard.value = _user!.shortID ?? "";
        GameContext.uiContext.showMessage(GameContext.text["copied"]);
    }

    private void reportHandler()
    {
        if (isTutor)
        {
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["chat_report_didozo_text"]);
            return;
        }
        var room = chat.currentRoom;
        // The report takes along the last messages of the current room, up to reportContextSize of
        // them. If reportUser returns false, neither the thanks nor the support centre follows.
        if (!chat.reportUser(new ChatReportBase(_user!.farmID, room.id, ChatReportType.Moderation, room.getLastMessages(chat.reportContextSize))))
            return;
        if (!GameContext.apiManager.platform.supportsSupportCenter)
        {
            GameContext.uiContext.showMessage(GameContext.text["chat_report_thanks"]); // the server has it already
            return;
        }
        // Reached only after the report went through, on platforms with a support centre. It opens
        // with a message that already has the user's name and short ID.
        GameContext.apiManager.platform.openSupportCenter(null, StringHelper.TryFormat(GameContext.text["chat_report_message"], _user.fullName, _user.shortID ?? ""));
    }

    private void blockInChatHandler()
    {
        // The tutor's dialog can come up anywhere, while a real block goes through doAtHome, just
        // as unblocking does.
        if (isTutor)
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["chat_block_didozo_text"]);
        else
            GameContext.uiContext.doAtHome(() => chat.blockUser(_user!.farmID));
    }
}
