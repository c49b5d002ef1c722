namespace engine.core.managers.drop;

/// <summary>Rewards that fly out of windows.</summary>
public static class DropHelper
{
    public static DropParams getWindowVisualParams(
        IZephObject? from, IZephObject? to, Vec3? startSize, Vec3? endSize, bool visualizeNegative, bool simulataneousDrop) =>
        new(from?.getWorldPosition(), to?.getWorldPosition(), startSize, endSize)
        {
            visualizeNegative = visualizeNegative,
            simulataneousDrop = simulataneousDrop,
            screenDrop = true,
        };

    /// <summary>Where each reward starts that an icon shows, by the item's id: client parameters of a command.</summary>
    public static Dictionary<string, object> completeVisualParams(IEnumerable<GameItemIconBase> icons)
    {
        Dictionary<string, object> all = [];
        foreach (var icon in icons)
        {
            foreach (var (id, parameters) in icon.getVisualParams())
                all[id] = parameters;
        }
        return all;
    }

    public static DropParams.DropIconType getDrop3dIconTypeFromString(string? text) =>
        text == "icon3dType2" ? DropParams.DropIconType.icon3dType2 : DropParams.DropIconType.icon3dStandart;
}
