using engine.core.ui;
using engine.core.ui.icons.bases;

namespace tamvikwrapper.zephobjects;

/// <summary>
/// A list of icons that the player scrolls. It stands in a view port, which catches the drags, and takes its icons from the
/// panel that owns it. Icons that are not needed wait to be used again.
/// </summary>
public abstract class TamvikListZephObject : TamvikUIZephObject
{
    /// <summary>How far the content goes, in layout units, before listeners hear of it.</summary>
    protected const float REFRESH_ITEMS_DRAG_THRESHOLD = 5;

    protected readonly ScrollArea viewPort;
    private readonly Queue<GameItemIconBase> _freeItems = [];
    private Func<GameItemIconBase>? _itemInstantiator;
    private Action<int, GameItemIconBase>? _itemInitializator;
    private Action<GameItemIconBase>? _itemLiberator;
    private float _lastOffset;

    /// <param name="element">What stands in it goes: a copied list begins without the icons of the other one.</param>
    /// <param name="keepsSize">It has its size already.</param>
    /// <param name="masked">Cuts icons off at the edges.</param>
    protected TamvikListZephObject(Element element, bool keepsSize, bool masked) : base(emptied(element), keepsSize, withTmpRoot: false)
    {
        viewPort = new ScrollArea("ViewPort") { Clips = masked, Pivot = new(0, 1), AnchorMin = Vector2.Zero, AnchorMax = Vector2.One };
        node.Add(viewPort);
        viewPort.Scrolled += onMoved;
    }

    /// <summary>Hears how far the content has gone.</summary>
    public override event Action<float>? onScroll;

    public bool scrollEnabled { get => viewPort.Enabled; set => viewPort.Enabled = value; }

    protected bool isHorizontal { get; private set; }
    protected bool isCentered { get; private set; }
    protected bool centerByOrientation { get; private set; }

    protected Element content => viewPort.Content;

    /// <summary>How far the content has gone from its start, and how much of it is seen.</summary>
    protected float offset => isHorizontal ? viewPort.Offset.X : viewPort.Offset.Y;
    protected float viewLength => isHorizontal ? viewPort.Width : viewPort.Height;

    protected void init(
        Orientation orientation, Func<GameItemIconBase> itemInstantiator, Action<int, GameItemIconBase> itemInitializator,
        Action<GameItemIconBase> itemLiberator, bool centerByOrientation)
    {
        isHorizontal = orientation == Orientation.Horizontal;
        (viewPort.Horizontal, viewPort.Vertical) = (isHorizontal, !isHorizontal);
        (_itemInstantiator, _itemInitializator, _itemLiberator) = (itemInstantiator, itemInitializator, itemLiberator);
        this.centerByOrientation = centerByOrientation;
    }

    protected override void addChildInternal(IZephObject child)
    {
        if (child.rawData is Node below)
            below.SetParent(content);
    }

    // ---- icons ----

    protected GameItemIconBase take(int index)
    {
        if (!_freeItems.TryDequeue(out var icon))
        {
            icon = _itemInstantiator!();
            fromCorner(icon);
        }
        fill(index, icon);
        return icon;
    }

    protected void fill(int index, GameItemIconBase icon) => _itemInitializator!(index, icon);

    protected void release(GameItemIconBase icon)
    {
        _itemLiberator!(icon);
        if (!_freeItems.Contains(icon))
            _freeItems.Enqueue(icon);
    }

    protected void preload(GameItemIconBase icon)
    {
        fromCorner(icon);
        release(icon);
    }

    /// <summary>The place of an icon's upper left corner, from that of the content.</summary>
    protected static void putAt(GameItemIconBase icon, float x, float y)
    {
        if (icon.view.rawData is Element at)
            at.Position = new(x, y, 0);
    }

    private static void fromCorner(GameItemIconBase icon)
    {
        if (icon.view.rawData is Element at)
            at.Pivot = at.AnchorMin = at.AnchorMax = new(0, 1);
    }

    // ---- moving ----

    /// <summary>The content is as long as that, and starts at its beginning or stays where it was.</summary>
    protected void resize(float length)
    {
        isCentered = centerByOrientation && length < viewLength;
        var corner = isCentered ? isHorizontal ? new Vector2(.5f, 1) : new(0, .5f) : new(0, 1);
        if (content.Pivot != corner)
        {
            content.Pivot = content.AnchorMin = content.AnchorMax = corner;
            content.Position = Vector3.Zero;
        }
        if (isHorizontal)
            content.Width = length;
        else
            content.Height = length;
        // What was thrown away at the end must not leave an empty view.
        if (!isCentered && offset > Math.Max(0, length - viewLength))
            moveTo(offset, length);
        _lastOffset = offset;
    }

    protected void moveTo(float target, float length)
    {
        viewPort.Stop();
        if (isCentered)
            return; // all of it is in view
        target = Math.Clamp(target, 0, Math.Max(0, length - viewLength));
        viewPort.Offset = isHorizontal ? viewPort.Offset with { X = target } : viewPort.Offset with { Y = target };
    }

    private void onMoved()
    {
        if (destroyed || _itemInitializator is null)
            return;
        float distance = Math.Abs(offset - _lastOffset);
        bool isFar = distance > REFRESH_ITEMS_DRAG_THRESHOLD;
        if (isFar)
            _lastOffset = offset;
        contentMoved(isFar);
        if (isFar)
            onScroll?.Invoke(distance);
    }

    /// <param name="isFar">Far enough to tell.</param>
    protected virtual void contentMoved(bool isFar)
    {
    }

    private static Element emptied(Element element)
    {
        while (element.Children.Count > 0)
            element.Children[0].Destroy();
        return element;
    }
}
