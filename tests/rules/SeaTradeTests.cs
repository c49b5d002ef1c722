/*
 * Checks the trade by ship: which level of friendship points make, what it adds to pay and takes
 * off the penalty, when a ship may be sent away, and what a longer stay costs. The first two tests
 * share one table of three levels, which nothing changes.
 */
using engine.core.rules.orders;

namespace larkmoor.tests;

public class SeaTradeTests
{
    /// <summary>
    /// The levels begin at 0, 100 and 300 points. The first has no mastery, so whoever stands on
    /// the second still gains nothing.
    /// </summary>
    private static readonly Json levels = Json.parse("""
        [{ "need_loyalty_points": 0 }, { "need_loyalty_points": 100, "mastery": { "coins": { "count": 5 }, "decline_penalty": { "count": -15 } } }, { "need_loyalty_points": 300, "mastery": { "coins": { "count": 10 } } }]
        """);

    /// <summary>What a level brings counts from the next one on.</summary>
    [Theory]
    [InlineData(-1, -1, 0, 40)]
    [InlineData(99, 0, 0, 40)]
    [InlineData(100, 1, 0, 40)]
    [InlineData(299, 1, 0, 40)]
    [InlineData(300, 2, 5, 25)]
    [InlineData(9999, 2, 5, 25)]
    public void PointsMakeFriends(int points, int level, int coins, int penalty)
    {
        Assert.Equal(level, LoyaltyRules.level(levels, points));
        // At level 2 the entry of level 1 applies: 5 coins more, and a penalty of 40 - 15 = 25.
        // Trade coins get no such addition.
        Assert.Equal(100 + coins, ShipmentRules.withLoyalty("coins", 100, levels, level));
        Assert.Equal(7, ShipmentRules.withLoyalty(ShipmentRules.TRADE_COINS, 7, levels, level));
        Assert.Equal(penalty / 100f, ShipmentRules.declinePenalty(Json.obj(("decline_penalty", 40)), levels, level));
    }

    /// <summary>
    /// 110 - 10 leaves 100, still level 1, while 99 would be one level lower. Likewise 3 - 4 would
    /// fall below 0, where there is no level.
    /// </summary>
    [Theory]
    [InlineData(110, 10, true)]
    [InlineData(110, 11, false)]
    [InlineData(3, 3, true)]
    [InlineData(3, 4, false)]
    public void SendingAShipAwayNeverCostsALevel(int points, int price, bool isAllowed) => Assert.Equal(isAllowed, LoyaltyRules.mayPay(levels, points, price));

    /// <summary>
    /// Each earlier stay adds half of the first price: 10 + 3 * 50 % of 10 = 25.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(3, 25)]
    public void EachTimeTheyStayForMore(int earlier, int price) =>
        Assert.Equal(price, ShipmentRules.prolongationCost(Json.obj(("prolongation_cost", 10), ("inc_prolongation_cost_by_count", 50)), earlier));
}
