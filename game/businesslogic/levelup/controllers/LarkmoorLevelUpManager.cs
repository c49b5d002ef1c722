using engine.core.analytics;
using engine.core.events.args;
using engine.core.managers.levelup;
using engine.core.managers.transaction;

namespace larkmoor.businesslogic.levelup.controllers;

/// <summary>A new level: the farmer cheers, the window shows what it brings, and then it counts.</summary>
public sealed class LarkmoorLevelUpManager : LevelUpManager, IReloadable
{
    private readonly LevelUpScene _scene = new(openLevelUpWindow);

    public static LarkmoorLevelUpManager instance => GameRoot.single<LarkmoorLevelUpManager>();

    /// <summary>The command for the level that the player has just reached.</summary>
    public static CommandRow levelUpCommand { get; } = new(Command.LEVEL_UP, static action => instance.processLocalUserLevelUp(action))
    {
        waits = true,
        progressDelay = 1500,
    };

    public override bool isInProcess => _scene.isOn;

    private static bool isOwnFarm => GameContext.gameManager.userManager is { } users && users.sceneOwner == users.player;

    public override void checkOnLevelUp()
    {
        if (player.exp > maxUserExp)
            player.exp = maxUserExp;
        _scene.beginWhen(isOwnFarm && !isLevelReached && player.exp >= 1 && player.exp >= experienceToNextLevel);
    }

    public static void openLevelUpWindow() => GameEventManager.instance.dispatchOpenWindow(new WindowEventArgs(LarkmoorWindowProvider.LevelUpWindow));

    public List<RewardItem> rewardsForLeaving(int level) =>
    [
        .. rewards[level.ToString(CultureInfo.InvariantCulture)].members
            .Select(gift => new RewardItem(ObjectManager.getMetaByName(gift.Key), gift.Value.asInt(), TransactionManager.LEVEL_UP)),
    ];

    /// <summary>The window has gone, or never came: what it tells of is given now.</summary>
    /// <param name="flights">From where the rewards fly.</param>
    public void executeLevelUp(Dictionary<string, object>? flights = null)
    {
        bool isTaken = GameActionProcessor.instance.actionsQueue.enqueueAction(
            Command.LEVEL_UP, new() { ["level"] = player.level.ToString(CultureInfo.InvariantCulture), ["withAdsGold"] = "false" }, clientParams: flights);
        if (!isTaken)
            endScene();
    }

    public override void processLocalUserLevelUp(GameAction action)
    {
        if (player.exp < getExperienceRequiredForLevel(player.level))
        {
            action.skip();
            endScene();
            return;
        }
        action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(LarkmoorResourceNames.LEVEL), 1));
        action.rewards.AddRange(rewardsForLeaving(player.level));
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
        Analytics.trackAcceptLevel(player.level + 1);
        AvatarManager.instance.currentAvatar?.playLevelUpCompleteAnimation();
        endScene();
    }

    /// <summary>However the scene ends, the player goes on where he was.</summary>
    public void endScene()
    {
        if (!isInProcess)
            return;
        _scene.end();
        GameEventManager.instance.dispatchOnLevelUpCompleted();
    }

    /// <summary>A scene that was broken off begins again when the farm is back.</summary>
    public void onReload() => _scene.breakOff();
}
