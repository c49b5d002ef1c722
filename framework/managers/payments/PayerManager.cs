/*
 * Holds the player's payment record and the portions of gems he owns. loadState replaces the
 * record with the server's and then tells the parts of the game that depend on it. updatePays
 * carries a new payment into the same record, in an order that matters: time and level, then the
 * payer group, then reports and totals. addPremiumHashValue and removePremiumHashValue keep the
 * list of portions, so that spent gems can be reported as paid for or as a present. Times are in
 * server seconds.
 */
using engine.core.managers.specialtooltipmanager;

namespace engine.core.managers.payments;

/// <summary>
/// When and how much the player has paid. Packs are meant for some payers and not for others, and every gem is accounted for: those
/// that were paid for and those that were a present.
/// </summary>
public sealed partial class PayerManager : IGameUpdatePipeline
{
    private const long WEEK = 604_800;
    /// <summary>
    /// Four weeks and not a calendar month: 2,419,200 seconds. Three such months are 12 weeks.
    /// </summary>
    private const long MONTH = 4 * WEEK;

    /// <summary>
    /// Until the server's record arrives this one stands in, with -1 where nothing is known; the
    /// sums below therefore treat negative values as 0.
    /// </summary>
    private PayerData _payerData = new();

    public static PayerManager instance => GameRoot.single<PayerManager>();

    private static GameUser player => GameContext.gameManager.userManager.player;
    /// <summary>
    /// Whole seconds, to be compared with lastPayTime.
    /// </summary>
    private static long now => TimeManager.instance.currentServerTimeInMilliseconds() / 1000;

    /// <summary>The server has told of the payments.</summary>
    public bool isLoaded { get; private set; }

    // ---- how long ago he has paid ----

    public bool isPayer => _payerData.lastPayTime != -1;
    /// <summary>
    /// With a start of 0 there is no check on the recent side, so a payment made this very second
    /// counts.
    /// </summary>
    public bool isActivePayer => isPayerAgo(0, WEEK);
    /// <summary>
    /// Someone who paid exactly 604,800 seconds ago is still an active payer; one second later he
    /// belongs here.
    /// </summary>
    public bool isPayer1to2WeekAgo => isPayerAgo(WEEK, 2 * WEEK);
    public bool isPayer2to3WeekAgo => isPayerAgo(2 * WEEK, 3 * WEEK);
    public bool isPayer3to4WeekAgo => isPayerAgo(3 * WEEK, MONTH);
    public bool isPayer1to2MonthAgo => isPayerAgo(MONTH, 2 * MONTH);
    public bool isPayer2to3MonthAgo => isPayerAgo(2 * MONTH, 3 * MONTH);
    /// <summary>
    /// The span reaches back to second 0, so there is no oldest payment that would fall out.
    /// </summary>
    public bool isPayer3MonthAgo => isPayerAgo(3 * MONTH, now);

    /// <summary>The lower border of a time belongs to it, the upper one to the time before.</summary>
    private bool isPayerAgo(long from, long to) => isPayer && _payerData.lastPayTime >= now - to && (from == 0 || _payerData.lastPayTime < now - from);

    public void loadState(GameAction action)
    {
        // An answer without the element changes nothing, and isLoaded keeps its value.
        if (action.xml?.hasElementWithTag("payer_data") != true)
            return;
        var element = action.xml.getFirstElementWithTagName("payer_data");
        // The element may come without a value. The old record then stays, but the steps below
        // still run.
        if (StateManager.findValue(action, "payer_data") is { } data)
        {
            _payerData = RecordReader.make<PayerData>(data);
            logger.info($"PayerData->loadState {books}");
        }
        // Comes after the record is replaced, because the reports read it.
        if (element.attributes.find("sent_stats")?.value == "true")
        {
            sentDailyPayerStats(firstPurchase: false);
            sentDailyDauStats();
            sentDailyActionStatus();
        }
        // Set before the event and the refreshes, so that whoever reacts to them already finds
        // isLoaded true.
        isLoaded = true;
        GameContext.eventManager.dispatchPayerSettingsLoaded();
        UIContext.refreshOffersPanels();
        SpecialTooltipManager.instance.refreshSpecialTooltip();
    }

