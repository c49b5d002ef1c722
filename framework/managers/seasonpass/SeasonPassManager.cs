using engine.core.managers.payments;

namespace engine.core.managers.seasonpass;

/// <summary>
/// A season lasts for some weeks. Its tasks bring points, points lead up a ladder, and each step has something for everybody and
/// something more for who has the golden pass. The server says which season it is and what is to be done in it.
/// </summary>
public abstract partial class SeasonPassManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string INFO_NAME_ATTR = "ina";
    public const string INFO_TIME_START_ATTR = "tsa";
    public const string INFO_TIME_END_ATTR = "tea";
    public const string INFO_DAILY_TASKS_IDS_ATTR = "idti";
    public const string INFO_TIME_NEXT_DAILY_TASKS_ATTR = "itndta";
    public const string INFO_PERIOD_TASKS_IDS_ATTR = "iptia";
    public const string INFO_NEED_SHOW_PROMO_WINDOW_ATTR = "nspwa";
    public const string INFO_NEED_SHOW_FINISH_PROMO_WINDOW_ATTR = "nsfpwa";
    public const string INFO_FINISHED_SEASON_NAME_ATTR = "fsn";
    public const string INFO_CURRENT_STATE_ATTR = "csa";
    public const string INFO_GOLD_SEASON_PASS_ATTR = "gspa";
    public const string INFO_REWARDS_COMPLETED_ATTR = "rca";
    public const string REWARD = SeasonPassRules.REWARD;
    public const string GOLDEN_REWARD = SeasonPassRules.GOLDEN_REWARD;

    protected const string PROMO_WINDOW = "SeasonPassPromoWindow";

    private const string STATE = "season_pass_data";
    private const string CHANGE_TASK = "change_task_requirements";
    private const string EVENT = "season_pass";
    private const float PROMO_DELAY = 2;

    protected SeasonPassManager() => seasonCurrentModel = new(onTick);

    private static SeasonPassManager pass => GameContext.gameManager.seasonPassManager!;
    private static RewardManager rewards => GameContext.gameManager.rewardManager;
    private static string platform => GameContext.apiManager.gamePlatform.ToString();
    private static string payerSegment => PayerManager.instance.isPayer ? "is_payer" : "is_not_payer";

    public SeasonModel seasonCurrentModel { get; }

    /// <summary>What the server names. The model may still have the one before, whose host said goodbye.</summary>
    protected Json? seasonAtHand { get; private set; }
    public bool isGoldSeasonPass { get; set; }

    /// <summary>What was taken: the points of the steps, and which of their sides.</summary>
    public Json completedRewards { get; set; } = Json.obj();

    // ---- where points and rewards fly ----

    public Vec3? seasonPointsStartPosition { get; set; }
    public Vec3? seasonPointsStartSize { get; set; }
    public Vec3? seasonPointsEndPosition { get; set; }
    public Vec3? seasonPointsEndSize { get; set; }

    // ---- the configuration ----

    public static Json SeasonsPassSettings => GameContext.dynamicConfig.SeasonsPassSettings;

    public bool seasonPassEnabled => !SocialNetworksHelper.isDisabledOnNetworks(SeasonsPassSettings["disabled_on_networks"]);
    public bool isVideoEnable => GameContext.gameManager.rewardedVideoManager?.adIsAvailableAndConfigAllows(SeasonsPassSettings, "video_enable") == true;
    public ResourceRequirements changeTaskRequirements => rewards.collectAllRequirements(SeasonsPassSettings, CHANGE_TASK);
    public bool enoughChangeTaskItemsToChangeTask => changeTaskRequirements.errors.Count == 0;
    public int changeTaskItemId => changeTaskRequirements.rewards.FirstOrDefault()?.meta?.id ?? 0;
    public Json seasonPassWindowTabs => SeasonsPassSettings["season_pass_window_tabs"];
    public Json advantagesConfig => SeasonsPassSettings["advantages"];
    public Json buyGoldSeasonPassData => SeasonsPassSettings["buy_gold_season_pass_data"];
    public int goldSeasonPassPackId => SeasonsPassSettings.getInt("gold_season_pass_pack_id");
    public int goldSeasonPassKeyId => SeasonsPassSettings.getInt("gold_season_pass_key_id");
    public int helpDialogId => SeasonsPassSettings.getInt("help_dialog_id");
    public IShopItem goldSeasonPassPackShopItem => GameContext.gameManager.gameShopManager!.createShopItem(ObjectManager.getMetaById(goldSeasonPassPackId));
    public Json seasons => SeasonsPassSettings["seasons"];
    public string backgroundImageUrl => GameContext.gameManager.seasonsManager.giveCorrectSeasonPassWindowBackground(SeasonsPassSettings);
    public bool canActiveGoldSeasonPass => GameContext.gameManager.storageManager.isEnoughItem(goldSeasonPassKeyId, 1);

    /// <summary>None when there is no season of that name.</summary>
    private Json? seasonNamed(string name) => seasons.has(name) ? seasons[name] : null;

    // ---- the sides of a step ----

    public static string getCorrectSeasonPassRewardAction(Json? step, string side) => SeasonPassRules.rewardKey(step, side, platform);
    public static string getCorrectRewardAction(Json? step) => getCorrectSeasonPassRewardAction(step, REWARD);
    public static string getCorrectGoldenRewardAction(Json? step) => getCorrectSeasonPassRewardAction(step, GOLDEN_REWARD);

    /// <summary>A side of a step shows one thing.</summary>
    internal static RewardItem? gainOf(Json step, string action) => rewards.collectAllRequirements(step, action).rewards.FirstOrDefault();

    public bool isRewardCompleted(int rewardPoints, bool isGolden, string correctRewardAction, string correctGoldenRewardAction)
    {
        string key = isGolden ? correctGoldenRewardAction : correctRewardAction;
        return NumberHelper.BoolParse(completedRewards[text(rewardPoints)].getText(key != "" ? key : isGolden ? GOLDEN_REWARD : REWARD));
    }

    private static string text(long number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- state ----

    public virtual void loadState(GameAction action)
    {
        if (StateManager.findValue(action, STATE) is not { } state)
            return;
        if (isTold(INFO_NAME_ATTR))
            seasonCurrentModel.loadConfigDataFromHash(seasonAtHand = seasonNamed(state.getText(INFO_NAME_ATTR)));
        seasonCurrentModel.setDataState(state);
        var finished = isTold(INFO_FINISHED_SEASON_NAME_ATTR) ? seasonNamed(state.getText(INFO_FINISHED_SEASON_NAME_ATTR)) : null;
        if (isTold(INFO_NEED_SHOW_PROMO_WINDOW_ATTR))
        {
            announce(seasonCurrentModel.setUIPromoStartedState);
            Analytics.trackEvent("start", EVENT, 1, payerSegment);
        }
        if (isTold(INFO_NEED_SHOW_FINISH_PROMO_WINDOW_ATTR))
        {
            announce(() =>
            {
                // Whoever took his last reward meanwhile has heard of the next host, who isn't the one to say goodbye.
                if (seasonCurrentModel.isSeasonWait)
                    seasonCurrentModel.loadConfigDataFromHash(finished);
                seasonCurrentModel.setUIPromoFinishedState();
            });
        }
        seasonCurrentModel.setTexts(finished);
        seasonCurrentModel.setIllustration(finished);
        if (isTold(INFO_GOLD_SEASON_PASS_ATTR))
            isGoldSeasonPass = state.getBool(INFO_GOLD_SEASON_PASS_ATTR);
        completedRewards = isTold(INFO_REWARDS_COMPLETED_ATTR) ? state[INFO_REWARDS_COMPLETED_ATTR].clone() : Json.obj();

        bool isTold(string key) => state[key] is { exists: true, isNull: false };
    }

    private void announce(Action setState) => TimerHelper.setTimeout(() => showPromo(setState), PROMO_DELAY, 1);

    /// <summary>Shows the window that announces a season or its end, as soon as the player has an eye for it.</summary>
    /// <param name="setState">Says which of the two.</param>
    protected abstract void showPromo(Action setState);

    public void onTick() => refreshClientData();

    public void refreshClientData()
    {
        if (seasonCurrentModel.isSeasonUndefined)
            return;
        GameContext.windowsManager.closeAllOfType(PROMO_WINDOW);
        queue.enqueueAction(Command.SEASON_PASS_REFRESH_DATA);
    }

    // ---- what the game says ----

    /// <summary>Whatever there is to see of the season just now.</summary>
    public abstract void openWindow();

    /// <param name="itemNameForDropAnimation">Only rewards of that name; none for all of them.</param>
    /// <param name="needSetEndPos">They fly to the points in the window's header.</param>
    public abstract void processDropAnimation(List<RewardItem> rewards, string? itemNameForDropAnimation, bool needSetEndPos);

    public void showHelp() => GameContext.gameManager.dialogManager.startDialog(helpDialogId);

    // ---- lists ----

    public List<SeasonPassAdvantageItemData> getAdvantagesData() => [.. advantagesConfig.Select(id => new SeasonPassAdvantageItemData(ObjectManager.getMetaById(id.asInt())))];

    public List<GoldSeasonPassRewardItemData> getBuyGoldSeasonPassData() => [.. buyGoldSeasonPassData.Select(id => new GoldSeasonPassRewardItemData(ObjectManager.getMetaById(id.asInt())))];

    /// <summary>The golden side first, and on it what is worth most. What lies high on the ladder, such as the season's own keepsake, comes before what lies low.</summary>
    public List<SeasonPassRewardsListItemData> getAllRewardsData()
    {
        var rows = new OrderedDictionary<string, SeasonPassRewardsListItemData>();
        foreach (var step in seasonCurrentModel.rewardsData)
        {
            add(step.reward, false);
            add(step.goldenReward, true);
        }
        return [.. rows.Values.Reverse().OrderByDescending(row => row.isGoldReward).ThenByDescending(row => row is { isGoldReward: true, itemMeta: { isSkinUnlock: true } or { isPremiumCurrency: true } })];

        void add(RewardItem? gain, bool isGolden)
        {
            if (gain?.meta is not { } item)
                return;
            string key = item.itemName + (isGolden ? "_golden" : "");
            if (!rows.TryGetValue(key, out var row))
                rows[key] = row = new(item, 0, false, isGolden);
            row.quantity += (long)gain.requiredQuantity;
        }
    }

    // ---- analytics ----

    /// <summary>Points are about to be added: with them the player may reach another step.</summary>
    public void onAddSeasonPassPointsSuccess(long points)
    {
        if (seasonNamed(seasonCurrentModel.name) is not { } season)
            return;
        long now = GameContext.gameManager.userManager.player.seasonPassPoints;
        int before = lastReached(now), after = lastReached(now + points);
        if (before != after)
            Analytics.trackSeasonPassLevel(after + 1);

        int lastReached(long with) => Math.Max(0, season["rewards"].Count(step => NumberHelper.IntParse(step.getText("points_count")) <= with) - 1);
    }
}
