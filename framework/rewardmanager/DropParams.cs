namespace engine.core.rewardmanager;

/// <summary>How a reward flies to its place on the HUD. What is none or negative the icon decides.</summary>
public class DropParams(
    Vec3? startPoint = null, Vec3? endPoint = null, Vec3? startSize = null, Vec3? endSize = null, float startAlpha = -1, float endAlpha = -1)
{
    public enum DropIconType
    {
        icon2dStandart,
        icon2dType2,
        icon2dType3,
        icon2dType4,
        icon2dType5,
        icon3dTypeUndefined,
        icon3dStandart,
        icon3dType2,
    }

    /// <summary>A point of the screen, or (x, y, height) on the map for an icon that lies there.</summary>
    public Vec3? startPoint { get; set; } = startPoint;
    public Vec3? endPoint { get; set; } = endPoint;
    public Vec3? startSize { get; set; } = startSize;
    public Vec3? endSize { get; set; } = endSize;
    public float startAlpha { get; set; } = startAlpha;
    public float endAlpha { get; set; } = endAlpha;
    public float startCorrectionX { get; set; }
    public float startCorrectionY { get; set; }
    public bool withOffsetX { get; set; }
    public bool withOffsetY { get; set; }

    /// <summary>Flies over the screen even when it comes from the map.</summary>
    public bool screenDrop { get; set; }

    /// <summary>Costs are shown too.</summary>
    public bool visualizeNegative { get; set; }

    /// <summary>Seconds.</summary>
    public float duration { get; set; } = -1;
    public float speed { get; set; } = -1;
    public float dropDelay { get; set; } = -1;

    /// <summary>Stands before the text that rises where it lands.</summary>
    public string notificationString { get; set; } = "";
    public bool notificationAtStart { get; set; }
    public bool needDropNotification { get; set; } = true;
    public bool isForStorageCollector { get; set; }

    /// <summary>A large amount may become several icons.</summary>
    public bool needSplitDrop { get; set; } = true;

    /// <summary>Doesn't wait for the one before it.</summary>
    public bool simulataneousDrop { get; set; }
    public ObjectBase? targetObject { get; set; }

    /// <summary>Those with the same one fly one after the other.</summary>
    public object? target2dObject { get; set; }
    public IZephObject? container { get; set; }
    public bool needClickToDropForCollect { get; set; }
    public Action? onCollectHandler { get; set; }
    public GameAction? gameAction { get; set; }
    public DropIconType iconType { get; set; }
    public DropIconType icon3dType { get; set; } = DropIconType.icon3dTypeUndefined;

    public static DropParams copy(DropParams parameters)
    {
        var made = (DropParams)parameters.MemberwiseClone();
        made.startPoint = flat(parameters.startPoint);
        made.endPoint = flat(parameters.endPoint);
        made.startSize = flat(parameters.startSize);
        made.endSize = flat(parameters.endSize);
        return made;

        static Vec3? flat(Vec3? point)
        {
            if (point is null)
                return null;
            var (x, y, _) = point;
            return new Vec3(x, y, 0);
        }
    }
}
