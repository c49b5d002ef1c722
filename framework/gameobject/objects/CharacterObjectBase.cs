using engine.core.gameobject.core;
using engine.core.sound;

namespace engine.core.gameobject.objects;

/// <summary>A person or an animal that walks, holds tools and has a will of its own.</summary>
public class CharacterObjectBase(int typeId) : MobileObjectBase(typeId)
{
    /// <summary>What the character is busy with; while it is, nobody moves it aside.</summary>
    public string? workInProgress { get; set; }

    /// <summary>What it says or hums to itself now and then.</summary>
    public virtual SoundEntity? soundAmbient => null;

    public virtual void setTool(string? name, string? animation = null, ObjectBase? target = null)
    {
    }

    public virtual void animate(string action, int repeat = AnimationPlayer.TAKE_FROM_CONFIG, ObjectBase? target = null, Action<string>? onComplete = null)
    {
    }
}
