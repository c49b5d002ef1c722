/*
 * Carries the data of one shop tab straight through to the base WindowTabData, adding no state or
 * behaviour of its own, only the fixed names by which four departments are known.
 */
namespace larkmoor.businesslogic.shop.models;

/// <summary>A department of a shop, as a tab.</summary>
public sealed class GameShopWindowTabData(string? tabText = null, string? tabIcon = null, object? tabData = null, Func<string?>? getNotificationMessage = null, bool locked = false)
    : WindowTabData(tabText, tabIcon, tabData, getNotificationMessage, locked)
{
    public const string RECOMMENDATIONS_TAB_NAME = "recommendations";
    public const string PREMIUM_TAB_NAME = "premium";
    public const string RESOURCES_TAB_NAME = "resources";
    public const string BATTLE_TAB_NAME = "battle";
}
