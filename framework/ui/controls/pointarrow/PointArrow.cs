namespace engine.core.ui.controls.pointarrow;

/// <summary>A red arrow that points at an element, a place on the screen or a map object, and bounces until it is hidden.</summary>
public class PointArrow : HelpPointer
{
    public const float DEFAULT_WIDTH = 99;
    public const float DEFAULT_HEIGHT = 161;

    private const float DOUBLE_SCALE = 1.6f;

    /// <summary>Between the arrow and what it points at.</summary>
    private const float GAP = 15;
    private const float GAP_OVER_OBJECT = 80;
    private const float OUTSIDE = -10000;
    private const float BOUNCE_SECONDS = 0.4f;
    private const float BOUNCE_DISTANCE = 24;

    private readonly bool _double;
    private float _shiftX;
    private float _shiftY;
    private float _bounced;

    public PointArrow(bool doubleValue = false, string name = "PointArrow", float sizeWidth = DEFAULT_WIDTH, float sizeHeight = DEFAULT_HEIGHT) : base(name)
    {
        _double = doubleValue;
        (imageSizeWidth, imageSizeHeight) = (sizeWidth, sizeHeight);
        if (!doubleValue)
            return;
        view.scaleX *= DOUBLE_SCALE;
        view.scaleY *= DOUBLE_SCALE;
    }

    public float imageSizeWidth { get; }
    public float imageSizeHeight { get; }

    protected override string picturePath => "gui_textures_pack_hud/red_arrow_01.png";

    /// <summary>How far beside the middle of a map object it stands.</summary>
    public void setShift(float shiftX, float shiftY) => (_shiftX, _shiftY) = (shiftX, shiftY);

    // ---- showing ----

    /// <summary>Where it is; the caller places it.</summary>
    public void show(IZephObject newParent, float destroyTimeout = 0)
    {
        if (visible)
            return;
        appear(newParent, imageSizeWidth, imageSizeHeight, destroyTimeout);
        startBounce();
    }

    /// <summary>Beside an element.</summary>
    public void showOnToDisplayElement(
        IZephObject? element, AlignPointArrow align, float shiftX = 0, float shiftY = 0, float destroyTimeout = 0, IZephObject? parent = null)
    {
        if (element is null || visible)
            return;
        parent ??= UIContext.staticsGui;
        appear(parent, imageSizeWidth, imageSizeHeight, destroyTimeout);
        float away = imageSizeHeight * 0.5f;
        stand(
            parent.globalToLocal(element.getUIScreenCoords()), align, element.width * 0.5f + away + shiftX, element.height + away + shiftY, shiftX, shiftY);
        startBounce();
    }

    /// <summary>Beside a place on the screen.</summary>
    public void showByCoords(
        float posX, float posY, AlignPointArrow align, float shiftX = 0, float shiftY = 0, float destroyTimeout = 0, IZephObject? parent = null)
    {
        if (visible)
            return;
        parent ??= UIContext.staticsGui;
        appear(parent, imageSizeWidth, imageSizeHeight, destroyTimeout);
        stand(parent.globalToLocal(new Vec3(posX, posY, 0)), align, shiftX, shiftY, shiftX, shiftY);
        startBounce();
    }

    public void alignToGameObjectTop(ObjectBase obj)
    {
        float scale = Math.Min(GameContext.resolutionProvider.scaleFactor - 0.2f, 1);
        view.scaleX = view.scaleY = scale;
        if (scale <= 0.25f)
        {
            view.x = OUTSIDE;
        }
        else
        {
            _shiftY = GAP_OVER_OBJECT;
            UIAlignHelper.alignElementToObjectTop(view, obj, _shiftX, _shiftY);
        }
        view.x += view.width * 0.5f;
        view.y += view.height * 0.5f + _bounced;
    }

    protected override void onPictureLoaded(ImageItem image)
    {
        if (_double)
            image.addOutline("#FFFFFF", 1, -3);
    }

    /// <param name="target">What it points at, in its parent.</param>
    /// <param name="align">The side of it.</param>
    /// <param name="awayX">How far from the target it stands when beside it, less the gap.</param>
    /// <param name="awayY">The same when above or below.</param>
    /// <param name="shiftX">How far aside it stands when above or below.</param>
    /// <param name="shiftY">How far up it stands when beside.</param>
    private void stand(Vec3 target, AlignPointArrow align, float awayX, float awayY, float shiftX, float shiftY)
    {
        (float turn, float x, float y) = align switch
        {
            AlignPointArrow.Left => (90, target.x - awayX - GAP, target.y + shiftY),
            AlignPointArrow.Right => (-90, target.x + awayX + GAP, target.y + shiftY),
            AlignPointArrow.Bottom => (-180, target.x + shiftX, target.y - awayY - GAP),
            _ => (0, target.x + shiftX, target.y + awayY + GAP),
        };
        view.setRotation(0, 0, turn);
        (view.x, view.y) = (x, y);
    }

    // ---- the bounce ----

    /// <summary>
    /// Moves it by steps, so that whoever places it anew needn't know of the bounce, and by time, so that it neither jumps
    /// farther on a fast screen nor wanders off on an uneven one.
    /// </summary>
    private void startBounce()
    {
        ZephTween.killAllOf(view);
        _bounced = 0;
        bounce(away: true, isAlongX: (int)MathF.Round(view.rotationZ) is 90 or 270 or -90);
    }

    private void bounce(bool away, bool isAlongX) => ZephTween.to(
        view,
        tween =>
        {
            if (view is not { destroyed: false })
                return;
            float part = Math.Min(tween.percentage, 1);
            float wanted = BOUNCE_DISTANCE * (away ? part : 1 - part);
            if (isAlongX)
                view.x += wanted - _bounced;
            else
                view.y += wanted - _bounced;
            _bounced = wanted;
        },
        BOUNCE_SECONDS, () => bounce(!away, isAlongX));
}
