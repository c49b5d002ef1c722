using engine.core.managers.ads;

namespace larkmoor.businesslogic.shop.models;

/// <summary>What films have to bring before a thing can be had for it.</summary>
/// <param name="text">What there is of it, and what is needed: "1/3".</param>
/// <param name="brings">What a film brings.</param>
/// <param name="isPaid">There is enough of it.</param>
public sealed record FilmPrice(string text, ItemMeta brings, bool isPaid)
{
    /// <summary>None when films don't pay for it.</summary>
    public static FilmPrice? of(ResourceRequirements? costs) => costs?.getNegativeRewardsArray().FirstOrDefault() is { meta: { } money } cost
        ? new($"{cost.currentQuantity}/{-cost.requiredQuantity}", money, -cost.requiredQuantity <= cost.currentQuantity) : null;

    /// <summary>What the films for a thing are called.</summary>
    public static string triggerOf(ItemMeta sold) => string.IsNullOrEmpty(sold.triggerName) ? sold.itemName : sold.triggerName;

    public static void watch(ItemMeta sold, string? trigger = null, Action? onSuccess = null)
    {
        var films = GameContext.gameManager.rewardedVideoManager;
        if (sold.adsType == RewardedVideoManager.INTERSTITIAL)
            films.viewInterstitialAd(trigger ?? triggerOf(sold), true, onSuccess);
        else
            films.viewAd(trigger ?? triggerOf(sold), onSuccess, null);
    }
}
