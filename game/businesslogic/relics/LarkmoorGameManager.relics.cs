/*
 * Gives the game manager a relicManager property that reads RelicManager.instance on each access.
 */
using larkmoor.businesslogic.relics.controllers;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public RelicManager relicManager => RelicManager.instance;
}
