/*
 * Asks the notifications manager for its settings at each getRows call and gives every entry a
 * switch in a 720 by 100 cell.
 */
using larkmoor.ui.windows.settings.icons;

namespace larkmoor.ui.windows.settings.parts;

/// <summary>A switch for each kind of reminder.</summary>
public sealed class NotificationsTab(UIWindow parent, IZephObject view)
    : ColumnTab(parent, view, typeof(SettingsWindowNotificationIcon), new Vec2(720, 100))
{
    protected override IReadOnlyList<GameItemIconBaseDataEntity> getRows() => GameContext.gameManager.notificationsManager.getNotificationsSettingsData();
}
