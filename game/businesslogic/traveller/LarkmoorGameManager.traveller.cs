/*
 * Reaches the single ExpeditionManager through the game manager, looked up at each access.
 */
using larkmoor.businesslogic.traveller.controllers;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public ExpeditionManager expeditionManager => ExpeditionManager.instance;
}
