using engine.core.ui.managers;
using larkmoor.businesslogic.shop.views;

namespace larkmoor.tests;

/// <summary>Every text of the game fits where it stands, in every language.</summary>
[Trait("speed", "slow")]
public sealed class ReadableTests : ServedGame
{
    public static TheoryData<string> Offered => [.. Languages.offered.Keys];

    private readonly HashSet<string> faults = [];

    private UnseenGame Start(string language)
    {
        server.Farms.Founded += id => server.Farms.Work(id, turn => turn.Farm.Player["language"] = language);
        return new(server, home, clock);
    }

    private void Read(UnseenGame game, string? where) => faults.UnionWith(TextAudit.Faults(game.Scene.Canvas!).Select(fault => $"{where}: {fault}"));

    [Theory]
    [MemberData(nameof(Offered))]
    public void EveryWindow(string language)
    {
        using var game = Start(language);
        game.Run(5);
        Read(game, "farm");
        foreach (string name in GameFeatures.instance.windows.Keys.Order())
        {
            if (game.Scene.OpenWindow(name, null)) Rest(name);
        }
        foreach (var quest in GameContext.gameManager.taskManager!.allTasks.Values)
        {
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.TaskWindow, new() { ["task_id"] = quest.taskId });
            game.Run(.5);
            Read(game, quest.taskName);
            if (WindowsManager.instance.activeWindow?.view.findChildByName("TaskDescriptionText") is ITextFieldZephObject speech) speech.text = quest.finishText;
            Rest(quest.taskName + " done");
        }
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.TasksListWindow);
        game.Run(1.5);
        var card = WindowsManager.instance.activeWindow!.view;
        foreach (var quest in GameContext.gameManager.taskManager!.allTasks.Values.Where(quest => quest.isTask))
        {
            ((ITextFieldZephObject)card.findChildByName("TitleLabel")!).text = quest.taskTitle;
            foreach (var goal in quest.goalsTaskData)
            {
                ((ITextFieldZephObject)card.findChildByName("GoalLabel")!).text = goal.description;
                game.Run(.05);
                Read(game, $"card of {quest.taskName}, {goal.index}");
            }
        }
        Rest("quest list");
        foreach (var quest in GameContext.gameManager.taskManager!.allTasks.Values.Where(quest => quest.isNeedShowStartPromoWindow))
        {
            quest.openPromoTaskWindow();
            game.Run(1.5);
            Read(game, quest.taskName + " announced");
            if (WindowsManager.instance.activeWindow?.view.findChildByName("DescriptionLabel") is ITextFieldZephObject speech) speech.text = quest.promoFinalDesc;
            Rest(quest.taskName + " over");
        }
        foreach (var campaign in GameContext.gameManager.taskEventManager!.taskEvents.Values)
        {
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.PromoTaskEventWindow, new() { ["taskEvent"] = campaign });
            game.Run(1.5);
            Read(game, campaign.eventName);
            foreach (string end in (string[])["done", "missed"])
            {
                if (WindowsManager.instance.activeWindow?.view.findChildByName("DescriptionLabel") is ITextFieldZephObject speech) speech.text = GameContext.text[$"{campaign.eventName}:{end}"];
                game.Run(.1);
                Read(game, $"{campaign.eventName} {end}");
            }
            WindowsManager.instance.closeAll();
            string map = string.IsNullOrEmpty(campaign.customTaskEventMap) ? LarkmoorWindowProvider.TaskEventMapWindow : LarkmoorWindowProvider.CustomTaskEventMapWindow;
            LarkmoorWindowProvider.instance.showWindow(map, new() { ["taskEvent"] = campaign });
            Rest(campaign.eventName + " map");
        }
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.GameShopWnd);
        game.Run(2);
        foreach (var (department, shelf) in GameContext.gameManager.gameShopManager!.shopItems.Values.Select(item => (item.shopDepartment, item.shopSubDepartment)).Distinct())
        {
            (WindowsManager.instance.activeWindow as GameShopWindow)?.changeTabs(department, shelf);
            game.Run(.5);
            Read(game, $"shop {department} {shelf}");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        void Rest(string name)
        {
            game.Run(1.5);
            Read(game, name);
            WindowsManager.instance.closeAll();
            game.Run(.5);
        }
    }

    [Theory]
    [MemberData(nameof(Offered))]
    public void TheFirstLessons(string language)
    {
        server.Farms.LeadsBeginners = true;
        using var game = Start(language);
        var player = new LedPlayer(game);
        player.Play(() =>
        {
            Read(game, LedPlayer.Lesson);
            return player.IsFree;
        });
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
