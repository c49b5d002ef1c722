/*
 * Compares how a window looks when built anew with how it looks when shown again after other
 * contents. Shown picks the windows and their contents, Look opens one and lists its visible texts
 * and pictures, and AsNew does the same after making the manager forget the window. The test goes
 * through all contents in turn, then again after a day, a reload and a trip, leaving each window
 * scrolled and typed into before its next showing. Differences are gathered in one list and
 * reported together at the end.
 */
using System.Text.RegularExpressions;
using engine.core.actionProcessor;
using engine.core.managers.location;
using engine.core.managers.rates;
using engine.core.managers.unions;
using engine.core.ui.managers;
using engine.core.ui.utils;
using larkmoor.businesslogic.buffs.controllers;
using larkmoor.businesslogic.inventory.views;
using larkmoor.businesslogic.rates.controllers;
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.businesslogic.speedrun.controllers;
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.businesslogic.traveller.models;
using larkmoor.managers;
using larkmoor.server;
using tamvik;

namespace larkmoor.tests;

/// <summary>Windows are made once and shown again and again. Whatever they showed in between, they look as one that was just made.</summary>
public sealed partial class SecondShowingTests : ServedGame
{
    /// <summary>
    /// The kept farm to play on is chosen by this level.
    /// </summary>
    private const int LEVEL = 30;

    /// <summary>Of each kind, those with the longest and the shortest lists.</summary>
    private const int CONTENTS = 4;

    public override async ValueTask InitializeAsync()
    {
        var farm = KeptFarms.Latest(LEVEL);
        // The clock is set to the farm's own moment before the server starts with it, so that the
        // farm's times still fit.
        clock.Move((KeptFarms.MomentOf(farm) - clock.GetUtcNow()).TotalSeconds);
        await base.InitializeAsync();
        // The server exists only after the base has started it, and the game that founds a farm
        // starts later, in the test. Each farm founded is overlaid with the kept one.
        server.Farms.Founded += id => server.Farms.LayOut(id, farm);
    }

