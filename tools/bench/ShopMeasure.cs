/*
 * Puts 400 goods made from one item into the shop, then times its opening and the turning of its
 * pages. Take does everything in order and has to run before OpenMs and ScrollRatio are read. Time
 * passes only through app.Step, so each wait here is a number of steps.
 */
using engine.core;
using engine.core.ui;
using engine.core.utils;
using larkmoor.ui.windows;
using tamvik;

namespace larkmoor.bench;

/// <summary>The shop with 400 goods on one shelf: how soon it is there, and whether turning its pages stutters.</summary>
public sealed class ShopMeasure(App app)
{
    const int Goods = 400, Runs = 5, Pages = 6, PageFrames = 40, Usual = 40;

    public double OpenMs { get; private set; }
    public double ScrollRatio { get; private set; }

    public void Take()
    {
        var shop = GameContext.gameManager.gameShopManager!;
        var pot = shop.getShopItemByName("flower_pot_1")!.meta;
        for (int i = 0; i < Goods; i++) shop.shopItems[1_000_000 + i] = shop.createShopItem(pot);

        // The first opening isn't counted, as it may load what later ones find ready.
        Open();
        double[] opened = [.. Enumerable.Range(0, Runs).Select(_ =>
        {
            // Closing and settling stay outside the measured time.
            Close();
            return Measure.Milliseconds(Open);
        })];
        OpenMs = opened.Order().ElementAt(Runs / 2);
        Rest();
        ScrollRatio = Scroll();
        Close();
    }

    /// <summary>Until it has been drawn.</summary>
    void Open()
    {
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.GameShopWnd, new ParametersCollection { ["department"] = "decor", ["sub_department"] = "garden" });
        // At least one step is made, even if the window is listed as open at once.
        do app.Step();
        while (!IsOpen);
    }

    void Close()
    {
        GameContext.windowsManager.closeAll();
        Rest();
    }

    static bool IsOpen => GameContext.windowsManager.openedWindows.Count > 0;

    void Rest()
    {
        for (int i = 0; i < PageFrames; i++) app.Step();
    }

    /// <summary>What comes again in every run is the game's own doing; what comes once is the machine's.</summary>
    double Scroll()
    {
        double usual = Measure.Median(Usual, () => Measure.Milliseconds(() => app.Step()));
        double[][] runs = [.. Enumerable.Range(0, Pages).Select(_ => TurnPage())];
        // If frame 3 takes 20 ms in one run but 4 ms at best, it counts as 4. The worst such frame
        // is divided by the usual one: 4 / 2 = 2.
        return Enumerable.Range(0, PageFrames).Max(i => runs.Min(run => run[i])) / usual;
    }

    double[] TurnPage()
    {
        var (x, y, _) = UIContext.window.findChildByName("ArrowRight")!.getWorldPosition();
        // The click is queued before the first measured step, so that frame 0 already has to deal
        // with it. Height - y turns the y axis round.
        foreach (var kind in (InputKind[])[InputKind.PointerMove, InputKind.PointerDown, InputKind.PointerUp])
            app.Input.Add(new(kind) { Position = new(x, app.Height - y) });
        return [.. Enumerable.Range(0, PageFrames).Select(_ => Measure.Milliseconds(() => app.Step()))];
    }
}
