namespace larkmoor.businesslogic.tutor.controllers;

/// <summary>What a step leaves on the screen of all that stands round the farm.</summary>
[Flags]
public enum Bars
{
    None = 0,

    /// <summary>The star with the level, to be looked at only.</summary>
    Level = 1,
    Top = 2,
    Home = 4,
}