    [Fact]
    public void AWindowForgetsWhatItShowed()
    {
        using var game = new UnseenGame(server, home, clock);
        game.Run(3);
        CloseAll(game);
        List<string> faults = [];
        Dictionary<string, object> last = [];
        int compared = 0;
        foreach (var (name, contents) in Shown())
        {
            // All fresh looks are taken first. AsNew throws the window away, so doing it between
            // two showings would wipe the very traces this test looks for.
            var asNew = contents.ConvertAll(content => AsNew(game, name, content));
            for (int i = 0; i < contents.Count; i++)
            {
                // The one before was turned to the end of its lists.
                Compare($"{name} {i}", asNew[i], Look(game, name, contents[i]));
                Leave(name, contents[i]);
            }
        }
        // Every comparison counts, also one without a difference. Too few means that the farm gave
        // the windows hardly any contents, and the test would pass without having looked.
        Assert.InRange(compared, 60, 150);

        // All of them were left at their ends.
        foreach (var (what, happen) in Interruptions(game))
        {
            happen();
            game.Run(3);
            // A window opened while commands are still unanswered could change under the look, so
            // the game runs on until the processor is free.
            Assert.True(Patience.Until(() => GameActionProcessor.instance is { isHeld: false, isAllAnswered: true }, game.Frame), $"No answer after {what}.");
            CloseAll(game);
            // Listed again after each interruption, because a reload or a trip replaces the
            // objects that the contents point to.
            foreach (var (name, contents) in Shown())
            {
                // What was seen last keeps its place, so it is another one's turn.
                if (contents.Find(one => !About(one).Equals(last.GetValueOrDefault(name))) is not { } content) continue;
                // Here the used window is looked at first and the fresh one built afterwards; the
                // other way round, forgetting it would remove what the interruption should be
                // tested on.
                var seen = Look(game, name, content);
                CloseAll(game);
                Compare($"{name} after {what}", AsNew(game, name, content), seen);
                // The fresh window is opened once more and left at its ends, so the next
                // interruption again meets a used one.
                Look(game, name, content);
                Leave(name, content);
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Leave(string name, ParametersCollection content)
        {
            Use();
            game.Run(.3);
            CloseAll(game);
            // Remembered per window, so that after an interruption a content other than the last
            // is shown.
            last[name] = About(content);
        }

        void Compare(string when, List<string> asNew, List<string> seen)
        {
            compared++;
            // Compared as sets, so neither order nor repeats count. With A and B as new and B and
            // C seen, A is missing and C is added. Entries with empty text are pictures; they are
            // forgiven when added, but not when missing.
            var (missing, added) = (asNew.Except(seen).ToList(), seen.Except(asNew).Where(it => !it.Contains("\"\"")).ToList()); // a picture may still have been on its way the first time
            if (missing.Count + added.Count > 0)
                faults.Add($"{when}: instead of {string.Join(", ", missing.Take(4))} it shows {string.Join(", ", added.Take(4))}");
        }
    }

    /// <summary>
    /// The actions are handed out one at a time and run by the caller, which waits and closes the
    /// windows after each.
    /// </summary>
    private IEnumerable<(string what, Action happen)> Interruptions(UnseenGame game)
    {
        yield return ("a day", () => clock.Move(24 * 3600));
        yield return ("a reload", () =>
        {
            GameContext.game!.reloadGame(null, true, true);
            game.Load();
        });
        yield return ("a trip", () =>
        {
            // First to the guide's farm, then back to the player's own, so that the windows are
            // again filled from the things standing at home.
            foreach (var host in new[] { GameUser.get(Person.Guide, Person.Guide), LarkmoorGameManager.instance.userManager.player })
            {
                deeds.Trips.Sail(LarkmoorGameManager.instance, GameLocations.HOME, host);
                Assert.True(Patience.Until(() => LarkmoorGameManager.instance.userManager.sceneOwner == host && GameContext.world is { isLoaded: true }, game.Frame), $"He never comes to {host.farmID}.");
                game.Run(3);
                CloseAll(game);
            }
        });
    }

    /// <summary>
    /// Each content made by Shown holds just one parameter, so its first value tells contents
    /// apart.
    /// </summary>
    private static object About(ParametersCollection content) => content.Values.First()!;

    private static List<string> AsNew(UnseenGame game, string name, ParametersCollection content)
    {
        WindowsManager.instance.forget(name);
        var seen = Look(game, name, content);
        CloseAll(game);
        return seen;
    }

    /// <summary>
    /// The sources with lists of differing length are sorted from short to long, since the helper
    /// at the end picks from both ends. Everything is read from the running game, so the farm must
    /// be loaded and at home.
    /// </summary>
    private static IEnumerable<(string window, List<ParametersCollection> contents)> Shown()
    {
        var game = LarkmoorGameManager.instance;
        yield return of(LarkmoorWindowProvider.TaskWindow, "task_id", game.taskManager!.allTasks.Values.Where(quest => quest is { isTask: true, isActiveTask: true, canCompleteTask: false }).OrderBy(quest => quest.rewardTaskItems.getPositiveRewardsArray().Count).Select(quest => (object)quest.taskId));
        yield return of(LarkmoorWindowProvider.TaskEventMapWindow, "taskEvent", game.taskEventManager!.taskEvents.Values.Where(campaign => string.IsNullOrEmpty(campaign.customTaskEventMap)));
        yield return of(LarkmoorWindowProvider.RateWindow, RateManager.paramRateItemId, LarkmoorRateManager.instance.rateItems);
        yield return of(LarkmoorWindowProvider.FactoryWindow, "target", standing<FactoryBase>().OrderBy(workshop => workshop.factoryCraftItemsData.Count));
        yield return of(LarkmoorWindowProvider.CustomizeWindow, "target", standing<ObjectBase>().Where(thing => thing.customizeSkins is { Count: > 1 }).OrderBy(thing => thing.customizeSkins!.Count));
        yield return of(LarkmoorWindowProvider.TravellerPrepareWindow, TravellerExpeditionWindowData.EXPEDITION_PARAM_NAME, ExpeditionManager.instance.expeditionsData.OrderBy(journey => journey.expeditionItem.isPreparing ? 0 : journey.expeditionItem.getRewards().Count)); // the cards of its basket keep their place while no other has any
        yield return of(LarkmoorWindowProvider.BuildingWindow, "target", standing<BuildingBase>());
        yield return of(LarkmoorWindowProvider.FactoryHelperWindow, "target", standing<FactoryHelperBase>());
        yield return of(LarkmoorWindowProvider.PetsShopWindow, "target", standing<PetHouseBase>());
        yield return of(LarkmoorWindowProvider.ExchangeWindow, "target", standing<ExchangePostBase>());
        yield return of(LarkmoorWindowProvider.PickDecorDescriptionWindow, "decorItem", standing<PickDecorBase>());
        yield return of(LarkmoorWindowProvider.BuyBuffWindow, "buff", LarkmoorBuffManager.instance.buffItems.Values.OrderBy(buff => LarkmoorBuffManager.instance.getBuyBuffIconData(buff).Count));
        yield return of(LarkmoorWindowProvider.ShipmentOrderWindow, "order", ShipmentManager.instance.orders);
        yield return of(LarkmoorWindowProvider.SpeedrunWindow, "speedrun", SpeedrunManager.instance.speedruns.Values);
        yield return of(LarkmoorWindowProvider.BestSeasonRateWindow, RateManager.paramRateKeyId, LarkmoorRateManager.instance.bestSeasonsRateItems.Select(rate => rate.rateKey!));
        yield return of(LarkmoorWindowProvider.LocationWindow, "location", IslandLand.all.Select(island => GameLocations.getLocationById(island.id)!));
        yield return of(LarkmoorWindowProvider.LoadedProductsBoatWindow, "location", IslandLand.all.Select(island => (object)island.id));
        yield return of(LarkmoorWindowProvider.GameShopWnd, "department", ["premium", "farm", "buildings", "decor", "other"]);
        yield return of(LarkmoorWindowProvider.StorageWindow, StorageWindow.SEARCH_ELEMENT, ["", "ea"]);
        yield return of(LarkmoorWindowProvider.GiftFreeWindow, "user", game.neighborsManager.allNeighbours);
        yield return of(LarkmoorWindowProvider.UserInfoWindow, "user", game.neighborsManager.allNeighbours);
        yield return of(LarkmoorWindowProvider.WishListWindow, "wishItem", goods());
        yield return of(LarkmoorWindowProvider.GiftSendWindow, "giftedItem", goods());
        yield return of(LarkmoorWindowProvider.EditUnionNameAndDescriptionWindow, "type", [EditWindowType.EDIT_UNION_NAME_TYPE, EditWindowType.EDIT_UNION_DESCRIPTION_TYPE]);

        // One of each kind of thing is enough; ten equal barns would only push other contents out
        // of the choice.
        static IEnumerable<T> standing<T>() where T : ObjectBase => GameContext.world.objects.objects.Values.OfType<T>().DistinctBy(thing => thing.itemName);

        static IEnumerable<ItemMeta> goods() => LarkmoorGameManager.instance.storageManager.itemsStored.Values.Where(entry => entry is { quantity: > 0, itemMeta.giftFromBarn: true }).Select(entry => entry.itemMeta!);

        static (string, List<ParametersCollection>) of(string window, string parameter, IEnumerable<object> contents)
        {
            // With a to f sorted from short to long, the choice is f, e, a, b and then f again, so
            // the longest also follows a short one. Two give b, a, b; one stays alone, and none
            // gives an empty list.
            var all = contents.ToList();
            // The longest first, so that the others follow it.
            var chosen = all.TakeLast(CONTENTS / 2).Reverse().Concat(all.SkipLast(CONTENTS / 2).Take(CONTENTS / 2)).ToList();
            // The first one comes back, but for one alone: that keeps its place, as it should.
            return (window, [.. chosen.Concat(chosen.Take(chosen.Count - 1).Take(1)).Select(content => new ParametersCollection { [parameter] = content })]);
        }
    }

    private static List<string> Look(UnseenGame game, string name, ParametersCollection content)
    {
        LarkmoorWindowProvider.instance.showWindow(name, content);
        Assert.True(Patience.Until(() => WindowsManager.instance is { activeWindow: not null, isStill: true }, game.Frame), name);
        game.Run(1);
        // The window was there when the wait ended, but it may have closed itself during the
        // second that followed.
        Assert.True(WindowsManager.instance.activeWindow != null, $"{name} has nothing to show");
        // Read into a list at once, because the nodes are walked lazily and the window is closed
        // soon after.
        return [.. Seen((Node)WindowsManager.instance.activeWindow!.view.rawData!, "")];
    }

    /// <summary>Each text and picture with its place. Numbers may have gone on.</summary>
    private static IEnumerable<string> Seen(Node node, string path)
    {
        // A hidden or fully transparent node takes everything below it out of the list.
        if (!node.Active || node is Element { Alpha: <= 0 }) yield break;
        // "12 / 30" becomes "# / #", so counters and clocks that run on make no difference.
        string what = node is Label label ? Numbers().Replace(label.Text, "#") : "";
        if (what != "" || node is Picture { Sprite: not null })
            yield return $"{path}{node.Name} \"{what}\" at {MathF.Round(node.WorldPosition.X / 8)}:{MathF.Round(node.WorldPosition.Y / 8)}";
        // Only the direct parent's name is passed down, so an entry reads like "Panel/Title"
        // however deep it lies. Places are rounded to steps of 8 units: 80 and 83 both give 10.
        foreach (var child in node.Children)
            foreach (string below in Seen(child, $"{node.Name}/")) yield return below;
    }

    /// <summary>Turns every list to its end, and types into every box.</summary>
    private static void Use()
    {
        // Copied first, as turning pages and typing can change the tree while it is being walked.
        foreach (var element in All(WindowsManager.instance.activeWindow!.view).ToArray())
        {
            if (element.rawData is TextField { Enabled: true } box)
                box.Write("Anna");
            // At most nine turns for each arrow, for a list may go round without end. The button
            // is looked up again every time, and turning stops as soon as the arrow disappears.
            for (int i = 0; i < 9 && element.active && Onwards().IsMatch(element.name ?? "") && ButtonHelper.getButton(element)?.onClick is { } turn; i++)
                turn(element, 0, 0);
        }
    }

    /// <summary>
    /// The element itself comes first, then its children in depth, hidden ones too.
    /// </summary>
    private static IEnumerable<IZephObject> All(IZephObject element) => element.children.SelectMany(All).Prepend(element);

    /// <summary>Also a greeting that only waited for its turn.</summary>
    private static void CloseAll(UnseenGame game) => Assert.True(Patience.Until(static () => WindowsManager.instance is { isAnyAskedFor: false, isStill: true }, () =>
    {
        // Asked only while nothing moves, and again whenever another window has come up meanwhile;
        // a frame passes each time so that closing can go on.
        if (WindowsManager.instance.isStill)
            WindowsManager.instance.closeAll();
        game.Frame();
    }));

    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();

    /// <summary>
    /// Fits names such as "ArrowRightTab" or "DownArrow", but none that only points left or up.
    /// </summary>
    [GeneratedRegex("Arrow.*(Right|Down|Bottom)|(Right|Down|Bottom).*Arrow")]
    private static partial Regex Onwards();
}
