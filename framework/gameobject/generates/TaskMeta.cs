namespace engine.core.gameobject.generates;

/// <summary>The record of a quest, with its texts in the player's language.</summary>
public class TaskMeta
{
    public int id;
    public string? qname;
    public string? name;
    public string? descriptionText;
    public string? hint;
    public string? completeText;

    /// <summary>The goals, an array of objects.</summary>
    public Json goal = Json.empty;

    /// <summary>What has to be done before, an array of objects; by platform, and for the variants of a test.</summary>
    public Json require = Json.empty;
    public Json requirePlatforms = Json.empty;
    public Json abtest = Json.empty;

    public TaskMeta(Json? source = null)
    {
        if (source is not null)
            RecordReader.read(this, source);
    }
}
