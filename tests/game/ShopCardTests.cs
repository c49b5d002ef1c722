using engine.core;
using engine.core.managers.shop;
using engine.core.rules;
using engine.core.timers;

namespace larkmoor.tests;

/// <summary>Between the drawing of a card and the click on it another card, or the clock, may have changed everything.</summary>
public sealed class ShopCardTests : IDisposable
{
    private readonly FarmWindows windows = new();
    private readonly Wants wants = new();

    public void Dispose() => windows.Dispose();

    [Theory]
    [InlineData("money", "coins 700/1")]
    [InlineData("level", "level 9/1")]
    [InlineData("limit", null)]
    [InlineData("offer", null)]
    public void ACardSellsOnlyWhatCanBeBoughtNow(string lost, string? heard)
    {
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        GameContext.enoughResourceInfoHelper = wants;
        _ = GameTicker.instance; // deadlines are kept from now on
        var player = GameContext.gameManager.userManager.player;
        (player.level, player.game_coins) = (9, 5000);
        var item = GameContext.gameManager.gameShopManager!.getShopItemByName("tent")!;
        item.loadItemInfo(Json.parse($$"""{"ios": 1, "ota": {{GameRoot.current.clock.milliseconds / 1000 + 60}}}"""));
        item.getBuyInfo(1, BuyInfoType.DEFAULT);
        Assert.True(item.canViewInShopNow && item.canBuy());
        switch (lost)
        {
            case "money":
                player.game_coins = 1;
                break;
            case "level":
                player.level = 1;
                break;
            case "limit":
                item.meta.limited = 1;
                windows.Farm.Answer("<field><tent id='1' x='30' y='20'/></field>");
                break;
            case "offer":
                GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(90));
                windows.Farm.Frame();
                break;
        }
        Assert.False(item.buy(true, 1, false));
        Assert.Equal(heard, wants.Heard.FirstOrDefault());
    }
}
