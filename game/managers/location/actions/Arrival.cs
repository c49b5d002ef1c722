using engine.core.world.camera3d;

namespace larkmoor.managers.location.actions;

/// <summary>The player comes to a place: where his farmer stands, and what one looks at.</summary>
internal static class Arrival
{
    private const int FACING_THE_PLAYER = 45;

    /// <param name="place">Column, row and height; where everybody arrives, when there is none.</param>
    public static void stand(Vec3? place = null)
    {
        if (AvatarManager.instance.currentAvatar is not { } avatar)
            return;
        var (x, y, _) = place ?? GameContext.gameManager.locationManager.currentLocation.defaultPosition;
        avatar.forceStop();
        avatar.setPosition((int)x, (int)y, GameContext.world.map.getTotalElevation((int)x, (int)y), true);
        avatar.setRotation(FACING_THE_PLAYER);
        GameContext.world.controller.camera.centerCameraOnObject(avatar, 0, whenDrag: CameraDragStrategy.IgnoreDrag);
    }
}