    private string books => $"{_payerData.payGroup} {_payerData.periodPaysSum} {_payerData.lastPayCost} {_payerData.totalPaysSum}";

    // ---- a payment ----

    public void updateLastPayTime() => _payerData.lastPayTime = now;
    public void updateLastPayLevel() => _payerData.lastPayLevel = player.level;

    /// <summary>A pack was opened that has cost so much.</summary>
    public void updatePays(int money)
    {
        // For a player who isn't tracked the whole payment is passed over: neither time nor group
        // nor totals change.
        if (!player.canTrackPremiumValues)
            return;
        // Has to be read before updateLastPayTime, which turns the player into a payer.
        bool isFirst = !isPayer;
        updateLastPayTime();
        updateLastPayLevel();
        // Needs the time set above, as it returns at once for someone who has never paid. The
        // reports below need the group that it finds.
        updatePayerGroup(money);
        if (isFirst)
        {
            Analytics.firstUniquePayment(money);
            Analytics.trackActivePayerStats(_payerData.payGroup!, "fs_purchase_level", player.levelString);
        }
        Analytics.trackActivePayerStats(_payerData.payGroup!, "purchase_level", player.levelString);
        _payerData.lastPayCost = money;
        // Turns the -1 of a new payer into 0 first; a first payment of 5 gives a maximum of 5, and
        // the count below goes from -1 to 1.
        _payerData.maxPayCost = Math.Max(money, Math.Max(_payerData.maxPayCost, 0));
        _payerData.totalPaysCount = Math.Max(_payerData.totalPaysCount, 0) + 1;
        _payerData.totalPaysSum = (_payerData.totalPaysSum ?? 0) + money;
        // Waits until the totals are written, because the report includes the largest payment.
        if (isFirst)
            sentDailyPayerStats(firstPurchase: true);
        logger.info($"PayerManager-> {books}");
    }

    /// <summary>
    /// Adds to the sum of the period and finds the group from that sum, not from the single
    /// payment. From -1, payments of 10 and 5 give 10 and then 15.
    /// </summary>
    public void updatePayerGroup(double money)
    {
        if (!isPayer)
            return;
        _payerData.periodPaysSum = Math.Max(_payerData.periodPaysSum, 0) + money;
        _payerData.payGroup = PackRules.payerGroup(PaymentsSetManager.getCostNames.Select(name => PaymentsSetManager.getCostValueByName(name, 1)), _payerData.periodPaysSum);
    }

    // ---- gems, and what was paid for them ----

    public void addPremiumHashValue(float amount, string? trackLabelStatsItem, string? trackActionSource, float money, int transactionType)
    {
        (_payerData.premiumHashValue ??= []).Add(new() { gold = amount, money = money, transactionType = transactionType == -1 ? 0 : transactionType });
        // The portion is already in the list at this point: players who aren't tracked have their
        // gems counted too, and just the report is left out.
        if (!player.canTrackPremiumValues)
            return;
        if (money > 0)
            Analytics.trackPremiumInCurrency(trackLabelStatsItem, trackActionSource ?? "", amount);
        else
            Analytics.trackPremiumInBonusses(trackLabelStatsItem, trackActionSource ?? "", amount);
    }

    /// <summary>
    /// Takes the amount with either sign. PackRules.spend works on the list and calls back with a
    /// portion and how much was taken from it, so one spending can lead to several reports.
    /// </summary>
    public void removePremiumHashValue(float amount, string? trackLabelStatsItem, string? trackActionSource) => PackRules.spend(
        _payerData.premiumHashValue ??= [], Math.Abs(amount), (portion, taken) => trackSpending(portion, taken, trackLabelStatsItem, trackActionSource ?? ""));

    private static void trackSpending(PremiumHashValueItem portion, float taken, string? label, string source)
    {
        if (!player.canTrackPremiumValues)
            return;
        if (portion.money > 0)
        {
            // Reports the share of the money as a negative value: 20 gems out of a portion of 100
            // that cost 5 give -1. The gems themselves follow as -20.
            Analytics.trackCurrency(label, source, taken * (-portion.money / portion.gold));
            Analytics.trackPremiumInCurrency(label, source, -taken);
        }
        else if (taken != 0)
            Analytics.trackPremiumInBonusses(label, source, -taken);
    }
}
