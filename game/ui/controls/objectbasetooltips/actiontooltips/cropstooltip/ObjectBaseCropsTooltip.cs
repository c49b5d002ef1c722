using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

/// <summary>What can be planted in an empty bed, three crops at a time, with their price and how many lie in the barn.</summary>
public class ObjectBaseCropsTooltip : ObjectBaseActionTooltip
{
    private const int CROPS_PER_PAGE = 3;
    private const int MAX_CROP_PAGES = 15;
    private const float CARD_WIDTH = 128;
    private const float MARGIN = 32;
    private const float DOT_WIDTH = 24;

    /// <summary>The dots stand in a strip of the sheet, above the cards.</summary>
    private const float DOTS_HEIGHT = 26;

    [Element("CropsPanel")] private readonly IZephObject cropsPanel = null!;
    [Element("CropsPanel/tail")] private readonly IZephObject tail = null!;
    [Element("CropsPanel/sheet")] private readonly IZephObject sheet = null!;
    [Element("crop_{0}", count: CROPS_PER_PAGE)] private readonly IZephObject[] cells = null!;
    [Element("PaginatorAnchor")] private readonly IZephObject paginatorAnchor = null!;
    [Element("page_{0}", count: MAX_CROP_PAGES)] private readonly IZephObject[] dots = null!;
    [Element("current_page")] private readonly IZephObject currentDot = null!;
    [Element("button_left")] private readonly IZephObject buttonLeft = null!;
    [Element("button_right")] private readonly IZephObject buttonRight = null!;

    private ObjectBaseActionTooltipItemView[] _crops = [];
    private PageDots _dots;
    private float _sheetHeight;
    private float _sheetY;
    private int _page;

    public Action<ObjectBaseCropsTooltipItemInfo>? onCropSelected { get; set; }

    protected override string layoutName => nameof(ObjectBaseCropsTooltip);

    protected override void initTooltipResources()
    {
        _crops = Array.ConvertAll(cells, cell => new ObjectBaseActionTooltipItemView(cell));
        (_sheetHeight, _sheetY) = (sheet.height, sheet.y);
        ButtonHelper.setupButton(buttonLeft, () => turnTo(_page - 1));
        ButtonHelper.setupButton(buttonRight, () => turnTo(_page + 1));
        for (int i = 0; i < dots.Length; i++)
        {
            int dot = i;
            dots[i].onMouseClick += (_, _, _) => turnTo(_dots.startOf(dot, CROPS_PER_PAGE) / CROPS_PER_PAGE);
        }
    }

    private void turnTo(int page)
    {
        _page = page;
        refreshTooltip();
    }

    protected override bool onRefresh(ObjectBase obj)
    {
        var offered = itemsFor(obj);
        int pages = (offered.Count + CROPS_PER_PAGE - 1) / CROPS_PER_PAGE;
        _page = Math.Clamp(_page, 0, Math.Max(pages - 1, 0));
        int columns = Math.Clamp(offered.Count, 1, CROPS_PER_PAGE);
        sheet.width = columns * CARD_WIDTH + MARGIN;
        for (int i = 0; i < _crops.Length; i++)
        {
            cells[i].x = (i - (columns - 1) * 0.5f) * CARD_WIDTH;
            if (offered.ElementAtOrDefault(_page * CROPS_PER_PAGE + i) is { } item)
                draw(_crops[i], item);
            else
                _crops[i].active = false;
        }
        (buttonLeft.active, buttonRight.active) = (_page > 0, _page < pages - 1);
        paginatorAnchor.active = pages > 1;
        float strip = pages > 1 ? DOTS_HEIGHT : 0;
        (sheet.height, sheet.y) = (_sheetHeight + strip, _sheetY + strip * 0.5f);
        _dots = new PageDots(offered.Count, CROPS_PER_PAGE, MAX_CROP_PAGES);
        for (int i = 0; i < dots.Length; i++)
        {
            dots[i].active = i < _dots.count;
            dots[i].x = (i - (_dots.count - 1) * 0.5f) * DOT_WIDTH;
        }
        currentDot.x = pages > 1 ? dots[_dots.dotOf(_page * CROPS_PER_PAGE)].x : 0;
        return true;
    }

    protected virtual void draw(ObjectBaseActionTooltipItemView cell, ObjectBaseCropsTooltipItemInfo item)
    {
        cell.setItemInfo(item, () => onCropSelected?.Invoke(item));
        cell.view.findChildByName("CostPanel")?.active = item.cost > 0;
        if (cell.view.findChildByName("CostLabel") is ITextFieldZephObject cost)
            cost.text = NumberHelper.formatToShortForm(item.cost);
    }

    /// <summary>Every seed that the player's level allows.</summary>
    protected virtual List<ObjectBaseCropsTooltipItemInfo> itemsFor(ObjectBase obj) =>
    [
        .. LarkmoorGameShopManager.instance.getShopCropItems()
            .Where(item => item.meta.isSeed && item.level <= GameContext.gameManager.userManager.player.level)
            .Select(item => offer(item.meta, ObjectManager.getMetaByName(item.meta.shopProduct) ?? item.meta)),
    ];

    protected ObjectBaseCropsTooltipItemInfo offer(ItemMeta item, ItemMeta stored) => new(
        item.id, ((IFarmFacts)FarmFacts.instance).stored(stored), priceOf(item, "pick") + priceOf(item, "create"), objectWorldPosition, item.pickCursor ?? item.itemName, true);

    private static long priceOf(ItemMeta item, string command) => -GameContext.gameShopUtils.getCoinsCost(item, command, producedItem: item);

    protected override void onResize(Vec3 top)
    {
        tail.x = -placeRow(
            cropsPanel, cropsPanel.x, top.y + cropsPanel.height * 0.5f, cropsPanel.height * 0.5f + DOTS_HEIGHT, sheet.width + buttonRight.width);
        paginatorAnchor.y = cropsPanel.y + _sheetY + _sheetHeight * 0.5f + DOTS_HEIGHT * 0.2f;
    }
}
