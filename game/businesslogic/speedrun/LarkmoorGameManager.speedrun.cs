/*
 * Gives LarkmoorGameManager a slot for the SpeedrunManager, which the Speedruns feature fills.
 */
using larkmoor.businesslogic.speedrun.controllers;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public SpeedrunManager speedrunManager { get; set; } = null!;
}
