/*
 * Checks paging, selection, filter and layout of scrollable panels, mostly over ten items from
 * "tab 0" to "tab 9". Filled makes a panel ready in a fixed order: size, icons, data, refresh.
 * Seen then reads back which items the visible icons carry. What follows "tab " in an item is what
 * Seen prints, and it also serves as the icon's width.
 */
using engine.core.ui.icons.bases;
using engine.core.ui.panel;

namespace larkmoor.tests;

/// <summary>Grids that show a list page by page.</summary>
public sealed class PanelTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<object> tabs = [.. Enumerable.Range(0, 10).Select(number => $"tab {number}")];

    public PanelTests()
    {
        WindowGame.WithoutFiles();
        GameContext.gameObjectProvider = new TamvikGameObjectProvider();
    }

    public void Dispose() => game.Dispose();

    private static T Filled<T>(T panel, IReadOnlyList<object?> items) where T : ScrollablePanelBase
    {
        panel.setupCorrection(new Vec2(200, 80), new Vec2(0, 0));
        panel.createPanelPage<Tab>();
        panel.reloadPanelData(items);
        panel.refreshPageContent();
        return panel;
    }

    /// <summary>
    /// Cuts off the four characters of "tab ". Hidden icons are left out, so a last page with two
    /// items in four cells gives "8 9".
    /// </summary>
    private static string Seen(ScrollablePanelBase panel) =>
        string.Join(" ", panel.objectsIcons!.Where(icon => icon.visible).Select(icon => ((string)icon.IconDataEntity!)[4..]));

    [Theory]
    [InlineData(0, ">>", "8 9")] // whole pages; the last one is not full
    [InlineData(0, ">>>", "8 9")]
    [InlineData(0, ">><", "4 5 6 7")]
    [InlineData(1, ">>>>>>>>", "6 7 8 9")] // one by one, until the end is in view
    [InlineData(3, ">", "3 4 5 6")]
    public void ArrowsLeadThroughTheList(int step, string clicks, string seen)
    {
        // Step 0 turns whole pages of four, from 0 to 4 to 8. Step 1 moves the start by one and
        // stops at 6, where items 6 to 9 fill the cells. Step 3 leads from 0 to 3.
        var panel = Filled(new ScrollablePanelBase(null, new Table(1, 4), step), tabs);
        foreach (char click in clicks)
        {
            if (click == '>') panel.scrollRight();
            else panel.scrollLeft();
        }
        Assert.Equal(seen, Seen(panel));
    }

    [Fact]
    public void TheListOfSomethingElseBeginsAtItsStart()
    {
        var panel = Filled(new ScrollablePanelBase(null, new Table(1, 4)), tabs);
        // The second argument names what the list belongs to. Under the same name the scroll index
        // 4 survives a reload with new objects; under another name it returns to 0.
        panel.reloadPanelData(tabs, "mill");
        panel.scrollRight();
        panel.reloadPanelData([.. tabs.Select(tab => $"{tab}")], "mill"); // made anew
        Assert.Equal(4, panel.currentScrollIndex);
        panel.reloadPanelData(tabs, "bakery");
        Assert.Equal(0, panel.currentScrollIndex);
    }

    [Fact]
    public void TheSelectionGoesWithItsItem()
    {
        var panel = Filled(new ScrollablePanelBase(null, new Table(1, 4)), tabs);
        panel.findDataAndSelect(tabs[9]);
        Assert.Equal(("8 9", "tab 9"), (Seen(panel), panel.selectedIcon?.IconDataEntity));
        // The selected item moves from place 9 to place 0, and both the selection and the scroll
        // index follow it.
        panel.reloadPanelData([tabs[9], .. tabs[..3]]);
        panel.refreshPageContent();
        Assert.Equal((0, 0), (panel.currentScrollIndex, panel.selectedIcon?.iconIndex));

        // Decides item by item: "2" leaves tab 2 alone, and as the selected tab 9 is filtered out,
        // the selection is gone.
        panel.onScrollAtStringFilterCallback += (text, tab) => ((string)tab!).EndsWith(text);
        panel.setFilter("2");
        Assert.Equal(("2", null), (Seen(panel), panel.selectedIcon));
    }

    [Fact]
    public void ACellWithAnItemOfItsOwnIsNoPartOfTheList()
    {
        var panel = new ScrollablePanelBase(null, new Table(1, 4)) { defaultData = "tab +" };
        Filled(panel, tabs);
        // The special item holds cell 0 on each page, which leaves three cells for the list: 0 1
        // 2, 3 4 5, 6 7 8, and after three clicks 9. The two cells past the end show defaultData.
        panel.applySpecificIconData(0, "tab !");
        panel.refreshPageContent();
        Assert.Equal("! 0 1 2", Seen(panel));
        for (int i = 0; i < 3; i++) panel.scrollRight();
        Assert.Equal("! 9 + +", Seen(panel));
    }

    [Fact]
    public void IconsOfTheirOwnWidthsStandSideBySideInTheMiddle()
    {
        var panel = Filled(new ResizableScrollablePanel(null, new Table(1, 3)) { centerByX = true }, ["tab 100", "tab 150", "tab 50"]);
        // The widths 100, 150 and 50 add up to 300 in a panel of 200, so the row begins at (200 -
        // 300) / 2 = -50. Each icon starts where the one before ends: -50 + 100 = 50, and 50 + 150
        // = 200.
        Assert.Equal([-50, 50, 200], panel.objectsIcons!.Select(icon => icon.view.x));
    }

    public sealed class Tab : GameItemIconBase
    {
        public Tab() => loadedView = FakeView.Make();
        /// <summary>
        /// Parsed from the item's text, so the icon must have its data before its width is asked
        /// for.
        /// </summary>
        public override float realWidth => int.Parse(((string)IconDataEntity!)[4..]);
    }
}
