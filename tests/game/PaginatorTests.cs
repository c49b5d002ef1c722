/*
 * Checks the Paginator against a list that merely records where it is told to scroll, and
 * RewardIconBase through a small subclass that exposes its protected text. The dots are drawn on a
 * shared background element, and Dots counts those of one look that can be seen. The pointer tests
 * depend on that background lying at the origin, since they work out by themselves where a dot
 * must be.
 */
using engine.core.ui.controls.paginator;
using engine.core.ui.icons.bases;

namespace larkmoor.tests;

/// <summary>The dots under a list, and the icons of rewards.</summary>
public sealed class PaginatorTests : IDisposable
{
    private readonly ControlGame game = new(shipped: true);
    private readonly IZephObject back = ControlGame.Element("paginator_window_wood_bg_center", 165, 34);
    private readonly Goods goods = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A dot has an element for each look, and unused dots stay in the tree as well, so both the
    /// element and the one two levels above it must be active to count.
    /// </summary>
    private IEnumerable<IZephObject> Dots(string look) =>
        back.findAllChildsByName(look).Where(dot => dot.parent!.parent!.active && dot.active);

    /// <summary>
    /// With 30 items and 8 to a dot there are 4 dots, and dot 3 leads to 3 * 8 = 24. With 200 items
    /// 25 dots would be needed, but 10 is the most: dot 3 begins at item 60, which is the middle of
    /// a page, and the page at 8 * 8 = 64 is asked for. An index of -1 means the list was asked for
    /// nothing, as the dot clicked is the selected one.
    /// </summary>
    [Theory]
    [InlineData(30, 8, 10, 4, 3, 24)]
    [InlineData(200, 8, 10, 10, 3, 64)] // a dot stands for 20 items, and a page holds 8
    [InlineData(1, 1, 5, 1, 0, -1)]
    [InlineData(0, 8, 5, 1, 0, -1)]
    public void ADotLeadsToItsPage(int items, int perDot, int most, int dots, int clicked, int index)
    {
        (goods.itemsQuantity, goods.itemsPerPage) = (items, perDot);
        var area = ControlGame.Element("area");
        area.addChild(back);
        back.setPosition(0, 0, 0);
        var paginator = new Paginator(area, typeof(PaginatorIcon), goods, perDot, most, hasBorders: false);
        paginator.update(0);
        // As many dots are built as there may be at most, however few are shown, so this waits for
        // the full number.
        game.Await(() => back.findAllChildsByName("paginator_page_select").Count() == most);
        Assert.Equal((dots, 1), (Dots("paginator_page_hide").Count(), Dots("paginator_page_select").Count()));
        // Each dot takes 33, but the background doesn't shrink below 45: four dots give 132, a
        // single one 45.
        Assert.Equal(Math.Max(dots * 33, 45), back.width, 0.01);

        // The row is centred on 0. Dot 3 of 4 lies at (3 - 1.5) * 33 = 49.5.
        float x = (clicked - (dots - 1) / 2f) * 33;
        game.PointAt(x, 0);
        Assert.Equal(clicked == 0 ? 0 : 1, Dots("paginator_page_over").Count());
        // An update to the same page must leave the highlight under the pointer alone.
        paginator.update(0);
        Assert.Equal(clicked == 0 ? 0 : 1, Dots("paginator_page_over").Count());
        game.Click(x, 0);
        Assert.Equal(index, goods.Asked);
        Assert.Single(Dots("paginator_page_select"));
    }

    [Fact]
    public void ARewardSaysHowMuchAndWhereItFliesFrom()
    {
        var item = new ItemMeta(Json.parse("""{ "id": 120, "iconName": "crops/carrot", "description": "Carrot" }"""));
        var icon = new Gift();
        Assert.Throws<InvalidOperationException>(() => new Nameless().resourcePath);
        icon.attachIcon(UIContext.gui);
        // The amount is negative here and still has to be written as +40.
        icon.setup(new RewardData(item, -40));
        icon.visible = true;
        icon.loadIcon();
        game.Await(() => icon.initialized);
        Assert.Equal("+40", icon.Text);
        Assert.EndsWith("/items/crops/carrot", icon.imageItem!.url);
        Assert.Equal(["120"], icon.getVisualParams().Keys);
        float height = icon.Height;
        foreach (int paid in (int[])[5, 40]) icon.setup(new RewardData(item, paid));
        Assert.Equal(("+40", height), (icon.Text, icon.Height)); // a number that has grown is written as large
        icon.visible = false;
        Assert.Empty(icon.getVisualParams());
    }

    private sealed class Gift : RewardIconBase
    {
        public override string resourcePath => "windows/ItemCell.json";
        public override string resourceClass => "ItemCell";
        public string Text => _textRequiredQuantity.text;
        public float Height => _textRequiredQuantity.boundsMaxSize.y;
    }

    private sealed class Nameless : RewardIconBase;

    private sealed class Goods : IPaginatorTarget
    {
        public int itemsPerPage { get; set; }
        public int itemsQuantity { get; set; }
        public int currentScrollIndex { get; set; }
        public int Asked { get; private set; } = -1;

        public void scrollAtDataIndex(int index) => Asked = index;
    }
}
