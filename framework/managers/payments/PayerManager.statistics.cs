/*
 * Reports on the player's payments, the age of his account and his sold-out offers. loadState
 * calls the three daily reports when the server's answer asks for them, and updatePays calls
 * sentDailyPayerStats after a first payment. They read the payment record and change nothing in
 * it, so it has to be up to date before they run.
 */
namespace engine.core.managers.payments;

// What is reported once a day, when the server asks for it.
public sealed partial class PayerManager
{
    private static readonly Logger logger = Log.getLogger(LogTag.PAYMENTS);
    /// <summary>
    /// Weeks, in rising order. sentDailyDauStats stops at the first age not reached, so a new value
    /// has to go in its place by size.
    /// </summary>
    private static readonly int[] AGES = [1, 4, 12, 24, 36, 48, 60, 80];

    // ---- the age of the account ----

    public static bool isDauFirst1Weeks(long createdAt) => isOlder(createdAt, 1);
    /// <summary>
    /// True once the account is at least four weeks old, and not while it is in its first four; the
    /// others follow the same rule.
    /// </summary>
    public static bool isDauFirst4Weeks(long createdAt) => isOlder(createdAt, 4);
    public static bool isDauFirst12Weeks(long createdAt) => isOlder(createdAt, 12);
    public static bool isDauFirst24Weeks(long createdAt) => isOlder(createdAt, 24);
    public static bool isDauFirst36Weeks(long createdAt) => isOlder(createdAt, 36);
    public static bool isDauFirst48Weeks(long createdAt) => isOlder(createdAt, 48);
    public static bool isDauFirst60Weeks(long createdAt) => isOlder(createdAt, 60);
    public static bool isDauFirst80Weeks(long createdAt) => isOlder(createdAt, 80);

    /// <summary>
    /// Takes server seconds, and the border counts as reached: at second 1,000,000 an account made
    /// at 395,200 is one week old, one made at 395,201 is not.
    /// </summary>
    private static bool isOlder(long createdAt, int weeks) => now - (weeks * WEEK) >= createdAt;

    public void sendAuthStats() => Analytics.trackEventByPath("auth", "social_platform", $"{GameContext.apiManager.socialPlatform}");

    /// <summary>Friends are nobody's business.</summary>
    public void sentFriendsStats()
    {
    }

    public void sentDailyPayerStats(bool firstPurchase)
    {
        // Stands before the check, so it is sent for players who have never paid as well.
        sendAuthStats();
        if (!player.canTrackPremiumValues || !isPayer)
            return;
        // The cases are tried from the top, and the first that fits wins. A first purchase counts
        // as active whatever the times say, and the last case takes payers of three months ago and
        // earlier; those who never paid have returned above.
        var (kind, group, largest) = 0 switch
        {
            _ when isActivePayer || firstPurchase => ("active_payers", "current_group", "max_group"),
            _ when isPayer1to2WeekAgo => ago("1to2week"),
            _ when isPayer2to3WeekAgo => ago("2to3week"),
            _ when isPayer3to4WeekAgo => ago("3to4week"),
            _ when isPayer1to2MonthAgo => ago("1to2month"),
            _ when isPayer2to3MonthAgo => ago("2to3month"),
            _ => ago("3month"),
        };
        Analytics.trackActivePayerStats(_payerData.payGroup ?? "", kind, group);
        // The same kind of payer a second time, now by his largest single payment instead of his
        // group.
        Analytics.trackActivePayerStats($"{_payerData.maxPayCost}", kind, largest);

        // "1to2week" becomes "1to2weekago" for the group and "1to2weekagomaxgroup" for the largest
        // payment.
        static (string, string, string) ago(string time) => ("not_active_payers", time + "ago", time + "agomaxgroup");
    }

    public void sentDailyDauStats()
    {
        // Milliseconds to seconds. An unknown date becomes 0, so such an account counts as old
        // enough for all the ages.
        long createdAt = (player.createdAt?.milliseconds ?? 0) / 1000;
        // One report for each age reached: an account of 13 weeks sends those for 1, 4 and 12.
        foreach (int weeks in AGES.TakeWhile(weeks => isOlder(createdAt, weeks)))
            Analytics.trackActiveDauStats(player.levelString, $"first_{weeks}weeks");
    }

    /// <summary>What is sold out for this player.</summary>
    public void sentDailyActionStatus()
    {
        // isEnoughByPseudoCount is true while there is something left to buy, so its opposite
        // means sold out. Without a shop the list is empty.
        var offers = GameContext.gameManager.gameShopManager?.shopItems.Values.Where(item => item.isOffer && !item.isEnoughByPseudoCount) ?? [];
        var packs = GameContext.gameManager.paymentsSetManager;
        // Packs and promotion packs together, as long as they have a limit of at least 1.
        var sets = packs?.paymentSetItems.Values.Concat(packs.paymentSetPromotionItems.Values).Where(set => set.pseudoLimited >= 1 && !set.isEnoughByPseudoCount) ?? [];
        foreach (var item in offers.Concat(sets))
            Analytics.trackOffer(item.name, "pseudo_limit_reached");
    }
}
