/*
 * Lets the player block and unblock other users, report them, and change the chat's default
 * language and room type. The public methods enqueue commands and leave the lists and settings as
 * they are; the handlers named in the command table make the change when the action is processed.
 * Blocking and unblocking change blockedUsers and then raise onConnect for the general room, while
 * new settings make the player leave one room and join another.
 */
using engine.core.managers.chat;

namespace engine.core.managers.collections;

// Whom the player doesn't want to read, of whom he complains, and where he talks.
public abstract partial class ChatManager
{
    private static ChatManager manager => GameContext.gameManager.chatManager!;
    private static ActionsQueue queue => GameActionProcessor.instance.actionsQueue;

    /// <summary>
    /// Rows without a handler change nothing from this table. The others look up the manager at
    /// each call, so the table holds on to no instance.
    /// </summary>
    public static readonly CommandRow[] commands =
    [
        new(Command.BLOCK_USER_IN_CHAT, static action => manager.processLocalBlock(action)),
        new(Command.UNBLOCK_USERS_IN_CHAT, static action => manager.processLocalUnblock(action)),
        new(Command.REPORT_CHAT_USER) { onFriendFarm = true },
        new(Command.CHANGE_DEFAULT_CHAT_SETTINGS, static action => manager.processLocalChangeDefaultChatSettings(action)),
        new(Command.REMOVE_CHAT_TIMEOUT),
    ];

    public List<GameUser> blockedUsers { get; set; } = [];

    /// <summary>In the room where the player is now: in his clan he reads everybody.</summary>
    public bool isUserBlocked(string farmID) => currentRoom.isUserBlocked(farmID);

    public void blockUser(string farmID)
    {
        // This spares a needless command. The handler asks again, because the answer can differ by
        // the time the action is processed.
        if (!isUserBlocked(farmID))
            queue.enqueueAction(Command.BLOCK_USER_IN_CHAT, new URLVariables("uid", farmID));
    }

    /// <param name="farmIDs">Joined by commas.</param>
    public void unblockUsers(string farmIDs) => queue.enqueueAction(Command.UNBLOCK_USERS_IN_CHAT, new URLVariables("ids", farmIDs));

    /// <returns>Whether it is on its way.</returns>
    public bool reportUser(ChatReportBase report) =>
        !report.isHasNoneReportType && queue.enqueueAction(Command.REPORT_CHAT_USER, new URLVariables("userId", report.userId)
        {
            ["senderUserId"] = player.farmID, ["roomId"] = report.roomId, ["reportType"] = report.reportType.ToString(), ["messages"] = report.messages,
        });

    public void changeDefaultChatSettings(string language, string roomType) =>
        queue.enqueueAction(Command.CHANGE_DEFAULT_CHAT_SETTINGS, new URLVariables("language", language) { ["roomType"] = roomType });

    /// <summary>The time for which the player had to be silent is over.</summary>
    public void onChatTimeoutTick()
    {
        // Null and an undefined tick both end here, so a player without a timeout sends no
        // command.
        if (player.endOfChatTimeoutTick is not { isUndefined: false })
            return;
        GameContext.windowsManager?.refreshOpened();
        queue.enqueueAction(Command.REMOVE_CHAT_TIMEOUT);
    }

    private void processLocalBlock(GameAction action)
    {
        string farmID = action.urlVars["uid"]!;
        if (isUserBlocked(farmID))
        {
            action.skip();
            return;
        }
        // The test above answers for the current room, which can say no although the id is listed.
        // Searching the list itself keeps a user from being added twice.
        if (!blockedUsers.Exists(user => user.farmID == farmID))
            blockedUsers.Add(GameUser.get(farmID));
        onConnect?.Invoke(generalRoomId); // what he has said there already is read anew
    }

    private void processLocalUnblock(GameAction action)
    {
        // With "12,15" both users are taken out; an id that isn't in the list removes nothing, and
        // the action still goes on.
        foreach (string farmID in action.urlVars["ids"]!.Split(','))
            blockedUsers.RemoveAll(user => user.farmID == farmID);
        onConnect?.Invoke(generalRoomId);
    }

    private void processLocalChangeDefaultChatSettings(GameAction action)
    {
        // The id must be read before the settings change, since generalRoomId is read again below
        // to find the room to join.
        string former = generalRoomId;
        (language, roomType) = (action.urlVars["language"], action.urlVars["roomType"]);
        leaveRoom(former);
        joinToRoom(generalRoomId);
        // The value is dropped; the property is read only for what its getter does.
        _ = generalRoom;
    }

    public void openChooseChatChannelWindow() => show("ChooseChatChannelWindow", null);
    public void openBlockedUsersWindow() => show("BlockedUsersWindow", null);
    public void openChatUserBlockingWindow(GameUser user) => show("ChatUserBlockingWindow", new() { ["user"] = user });
    public void openChatModerationWindow(GameUser user, List<MessageItemData> context) => show("ChatModerationWindow", new() { ["user"] = user, ["reportContextData"] = context });
    public void openChatReportWindow(GameUser user, List<MessageItemData> context) => show("ChatReportWindow", new() { ["user"] = user, ["reportContextData"] = context });
}
