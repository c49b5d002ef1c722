/*
 * Ties one switch to one kind of notification in both directions: onRefresh puts the stored state
 * into the switch, and a change of the switch goes to the notifications manager under the same
 * key. _data is also the last known state, by which the handler tells a real change from a mere
 * display.
 */
using engine.core.managers.notifications;

namespace larkmoor.ui.windows.settings.icons;

/// <summary>One kind of reminder, switched on or off.</summary>
public sealed class SettingsWindowNotificationIcon : GameItemIconBase
{
    [Element("NotificationSettingsDesc")] private readonly ITextFieldZephObject _notificationSettingsDesc = null!;
    [Element("SwitchNotification")] private readonly IZephObject _switchNotification = null!;

    private SwitchControl _notificationControl = null!;
    private NotificationSettingsData? _data;

    protected override void initResourcesIcon()
    {
        // It starts as on whatever the data says; onRefresh sets the real state.
        _notificationControl = new SwitchControl(_switchNotification, true);
        _notificationControl.onStateChanged += _notificationControl_onStateChanged;
    }

    /// <summary>Only the player's own change is one: showing what is known already changes nothing.</summary>
    private void _notificationControl_onStateChanged(bool isEnabled)
    {
        if (_data is null || _data.isEnabled == isEnabled)
            return;
        // The new state has to be remembered, or switching back would look like no change and
        // would not reach the manager.
        _data = new NotificationSettingsData(_data.notificationKey, isEnabled);
        GameContext.gameManager.notificationsManager.setEnabledNotificationByType(_data.notificationKey, isEnabled);
    }

    public override void setup(object? data)
    {
        _data = data as NotificationSettingsData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_data != null)
        {
            _notificationControl.setState(_data.isEnabled);
            _notificationSettingsDesc.text = GameContext.text[_data.notificationKey];
        }
        base.onRefresh();
    }
}
