/*
 * Keeps the background sounds of a place in step with snow, night and volume. addPlaceSounds sets
 * up the emitters of the home place and calls followHourAndSeason at once; the sound timer calls
 * it again on each tick. It therefore has to be cheap to repeat: addOrTake and turnBirds both
 * return early when nothing has to change.
 */
namespace larkmoor.sound.controllers;

// What the hour, the season and the water add to the air of a place.
public partial class LarkmoorSoundManager
{
    private const int BIRDS_WAKE = 5;
    private const int BIRDS_SLEEP = 21;
    private const float FADE_TIME = 4;

    /// <summary>Some can't sleep, and some stay for the winter.</summary>
    private const float FEW_BIRDS = 0.35f;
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
        if (_options == null || !isHeardAnywhere || GameContext.gameManager?.locationManager is not { currentLocation: { } here } places)
            return;
        bool isSnowy = places.isWinterOnCurrentLocation;
        // Night runs over midnight, hence "or": 21 and 4 are night, 5 and 20 are not.
        bool isNight = TimeManager.instance.localTime.Hour is < BIRDS_WAKE or >= BIRDS_SLEEP;
        addOrTake(Sounds.ambientSnow, isSnowy);
        addOrTake(Sounds.ambientNight, isNight && !isSnowy && !here.isWinter);
        // With a volume of 0.8 and a track at 0.5 the birds get 0.4 by day, and 0.14 at night or
        // in snow; a snowy night isn't lowered twice.
        turnBirds(soundVolume * Sounds.gameAmbient1.volume * (isNight || isSnowy ? FEW_BIRDS : 1));
    }

    private void turnBirds(float volume)
    {
        if (Sounds.gameAmbient1.activeChannels.FirstOrDefault() is not { } birds || MathHelper.AlmostEqual(birds.volume, volume))
            return;
        float before = birds.volume;
        ZephTween.to(birds, tween => birds.volume = soundEnabled ? tween.getTweenValue(before, volume, ZephTween.EaseType.linear) : 0, FADE_TIME);
    }

    private void addOrTake(SoundEntity air, bool isThere)
    {
        // The comparison with 0 is made first, so this asks whether the wish already matches what
        // is playing.
        if (isAmbient(air) || isThere == air.activeChannels.Count > 0)
            return;
        if (!isThere)
            stopSound(air);
        else if (soundEnabled)
            air.load(() => begin(air));
    }

    /// <summary>It may have been asked for twice before it was there.</summary>
    private void begin(SoundEntity air)
    {
        if (air.activeChannels.Count == 0)
            loopSound(air, 0, int.MaxValue, FADE_TIME);
    }
}
