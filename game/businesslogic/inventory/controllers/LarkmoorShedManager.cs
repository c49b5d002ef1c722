namespace larkmoor.businesslogic.inventory.controllers;

/// <summary>The shed of this game.</summary>
public class LarkmoorShedManager : ShedManager
{
    public static LarkmoorShedManager instance => GameRoot.single<LarkmoorShedManager>();
}
