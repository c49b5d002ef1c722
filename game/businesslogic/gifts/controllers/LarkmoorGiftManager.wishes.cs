/*
 * Keeps the player's wish list by place. addWishItem and deleteWishItem check the place and queue
 * a command; the processLocal methods then change wishItems, or skip when the place isn't as
 * expected. readWishes replaces the whole list with what a state brings.
 */
using engine.core.analytics;
using larkmoor.ui;

namespace larkmoor.businesslogic.gifts.controllers;

// Four things that friends may send.
public sealed partial class LarkmoorGiftManager
{
    private const string PLACE = "wishPos";

    public static readonly CommandRow[] wishCommands =
    [
        new(LarkmoorCommand.ADD_TO_WISH_LIST, action => instance.processLocalAddToWishList(action)) { queuesUp = true },
        new(LarkmoorCommand.REMOVE_FROM_WISH_LIST, action => instance.processLocalRemoveFromWishList(action)) { queuesUp = true },
    ];

    /// <summary>Item ids by place; -1 for a place without a wish.</summary>
    public List<int> wishItems { get; private set; } = noWishes();

    /// <summary>
    /// A new list on each call, since the handlers write into wishItems in place.
    /// </summary>
    private static List<int> noWishes() => [.. Enumerable.Repeat(GiftRules.NO_WISH, GiftRules.WISHES)];

    /// <summary>
    /// A state without wishes empties every place; it doesn't keep the old ones.
    /// </summary>
    private void readWishes(Json wishes) => wishItems = wishes.exists ? [.. wishes.Select(id => id.asInt())] : noWishes();

    public void addWishItem(ItemMeta item, int position)
    {
        if (isPlace(position))
            GameActionProcessor.instance.actionsQueue.enqueueAction(
                LarkmoorCommand.ADD_TO_WISH_LIST, new URLVariables("itemID", $"{item.id}") { [PLACE] = $"{position}" }, clientParams: takeFlight());
    }

    public void deleteWishItem(int position)
    {
        if (isPlace(position))
            GameActionProcessor.instance.actionsQueue.enqueueAction(LarkmoorCommand.REMOVE_FROM_WISH_LIST, new URLVariables(PLACE, $"{position}"), clientParams: takeFlight());
    }

    /// <summary>The park has a window of its own for the same four places.</summary>
    public void openFirWishList(ItemMeta wishItem) =>
        LarkmoorWindowProvider.instance.showWindow("FirWishListWindow", new ParametersCollection { ["wishItem"] = wishItem });

    /// <summary>
    /// The handlers index wishItems without asking again, so a position has to pass here before it
    /// is queued. With four places, 3 passes and 4 doesn't.
    /// </summary>
    private static bool isPlace(int position) => position is >= 0 and < GiftRules.WISHES;

    private void processLocalAddToWishList(GameAction action)
    {
        var item = ObjectManager.getMetaById(NumberHelper.IntParse(action.urlVars["itemID"]!));
        int place = NumberHelper.IntParse(action.urlVars[PLACE]!);
        // A taken place isn't overwritten: the old wish has to be removed first. An unknown item
        // fails the pattern, being null, and is skipped as well.
        if (wishItems[place] != GiftRules.NO_WISH || item is not { giftFromBarn: true })
        {
            action.skip();
            return;
        }
        fly(action, item, 0, null, 0.3f);
        Analytics.trackFreeGift(item.itemName, "wish", "add", 1);
        wishItems[place] = item.id;
        // Asked after the wish is stored, so a no costs the player the request to friends, not the
        // wish.
        if (GameContext.apiManager.social is { isSupportsWall: true } && !LarkmoorUIContext.isInPark)
        {
            GameContext.uiContext.askAreYouSure(
                GameContext.text["msgAskFriends"],
                () => GameContext.gameManager.notifyManager.sendGameRequest("wish_post", parameters: new URLVariables("itemName", item.itemName)));
        }
    }

    private void processLocalRemoveFromWishList(GameAction action)
    {
        int place = NumberHelper.IntParse(action.urlVars[PLACE]!);
        if (wishItems[place] == GiftRules.NO_WISH)
        {
            action.skip();
            return;
        }
        // An item whose meta is gone has nothing to fly, yet its place is freed below.
        if (ObjectManager.getMetaById(wishItems[place]) is { } item)
            fly(action, item, 0, null, 0.3f);
        wishItems[place] = GiftRules.NO_WISH;
    }
}
