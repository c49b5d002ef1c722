namespace engine.core.ai;

/// <summary>The will of one character.</summary>
public abstract class CharacterAi(CharacterObjectBase character) : AiBase
{
    protected CharacterObjectBase _character { get; } = character;
}
