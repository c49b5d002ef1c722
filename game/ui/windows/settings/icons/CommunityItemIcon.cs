/*
 * Shows one community as a row: setup keeps the data, onRefresh draws picture and text from it,
 * and the button reads the address only when clicked. The data is null when the row is given
 * nothing or an object of another type, and each reader allows for that.
 */
using larkmoor.ui.windows.settings.entities;

namespace larkmoor.ui.windows.settings.icons;

/// <summary>A community, and the button that leads there.</summary>
public class CommunityItemIcon : GameItemIconBase
{
    private const float IMAGE_SIZE = 56;

    [Element("AnchorImage")] private readonly IZephObject _anchorImage = null!;
    [Element("ButtonLink")] private readonly IZephObject _buttonLink = null!;
    [Element("TextDescription")] private readonly ITextFieldZephObject _textDescription = null!;

    private SocialNetworkIconData? _data;

    public override IZephObject imageHolder => _anchorImage;

    protected override void initResourcesIcon() =>
        ButtonHelper.setupButton(_buttonLink, onButtonLinkClickHandler, GameContext.text["btnGoTo"], externalAction: true);

    private void onButtonLinkClickHandler()
    {
        // Without an address a click does nothing; an empty string is not null and would be passed
        // on.
        if (_data?.CommunityLink is { } address)
            GameContext.apiManager.platform.redirectToUrl(address);
    }

    public override void setup(object? data)
    {
        _data = data as SocialNetworkIconData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        loadImage(_data?.CommunityIconPath is { } path ? ResourcePaths.getGuiUrl(path) : null, IMAGE_SIZE, IMAGE_SIZE);
        _textDescription.text = _data?.CommunityDescText ?? "";
        base.onRefresh();
    }
}
