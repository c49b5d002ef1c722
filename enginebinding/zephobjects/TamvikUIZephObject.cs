using engine.core.ui;

namespace tamvikwrapper.zephobjects;

/// <summary>
/// Everything drawn on the canvas. Hiding makes it clear and lets the pointer through, but keeps it running and in its
/// layout, so that showing it again costs nothing.
/// </summary>
public class TamvikUIZephObject : TamvikZephObject
{
    private bool _shown;
    private bool _enable = true;
    private bool _firstTimeActiveActivationChecked;
    private float _alpha = 1;
    private (Color color, bool isOutline)? _colorFilter;

    /// <param name="useSettingsFromGo">The element keeps its size and anchors; otherwise it starts as a point in the middle.</param>
    /// <param name="withTmpRoot">Waits below the inactive root until somebody takes it.</param>
    public TamvikUIZephObject(Element element, bool useSettingsFromGo = false, bool withTmpRoot = true) : base(element)
    {
        _shown = element.Active;
        if (!useSettingsFromGo)
        {
            (element.AnchorMin, element.AnchorMax) = (new(.5f), new(.5f));
            element.Size = Vector2.Zero;
            if (withTmpRoot)
                UIContext.tmpInactiveUIRoot?.addChild(this);
        }
        foreach (var below in element.Children.ToArray())
        {
            if (below is Element child)
                addChild(child.Tag is TamvikUIZephObject original ? original.copyOver(child, keepsSize: true) : wrap(child, useSettingsFromGo));
        }
        element.Tag = this;
    }

    protected Element element => (Element)node;
    protected override IZephObject? parkingRoot => UIContext.tmpInactiveUIRoot;

    /// <summary>The display object for an element, by what it shows.</summary>
    public static TamvikUIZephObject wrap(Element element, bool useSettingsFromGo) => element switch
    {
        Label label => new TamvikTextFieldZephObject(label, null, useSettingsFromGo, withTmpRoot: false),
        Picture picture => new TamvikImageZephObject(picture, useSettingsFromGo, withTmpRoot: false),
        _ => new TamvikUIZephObject(element, useSettingsFromGo, withTmpRoot: false),
    };

    // ---- showing ----

    public override bool active
    {
        get => _shown;
        set
        {
            if (value == _shown && _firstTimeActiveActivationChecked)
                return;
            _firstTimeActiveActivationChecked = true;
            _shown = value;
            show();
            activeChanged(value);
        }
    }

    public override bool enable
    {
        get => _enable;
        set
        {
            _enable = value;
            show();
        }
    }

    public override float alpha
    {
        get => _alpha;
        set
        {
            _alpha = value;
            show();
        }
    }

    private void show()
    {
        element.Alpha = _shown ? Math.Clamp(_alpha, 0, 1) : 0;
        element.BlocksPointer = _shown && _enable;
    }

    // ---- the tree: whoever moves keeps its own scale ----

    public override bool addChildAtTop(IZephObject? child) => tinted(child, keepingScale(child, () => base.addChildAtTop(child)));

    public override bool addChild(IZephObject? child) => tinted(child, keepingScale(child, () => base.addChild(child)));

    /// <summary>A picture that comes later looks like those that were there when the colour changed.</summary>
    private bool tinted(IZephObject? child, bool isAdded)
    {
        if (isAdded && _colorFilter != null)
            (child as TamvikUIZephObject)?.filter(_colorFilter, isBelow: true);
        return isAdded;
    }

    public override void removeChild(IZephObject? child, bool fromAddChild = false)
    {
        if (child == null || !isContainsChild(child))
            return;
        if (_colorFilter != null)
            (child as TamvikUIZephObject)?.filter(null); // the colour stays with whom it was meant for
        keepingScale(child, () =>
        {
            base.removeChild(child, fromAddChild);
            if (!fromAddChild && !destroyed && !child.destroyed && parkingRoot is { } root && root != this)
                root.addChild(child);
            return true;
        });
    }

    private static bool keepingScale(IZephObject? child, Func<bool> move)
    {
        if (child is not TamvikZephObject { rawData: Node moved })
            return child != null && move();
        var scale = moved.Scale;
        bool isDone = move();
        moved.Scale = scale;
        return isDone;
    }

