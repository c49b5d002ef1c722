namespace larkmoor.businesslogic.seasonpass.models.tabs;

/// <summary>A tab of the season's window, as the configuration lists it. One without a text is empty.</summary>
public sealed class SeasonPassWindowTabData(Json? tab = null) : WindowTabData(wordOf(tab), textOf(tab, "tab_icon"), textOf(tab, "tab_name"))
{
    public const string TASKS_TAB_NAME = "tasks";
    public const string REWARDS_TAB_NAME = "rewards";
    public const string ADVANTAGES_TAB_NAME = "advantages";
    public const string TOP_TAB_NAME = "top";
    public const string PAYMENTS_TAB_NAME = "payments";

    public override string? tabIconUrl => ResourcePaths.getGuiUrl($"unions_tabs/{tabIcon}.png");

    private static string? textOf(Json? tab, string key) => tab?.getText(key) is { Length: > 0 } text ? text : null;
    private static string? wordOf(Json? tab) => textOf(tab, "tab_text") is { } key ? GameContext.text[key] : null;
}
