/*
 * Asks whether the old place may be closed before the player travels on to the next.
 * initBeforeShow takes both places from the parameters and fills in picture and text; Yes closes
 * the old place and opens the travel window for the next one, while No and the cross just close
 * this window.
 */
namespace larkmoor.managers.location.views;

/// <summary>Whoever travels on leaves a place behind for good, though not at once.</summary>
public sealed class LocationCloseWindow : UIWindow
{
    [Element] private readonly PictureSlot IconAnchor = null!;
    [Element] private readonly ITextFieldZephObject Description = null!;
    [Element] private readonly IZephObject OkButton = null!;
    [Element] private readonly IZephObject CancelButton = null!;
    [Element] private readonly IZephObject CloseButton = null!;

    private Location? _location;
    private Location? _oldLocation;

    protected override void initWindowResources()
    {
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(CancelButton, closeWindowHandler, GameContext.text["btnNo"]);
        ButtonHelper.setupButton(OkButton, (clicked, _, _) => okButtonHandler(clicked), GameContext.text["btnYes"]);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without a next place nothing is filled in; without an old one the picture appears, but
        // the text is left alone.
        if (parameters?.GetValueOrDefault("nextLocation") is not Location next)
            return;
        _location = next;
        IconAnchor.show(ResourcePaths.getItemBundleSpecificUrl(next.iconName));
        _oldLocation = parameters.GetValueOrDefault("oldLocation") as Location;
        if (_oldLocation == null)
            return;
        string time = _oldLocation.timeForClose; // "24h"
        // The last character is the unit and serves as a text key: "24h" gives "24" followed by
        // the text for "h". The string must have at least one character, or the ranges throw.
        Description.text = StringHelper.TryFormat(
            GameContext.text["locationCloseText"], next.description, _oldLocation.description, time[..^1] + GameContext.text[time[^1..]]);
    }

    private void okButtonHandler(IZephObject clicked)
    {
        // With no old place there is nothing to close, so Yes does nothing and this handler leaves
        // the window open.
        if (_oldLocation == null)
            return;
        LarkmoorGameManager.instance.places.closeLocation(_oldLocation.id);
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.LocationWindowGoHome, new ParametersCollection { ["location"] = _location });
        closeWindow(clicked);
    }
}
