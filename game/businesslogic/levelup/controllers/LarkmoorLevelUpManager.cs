using engine.core.analytics;
using engine.core.events.args;
using engine.core.managers.levelup;

namespace larkmoor.businesslogic.levelup.controllers;

/// <summary>A new level: the farmer cheers, the window shows what it brings, and then it counts.</summary>
public sealed class LarkmoorLevelUpManager : LevelUpManager, IReloadable
{
    /// <summary>How the books call a gain from a new level.</summary>
    private const int LEVEL_UP_TRANSACTION = 80;

    private readonly LevelUpScene _scene = new(openLevelUpWindow);

    /// <summary>Until the first look at the player's experience, he has seen nothing of the farm to which he could return.</summary>
    private bool _isArriving;
    private bool _endsAtFarmer;

    public static LarkmoorLevelUpManager instance => GameRoot.single<LarkmoorLevelUpManager>();

    /// <summary>The command for the level that the player has just reached.</summary>
    public static CommandRow levelUpCommand { get; } = new(Command.LEVEL_UP, static action => instance.processLocalUserLevelUp(action))
    {
        waits = true,
        progressDelay = 1500,
    };

    private static bool isOwnFarm => GameContext.gameManager.userManager is { } users && users.sceneOwner == users.player;

    /// <summary>A scene that begins with the farm ends at the farmer.</summary>
    public void onArrival()
    {
        _isArriving = !isInProcess;
        _endsAtFarmer = isInProcess;
    }

    public override void checkOnLevelUp()
    {
        bool isArriving = _isArriving;
        _isArriving = false;
        if (player.exp > maxUserExp)
            player.exp = maxUserExp;
        if (isInProcess || LarkmoorGameManager.instance.vipManager.isInProcess || !isOwnFarm || isLevelReached || player.exp < 1 || player.exp < experienceToNextLevel)
            return;
        isInProcess = true;
        _endsAtFarmer = isArriving;
        _scene.begin();
    }

    public static void openLevelUpWindow() => GameEventManager.instance.dispatchOpenWindow(new WindowEventArgs(LarkmoorWindowProvider.LevelUpWindow));

    public List<RewardItem> rewardsForLeaving(int level) =>
    [
        .. rewards[level.ToString(CultureInfo.InvariantCulture)].members
            .Select(gift => new RewardItem(ObjectManager.getMetaByName(gift.Key), gift.Value.asInt(), LEVEL_UP_TRANSACTION)),
    ];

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
        _scene.end(_endsAtFarmer);
        isInProcess = _endsAtFarmer = false;
        GameEventManager.instance.dispatchOnLevelUpCompleted();
    }

    /// <summary>A scene that was broken off begins again when the farm is back.</summary>
    public void onReload()
    {
        isInProcess = _endsAtFarmer = false;
        _scene.breakOff();
    }
}
