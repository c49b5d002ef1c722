namespace engine.core.sound;

/// <summary>
/// On web portals the game is silent while its page is out of sight or an advert plays. The player's settings stay as they
/// are: a page that is closed meanwhile must not forget them.
/// </summary>
public abstract partial class SoundManager
{
    private bool _isMuted;
    private bool _isAdsPlaying;
    private bool _isOnFocus = true;

    private static bool isWebPortal =>
        GameContext.apiManager?.platform is { gamePlatform: GamePlatform._VK_ or GamePlatform._OD_ or GamePlatform._GD_ or GamePlatform._YG_ };

    public virtual void changeOnFocusStatus(bool status)
    {
        _isOnFocus = status;
        followPage();
    }

    public void adsSoundChangeCall(bool adsStatus)
    {
        _isAdsPlaying = adsStatus;
        followPage();
    }

    public void allSoundsOff() => mute(true);

    public void allSoundsOn() => mute(false);

    private void followPage() => mute(!_isOnFocus || _isAdsPlaying);

    private void mute(bool silent)
    {
        if (!isWebPortal || silent == _isMuted || _options == null)
            return;
        if (silent)
        {
            onSoundVolumeChanged(0, _options.soundVolume);
            onMusicVolumeChanged(0, _options.musicVolume);
            _isMuted = true;
        }
        else
        {
            _isMuted = false;
            onSoundVolumeChanged(_options.soundVolume, 0);
            onMusicVolumeChanged(_options.musicVolume, 0);
        }
    }
}
