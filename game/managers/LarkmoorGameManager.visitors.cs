using larkmoor.businesslogic.minigames;
using larkmoor.businesslogic.traveller;

namespace larkmoor.managers;

// Who comes and goes: the houses of the farm ask for them, and do without them.
public partial class LarkmoorGameManager
{
    public IBubblesGame? bubblesGameManager { get; set; }
    public ITraveller? travellerManager { get; set; }
}
