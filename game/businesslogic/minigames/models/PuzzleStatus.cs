namespace larkmoor.businesslogic.minigames.models;

/// <summary>How far a puzzle is. Each puzzle has names of its own for these numbers, and may know more of them.</summary>
public enum PuzzleStatus
{
    Menu = 0,
    Playing = 100,

    /// <summary>It is over, and its rewards wait to be taken.</summary>
    Complete = 200,

    /// <summary>The server makes the field.</summary>
    WaitForField = 1000,

    /// <summary>A new day has begun, and the server tells what it brings.</summary>
    DailyUpdate = 2000,
}
