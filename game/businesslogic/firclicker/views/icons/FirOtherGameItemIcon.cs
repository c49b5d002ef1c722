/*
 * Shows a banner picture for another game and a play button that leads to it. setup stores the
 * data, onRefresh loads the picture from its path, and the click handler reads the address from
 * the same field when the button is pressed.
 */
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>The banner of another game, with the way there.</summary>
public sealed class FirOtherGameItemIcon : GameItemIconBase
{
    private static readonly Vec2 IMAGE_SIZE = new(720, 250);

    [Element("AnchorImage")] private readonly IZephObject _anchorImage = null!;
    [Element("ButtonPlay")] private readonly IZephObject _buttonPlay = null!;

    private FirOtherGameIconData? _data;

    public override IZephObject imageHolder => _anchorImage;

    protected override void initResourcesIcon() =>
        ButtonHelper.setupButton(_buttonPlay, onButtonPlayClickHandler, GameContext.text["uiWallPlayText"], externalAction: true);

    private void onButtonPlayClickHandler()
    {
        // With no data stored the click does nothing; the pattern checks the data object, not
        // whether its Url is filled.
        if (_data is { Url: var address })
            GameContext.apiManager.platform.redirectToUrl(address);
    }

    public override void setup(object? data)
    {
        _data = data as FirOtherGameIconData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without data or without a path, loadImage is still called, with null for the address and
        // the same 720 by 250 size.
        loadImage(_data?.ImageIconPath is { } path ? ResourcePaths.getGuiUrl(path) : null, IMAGE_SIZE.x, IMAGE_SIZE.y);
        base.onRefresh();
    }
}
