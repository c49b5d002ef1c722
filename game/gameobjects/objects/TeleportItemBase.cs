/*
 * A tap opens the mini-game menu at once, whatever parameters come with it.
 */
namespace larkmoor.gameobjects.objects;

/// <summary>A door to the puzzles.</summary>
public class TeleportItemBase(int typeId) : CreatableBuildingPlaces(typeId)
{
    public override void executeSmartAction(ParametersCollection? parameters = null) => windows.showWindow(LarkmoorWindowProvider.MenuMiniGameWindow);
}
