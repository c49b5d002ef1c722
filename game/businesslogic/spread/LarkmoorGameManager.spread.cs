/*
 * Lends the game manager a shortcut to the shared SpreadManager, looked up afresh at each access.
 */
using larkmoor.businesslogic.spread.controllers;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public SpreadManager spreadManager => SpreadManager.instance;
}
