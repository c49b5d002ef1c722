using engine.core.managers.location;
using engine.core.world.camera3d;

namespace engine.core.sound;

/// <summary>What is heard of the world: its things and its regions, the nearer to the middle of the screen the louder.</summary>
public abstract partial class SoundManager
{
    private const int FRAMES_BETWEEN_UPDATES = 8;
    private const float LEAST_VOLUME = 0.1f;
    private const float LEAST_CHANGE = 0.05f;
    private const float OUT_OF_HEARING = -1;

    private readonly List<SoundEmitter> _emitterSounds = [];
    private readonly Dictionary<SoundEntity, float> _emitterVolumes = [];
    private uint _frameCount;

    /// <summary>The ears of the game. None as long as there is no world.</summary>
    protected virtual ICameraManager? camera => GameContext.world?.controller?.camera;

    /// <summary>Things that sound now and then.</summary>
    protected readonly List<ObjectBase> _ambientObjects = [];

    /// <summary>The first of these goes on and on.</summary>
    private List<SoundEntity> _ambientList = [];

    protected List<SoundEntity> _ambientRandomList = [];

    protected bool isHeardAnywhere => _ambientList.Count > 0;
    protected bool isAmbient(SoundEntity sound) => _ambientList.Contains(sound);

    public virtual List<SoundEntity> getCorrectAmbientList() => [.. Sounds.defaultAmbientList];

    // ---- surroundings ----

    public void setAmbientList(IReadOnlyList<SoundEntity> ambientList)
    {
        // One of the new ones may have been heard beside the old ones.
        foreach (var sound in _ambientList.Concat(ambientList))
            sound.stop();
        _ambientList = [.. ambientList];
        playAmbientList();
    }

    public void playAmbientList()
    {
        if (_ambientList.Count > 0)
            loopSound(_ambientList[0], 0, ENDLESS, 0, () => TimerHelper.setTimeout(playLostAmbient, PAUSE_FOR_LOST_SOUND, 1));
    }

    private void playLostAmbient()
    {
        if (_ambientList.Count > 0 && _ambientList[0].activeChannels.Count == 0)
            setAmbientList(_ambientList);
    }

    public void setAmbientRandomList(IReadOnlyList<SoundEntity> ambientRandomList) => _ambientRandomList = [.. ambientRandomList];

    public void addSoundEmitter(Rectangle area, SoundEntity sound, float radius) => _emitterSounds.Add(new SoundEmitter(sound, area, radius));

    /// <summary>Another place has regions of its own.</summary>
    public void removeSoundEmitters()
    {
        foreach (var emitter in _emitterSounds)
            stopObjectSounds(emitter.sound);
        _emitterSounds.Clear();
    }

    /// <summary>What a place has besides its regions: its river, its shore.</summary>
    public virtual void addPlaceSounds(Location place)
    {
    }

    // ---- things ----

    public virtual void registerObject(ObjectBase obj)
    {
        if (obj.hasAmbientSounds && !_ambientObjects.Contains(obj))
            _ambientObjects.Add(obj);
    }

    public virtual void unRegisterObject(ObjectBase obj)
    {
        if (obj.hasAmbientSounds)
            _ambientObjects.Remove(obj);
    }

    /// <param name="obj">A map object or a display object. It makes one sound at a time.</param>
    public virtual void playSoundOnObject(object? obj, SoundEntity? sound, float soundVolume = 0, bool fadeOutWithDistance = false)
    {
        if (sound == null || !soundEnabled)
            return;
        if (obj == null)
        {
            adjustSoundVolume(sound, soundVolume);
            return;
        }
        stopObjectSounds(obj);
        _objectsSounds[sound] = obj;
        if (fadeOutWithDistance && (obj as IZephObject ?? (obj as ObjectBase)?.model?.view) is { } view)
            soundVolume = volumeAt(view.getWorldPosition(), soundVolume);
        if (soundVolume >= 0)
            playSound(sound, soundVolume);
    }

    public void stopObjectSounds(object obj)
    {
        foreach (var (sound, owner) in _objectsSounds.ToArray())
        {
            if (ReferenceEquals(owner, obj))
                stopSound(sound);
        }
    }

    /// <summary>All of it in the middle of the screen, half at its edges, nothing a screen further.</summary>
    private float volumeAt(Vec3 worldPoint, float soundVolume)
    {
        var point = camera!.curCamera.worldToScreenPoint(worldPoint);
        float width = GameContext.resolutionProvider.screenWidth, height = GameContext.resolutionProvider.screenHeight;
        float heard = Math.Min(1 - Math.Abs(width / 2 - point.x) / width, 1 - Math.Abs(height / 2 - point.y) / height);
        return heard <= 0 ? OUT_OF_HEARING : (soundVolume > 0 ? soundVolume : 1) * Math.Min(heard, 1);
    }

    // ---- regions ----

    private void onUpdate(float deltaTime)
    {
        if (_emitterSounds.Count == 0 || !soundEnabled || ++_frameCount % FRAMES_BETWEEN_UPDATES != 0 || camera is not { } ears)
            return;
        var screen = GameContext.resolutionProvider;
        var centre = ears.screenToCameraView(screen.screenWidth * 0.5f, screen.screenHeight * 0.5f);
        adjustEmitters(centre.x, centre.z);
    }

    /// <summary>Several regions may have one sound: the nearest decides, so all are asked before anything changes.</summary>
    private void adjustEmitters(float column, float row)
    {
        _emitterVolumes.Clear();
        foreach (var emitter in _emitterSounds)
        {
            float volume = (emitter.radius - distance(emitter.region, column, row)) / emitter.radius;
            if (!_emitterVolumes.TryGetValue(emitter.sound, out float loudest) || volume > loudest)
                _emitterVolumes[emitter.sound] = volume;
        }
        foreach (var (sound, volume) in _emitterVolumes)
            adjustSoundVolume(sound, volume);
    }

    private static int distance(Rectangle region, float column, float row)
    {
        float x = column - Math.Clamp(column, region.left, region.right), y = row - Math.Clamp(row, region.top, region.bottom);
        return (int)MathF.Sqrt(x * x + y * y);
    }

    private void adjustSoundVolume(SoundEntity sound, float volume)
    {
        if (!_objectsSounds.ContainsKey(sound))
        {
            if (volume <= LEAST_VOLUME)
                return;
            loopSound(sound, volume, ENDLESS, 0, () => _objectsSounds.Remove(sound));
            _objectsSounds[sound] = sound;
        }
        else if (volume <= LEAST_VOLUME)
        {
            stopObjectSounds(sound); // the mill that sounds the same goes on
        }
        else
        {
            foreach (var channel in sound.activeChannels)
            {
                if (Math.Abs(_soundPlaying.GetValueOrDefault(channel) - volume) > LEAST_CHANGE)
                    channel.volume = soundVolume * (_soundPlaying[channel] = volume);
            }
        }
    }
}
