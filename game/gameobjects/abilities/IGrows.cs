namespace larkmoor.gameobjects.abilities;

/// <summary>Grows and gives in turns.</summary>
public interface IGrows
{
    Growth growth { get; }
}
