namespace engine.core.managers.payments;

/// <summary>What packs cost, by the names of their costs: for each platform that takes money a price and the store's own value.</summary>
public static class PaymentCosts
{
    public static Json CostSet => GameContext.dynamicConfig.PaymentsSettings["many_costs"];

    private static string platform => GameContext.apiManager.paymentPlatform.ToString();

    public static int getCostValueByName(string costName, int quantity) => quantity * CostSet[costName].getInt(platform);
    public static string? getServiceValueByName(string costName) => CostSet[costName].getTextOrNull(platform + "SERVICE");

    /// <summary>The first cost of that price.</summary>
    public static string? getCostNameByValue(int value) => CostSet.keys.FirstOrDefault(name => getCostValueByName(name, 1) == value);

    /// <summary>The experience of a VIP that a pack brings.</summary>
    public static string? getVipValueByName(string costName) => CostSet[costName]["rewards"][0]["items"][0]["vip_exp"].getTextOrNull("min_quantity");
}
