using engine.core.managers.shop;
using engine.core.tasks;
using larkmoor.businesslogic.shop.models;
using larkmoor.businesslogic.tasks.controllers;
using larkmoor.world.useractions;

namespace larkmoor.tests;

/// <summary>An ordinary player presses the button of every card, wherever he may be. Something comes of each, and never an error or an empty shelf.</summary>
[Trait("speed", "slow")]
public sealed class EveryCardTests
{
    private static readonly string[] Departments = ["premium", "farm", "buildings", "decor", "other"];

    public static TheoryData<int> Places => [0, .. IslandLand.all.Select(island => island.id)];

    [Theory]
    [MemberData(nameof(Places))]
    public void NoButtonIsSilent(int place)
    {
        using var server = new PlayedServer();
        server.Look(turn => turn.Farm.Location = place);
        using var farm = new PlayedFarm(server, new(new Random(1), 0, server.Answer));
        farm.Settle();
        Assert.Equal(place, farm.Game.places.currentLocation.id);
        var faults = new List<string>();
        foreach (var card in Departments.SelectMany(department => farm.Game.gameShopManager!.getShopItemsByDepartments(department)).Where(card => GameContext.gameShopUtils.isAvailableForCurrentLocation(card.meta)).ToArray())
        {
            card.getBuyInfo(1, BuyInfoType.DEFAULT);
            var face = ShopCardFace.of(card);
            if ((face.price ?? face.money ?? face.freeButton ?? (object?)face.film) != null || face.canSearch)
                press($"buy {card.name}", () => card.buy(true, 1, false));
            else if ((face.notice ?? face.hint ?? face.countAtLimit ?? (object?)face.levelLock) == null && !face.isCraftLocked)
                faults.Add($"{card.name} has no button, and doesn't say why");
        }
        foreach (var good in ObjectManager.getAllMetasByClassName("product").Concat(ObjectManager.getAllMetasByClassName("crop")).Where(good => good.id < TriedContent.FirstId))
            press($"ask for {good.itemName}", () => LarkmoorTaskHelper.instance.handleObject(good.itemName, good.about));
        Assert.True(faults.Count == 0, string.Join('\n', faults.Concat(server.Complaints)));
        Assert.Empty(server.Complaints);

        void press(string button, Action act)
        {
            GameContext.windowsManager.closeAll();
            GameContext.world.actionManager.setDefaultAction();
            farm.Run(1.5);
            TaskHelper.hasGuided = false;
            try
            {
                act();
            }
            catch (Exception error)
            {
                faults.Add($"{button}: {error.Message}");
                return;
            }
            bool hasTool = GameContext.world.actionManager.currentAction is not LarkmoorUserActionSmart;
            if (!TaskHelper.hasGuided && !hasTool && !GameContext.windowsManager.isAnyAskedFor && farm.Queue.isIdle && farm.Processor.isAllAnswered)
                faults.Add($"{button}: nothing happens");
            farm.Run(1);
            if (GameContext.windowsManager.activeWindow is { windowName: "GameShopWindow", parameters: { } asked } && asked.GetValueOrDefault("department") is string shelf
                && farm.Game.gameShopManager!.getShopItemsByDepartments(shelf, asked.GetValueOrDefault("sub_department") as string).Count == 0)
                faults.Add($"{button}: the shelf {shelf} is empty");
        }
    }
}
