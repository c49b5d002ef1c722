/*
 * Gives the game manager the boat slot that Boat.fill assigns.
 */
using larkmoor.businesslogic.boat.controllers;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public BoatManager boatManager { get; set; } = null!;
}
