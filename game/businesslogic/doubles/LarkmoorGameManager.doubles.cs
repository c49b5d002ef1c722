/*
 * Gives the game manager a shorthand for the single DoublesGameManager.
 */
using larkmoor.businesslogic.doubles.controllers;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public DoublesGameManager doublesGameManager => DoublesGameManager.instance;
}
