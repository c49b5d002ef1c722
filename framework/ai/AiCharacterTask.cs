namespace engine.core.ai;

/// <summary>One thing for a character to do. The schedule says who it is.</summary>
public abstract class AiCharacterTask : AiTask
{
    public CharacterObjectBase character { get; set; } = null!;
}
