namespace engine.core.managers.location;

/// <summary>A place that the player can travel to.</summary>
public abstract class Location
{
    public abstract int id { get; }
    public string idAsString => id.ToString();
}
