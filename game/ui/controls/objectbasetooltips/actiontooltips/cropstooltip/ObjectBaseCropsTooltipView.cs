using engine.core.ui.controls.paginator;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

/// <summary>A sheet with three cards at a time. It is as wide as there are cards, and has dots when there are more.</summary>
public class ObjectBaseCropsTooltipView : ElementControl
{
    private const int CROPS_PER_PAGE = 3;
    private const int MAX_CROP_PAGES = 15;
    private const float CARD_WIDTH = 128;
    private const float MARGIN = 32;
    private const float DOT_WIDTH = 24;

    /// <summary>The dots stand in a strip of the sheet, above the cards.</summary>
    private const float DOTS_HEIGHT = 26;

    [Element("CropsPanel/tail")] private readonly IZephObject tail = null!;
    [Element("CropsPanel/sheet")] private readonly IZephObject sheet = null!;
    [Element("crop_{0}", count: CROPS_PER_PAGE)] private readonly IZephObject[] cells = null!;
    [Element("PaginatorAnchor")] private readonly IZephObject paginatorAnchor = null!;
    [Element("page_{0}", count: MAX_CROP_PAGES)] private readonly IZephObject[] dots = null!;
    [Element("current_page")] private readonly IZephObject currentDot = null!;
    [Element("button_left")] private readonly IZephObject buttonLeft = null!;
    [Element("button_right")] private readonly IZephObject buttonRight = null!;

    private readonly ObjectBaseCropsTooltipItemView[] _cards;
    private readonly float _sheetHeight;
    private readonly float _sheetY;

    private IReadOnlyList<ObjectBaseCropsTooltipIconInfo> _crops = [];
    private PageDots _dots;
    private int _page;

    public ObjectBaseCropsTooltipView(IZephObject view) : this(view, static card => new ObjectBaseCropsTooltipItemView(card))
    {
    }

    protected ObjectBaseCropsTooltipView(IZephObject view, Converter<IZephObject, ObjectBaseCropsTooltipItemView> makeCard) : base(view)
    {
        _cards = Array.ConvertAll(cells, makeCard);
        (_sheetHeight, _sheetY) = (sheet.height, sheet.y);
        ButtonHelper.setupButton(buttonLeft, () => turnTo(_page - 1));
        ButtonHelper.setupButton(buttonRight, () => turnTo(_page + 1));
        for (int i = 0; i < dots.Length; i++)
        {
            int dot = i;
            dots[i].onMouseClick += (_, _, _) => turnTo(_dots.startOf(dot, CROPS_PER_PAGE) / CROPS_PER_PAGE);
        }
    }

    [field: Element("CropsPanel")] public IZephObject cropsPanel { get; } = null!;

    public float width => sheet.width + buttonRight.width;

    /// <summary>From the middle of the row to its upper edge.</summary>
    public float reach => cropsPanel.height * 0.5f + DOTS_HEIGHT;

    /// <summary>A list that is told anew stays at the page where it was, as long as there is one.</summary>
    public void setCropsData(IReadOnlyList<ObjectBaseCropsTooltipIconInfo> crops)
    {
        _crops = crops;
        turnTo(_page);
    }

    /// <param name="shift">How far it stands beside its object, to which its tail points.</param>
    public void lean(float shift) => tail.x = -shift;

    /// <summary>The dots go with the row.</summary>
    public void refreshCropsListPosition() => paginatorAnchor.y = cropsPanel.y + _sheetY + _sheetHeight * 0.5f + DOTS_HEIGHT * 0.2f;

    private void turnTo(int page)
    {
        int pages = (_crops.Count + CROPS_PER_PAGE - 1) / CROPS_PER_PAGE;
        _page = Math.Clamp(page, 0, Math.Max(pages - 1, 0));
        int columns = Math.Clamp(_crops.Count, 1, CROPS_PER_PAGE);
        sheet.width = columns * CARD_WIDTH + MARGIN;
        for (int i = 0; i < _cards.Length; i++)
        {
            cells[i].x = (i - (columns - 1) * 0.5f) * CARD_WIDTH;
            if (_crops.ElementAtOrDefault(_page * CROPS_PER_PAGE + i) is { } crop)
                _cards[i].setItemInfo(crop.itemData, () => crop.onItemClickAction?.Invoke(crop.itemData));
            else
                _cards[i].active = false;
        }
        (buttonLeft.active, buttonRight.active) = (_page > 0, _page < pages - 1);
        showDots(pages > 1);
    }

    private void showDots(bool hasPages)
    {
        paginatorAnchor.active = hasPages;
        float strip = hasPages ? DOTS_HEIGHT : 0;
        (sheet.height, sheet.y) = (_sheetHeight + strip, _sheetY + strip * 0.5f);
        _dots = new PageDots(_crops.Count, CROPS_PER_PAGE, MAX_CROP_PAGES);
        for (int i = 0; i < dots.Length; i++)
        {
            dots[i].active = i < _dots.count;
            dots[i].x = (i - (_dots.count - 1) * 0.5f) * DOT_WIDTH;
        }
        currentDot.x = hasPages ? dots[_dots.dotOf(_page * CROPS_PER_PAGE)].x : 0;
    }
}
