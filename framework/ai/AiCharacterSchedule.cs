/*
 * Hands its character to each AiCharacterTask before the base class adds the tasks; other tasks
 * are added without one.
 */
namespace engine.core.ai;

/// <summary>What one character does.</summary>
public class AiCharacterSchedule(AiContext context, CharacterObjectBase character) : AiSchedule(context)
{
    private readonly CharacterObjectBase _character = character;

    public override void addTasks(IEnumerable<AiTask> tasks)
    {
        // The tasks are walked twice, and a lazy sequence could make new ones the second time,
        // without a character.
        AiTask[] added = [.. tasks];
        foreach (var task in added.OfType<AiCharacterTask>())
            task.character = _character;
        base.addTasks(added);
    }
}
