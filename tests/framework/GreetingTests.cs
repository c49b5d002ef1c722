using engine.core;
using engine.core.managers.shop;
using engine.core.ui.managers;
using Xunit;

namespace larkmoor.tests;

public sealed class GreetingTests : IDisposable
{
    private readonly CommandGame game = new(new FakeNetwork());
    private readonly List<string> seen = [];

    public GreetingTests()
    {
        GameContext.windowsManager = WindowsManager.instance;
        game.Manager.userManager.player.level = Greetings.FIRST_LEVEL;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneGreetsAndTheOthersWaitForAQuietMoment()
    {
        Announce("news", "calendar", "contests");
        Greetings.instance.show("calendar", () => { }); // taken meanwhile, so that it has nothing to show
        Assert.Equal(["news"], seen);

        CloseAll();
        game.Run(100);
        Open("shop");
        game.Run(100);
        Assert.Equal(["news", "shop"], seen);

        CloseAll();
        game.Run(1);
        Assert.Equal(["news", "shop", "contests"], seen);
    }

    [Fact]
    public void BeginnersAreLeftAloneOnceTheyPlay()
    {
        game.Manager.userManager.player.level = 3;
        Announce("news", "calendar");
        CloseAll();
        game.Run(300);
        Assert.Equal(["news"], seen);

        game.Manager.userManager.player.level = Greetings.FIRST_LEVEL;
        game.Run(1);
        Assert.Equal(["news", "calendar"], seen);
    }

    [Fact]
    public void AnOfferThatWasWithdrawnAndComesAgainIsNew()
    {
        var offer = Stub.Make<IShopItem>(("uniqItemID", "pack"), ("canShowOfferWindowNow", true), ("openSpecificShopWindow", () => seen.Add("pack")));
        game.Manager.cheatManager = new larkmoor.businesslogic.cheats.controllers.LarkmoorCheatManager();
        var offers = OfferShowManager.instance;
        for (int i = 0; i < 2; i++)
        {
            offers.addOffer(offer, isFirstIniting: true);
            offers.showOffer(offer);
            offers.showOffer(offer);
            offers.replace<IShopItem>([]);
        }
        Assert.Equal(["pack", "pack"], seen);
    }

    private void Announce(params string[] names)
    {
        foreach (string name in names)
            Greetings.instance.show(name, () => Open(name));
    }

    private void Open(string name)
    {
        seen.Add(name);
        WindowsManager.instance.openedWindows.Add(new TestWindow(null!, name, 999, isShared: true));
    }

    private static void CloseAll() => WindowsManager.instance.openedWindows.Clear();
}
