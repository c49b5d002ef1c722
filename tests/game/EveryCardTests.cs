/*
 * Puts a player in one place with a filled barn and shed, presses what the shop, the help and the
 * barn offer there, and gathers the complaints. The state is written to the server first, and only
 * then is the farm opened on it. Three rounds follow: shop cards, requests for products and crops,
 * and the buttons of stored goods. They share the local function press, which clears the screen,
 * acts and judges whether anything came of it. Faults pile up in one list, joined by the server's
 * own complaints, so that a single run names them together.
 */
using engine.core.managers.location;
using engine.core.managers.shop;
using engine.core.tasks;
using larkmoor.businesslogic.inventory.views;
using larkmoor.businesslogic.shop.models;
using larkmoor.businesslogic.tasks.controllers;
using larkmoor.server;
using larkmoor.tests.deeds;
using larkmoor.world.useractions;
using Belongings = engine.core.rules.Belongings;

namespace larkmoor.tests;

/// <summary>An ordinary player presses the button of every card, wherever he may be. Something comes of each, and never an error or an empty shelf.</summary>
[Trait("speed", "slow")]
public sealed class EveryCardTests
{
    private static readonly string[] Departments = ["premium", "farm", "buildings", "decor", "other"];

    /// <summary>In place of a place's number.</summary>
    private const int AtAFriends = -1;

    private const string Barn = LarkmoorWindowProvider.StorageWindow;

    private static readonly string[] BarnButtons = ["green_button", "purple_button", "gray_button", "green_button_small", "blue_button_small"];

    /// <summary>
    /// A friend's farm, then place 0, then one case for each island.
    /// </summary>
    public static TheoryData<int> Places => [AtAFriends, 0, .. IslandLand.all.Select(island => island.id)];

    [Theory]
    [MemberData(nameof(Places))]
    public void NoButtonIsSilent(int place)
    {
        using var server = new PlayedServer();
        // A visit starts from place 0, so -1 becomes 0 here.
        server.Change(turn => turn.Farm.Location = Math.Max(place, 0));
        server.Change(Fill);
        using var farm = new PlayedFarm(server);
        farm.Settle();
        if (place == AtAFriends)
        {
            Trips.Sail(farm.Game, GameLocations.HOME, GameUser.get(Person.Guide, Person.Guide));
            farm.Settle();
        }
        // Makes sure the journey succeeded before anything is pressed: -1 must give (0, true), and
        // 0 must give (0, false).
        Assert.Equal((Math.Max(place, 0), place == AtAFriends), (farm.Game.places.currentLocation.id, farm.IsVisiting));
        var windows = new FarmWindows(farm.Farm);
        var faults = new List<string>();
        // The array fixes the choice of cards before the first purchase can change what the shop
        // offers.
        foreach (var card in Departments.SelectMany(department => farm.Game.gameShopManager!.getShopItemsByDepartments(department)).Where(card => GameContext.gameShopUtils.isAvailableForCurrentLocation(card.meta)).ToArray())
        {
            card.getBuyInfo(1, BuyInfoType.DEFAULT);
            // A card must show something to press or a reason why not: a notice, a hint, a reached
            // limit, a missing level or a locked craft. One with neither is a fault even though
            // nothing is pressed.
            var face = ShopCardFace.of(card);
            if ((face.price ?? face.money ?? face.freeButton ?? (object?)face.film) != null || face.canSearch)
                press($"buy {card.name}", () => card.buy(true, 1, false));
            else if ((face.notice ?? face.hint ?? face.countAtLimit ?? (object?)face.levelLock) == null && !face.isCraftLocked)
                faults.Add($"{card.name} has no button, and doesn't say why");
        }
        foreach (var good in ObjectManager.getAllMetasByClassName("product").Concat(ObjectManager.getAllMetasByClassName("crop")).Where(good => good.id < TriedContent.FirstId))
            press($"ask for {good.itemName}", () => LarkmoorTaskHelper.instance.handleObject(good.itemName, good.about));
        // This query runs only when the loop below reads it, so it sees the stock that the earlier
        // presses have left.
        var stored = farm.Game.storageManager.itemsStored.Values.Concat(farm.Game.shedManager!.itemsStored.Values).Where(entry => entry.quantity > 0 && !entry.itemMeta!.notShowInStorage);
        // No button leads to the barn from a friend's farm.
        foreach (string name in place == AtAFriends ? [] : stored.Select(entry => entry.description).Distinct().ToArray())
        {
            // This first look only finds out which buttons are active. Each press closes the
            // windows, so the card is fetched afresh inside the action.
            var shown = cardOf(name);
            foreach (string button in BarnButtons.Where(button => shown.findChildByName(button)!.active).ToArray())
                press($"{button} of {name} in the barn", () => windows.Click(cardOf(name).findChildByName(button)!), Barn);
        }
        faults.AddRange(server.Complaints);
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // Opens the barn with the name as its search, then waits for an active card whose title is
        // exactly that name, since a search may show others too.
        IZephObject cardOf(string name)
        {
            GameContext.windowsManager.closeAll();
            windows.Open(Barn, new() { [StorageWindow.SEARCH_ELEMENT] = name });
            IZephObject? found = null;
            farm.Farm.Settle(() => (found = windows.Find("ItemsAnchor").children[0].children.FirstOrDefault(it => it.active && (it.findChildByName("product_name") as ITextFieldZephObject)?.text == name)) != null);
            return found!;
        }

        // Everything is put back before the act: windows, tool and the mark of guidance. What is
        // seen afterwards therefore comes from this press. The window named by from was open
        // already and doesn't count as an effect.
        void press(string button, Action act, string? from = null)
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
                // An error is noted and the round goes on with the next button.
                faults.Add($"{button}: {error.Message}");
                return;
            }
            bool hasTool = GameContext.world.actionManager.currentAction is not LarkmoorUserActionSmart;
            // Silence means that all of these hold at once: no guidance, no tool in hand, no new
            // window, an idle queue and no answer awaited. A purchase that merely sends a command
            // is thus not silent.
            if (!TaskHelper.hasGuided && !hasTool && GameContext.windowsManager.openedOrOpeningWindowNames.TrueForAll(window => window == from) && farm.Queue.isIdle && farm.Processor.isAllAnswered)
                faults.Add($"{button}: nothing happens");
            // The shop gets another second to become the active window before its shelf is
            // counted.
            farm.Run(1);
            if (GameContext.windowsManager.activeWindow is { windowName: "GameShopWindow", parameters: { } asked } && asked.GetValueOrDefault("department") is string shelf
                && farm.Game.gameShopManager!.getShopItemsByDepartments(shelf, asked.GetValueOrDefault("sub_department") as string).Count == 0)
                faults.Add($"{button}: the shelf {shelf} is empty");
        }
    }

    /// <summary>Two of each kind that the barn treats alike.</summary>
    private static void Fill(Turn turn)
    {
        // Goods that agree in all these traits form one group, and two of them stand for the rest:
        // a group of ten adds two names to the barn or shed, which keeps the rounds short.
        foreach (var alike in turn.Content.Items.byName.Values.Where(item => item.id < TriedContent.FirstId && Belongings.keepingOf(item) is Keeping.Barn or Keeping.Shed)
            .GroupBy(item => (Belongings.keepingOf(item), item.canTrip, item.freeTripFrom, item.openOnLocations, item.buffType, item.superClass, item.availableOnLocations)))
        {
            foreach (var item in alike.Take(2)) (Belongings.keepingOf(item) == Keeping.Barn ? turn.Storage : turn.Shed)[item.itemName] = 3;
        }
    }
}
