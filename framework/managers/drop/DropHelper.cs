namespace engine.core.managers.drop;

/// <summary>Rewards that fly out of windows.</summary>
public static class DropHelper
{
    private const float INGREDIENT_RISE = 50;
    private const float INGREDIENT_TIME = 0.3f;

    public static DropParams getWindowVisualParams(
        IZephObject? from, IZephObject? to, Vec3? startSize, Vec3? endSize, bool visualizeNegative, bool simulataneousDrop) =>
        new(from?.getWorldPosition(), to?.getWorldPosition(), startSize, endSize)
        {
            visualizeNegative = visualizeNegative,
            simulataneousDrop = simulataneousDrop,
            screenDrop = true,
        };

    /// <summary>What something is made of rises a little from the icons that show it.</summary>
    public static IEnumerable<DropParams> riseFrom(IEnumerable<GameItemIconBase> ingredients, Vec3 size) => ingredients.Where(icon => icon.visible).Select(icon =>
    {
        var from = icon.imageGlobalPos;
        return new DropParams(from, new Vec3(from.x, from.y + ScreenHelper.getScaledValue(INGREDIENT_RISE), 0), size, size)
        {
            screenDrop = true,
            visualizeNegative = true,
            dropDelay = 0,
            notificationAtStart = true,
            needSplitDrop = false,
            duration = INGREDIENT_TIME,
        };
    });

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
