/*
 * Lets users of the game manager reach the shared HiddenDecorGameManager.
 */
using larkmoor.businesslogic.hidden.controllers;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public HiddenDecorGameManager hiddenDecorManager => HiddenDecorGameManager.instance;
}
