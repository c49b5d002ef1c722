using engine.core.sound;
using engine.core.world.camera3d;
using larkmoor.businesslogic.avatar.controllers;

namespace larkmoor.managers.location.actions;

/// <summary>The player comes to a place: where his farmer stands, what one looks at and what one hears.</summary>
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

    /// <summary>A place can have sounds and songs of its own.</summary>
    public static void listen()
    {
        if (GameContext.sound is not { } sound)
            return;
        var place = GameContext.gameManager.locationManager.currentLocation;
        sound.setAmbientList(named(place.ambientList) ?? Sounds.defaultAmbientList);
        sound.playMusicPlayList(named(place.playList) ?? sound.getCorrectPlayList(), false);
    }

    private static List<SoundEntity>? named(List<string> names) =>
        names.Select(Sounds.getByName).OfType<SoundEntity>().ToList() is { Count: > 0 } sounds ? sounds : null;
}
