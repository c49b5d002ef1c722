/*
 * Holds the player's settings in memory and mirrors the volumes and notification topics in local
 * storage. Construction loads them, so a storage provider has to exist by then, or the defaults
 * stay until load runs again. The setters of these three update the field, save, and tell
 * listeners through GameEventManager.
 */
namespace engine.core.utils;

/// <summary>What the player has chosen: volumes, reminders, tall objects.</summary>
public class GameSettings
{
    public const float MIN_SOUND_VOLUME = 0;
    public const float MAX_SOUND_VOLUME = 1;
    public const float DEFAULT_SOUND_VOLUME = 1;
    public const float DEFAULT_MUSIC_VOLUME = 0.32f;

    private float _soundVolume = DEFAULT_SOUND_VOLUME;
    private float _musicVolume = DEFAULT_MUSIC_VOLUME;
    private bool _multibuyEnabled = true;
    private MessageTopic _notifications = MessageTopic.NEWS;

    public GameSettings() => load();

    public static GameSettings instance => GameRoot.single<GameSettings>();

    public float soundVolume
    {
        get => _soundVolume;
        set => change(ref _soundVolume, value, GameEventManager.instance.dispatchOnSoundVolumeChanged);
    }

    public float musicVolume
    {
        get => _musicVolume;
        set => change(ref _musicVolume, value, GameEventManager.instance.dispatchOnMusicVolumeChanged);
    }

    /// <summary>Animations are never off.</summary>
    public bool disableAnimations
    {
        get => false;
        set { }
    }

    public bool multibuyEnabled
    {
        get => _multibuyEnabled;
        set
        {
            _multibuyEnabled = value;
            save();
        }
    }

    public bool highObjectsEnabled { get; } = true;
    public bool enableHighObjects => highObjectsEnabled;

    public MessageTopic notifications
    {
        get => _notifications;
        set
        {
            if (value == _notifications)
                return;
            foreach (var topic in Enum.GetValues<MessageTopic>())
            {
                // XOR leaves only the bits that differ, so a topic is logged only when it was
                // switched. This needs the old value, hence the field is assigned after the loop.
                if (((value ^ _notifications) & topic) != 0)
                    Log.i($"notifications settings changed {topic} => {(value & topic) != 0}", LogTag._);
            }
            _notifications = value;
            GameEventManager.instance.dispatchOnNotificationSettingsChanged(value);
            save();
        }
    }

    /// <summary>
    /// Writes the fields directly, so loading neither dispatches events nor saves back. Stored
    /// volumes are taken unclamped.
    /// </summary>
    public void load()
    {
        if (GameContext.localStorageProvider is not { } storage)
            return;
        _soundVolume = storage.soundVolume;
        _musicVolume = storage.musicVolume;
        _notifications = (MessageTopic)storage.enabledNotifications;
    }

    public void save()
    {
        if (GameContext.localStorageProvider is not { } storage)
            return;
        storage.soundVolume = _soundVolume;
        storage.musicVolume = _musicVolume;
        storage.enabledNotifications = (int)_notifications;
    }

    /// <summary>
    /// Serves both volumes: 1.4 becomes 1, -0.2 becomes 0. Listeners get the clamped value first,
    /// then the previous one, even if both are equal.
    /// </summary>
    private void change(ref float volume, float value, Action<float, float> tell)
    {
        float previous = volume;
        volume = Math.Clamp(value, MIN_SOUND_VOLUME, MAX_SOUND_VOLUME);
        save();
        tell(volume, previous);
    }
}
