using engine.core.ui;
using engine.core.ui.icons.bases;
using engine.core.ui.panel.bases;

namespace tamvikwrapper.zephobjects;

/// <summary>Equal cells in lines. Only those in view have icons, so ten thousand cost as much as twenty.</summary>
public sealed class TamvikScrollUIZephObject(Element element, bool keepsSize, bool masked) : TamvikListZephObject(element, keepsSize, masked), IZephScrollObject
{
    /// <summary>The content moves by whole pixels, and so stands up to half of one beside its place: a layout unit in the smallest window.</summary>
    private const float EDGE = 1;

    private readonly SortedList<int, GameItemIconBase> _items = [];
    private IZephObject? _topShadow;
    private IZephObject? _bottomShadow;
    private float _itemWidth;
    private float _itemHeight;
    private int _lineLength = 1;
    private int _count;
    private int _beginVisibleIndex = -1;
    private int _endVisibleIndex = -1;
    private (bool before, bool behind) _more;

    /// <summary>The first and the last item in view.</summary>
    public event Action<int, int>? onVisibleItemsChanged;
    public event Action? onEndsChanged;

    public int linesPerPage { get; set; } = 1;

    public bool hasMoreBefore => !isCentered && offset > EDGE;
    public bool hasMoreBehind => !isCentered && contentLength >= viewLength && offset < contentLength - viewLength - EDGE;

    private float lineExtent => isHorizontal ? _itemWidth : _itemHeight;
    private int linesCount => (_count + _lineLength - 1) / _lineLength;

    /// <summary>
    /// The last page may have empty places, and begins with a whole line even where the view is a little wider than a page. In a narrower
    /// view the list ends with its last line: the end of a page would never be seen otherwise.
    /// </summary>
    private float contentLength
    {
        get
        {
            float all = lineExtent * linesCount, page = lineExtent * linesPerPage, seen = viewLength + lineExtent / 10;
            return linesPerPage == 1 || linesCount <= linesPerPage || all <= seen || page > seen
                ? all
                : (linesCount + linesPerPage - 1) / linesPerPage * page + Math.Max(0, viewLength - page) % lineExtent;
        }
    }

    public void init(
        IParentPanel? parentWindow, Orientation orientation, Vec2 itemSize, IZephObject? topShadow, IZephObject? bottomShadow, int lineLength,
        Func<GameItemIconBase> itemInstantiator, Action<int, GameItemIconBase> itemInitializator, Action<GameItemIconBase> itemLiberator,
        bool centerByOrientation = false, Vec2? maskViewPortShift = null)
    {
        init(orientation, itemInstantiator, itemInitializator, itemLiberator, centerByOrientation);
        (_itemWidth, _itemHeight, _lineLength) = (itemSize.x, itemSize.y, Math.Max(1, lineLength));
        (_topShadow, _bottomShadow) = (topShadow, bottomShadow);
        _topShadow?.enable = false;
        _bottomShadow?.enable = false;
        if (isHorizontal)
            content.Height = _itemHeight * _lineLength;
        else
            content.Width = _itemWidth * _lineLength;
        viewPort.WheelStep = viewPort.Step = lineExtent;
        if (maskViewPortShift is not { x: var atEnd, y: var atStart })
            return;
        if (isHorizontal)
            (viewPort.Position, viewPort.Oversize) = (new(atStart, 0, 0), new(-atStart - atEnd, 0));
        else
            (viewPort.Position, viewPort.Oversize) = (new(0, -atEnd, 0), new(0, -atStart - atEnd));
    }

    public void initData(int count)
    {
        int formerCount = _count, formerlyVisible = _endVisibleIndex - _beginVisibleIndex;
        _count = count;
        resize(contentLength);
        // An item that stays in view keeps its icon, and with it a press or an animation under way.
        var (begin, end) = visibleRange();
        releaseOutside(begin, end);
        foreach (var (index, icon) in _items.ToArray())
            fill(index, icon);
        if (begin < 0)
            (_beginVisibleIndex, _endVisibleIndex) = (-1, -1);
        else
            refreshItems(begin, end);
        refreshEnds();
        if (count < formerCount && _endVisibleIndex - _beginVisibleIndex != formerlyVisible)
            scrollTo(count - 1);
    }

    public void scrollTo(int index)
    {
        moveTo(Math.Clamp(index, 0, Math.Max(0, _count - 1)) / _lineLength * lineExtent, contentLength);
        contentMoved(false);
    }

    protected override void contentMoved(bool isFar)
    {
        var (begin, end) = visibleRange();
        if (begin >= 0 && (isFar || begin != _beginVisibleIndex || end != _endVisibleIndex))
            refreshItems(begin, end);
        refreshEnds();
    }

    /// <summary>A cell that only touches the edge of the view is not in it.</summary>
    private (int begin, int end) visibleRange()
    {
        float seen = viewLength, extent = lineExtent;
        if (_count == 0 || seen <= 0 || extent <= 0)
            return (-1, -1);
        float start = isCentered ? 0 : offset;
        int first = Math.Max(0, (int)MathF.Floor((start + EDGE) / extent));
        int last = Math.Min(linesCount - 1, (int)MathF.Ceiling((start + seen - EDGE) / extent) - 1);
        return last < first ? (-1, -1) : (first * _lineLength, Math.Min(_count, (last + 1) * _lineLength) - 1);
    }

    private void refreshItems(int begin, int end)
    {
        (_beginVisibleIndex, _endVisibleIndex) = (begin, end);
        releaseOutside(begin, end);
        for (int index = begin; index <= end; index++)
        {
            if (_items.ContainsKey(index))
                continue;
            var icon = take(index);
            _items.Add(index, icon);
            int line = index / _lineLength, inLine = index % _lineLength;
            if (isHorizontal)
                putAt(icon, _itemWidth * line, -_itemHeight * inLine);
            else
                putAt(icon, _itemWidth * inLine, -_itemHeight * line);
        }
        for (int i = 0; i < _items.Count; i++)
        {
            if (_items.Values[i].view.rawData is Node node)
                node.Index = i;
        }
        onVisibleItemsChanged?.Invoke(begin, end);
    }

    private void releaseOutside(int begin, int end)
    {
        for (int i = _items.Count - 1; i >= 0; i--)
        {
            int index = _items.Keys[i];
            if (index >= begin && index <= end && index < _count)
                continue;
            var icon = _items.Values[i];
            _items.RemoveAt(i);
            release(icon);
        }
    }

    private void refreshEnds()
    {
        var more = (before: hasMoreBefore, behind: hasMoreBehind);
        _topShadow?.active = more.before;
        _bottomShadow?.active = more.behind;
        if (more == _more)
            return;
        _more = more;
        onEndsChanged?.Invoke();
    }

    protected override TamvikUIZephObject wrapCopy(Element copied, bool keepsSize) => new TamvikScrollUIZephObject(copied, true, viewPort.Clips);
}
