/*
 * Starts voices for one clip and keeps them in a list, so that a new volume or a stop also reaches
 * those already sounding; without a device it only remembers the volume.
 */
namespace tamvikwrapper.sound;

/// <summary>Where one clip comes from: all who play it share its volume and its end.</summary>
internal sealed class AudioSource(Sound? device, SoundClip clip)
{
    private readonly List<Voice> _voices = [];
    private float _volume = 1;

    public float volume
    {
        get => _volume;
        set
        {
            _volume = value;
            foreach (var voice in _voices)
                voice.Volume = value;
        }
    }

    public void play(bool loop, float delay = 0, float pitch = 1)
    {
        // Ended voices are dropped here, or the list would grow with every play.
        _voices.RemoveAll(voice => !voice.Playing);
        if (device != null)
            _voices.Add(device.Play(clip, volume, loop, delay, pitch));
    }

    public void stop()
    {
        foreach (var voice in _voices)
            voice.Stop();
        _voices.Clear();
    }
}
