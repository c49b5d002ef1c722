using engine.core.analytics;
using engine.core.managers.ads;
using larkmoor.businesslogic.energy.controllers;
using larkmoor.businesslogic.levelup.controllers;
using larkmoor.businesslogic.users.models;
using larkmoor.businesslogic.vip.models;

namespace larkmoor.businesslogic.vip.controllers;

/// <summary>Levels beside the player's own, which he rises through with points. Each makes something of his larger for good.</summary>
public sealed class VipManager : IReloadable
{
    private const string LEVEL_UP = "level_up";
    private const string SHARE_REWARD = "share_reward";
    private const string WITH_SHARE = "withAdsGold";
    private const float LEAST_PROGRESS = 0.3f;

    private readonly LevelUpScene _scene = new(static () => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.VipLevelUpWindow, null));

    private List<VipLevelItem>? _levelEntities;

    public static CommandRow levelUpCommand { get; } = new(Command.VIP_LEVEL_UP, static action => instance.processLocalVipLevelUp(action))
    {
        waits = true,
        progressDelay = 1500,
        whenOver = static _ => EnergyManager.instance.addEnergy(0), // there may be room for more now
    };

    public static VipManager instance => GameRoot.single<VipManager>();

    public LarkmoorGameUser player => (LarkmoorGameUser)GameContext.gameManager.userManager.player;
    private static Json settings => GameContext.dynamicConfig.VipSettings;
    private static RewardedVideoManager? films => GameContext.gameManager.rewardedVideoManager;

    /// <summary>A new level is being shown.</summary>
    public bool isInProcess => _scene.isOn;

    // ---- the levels ----

    public Json vipLevels => settings["vip_levels"];
    public List<VipLevelItem> levelEntities => _levelEntities ??= [.. vipLevels.Select((data, level) => new VipLevelItem(level, data))];

    /// <summary>The last one for a level that isn't known.</summary>
    public VipLevelItem? getLevelEntity(long level) =>
        level >= 0 && level < levelEntities.Count ? levelEntities[(int)level] : levelEntities.LastOrDefault();

    public VipLevelItem? currentLevelEntity => getLevelEntity(player.vipLevel);
    public bool isCustomLevelReached(long level) => level >= levelEntities.Count - 1;
    public bool isLevelReached => isCustomLevelReached(player.vipLevel);
    public float currentLevelVipExp => getVipExpRequiredForLevel(player.vipLevel);
    public float vipExpToNextLevel => getVipExpRequiredForLevel(player.vipLevel + 1);
    public float maxVipExp => getVipExpRequiredForLevel(levelEntities.Count - 1);
    public float getVipExpRequiredForLevel(long level) => VipRules.threshold(settings, level);

    /// <summary>How much of the way to the next level a bar shows. A little of it is there from the start.</summary>
    public float progressPart => isLevelReached ? 1
        : vipExpToNextLevel > currentLevelVipExp ? Math.Max(LEAST_PROGRESS, (shownExp - currentLevelVipExp) / (vipExpToNextLevel - currentLevelVipExp)) : 0;

    /// <summary>With a level that is about to come the bar is full, and not more.</summary>
    public long shownExp => (long)Math.Min(Math.Max(player.vipExp, 0), vipExpToNextLevel);

    public string progressText => isLevelReached ? $"{shownExp}" : $"{shownExp}/{vipExpToNextLevel.ToString(CultureInfo.InvariantCulture)}";

    // ---- what a level is good for ----

    public int additionalEnergy => bonus("vip_additional_energy");
    public int additionalWorldEnergy => bonus("vip_additional_world_energy");
    public int additionalAllianceEnergy => bonus("vip_additional_alliance_energy");
    public int additionalArenaEnergy => bonus("vip_additional_arena_energy");
    public float additionalPostLimit() => bonus("vip_additional_post_limit");
    public int additionalNeighboursLimit => bonus("vip_additional_neighbours_limit");

    /// <summary>How often a day a ship stays longer for nothing.</summary>
    public int shipmentProlongates => bonus("shipment_prolongates");

    /// <summary>Percents on what ships pay.</summary>
    public int additionalShipmentCoins => bonus("shipment_coins");
    public int additionalShipmentExp => bonus("shipment_exp");

    /// <summary>How often a day more an exchange post gives something.</summary>
    public int additionalExchanges() => bonus("exchanges");

    public int bonus(string mastery) => VipRules.bonus(settings, player.vipLevel, mastery);

    // ---- a new level ----

    public bool isVideoEnable => films?.adIsAvailableAndConfigAllows(settings, "video_enable") == true;
    public bool isInterstitialVideoEnable => films?.adInterstitialIsAvailableAndConfigAllows(settings, "video_enable") == true;

    public List<RewardItem> getVipLevelUpRewards(int level) => gains(level, LEVEL_UP);
    public List<RewardItem> getVipLevelUpShareRewards(int level) => gains(level, SHARE_REWARD);

    private List<RewardItem> gains(int level, string drop) => vipLevels[level]["rewards"] is { isObject: true } root && root.has(drop)
        ? GameContext.gameManager.rewardManager.collectAllRequirements(root, drop).getPositiveRewardsArray() : [];

    /// <summary>Looked at when a command or an answer is through: never in the middle of what one of them gives.</summary>
    public void checkOnLevelUp() => _scene.beginWhen(player.isSceneOwner && VipRules.canLevelUp(settings, player.vipLevel, player.vipExp));

    public void processLocalVipLevelUp(GameAction action)
    {
        long level = player.vipLevel;
        if (!VipRules.canLevelUp(settings, level, player.vipExp))
        {
            action.skip();
            endScene();
            return;
        }
        var rewards = GameContext.gameManager.rewardManager;
        var root = vipLevels[(int)level]["rewards"];
        action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(LarkmoorResourceNames.VIP_LEVEL), 1));
        if (root.has(LEVEL_UP))
            rewards.processActionRewards(null, root, LEVEL_UP, action);
        if (root.has(SHARE_REWARD) && string.Equals(action.urlVars[WITH_SHARE], "true", StringComparison.OrdinalIgnoreCase))
            rewards.processActionRewards(null, root, SHARE_REWARD, action);
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
        Analytics.trackVipLevel((int)level + 1);
        AvatarManager.instance.currentAvatar?.playLevelUpCompleteAnimation();
        endScene();
        if (films?.isAnyInterstitialAdvAvailableAndConfigAllows(isInterstitialVideoEnable) == true)
            films.viewInterstitialAd(FilmInBetween.VIP_LEVEL, withReward: false);
    }

    /// <summary>The window has gone: what it showed is given now.</summary>
    public void executeLevelUp(bool isShared, Dictionary<string, object> visualParams)
    {
        bool isTaken = GameActionProcessor.instance.actionsQueue.enqueueAction(
            Command.VIP_LEVEL_UP, new() { ["level"] = player.vipLevel.ToString(CultureInfo.InvariantCulture), [WITH_SHARE] = $"{isShared}" }, clientParams: visualParams);
        if (!isTaken)
            endScene();
    }

    public void endScene()
    {
        if (!isInProcess)
            return;
        _scene.end();
        GameContext.eventManager.dispatchOnVipLevelUpCompleted();
    }

    public void onReload() => _scene.breakOff();

    // ---- its window ----

    /// <summary>There is something to tell about VIP levels, and so a use for their badge.</summary>
    public bool hasHelp => levelEntities.Count > 1;

    public void openHelpWindow() => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.VipHelpWnd, null);
}
