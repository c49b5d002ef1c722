namespace engine.core.managers.payments;

// What packs cost, by the names of their costs: for each platform that takes money a price and the store's own value.
public abstract partial class PaymentsSetManager
{
    public static Json CostSet => GameContext.dynamicConfig.PaymentsSettings["many_costs"];

    private static string platform => GameContext.apiManager.paymentPlatform.ToString();

    public static IEnumerable<string> getCostNames => CostSet.keys;
    public static int getCostValueByName(string costName, int quantity) => getCostDefaultValueByName(costName, platform, quantity);
    public static int getCostDefaultValueByName(string costName, string defaultPaymentPlatform, int quantity) => quantity * CostSet[costName].getInt(defaultPaymentPlatform);
    public static string? getServiceValueByName(string costName) => getServiceValueByName(costName, platform);
    public static string? getServiceValueByName(string costName, string paymentPlatform) => CostSet[costName].getTextOrNull(paymentPlatform + "SERVICE");

    /// <summary>What comes with every pack of that cost.</summary>
    public static Json getRewardRoot(string costName) => CostSet[costName];

    /// <summary>The first cost of that price.</summary>
    public static string? getCostNameByValue(int value) => CostSet.keys.FirstOrDefault(name => getCostValueByName(name, 1) == value);

    /// <summary>The same on another platform, where it must have a price.</summary>
    public static string? getCostNameByValueOrDefault(float costValue, string paymentPlatform) => CostSet.keys.FirstOrDefault(
        name => CostSet[name].has(paymentPlatform) && Math.Abs(Math.Abs(CostSet[name].getInt(paymentPlatform)) - Math.Abs(costValue)) < 0.00001f);

    /// <summary>The experience of a VIP that a pack brings.</summary>
    public static string? getVipValueByName(string costName) => CostSet[costName]["rewards"][0]["items"][0]["vip_exp"].getTextOrNull("min_quantity");

    /// <summary>How a game earns its money where it runs: some places allow only one way.</summary>
    public static MonetizationType getMonetizationType(MonetizationType type) => GameContext.apiManager.paymentPlatform switch
    {
        PaymentPlatform._VK_ when GameContext.apiManager is { isMobileVkWebGL: true, platform.isMobileWebglIOSDevice: true } => MonetizationType.RV,
        PaymentPlatform._DR_ => MonetizationType.IAP,
        PaymentPlatform._GD_ => MonetizationType.RV,
        _ => type,
    };
}
