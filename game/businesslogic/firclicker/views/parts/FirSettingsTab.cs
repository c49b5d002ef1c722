using larkmoor.ui.windows.settings.parts;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>What can be set on the farm can be set here. The park has no page of reminders: this button is all there is to them.</summary>
public sealed class FirSettingsTab : SettingsTab
{
    [Element("TextNotificationsTitle")] private readonly ITextFieldZephObject _textNotificationsTitle = null!;

    public FirSettingsTab(UIWindow parent, IZephObject view) : base(parent, view) =>
        _textNotificationsTitle.text = GameContext.text["settingsNotifications"];
}
