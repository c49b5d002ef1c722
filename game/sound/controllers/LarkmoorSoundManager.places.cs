using larkmoor.managers.location;

namespace larkmoor.sound.controllers;

// What the hour, the season and the water add to the air of a place.
public partial class LarkmoorSoundManager
{
    private const int BIRDS_WAKE = 5;
    private const int BIRDS_SLEEP = 21;
    private const float FADE_IN = 4;
    private const float HEARING_RADIUS = 16;

    private static readonly Rectangle RIVER = new(70, -5, 10, 110), SHORE = new(-30, -60, 110, 52);

    public override void addPlaceSounds(Location place)
    {
        if (place == GameLocations.HOME)
        {
            addSoundEmitter(RIVER, Sounds.gameAmbient2, HEARING_RADIUS);
            addSoundEmitter(SHORE, Sounds.ambientSea, HEARING_RADIUS);
        }
        followHourAndSeason();
    }

    private void followHourAndSeason()
    {
        if (!isHeardAnywhere || GameContext.gameManager?.locationManager is not { currentLocation: { } here } places)
            return;
        bool isSnowy = places.isWinterOnCurrentLocation;
        bool isNight = GameRoot.current.clock.GetLocalNow().Hour is < BIRDS_WAKE or >= BIRDS_SLEEP;
        addOrTake(Sounds.ambientSnow, isSnowy);
        addOrTake(Sounds.ambientNight, isNight && !isSnowy && !here.isWinter);
    }

    private void addOrTake(SoundEntity air, bool isThere)
    {
        if (isAmbient(air) || isThere == air.activeChannels.Count > 0)
            return;
        if (isThere)
            loopSound(air, 0, int.MaxValue, FADE_IN);
        else
            stopSound(air);
    }
}
