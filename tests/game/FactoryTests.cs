namespace larkmoor.tests;

/// <summary>A workshop as its player sees it: the row of places, and what he may make.</summary>
public sealed class FactoryTests : IDisposable
{
    private readonly FarmGame game = new();

    public FactoryTests()
    {
        game.Manager.initManagers();
        GameFeatures.instance.registerCommands();
        game.GoHome();
    }

    public void Dispose() => game.Dispose();

    private static long Now => GameRoot.current.clock.milliseconds / 1000;

    private FactoryBase Mill(string line, string more = "")
    {
        game.Answer($"<field><mill id='7' x='30' y='50' state='0' craft_line='{line}' {more}/></field>");
        return (FactoryBase)game.World.objects.getById(7)!;
    }

    private static string Row(FactoryBase mill) => string.Join(' ', mill.factoryQueueItems.Select(slot =>
        slot.isEmpty ? slot.removeTime > 0 ? $"until+{slot.removeTime - Now}" : "free" : slot.isImproveButton ? "offer" : slot.state.ToString().Replace("STATE_", "")));

    /// <summary>The place that ends first is the first of those that end; a real product takes it before it takes the others.</summary>
    [Fact]
    public void PlacesForAWhileStandAtTheEndOfTheRow()
    {
        var mill = Mill("""[{"id":30,"q":1}]""", $"tlcs='[{Now + 500},{Now + 900},{Now + 700}]'");
        Assert.Equal("QUEUE free free until+500 until+700 until+900 offer", Row(mill));
    }

    /// <summary>A game is won for a product, and meanwhile an answer has made the whole line anew, or the whole farm.</summary>
    [Theory]
    [InlineData("""[{"id":30,"q":1,"f":true},{"id":30,"q":1}]""", false, 1)]
    [InlineData("""[{"id":30,"q":1,"f":true},{"id":30,"q":1}]""", true, 1)]
    [InlineData("""[{"id":30,"q":1,"f":true},{"id":31,"q":1}]""", false, null)]
    [InlineData("[]", false, null)]
    public void WhoHeldAProductFindsItAgain(string line, bool isFarmNew, int? place)
    {
        var held = Mill("""[{"id":30,"q":1,"f":true},{"id":30,"q":1}]""").items[1];
        Assert.Same(held, held.current);
        if (isFarmNew)
            game.World.removeObject(held.factory!);
        var now = Mill(line);
        Assert.Equal(isFarmNew, now != held.factory);
        Assert.Same(place is { } at ? now.items[at] : null, held.current);
    }

    /// <summary>Two that run at one time never share a timer, whatever left the line before.</summary>
    [Fact]
    public void EveryProductIsReadyInTheEnd()
    {
        var mill = Mill($$"""[{"id":30,"q":1,"f":true},{"id":30,"q":1,"t":{{Now + 100}}},{"id":30,"q":1}]""");
        mill.meta.productsInCraft = 2;
        game.Manager.userManager.player.level = 5;
        mill.refreshCraftDataQueue();
        Assert.Equal("COMPLETED CRAFTING CRAFTING offer", Row(mill));
        mill.collectProduct(mill.items[0], null);
        game.Manager.storageManager.addItemToStorage(ObjectManager.getMetaByName("wheat")!, 9);
        mill.startCreateProduct(ObjectManager.getMetaByName("product_flour")!, []);
        Assert.Equal("CRAFTING CRAFTING QUEUE offer", Row(mill));
        GameRoot.current.clock.moveBy(TimeSpan.FromHours(1));
        game.Frame();
        Assert.Equal("COMPLETED COMPLETED COMPLETED offer", Row(mill));
        Assert.Equal(3, mill.items.Select(slot => slot.ticker!.tickerID).Distinct().Count());
    }

    /// <summary>The answer was under way while a product became ready.</summary>
    [Fact]
    public void WhoWaitsBeginsWhenTheOneBeforeHimIsDoneOnArrival() =>
        Assert.StartsWith("COMPLETED CRAFTING QUEUE", Row(Mill($$"""[{"id":30,"q":1,"t":{{Now - 1}}},{"id":30,"q":1},{"id":30,"q":1}]""")));

    /// <summary>Everything that is open, and what the next level brings.</summary>
    [Theory]
    [InlineData(1, "product_chicken_feed product_flour product_cow_feed")]
    [InlineData(5, "product_chicken_feed product_flour product_cow_feed product_corn_flour product_pig_feed")]
    public void RecipesOpenWithTheLevel(int level, string expected)
    {
        game.Manager.userManager.player.level = level;
        Assert.Equal(expected.Split(' ').Order(), Mill("[]").factoryCraftItemsData.Select(recipe => recipe.itemMeta!.itemName).Order());
    }

    /// <summary>Only what the relic still lacks, and only what is made here.</summary>
    [Fact]
    public void MakesTheMissingPartsOfARelic()
    {
        var relic = new ItemMeta(Json.parse("""
            { "id": 999999, "objectStates": [{ "drop": { "create": [{ "items": [{ "product_flour": { "min_quantity": -3 } }, { "product_cow_feed": { "min_quantity": -2 } }, { "product_bread": { "min_quantity": -1 } }] }] } }] }
            """));
        foreach (string part in (string[])["product_flour", "product_cow_feed", "product_bread"]) ObjectManager.getMetaByName(part)!.allowedToCraft = true;
        game.Manager.userManager.player.level = 5;
        game.Manager.storageManager.addItemToStorage(ObjectManager.getMetaByName("product_cow_feed")!, 2);
        Assert.Equal(["product_flour"], Mill("[]").getRelicsCraftData(relic).Select(recipe => recipe.itemMeta!.itemName));
    }

    /// <summary>Help points at what lies in the line already, and not at how to make another one.</summary>
    [Fact]
    public void WhatAQuestWantsMayBeReady()
    {
        const string other = """{"id":31,"q":1,"f":true}""";
        var mill = Mill($$"""[{{other}},{{other}},{{other}},{{other}},{"id":30,"q":1,"f":true}]""");
        var window = new FarmWindows(game).Open("FactoryWindow", new() { ["target"] = mill, ["executedForClass"] = "product_flour" }).loadedView!;
        game.Settle(() => window.findChildByName("PointArrowRoot") != null);
        Assert.Equal((true, false), (isPointedAt("AnchorQueue"), isPointedAt("AnchorItems")));

        bool isPointedAt(string list) => window.findChildByName(list)!.findChildByName("PointArrowRoot") != null;
    }

    /// <summary>Each answer makes the line anew while he still thinks about it.</summary>
    [Fact]
    public void WhoIsAskedForGemsCanThinkAboutIt()
    {
        string line = $$"""[{"id":30,"q":1,"t":{{Now + 600}}}]""";
        var windows = new FarmWindows(game);
        windows.Open("FactoryWindow", new() { ["target"] = Mill(line) });
        windows.Click("FactoryQueueItemIcon0/ButtonSpeedUp");
        Assert.Equal("MessageWindow", windows.Top.windowName);
        Mill(line);
        game.Run(3);
        Assert.Equal("MessageWindow", windows.Top.windowName);
        Mill("[]");
        game.Run(3);
        Assert.Equal("FactoryWindow", windows.Top.windowName);
    }
}
