/*
 * Adds a red badge to the tab of a chat room. Its text is asked from the tab's data at each
 * refresh, so a new count shows only once the tab is refreshed.
 */
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.chat.views.icons;

/// <summary>A room's tab, with how much was said there since the player looked.</summary>
public sealed class WinChatTabIcon : LarkmoorWindowSimpleTabIcon
{
    [Element("hud_red_badge")] private readonly IZephObject redNotificationIcon = null!;
    [Element("hud_red_badge/items_number_text")] private readonly ITextFieldZephObject redNotificationText = null!;

    public override string resourceClass => "WinChatTabIcon";
    protected override float scaleFactorX => 1;
    protected override float scaleFactorZ => 1;

    public override void onRefresh()
    {
        base.onRefresh();
        // Missing data, a missing callback and an empty answer all hide the badge.
        string? news = TabDataEntity?.getNotificationMessage?.Invoke();
        redNotificationIcon.active = !string.IsNullOrEmpty(news);
        redNotificationText.text = news ?? "";
    }
}
