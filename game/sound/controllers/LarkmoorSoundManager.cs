/*
 * Names the music to play and, on each tick of the sound timer, updates the sounds of the place
 * and then may let one character be heard.
 */
using engine.core.managers.random;

namespace larkmoor.sound.controllers;

/// <summary>The farm's music, and the voices of those who walk about on it.</summary>
public partial class LarkmoorSoundManager : SoundManager
{
    private const int TICKS_BETWEEN_VOICES = 3;

    public LarkmoorSoundManager() => GameRoot.onlyOne<LarkmoorSoundManager>("Attempt to reinitialise singleton.");

    public static LarkmoorSoundManager instance => GameRoot.single<LarkmoorSoundManager>();

    public override List<SoundEntity> getCorrectPlayList() => [Sounds.lowMusic];

    protected override void onSoundTimer(GameFrameTimer timer)
    {
        followHourAndSeason();
        // The counter stands still while the volume is 0, since || stops at the first true half.
        // Counts 0, 3 and 6 get through.
        if (MathHelper.AlmostEqual(soundVolume, 0) || _ambientSoundTimerCounter++ % TICKS_BETWEEN_VOICES != 0)
            return;
        var present = new List<CharacterObjectBase>();
        // Walks over a copy, as unregistering an object may change the collection during the loop.
        foreach (var obj in _ambientObjects.ToArray())
        {
            if (!obj.isInWorld)
                unRegisterObject(obj);
            else if (obj is CharacterObjectBase { active: true } character)
                present.Add(character);
        }
        if (present.Count == 0)
            return;
        var random = RandomManager.instance;
        var chosen = present[random.getUnsafeRandom(0, present.Count)];
        if (random.getUnsafeRandom() <= chosen.soundAmbientChance)
            playSoundOnObject(chosen, chosen.soundAmbient, 0, true);
    }
}