    // ---- the rectangle ----

    protected override Vector3 place
    {
        get => (rawData as Element)?.PlaceInParent ?? default;
        set => element.PlaceInParent = value;
    }

    public override float width { get => (rawData as Element)?.Width ?? 0; set => element.Width = value; }
    public override float height { get => (rawData as Element)?.Height ?? 0; set => element.Height = value; }
    public override float pivotX { get => element.Pivot.X; set => element.Pivot = element.Pivot with { X = value }; }
    public override float pivotY { get => element.Pivot.Y; set => element.Pivot = element.Pivot with { Y = value }; }
    public override void setPivot(Vec2 pivot) => element.Pivot = pivot.toTamvikVector2();

    public override void setAnchor(Vec2 anchorMin, Vec2 anchorMax) =>
        (element.AnchorMin, element.AnchorMax) = (anchorMin.toTamvikVector2(), anchorMax.toTamvikVector2());

    public override void setPosition(float x, float y, float z) => place = new(x, y, 0);

    public override Vec3 getScreenCoords() => getWorldPosition();
    public override Vec3 getUIScreenCoords() => getWorldPosition();

    public override void lookAt(Vec3 worldPosition)
    {
        if (GameContext.world?.controller?.camera is not { } camera)
            return;
        var (toX, toY, _) = camera.worldToScreenPoint(worldPosition);
        var from = element.WorldPosition;
        setEulerWorldRotation(0, 0, (MathF.Atan2(toY - from.Y, toX - from.X) + MathF.PI / 2) * 180 / MathF.PI);
    }

    // ---- colour ----

    public override void applyColorFilter(uint color, bool isOutline = false) => filter((Extensions.fromUINT(color), isOutline));

    public override void removeColorFilter() => filter(null);

    /// <summary>A colour lies on all that is below, or a text would be dark on a dark button. An outline runs around each picture.</summary>
    private void filter((Color color, bool isOutline)? value, bool isBelow = false)
    {
        _colorFilter = value;
        element.Filter = !isBelow && value is { isOutline: false } tint ? tint.color : Color.White;
        if (element is Picture picture)
            picture.Rim = value is { isOutline: true } rim ? new Effect(rim.color, 3, 3) : null;
        foreach (var child in childs)
            (child as TamvikUIZephObject)?.filter(value, isBelow: true);
    }

    // ---- what only the world has ----

    public override Vec3 boundsMaxSize { get => Vec3.zero; set { } }
    public override Vec3 boundsMinSize { get => Vec3.zero; set { } }
    public override Vec3 boundsCenter { get => Vec3.zero; set { } }

    public override void recalculateBounds()
    {
    }

    public override void highlight(uint color = 0xA4A4A4C8)
    {
    }

    public override void shake(float strength, float duration, IZephObject? rootTarget, float outOfSyncTimeshift, bool isKeepAsSource = false)
    {
    }

    public override void bounce(float strength, float duration, IZephObject? rootTarget)
    {
    }

    public override void clearHighlight(uint color = 0xA4A4A4C8)
    {
    }

    public override void setLayer(int value)
    {
    }

    public override int getLayer() => 0;

    public override void initColliders()
    {
    }

    // ---- copies, pointer ----

    /// <summary>Everything below is copied in its own kind, and as it is seen now.</summary>
    public override IZephObject clone() => copyOver((Element)element.Clone(), keepsSize: false);

    private TamvikUIZephObject copyOver(Element copied, bool keepsSize)
    {
        var copy = wrapCopy(copied, keepsSize);
        (copy._shown, copy._enable, copy._alpha, copy._colorFilter, copy.mouseEnabled) = (_shown, _enable, _alpha, _colorFilter, mouseEnabled);
        return copy;
    }

    /// <param name="copied">The copy of the element.</param>
    /// <param name="keepsSize">Pictures and texts that are copied by themselves get their size from whoever uses them.</param>
    protected virtual TamvikUIZephObject wrapCopy(Element copied, bool keepsSize) => new(copied, useSettingsFromGo: true, withTmpRoot: false);

    protected override void subscribeToPointerEvents()
    {
        element.TakesPointer = true;
        base.subscribeToPointerEvents();
    }
}
