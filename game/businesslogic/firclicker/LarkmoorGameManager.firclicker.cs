/*
 * Lets code that holds the game manager reach the park's two managers, without storing them here.
 */
using larkmoor.businesslogic.firclicker.controllers;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public FirClickerManager firClickerManager => FirClickerManager.instance;
    public FirClickerOrderManager firClickerOrderManager => FirClickerOrderManager.instance;
}
