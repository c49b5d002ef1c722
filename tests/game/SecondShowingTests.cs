using System.Text.RegularExpressions;
using engine.core.managers.rates;
using engine.core.managers.unions;
using engine.core.ui.managers;
using engine.core.ui.utils;
using larkmoor.businesslogic.rates.controllers;
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.businesslogic.traveller.models;
using larkmoor.managers;
using larkmoor.server;
using tamvik;

namespace larkmoor.tests;

/// <summary>Windows are made once and shown again and again. Whatever they showed in between, they look as one that was just made.</summary>
public sealed partial class SecondShowingTests : IAsyncLifetime
{
    private const int LEVEL = 30;

    /// <summary>Of each kind, those with the longest and the shortest lists.</summary>
    private const int CONTENTS = 4;

    private readonly ManualClock clock = new();
    private readonly string home = Directory.CreateTempSubdirectory("larkmoor-second").FullName;
    private GameServer server = null!;

    public async ValueTask InitializeAsync()
    {
        var farm = KeptFarms.Latest(LEVEL);
        clock.Move((KeptFarms.MomentOf(farm) - clock.GetUtcNow()).TotalSeconds);
        server = await GameServer.Start(new() { WebFolder = Path.Combine(AppContext.BaseDirectory, "assets", "web"), Clock = clock, Salt = PlayedServer.Salt });
        server.Farms.Founded += id => server.Farms.LayOut(id, farm);
    }

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        UnseenGame.Forget(home);
    }

    [Fact]
    public void AWindowForgetsWhatItShowed()
    {
        using var game = new UnseenGame(server, home, clock);
        game.Run(3);
        CloseAll(game);
        List<string> faults = [];
        int compared = 0;
        foreach (var (name, contents) in Shown())
        {
            List<List<string>> asNew = [];
            foreach (var content in contents)
            {
                WindowsManager.instance.forget(name);
                asNew.Add(Look(game, name, content));
                CloseAll(game);
            }
            for (int i = 0; i < contents.Count; i++)
            {
                // The one before was turned to the end of its lists.
                var seen = Look(game, name, contents[i]);
                var (missing, added) = (asNew[i].Except(seen).ToList(), seen.Except(asNew[i]).Where(it => !it.Contains("\"\"")).ToList()); // a picture may still have been on its way the first time
                if (missing.Count + added.Count > 0)
                    faults.Add($"{name} {i}: instead of {string.Join(", ", missing.Take(4))} it shows {string.Join(", ", added.Take(4))}");
                Use();
                game.Run(.3);
                CloseAll(game);
                compared++;
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.InRange(compared, 20, 60);
    }

    private static IEnumerable<(string window, List<ParametersCollection> contents)> Shown()
    {
        var game = LarkmoorGameManager.instance;
        yield return of(LarkmoorWindowProvider.TaskWindow, "task_id", game.taskManager!.allTasks.Values.Where(quest => quest is { isTask: true, isActiveTask: true, canCompleteTask: false }).OrderBy(quest => quest.rewardTaskItems.getPositiveRewardsArray().Count).Select(quest => (object)quest.taskId));
        yield return of(LarkmoorWindowProvider.TaskEventMapWindow, "taskEvent", game.taskEventManager!.taskEvents.Values.Where(campaign => string.IsNullOrEmpty(campaign.customTaskEventMap)));
        yield return of(LarkmoorWindowProvider.RateWindow, RateManager.paramRateItemId, LarkmoorRateManager.instance.rateItems);
        yield return of(LarkmoorWindowProvider.FactoryWindow, "target", standing<FactoryBase>().OrderBy(workshop => workshop.factoryCraftItemsData.Count));
        yield return of(LarkmoorWindowProvider.CustomizeWindow, "target", standing<ObjectBase>().Where(thing => thing.customizeSkins is { Count: > 1 }).OrderBy(thing => thing.customizeSkins!.Count));
        yield return of(LarkmoorWindowProvider.TravellerPrepareWindow, TravellerExpeditionWindowData.EXPEDITION_PARAM_NAME, ExpeditionManager.instance.expeditionsData.OrderBy(journey => journey.expeditionItem.isPreparing ? 0 : journey.expeditionItem.getRewards().Count)); // the cards of its basket keep their place while no other has any;
        yield return of(LarkmoorWindowProvider.EditUnionNameAndDescriptionWindow, "type", [EditWindowType.EDIT_UNION_NAME_TYPE, EditWindowType.EDIT_UNION_DESCRIPTION_TYPE]);

        static IEnumerable<T> standing<T>() where T : ObjectBase => GameContext.world.objects.objects.Values.OfType<T>().DistinctBy(thing => thing.itemName);

        static (string, List<ParametersCollection>) of(string window, string parameter, IEnumerable<object> contents)
        {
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
        return [.. Seen((Node)WindowsManager.instance.activeWindow!.view.rawData!, "")];
    }

    /// <summary>Each text and picture with its place. Numbers may have gone on.</summary>
    private static IEnumerable<string> Seen(Node node, string path)
    {
        if (!node.Active || node is Element { Alpha: <= 0 }) yield break;
        string what = node is Label label ? Numbers().Replace(label.Text, "#") : "";
        if (what != "" || node is Picture { Sprite: not null })
            yield return $"{path}{node.Name} \"{what}\" at {MathF.Round(node.WorldPosition.X / 8)}:{MathF.Round(node.WorldPosition.Y / 8)}";
        foreach (var child in node.Children)
            foreach (string below in Seen(child, $"{node.Name}/")) yield return below;
    }

    /// <summary>Turns every list to its end, and types into every box.</summary>
    private static void Use()
    {
        foreach (var element in All(WindowsManager.instance.activeWindow!.view).ToArray())
        {
            if (element.rawData is TextField { Enabled: true } box)
                box.Write("Anna");
            for (int i = 0; i < 9 && element.active && Onwards().IsMatch(element.name ?? "") && ButtonHelper.getButton(element)?.onClick is { } turn; i++)
                turn(element, 0, 0);
        }
    }

    private static IEnumerable<IZephObject> All(IZephObject element) => element.children.SelectMany(All).Prepend(element);

    /// <summary>Also a greeting that only waited for its turn.</summary>
    private static void CloseAll(UnseenGame game) => Assert.True(Patience.Until(static () => WindowsManager.instance is { isAnyAskedFor: false, isStill: true }, () =>
    {
        if (WindowsManager.instance.isStill)
            WindowsManager.instance.closeAll();
        game.Frame();
    }));

    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();

    [GeneratedRegex("Arrow.*(Right|Down|Bottom)|(Right|Down|Bottom).*Arrow")]
    private static partial Regex Onwards();
}
