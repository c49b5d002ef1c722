/*
 * Answers what an item asks of the player or gives him, and whether he has enough boosters for the
 * mini-games. The VIP methods read a quantity from the item's resources; the isEnough methods
 * compare a balance with what is required and, if asked to, show a message or an offer when it
 * falls short. They take nothing from the balance, so spending is up to the caller.
 */
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.shop.controllers;

/// <summary>Prices, limits and gates of this game.</summary>
public sealed class LarkmoorGameShopUtils : GameShopUtils
{
    public static LarkmoorGameShopUtils instance => GameRoot.single<LarkmoorGameShopUtils>();

    /// <summary>
    /// Fetched anew at each use, so the balances below are those of the moment.
    /// </summary>
    private static LarkmoorGameUser user => LarkmoorUserManager.instance.specificProjectGameUser;

    /// <summary>
    /// The answer depends on where the player is now, so the same item may give another one after a
    /// journey.
    /// </summary>
    public override bool canMoveToFreeToHomeLocation(ItemMeta item) =>
        Belongings.goesHomeFree(item, GameContext.gameManager.locationManager.currentLocation.id);

    /// <summary>
    /// The level is stored like a price, as a quantity of the VIP level resource under the given
    /// command and state.
    /// </summary>
    public long getRequiredVipLevel(ItemMeta? objInfo, string command, int state = 0, ItemMeta? producedItem = null) =>
        getCountByResourceName(LarkmoorResourceNames.VIP_LEVEL, objInfo, command, state, producedItem);

    /// <summary>
    /// Works like getRequiredVipLevel, but counts the experience that the command brings.
    /// </summary>
    public long getGainedVipExp(ItemMeta? objInfo, string command, int state = 0, ItemMeta? producedItem = null) =>
        getCountByResourceName(LarkmoorResourceNames.VIP_EXP, objInfo, command, state, producedItem);

    // ---- what the mini-games use up ----

    public bool isEnoughMiniGameDoubleTips(int required, bool showMessage) =>
        isEnoughOrOffered(LarkmoorResourceNames.MINI_GAME_DOUBLE_TIP, user.miniGameDoublesTips, required, showMessage);

    /// <summary>Lives aren't sold one by one, so the player only hears how many he lacks.</summary>
    public bool isEnoughMiniGameDoubleLives(int required, bool showMessage) =>
        isEnough(LarkmoorResourceNames.MINI_GAME_DOUBLE_LIVE, user.miniGameDoublesLives, required, showMessage);

    /// <summary>
    /// With showMessage false this is a silent question, fit for deciding how a button looks.
    /// </summary>
    public bool isEnoughMiniGameBubblesReshuffle(int required, bool showMessage) =>
        isEnoughOrOffered(LarkmoorResourceNames.MINI_GAME_BUBBLE_RESHUFFLE, user.miniGameBubblesReshuffle, required, showMessage);

    public bool isEnoughMiniGameBubblesUniversalBall(int required, bool showMessage) =>
        isEnoughOrOffered(LarkmoorResourceNames.MINI_GAME_BUBBLE_UNIVERSAL_BALL, user.miniGameBubblesUniversalBall, required, showMessage);

    public bool isEnoughMiniGameBubblesStepBack(int required, bool showMessage) =>
        isEnoughOrOffered(LarkmoorResourceNames.MINI_GAME_BUBBLE_STEP_BACK, user.miniGameBubblesStepBack, required, showMessage);

    /// <summary>
    /// The result depends on the balance alone: 2 of 3 required is false, with or without a window,
    /// and 3 of 3 is true. Opening the offer doesn't wait for a purchase, so the caller has to ask
    /// again afterwards.
    /// </summary>
    private static bool isEnoughOrOffered(string itemName, long balance, int required, bool showMessage)
    {
        // The offer holds a single entry with the quantity 1, however many are missing; it points
        // to the item and doesn't state the gap.
        if (balance < required && showMessage)
            GameContext.enoughResourceInfoHelper.showResWindow(
                [new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, ObjectManager.getMetaByName(itemName), 1, 0)], EnoughResourceInfoHelperType.TYPE_OTHER);
        return balance >= required;
    }
}
