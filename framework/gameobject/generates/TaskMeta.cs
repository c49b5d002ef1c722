namespace engine.core.gameobject.generates;

/// <summary>The record of a quest, with its texts in the player's language.</summary>
public class TaskMeta(Json? source = null) : TaskRecord(source)
{
    /// <summary>Whether a player who has been here since then has the quest at all.</summary>
    public bool isAvailableForUsersCreatedAt(Date createdAt) =>
        string.IsNullOrEmpty(availableForUsersCreatedAfter) || Date.parse(availableForUsersCreatedAfter).seconds < createdAt.seconds;
}
