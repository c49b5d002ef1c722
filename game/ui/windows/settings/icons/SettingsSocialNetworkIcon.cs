/*
 * Shows the picture and name of one social platform, with no button of its own. setup keeps the
 * config and onRefresh draws it, while NetworkChooser reads IconDataEntity to learn which network
 * is in view.
 */
using engine.core.config;

namespace larkmoor.ui.windows.settings.icons;

/// <summary>A network that the player could take his farm to.</summary>
public sealed class SettingsSocialNetworkIcon : GameItemIconBase
{
    private const float IMAGE_SIZE = 60;

    [Element("TextTitle")] private readonly ITextFieldZephObject _textField = null!;
    [Element("IconSocialNetwork")] private readonly IZephObject _imageAnchor = null!;

    private SocialPlatformConfig? _data;

    public override string resourcePath => "windows/SettingsWndSocialNetworkIcon.json";
    public override IZephObject imageHolder => _imageAnchor;

    public override void setup(object? data)
    {
        _data = data as SocialPlatformConfig;
        base.setup(data);
    }

    public override void onRefresh()
    {
        loadImage(_data?.iconPath is { } path ? ResourcePaths.getGuiUrl(path) : null, IMAGE_SIZE, IMAGE_SIZE);
        // Without data the name is blanked, so a reused icon does not keep the previous one.
        _textField.text = _data?.localizedName ?? "";
        base.onRefresh();
    }
}
