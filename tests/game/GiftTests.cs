using engine.core;
using engine.core.gameobject.core;
using engine.core.social;
using larkmoor.actionprocessor;
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.tests;

public sealed class GiftTests : IDisposable
{
    private readonly FarmGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Nothing is sent that isn't there, and no more in a day than the park's mail carries.</summary>
    [Fact]
    public void AGiftLeavesTheBarnOnce()
    {
        game.Manager.initManagers();
        game.GoHome();
        var egg = ObjectManager.getMetaByName("product_chicken_egg")!;
        egg.sendGiftCost = 10;
        game.Manager.storageManager.addItemToStorage(egg, 5);
        var friend = GameUser.get("farm2", new SocialProfile("friend", SocialPlatform.NONE));
        foreach (int quantity in (int[])[0, 6, 2, 2])
            LarkmoorGiftManager.instance.sendFirGiftFromBarn(egg, friend, quantity);
        game.Run(1);
        Assert.Equal(3, game.Manager.storageManager.getItemQuantity(egg.id));
    }
}
