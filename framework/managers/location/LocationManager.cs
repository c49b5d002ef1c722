using engine.core.analytics;
using engine.core.actionProcessor.actions.bases;
using engine.core.ui;
using engine.core.ui.panel.bases;

namespace engine.core.managers.location;

/// <summary>Where the player is, and the switch from one place to another.</summary>
public class LocationManager : IGameUpdatePipeline
{
    public const string INFO_CURRENT_LOCATION_ATTR = "cla";

    private Location? _currentLocation;

    public virtual Location currentLocation { get => _currentLocation ?? GameLocations.UNDEFINED; protected set => _currentLocation = value; }
    public virtual bool inHomeLocation => currentLocation == GameLocations.HOME;
    public virtual bool inUndefinedLocation => currentLocation == GameLocations.UNDEFINED;

    /// <summary>There is a place that the player can travel to and hasn't seen.</summary>
    public virtual bool isAvailableNewLocation => false;

    /// <summary>How many chops one touch makes. On the farm it is always one.</summary>
    public virtual string currentCombo => "1";

    public virtual void loadState(GameAction action)
    {
        if (StateManager.findValue(action, "location_data") is not { } value)
            return;
        enter(value.getInt(INFO_CURRENT_LOCATION_ATTR));
        showBars();
    }

    private void enter(int id)
    {
        if (currentLocation?.id == id)
        {
            GameContext.scene.hideSplash();
            return;
        }
        GameContext.uiContext?.updatePopupOnChangeLocation(id);
        currentLocation?.destroy();
        currentLocation = GameLocations.getLocationById(id) ?? currentLocation!;
        currentLocation.loadLocationModels();
        resetCameraZooms();
        if (currentLocation.locationBounds is { } bounds)
            GameContext.world.controller.camera.updateCameraBounds(bounds);
        Analytics.currentLocation = currentLocation.name;
    }

    private static void showBars()
    {
        if (GameContext.uiContext is not { } ui)
            return;
        ui.rearrangeGuiPanel();
        ui.updateGuiOnChangeLocation(GameContext.gameManager.userManager.sceneOwner!);
        foreach (var panel in (ReadOnlySpan<HUDPanel?>)[UIContext.currentLeftPanel, UIContext.currentRightPanel, UIContext.currentBottomHUD, UIContext.currentTopHUD])
        {
            panel?.animateGuiOnWindowsChanges(false);
            panel?.view.active = true;
        }
    }

    /// <summary>Looks at the location as one arrives there.</summary>
    public virtual void resetCameraZooms()
    {
        var here = currentLocation;
        GameContext.world.controller.camera.updateCameraZooms(here.initialCameraZooms, here.initialCameraZoomIndex, null);
    }
}
