/*
 * Gives locationManager as the game's own type, which the Places feature puts there.
 */
using larkmoor.managers.location;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public LarkmoorLocationManager places => (LarkmoorLocationManager)locationManager;
}
