namespace engine.core.ai;

/// <summary>The will of one character.</summary>
public abstract class CharacterAi(CharacterObjectBase character) : AiBase
{
    protected CharacterObjectBase _character { get; } = character;

    public override void execute()
    {
        // What hangs over a walker with nothing to say needn't follow him.
        if (_character.isMoving)
            _character.objectUIMade?.removeThisIfNoUpdates();
        base.execute();
    }
}
