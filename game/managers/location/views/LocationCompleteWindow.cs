/*
 * Tells the player that the current place is completed and offers the way to another. The place to
 * show next comes in the "location" parameter and is kept until the button asks the location
 * manager to point it out on the map.
 */
namespace larkmoor.managers.location.views;

/// <summary>All is done here, and somewhere else it begins.</summary>
public sealed class LocationCompleteWindow : UIWindow
{
    [Element] private readonly PictureSlot IconAnchor = null!;
    [Element] private readonly ITextFieldZephObject Description = null!;
    [Element] private readonly IZephObject OkButton = null!;
    [Element] private readonly IZephObject CloseButton = null!;

    private Location? _showLocation;

    private static LarkmoorLocationManager places => LarkmoorGameManager.instance.places;

    protected override void initWindowResources()
    {
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(OkButton, showNext, GameContext.text["btnHelp"]);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (parameters?.ContainsKey("location") != true)
            return;
        _showLocation = parameters["location"] as Location;
        Description.text = GameContext.text["locationCompleteText"];
        // The picture is of the place just completed, not of the one that the button leads to.
        IconAnchor.show(ResourcePaths.getItemBundleSpecificUrl(places.currentLocation.iconName));
    }

    private void showNext()
    {
        // A parameter that was no Location has become null, and then the button shows nothing.
        if (_showLocation != null)
            places.showLocationOnMap(_showLocation.id);
    }
}
