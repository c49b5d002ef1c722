using engine.core.ui.managers;
using engine.core.ui.windows;

namespace engine.core.managers.groupgiftmanager;

/// <summary>A present for whoever came by the link of the game's group. It is shown once the game is ready, and taken by closing its window.</summary>
public abstract class GroupLinkManager : StateManager, IQueuedActionObject
{
    protected const string GROUP_GIFT_ITEMS_ATTR = "gitems";

    protected Json? _groupBonusDATA { get; set; }

    protected override string elementName => "group_bonus_data";

    protected override void read(Json json)
    {
        _groupBonusDATA = json;
        GameContext.gameManager.readyManager.tryProcessTask("show_group_reward", 0, _ => Greetings.instance.show("present", showRewardWindow));
    }

    public void showRewardWindow()
    {
        if (_groupBonusDATA?[GROUP_GIFT_ITEMS_ATTR] is not { count: > 0 } items)
            return;
        var rewards = items.Where(entry => ObjectManager.getMetaByName(entry.getText("name")) != null)
            .GroupBy(entry => entry.getText("name")).ToDictionary(same => same.Key, same => same.Sum(entry => entry.getInt("count")));
        GameContext.windowsManager.windowProvider.showWindow("VisitFriendBonusSpecialWindow", new ParametersCollection
        {
            ["type"] = VisitFriendBonusWindowType.GROUP_GIFT_REWARD_TYPE,
            ["closeHandler"] = (Action<Dictionary<string, object>>)giveGroupPresent,
            ["rewards"] = rewards,
            ["title"] = _groupBonusDATA.getTextOrNull("title"),
        });
    }

    /// <param name="clientParams">Where the rewards start to fly, by item.</param>
    public void giveGroupPresent(Dictionary<string, object>? clientParams) => GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(
        Command.GROUP_GIVE_PRESENT, null, this, clientParams: clientParams);

    public abstract void processLocalGiveGroupPresent(GameAction action);

    /// <summary>For pages around the game that have a button of their own.</summary>
    public static void amazonButtonClick() => GameContext.gameManager.taskManager?.generateFakeEventAction("button_click", "amazon_button");
}
