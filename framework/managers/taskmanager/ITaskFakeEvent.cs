namespace engine.core.managers.taskmanager;

/// <summary>Turns what happened outside of the map into something that quests count.</summary>
public interface ITaskFakeEvent
{
    void fakeEventProcessLocal(GameAction action);
}
