using engine.core.gameobject.core;

namespace engine.core.sound;

/// <summary>Sounds and music.</summary>
public abstract class SoundManager
{
    public virtual void init()
    {
    }

    public virtual List<SoundEntity> getCorrectPlayList() => [];

    protected virtual void onSoundTimer()
    {
    }

    public virtual void playSound(SoundEntity? sound, float soundVolume = 1)
    {
    }

    public virtual void playSoundOnObject(ObjectBase obj, SoundEntity? sound, float soundVolume = 0, bool fadeOutWithDistance = false)
    {
    }

    public virtual void registerObject(ObjectBase obj)
    {
    }

    public virtual void unRegisterObject(ObjectBase obj)
    {
    }

    public virtual void changeOnFocusStatus(bool focus)
    {
    }

    public virtual void stopAll()
    {
    }
}
