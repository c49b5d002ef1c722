namespace larkmoor.ui.windows.settings.icons;

/// <summary>The same on a page of the settings, which has less room.</summary>
public sealed class SettingsOtherGameItemIcon : OtherGameItemIcon
{
    private static readonly Vec2 IMAGE_SIZE_SETTINGS_WINDOW = new(648, 225);

    protected override Vec2 imageSize => IMAGE_SIZE_SETTINGS_WINDOW;
}
