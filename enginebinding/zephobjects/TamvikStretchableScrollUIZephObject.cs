/*
 * Lays icons of differing sizes end to end along the scroll axis. init hands over the item
 * callbacks and the paddings, initData matches the icon list to the item count, and
 * refreshContentSize then measures the icons, places them and stores the total length. The edge
 * checks and scrollTo work from that stored length, so after icons come, go or change size they
 * answer rightly only once refreshContentSize has run again.
 */
using engine.core.ui;
using engine.core.ui.icons.bases;
using engine.core.ui.panel.bases;

namespace tamvikwrapper.zephobjects;

/// <summary>Icons of any size one after another. Each item has its icon.</summary>
public sealed class TamvikStretchableScrollUIZephObject(Element element, bool keepsSize, bool masked)
    : TamvikListZephObject(element, keepsSize, masked), IZephStretchableScrollObject
{
    private const float POSITIONING_ERROR = 5;

    private readonly List<GameItemIconBase> _items = [];
    private float _before;
    private float _after;
    private float _length;
    private bool _firstRefresh = true;

    /// <summary>All items have icons, so there is nothing to tell.</summary>
    public event Action<int, int>? onVisibleItemsChanged { add { } remove { } }

    /// <summary>
    /// Content shorter than the view is at both ends at once. With a length of 300 and a view of
    /// 100, the upper end counts below offset 5 and the lower one above 195.
    /// </summary>
    public bool contentInUpperPosition => _length < viewLength || offset < POSITIONING_ERROR;
    public bool contentInLowerPosition => _length < viewLength || offset > _length - viewLength - POSITIONING_ERROR;

    public void init(
        IParentPanel? parentWindow, Orientation orientation, Vec2 viewPortSize, Vec2 paddings, Func<GameItemIconBase> itemInstantiator,
        Action<int, GameItemIconBase> itemInitializator, Action<GameItemIconBase> itemLiberator, bool centerByOrientation = false,
        List<GameItemIconBase>? preloadedIcons = null)
    {
        init(orientation, itemInstantiator, itemInitializator, itemLiberator, centerByOrientation);
        (_before, _after) = (paddings.x, paddings.y);
        content.Size = viewPortSize.toTamvikVector2();
        foreach (var icon in preloadedIcons ?? [])
            preload(icon);
    }

    public void initData(int count)
    {
        // Surplus icons leave from the end, so the others keep their indices. Those are filled
        // again below, because their data may have changed.
        while (_items.Count > count)
        {
            var last = _items[^1];
            _items.RemoveAt(_items.Count - 1);
            release(last);
        }
        for (int i = 0; i < _items.Count; i++)
            fill(i, _items[i]);
        while (_items.Count < count)
            _items.Add(take(_items.Count));
    }

    public void refreshContentSize()
    {
        // With paddings 10 and 20 and widths 50 and 80, the icons stand at 10 and 60 and the
        // length is 160. A vertical list runs towards negative y.
        float at = _before;
        foreach (var icon in _items)
        {
            if (isHorizontal)
                putAt(icon, at, 0);
            else
                putAt(icon, 0, -at);
            at += isHorizontal ? icon.view.width : icon.view.height;
        }
        _length = at + _after;
        resize(_length);
        if (!_firstRefresh || _items.Count == 0)
            return;
        // The wheel step is the average item length, paddings included, and is set once. An empty
        // list does not use up that one time.
        _firstRefresh = false;
        viewPort.WheelStep = _length / _items.Count;
    }

    public void scrollTo(int index)
    {
        if (_length < viewLength)
            return;
        // Adds up the icons before the wanted one, and an index past the end stops at the last
        // icon. Index 0 gives 0.
        float target = 0;
        foreach (var icon in _items.Take(Math.Min(index, _items.Count - 1)))
            target += isHorizontal ? icon.realWidth : icon.realHeight;
        moveTo(target, _length);
    }

    protected override TamvikUIZephObject wrapCopy(Element copied, bool keepsSize) => new TamvikStretchableScrollUIZephObject(copied, true, viewPort.Clips);
}
