/*
 * Drives panels of tabs through simulated pointer input and checks which tab is selected and which
 * of its views are active. Each test builds a panel, sets the cell size, creates a page of icons
 * and then loads the data. refreshPageContent brings the data to the icons, which initialize over
 * later frames, so the tests await them before they touch views or click. Positions follow from
 * the cell size: with cells 150 wide, x = 150 is the second tab.
 */
using engine.core.ui.controls.subtab;
using engine.core.ui.controls.tab;
using engine.core.ui.panel;
using larkmoor.businesslogic.shop.models;
using larkmoor.businesslogic.shop.views;
using larkmoor.ui.controls.subtabs;
using larkmoor.ui.controls.tabs;

namespace larkmoor.tests;

/// <summary>Rows of tabs, clicked as a player does it.</summary>
public sealed class TabTests : IDisposable
{
    private readonly ControlGame game = new(shipped: true);

    public void Dispose() => game.Dispose();

    [Fact]
    public void AClickOpensATabUnlessItIsLockedOrEmpty()
    {
        // Four cells for three tabs, so that one cell stays empty.
        var panel = new ScrollablePanelBase(null, new Table(1, 4));
        panel.attachPanel(UIContext.gui);
        panel.setupCorrection(new Vec2(150, 50), new Vec2(0, 0));
        panel.defaultData = new WindowTabData();
        panel.createPanelPage<WindowTabIcon>();
        // The badge text is read through a delegate, so a later change of this variable reaches
        // the tab at the next refresh.
        string waiting = "3";
        panel.reloadPanelData([new WindowTabData("Crops", "shop", null, () => waiting), new WindowTabData("Trees"), new WindowTabData("Later", locked: true)]);
        panel.refreshPageContent();
        game.Await(() => panel.objectsIcons!.TrueForAll(icon => icon.initialized));
        var (crops, trees) = ((WindowTabIcon)panel.objectsIcons![0], (WindowTabIcon)panel.objectsIcons[1]);
        bool badge(WindowTabIcon tab) => tab.view.findChildByName("hud_red_badge")!.active;
        Assert.Equal((true, false), (badge(crops), badge(trees)));
        Assert.EndsWith("/items/tabs/shop.png", crops.imageItem!.url);

        game.Click(0, 0);
        Assert.Same(crops, panel.selectedIcon);
        // Pointing and pressing are kept apart here, because the enlargement to 1.05 has to be
        // seen before the press selects the tab.
        game.PointAt(150, 0);
        Assert.Equal(1.05f, trees.winTabsOff.scaleX, 0.001f);
        game.Press();
        game.Release();
        Assert.Same(trees, panel.selectedIcon);
        Assert.Equal((false, true, true, false), (crops.winTabsSelect.active, crops.winTabsOff.active, trees.winTabsSelectText.active, trees.winTabsOff.active));
        // x = 300 is the locked third tab and x = 450 the cell without data. Neither may take the
        // selection from the second.
        game.Click(300, 0);
        game.Click(450, 0);
        Assert.Same(trees, panel.selectedIcon);
        waiting = "";
        panel.refreshPageContent();
        Assert.Equal((false, true), (badge(crops), trees.winTabsSelect.active));
    }

    [Fact]
    public void ATabOfWordsIsLitWhileItIsOpenOrUnderThePointer()
    {
        var panel = new ScrollablePanelBase(null, new Table(1, 3));
        panel.attachPanel(UIContext.gui);
        panel.setupCorrection(new Vec2(250, 58), new Vec2(0, 0));
        panel.defaultData = new GameShopWindowTabData();
        panel.createPanelPage<GameShopWindowTabIcon>();
        panel.reloadPanelData([new GameShopWindowTabData("Farm"), new GameShopWindowTabData("Decor")]);
        panel.refreshPageContent();
        game.Await(() => panel.objectsIcons!.TrueForAll(icon => icon.initialized));
        game.Click(0, 0);
        Assert.Equal("Farm", lit());
        // Pointing lights the second tab beside the open one. x = 500 is the third cell, which has
        // no tab, so going there only takes that light away.
        game.PointAt(250, 0);
        Assert.Equal("Farm Decor", lit());
        game.PointAt(500, 0);
        Assert.Equal("Farm", lit());
        game.Click(250, 0);
        game.PointAt(500, 0);
        Assert.Equal("Decor", lit());

        // Both views are asked, since a tab with its lit and unlit views active together must not
        // count as lit.
        string lit() => string.Join(' ', panel.objectsIcons!.Cast<GameShopWindowTabIcon>().Where(tab => tab.winTabsSelect.active && !tab.winTabsOff.active).Select(tab => tab.winTabsSelectText.text));
    }

    [Fact]
    public void ASubTabOnALaterPageIsFoundAndSelected()
    {
        var back = ControlGame.Element("back", 10, 50);
        var row = new SubTabControl();
        string? chosen = null;
        row.selectedIconHandlerCallback += icon => chosen = ((WindowSubTabData)icon.IconDataEntity!).tabText;
        row.init(back, new Table(1, 3));
        row.setupCorrection(new Vec2(199, 50));
        row.createPanelPage<WindowSubTabIcon>();
        WindowSubTabData[] tabs = [.. "abcde".Select(letter => new WindowSubTabData($"{letter}"))];
        row.reloadPanelData(tabs[..2]);
        row.refreshPageContent();
        // The background follows the tabs up to the columns of the page: 2 x 199 = 398, but five
        // tabs in three columns give 3 x 199 = 597.
        Assert.Equal(398, back.width);
        row.reloadPanelData(tabs);
        row.refreshPageContent();
        Assert.Equal(597, back.width);
        game.Await(() => row.objectsIcons!.TrueForAll(icon => icon.initialized));
        // With three tabs to a page, index 4 lies on the second one, so the page has to turn
        // before the callback can report "e".
        row.findDataAndSelect(tabs[4]);
        Assert.Equal("e", chosen);
    }
}
