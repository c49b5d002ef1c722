namespace engine.core.managers.collections;

/// <summary>A room of the chat.</summary>
public class RoomData(string id)
{
    public string id { get; } = id;

    /// <summary>Farm ids of those who are there now.</summary>
    public List<string> usersInRoom { get; set; } = [];
}
