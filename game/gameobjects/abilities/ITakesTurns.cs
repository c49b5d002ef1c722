namespace larkmoor.gameobjects.abilities;

/// <summary>Grows and gives in turns.</summary>
public interface ITakesTurns
{
    Turns turns { get; }
}
