/*
 * Checks a free gift and hands the farm ids to the caller's send, which does the real asking. A
 * refusal by LarkmoorGiftManager is shown as a notification and stops either way of sending.
 */
namespace larkmoor.businesslogic.gifts.controllers;

/// <summary>Takes a free gift to one friend, or to many.</summary>
public static class FreeGiftPost
{
    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    /// <param name="send">Gets the farms.</param>
    /// <returns>It is on its way, or a question about it is open.</returns>
    public static bool send(ItemMeta gift, GameUser friend, IZephObject from, IZephObject to, Action<List<string>> send)
    {
        if (isRefused(gift))
            return false;
        gifts.setFlight(from, to, 75, 52);
        if (friend.profile.appInstalled)
        {
            send([friend.farmID]);
            return true;
        }
        // The id goes out only from this callback, and the invitation follows; the caller gets
        // true while the question is still open.
        GameContext.uiContext.askAreYouSure(GameContext.text["appNotInstalledFriendGift"], () =>
        {
            send([friend.farmID]);
            GameContext.gameManager.neighborsManager.showInviteWindow([friend.profile], "gift");
        });
        return true;
    }

    public static void send(ItemMeta gift, IEnumerable<GameUser> friends, Action<List<string>> send)
    {
        if (isRefused(gift))
            return;
        // Many friends have no single end point, so a flight left from an earlier gift is dropped.
        gifts.forgetFlight();
        send([.. friends.Select(friend => friend.farmID).Distinct()]);
    }

    private static bool isRefused(ItemMeta gift)
    {
        if (gifts.canSendFreeGiftErrorMessage(gift) is not { } reason)
            return false;
        GameContext.uiContext.showSingleNotification(reason);
        return true;
    }
}
