namespace engine.core.gameobject.objects;

/// <summary>The player's own figure.</summary>
public class GameAvatarBase(int typeId) : CharacterObjectBase(typeId)
{
    public virtual bool isMale => false;
}
