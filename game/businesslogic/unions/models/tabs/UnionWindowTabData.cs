/*
 * Describes one tab of the clan window, adding to WindowTabData the names that tell the tabs apart
 * and an icon address made from the short icon name.
 */
namespace larkmoor.businesslogic.unions.models.tabs;

/// <summary>A tab of the clan window. What it keeps is its name.</summary>
public sealed class UnionWindowTabData(string? tabText = null, string? tabIcon = null, object? tabData = null, Func<string?>? getNotificationMessage = null, bool locked = false)
    : WindowTabData(tabText, tabIcon, tabData, getNotificationMessage, locked)
{
    public const string CREATE_UNION_TAB_NAME = "create_union";
    public const string UNION_INFO_TAB_NAME = "union_info";
    public const string UNION_IMPROVEMENT_TAB_NAME = "union_improvement";
    public const string UNION_ASSISTANCE_TAB_NAME = "union_assistance";
    public const string UNION_CANDIDATES_TAB_NAME = "union_candidates";
    public const string UNION_CHAT_TAB_NAME = "union_chat";
    public const string FIND_UNION_TAB_NAME = "find_union";
    public const string UNION_MAIL_TAB_NAME = "union_mail";
    public const string UNIONS_TOP_TAB_NAME = "unions_top";
    public const string UNION_SETTINGS_TAB_NAME = "union_settings";

    /// <summary>
    /// Built once from the constructor's argument: an icon called chat becomes the GUI address of
    /// unions_tabs/chat.png, and without an icon the address is null.
    /// </summary>
    public override string? tabIconUrl { get; set; } = tabIcon is null ? null : ResourcePaths.getGuiUrl($"unions_tabs/{tabIcon}.png");
}
