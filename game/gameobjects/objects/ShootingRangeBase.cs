/*
 * Runs a game in which shots add up to a score that is then traded for prizes. A list of rolls
 * decides the shots, its first entry being the next one. Shooting and taking a reward only queue
 * commands, along with the score they were based on. The processLocal methods check that score
 * again, then change the state, or skip the action if it no longer fits. An empty list leads to a
 * request for new rolls, and taking a reward sets the score back to 0.
 */
using engine.core.xml;
using larkmoor.businesslogic.analytics.controllers;
using larkmoor.businesslogic.payments.models;
using larkmoor.businesslogic.shootingrange.models;

namespace larkmoor.gameobjects.objects;

/// <summary>A stand at which one shoots for prizes. Whoever misses takes what he has, and begins again.</summary>
public sealed partial class ShootingRangeBase(int typeId) : BuildingBase(typeId)
{
    private const uint MISSED = 0xFF0000;

    /// <summary>
    /// What objectActionStatus may be asked about; a command that isn't listed makes it throw.
    /// </summary>
    private static readonly string[] COMMANDS =
    [
        LarkmoorCommand.SHOOTING_RANGE_SHOOT, LarkmoorCommand.SHOOTING_RANGE_TAKE_REWARD, LarkmoorCommand.SHOOTING_RANGE_GENERATE_SHOTS,
        Command.MOVE, Command.CREATE, Command.CREATE_BY_VIDEO, Command.RECEIVE_ITEM_FROM_SHED, Command.ADD_ITEM_TO_SHED, Command.SELL,
    ];

    public int shootingRangeScore { get; private set; }
    public int lastShotScore { get; private set; }

    /// <summary>How the next shots go. None before the server has said it.</summary>
    public List<int>? sequenceRollOfShots { get; private set; }

    public override string openingWindowName => LarkmoorWindowProvider.ShootingRangeWindow;

    /// <summary>
    /// True as long as no such command for this stand is in the queue.
    /// </summary>
    public override bool objectActionStatus(ActionsQueue queue, string commandName) => COMMANDS.Contains(commandName)
        ? queue.getQuantityCmdCountWithObject(this, commandName) == 0
        : throw new ArgumentException("Unknown command: " + commandName);

    /// <summary>
    /// An attribute that is missing leaves its value as it was.
    /// </summary>
    public override void loadObjectInfo(XmlElement element)
    {
        if (element.attributes.find("shooting_range_score")?.value is { } score)
            shootingRangeScore = NumberHelper.IntParse(score);
        if (element.attributes.find("sequence_roll_of_shots")?.value is { } rolls)
            sequenceRollOfShots = [.. Json.parse(rolls).Select(roll => roll.asInt())];
        if (element.attributes.find("last_shot_score")?.value is { } last)
            lastShotScore = NumberHelper.IntParse(last);
        base.loadObjectInfo(element);
    }

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        openBuildWindow();
        tryGenerateSequenceRollOfShots();
    }

    // ---- shooting ----

    public int nextProbability => sequenceRollOfShots![0];
    /// <summary>
    /// A list that isn't there counts as 0 shots. nextProbability has no such guard: it needs at
    /// least one entry.
    /// </summary>
    public bool canShoot => ShootingRules.canShoot(meta, shootingRangeScore, lastShotScore, sequenceRollOfShots?.Count ?? 0);
    /// <summary>
    /// True when something for a shot is lacking, that is, when the check of its requirements
    /// brings errors.
    /// </summary>
    public bool isNeedShot => rewards.collectAllRequirements(meta.dropRoot(), ShootingRules.SHOOT).errors.Count > 0;
    public ItemMeta? shotAmmoMeta => ObjectManager.getMetaByName(meta.ammo);
    public long currentShotAmmo => shotAmmoMeta is { } ammo ? rewards.getResourceGetter(ammo) : 0;

    public int nextShootScore(int roll) => ShootingRules.points(meta, shootingRangeScore, roll);

    public void tryGenerateSequenceRollOfShots()
    {
        if (sequenceRollOfShots is null or { Count: 0 })
            generateSequenceRollOfShots();
    }

    public void generateSequenceRollOfShots() => enqueue(LarkmoorCommand.SHOOTING_RANGE_GENERATE_SHOTS);

    /// <summary>
    /// Sends the points it expects along with the score, so processLocalShoot can tell whether the
    /// action still fits.
    /// </summary>
    public void shootingRangeShoot()
    {
        if (canShoot)
            enqueue(LarkmoorCommand.SHOOTING_RANGE_SHOOT, ("shootingRangeScore", shootingRangeScore), ("nextShootScore", nextShootScore(nextProbability)));
    }

    public void processLocalGenerateShots(GameAction action)
    {
        // Rolls that are already there stay, and a further request from the queue is dropped.
        if (sequenceRollOfShots is { Count: > 0 })
            action.skip();
    }

    public void processLocalShoot(GameAction action)
    {
        // A missing value reads as -1. The list is checked before nextProbability reads from it,
        // and the var pattern always matches: it only names the points for use below. A shot
        // queued at score 30 is skipped if the score is 0 by now.
        if (action.urlVars.getInt("shootingRangeScore", -1) != shootingRangeScore || shootingRangeScore >= meta.maxScore || sequenceRollOfShots is not { Count: > 0 }
            || nextShootScore(nextProbability) is var points && action.urlVars.getInt("nextShootScore", -1) != points)
        {
            action.skip();
            return;
        }
        rewards.processActionRewards(meta, meta.dropRoot(), ShootingRules.SHOOT, action);
        // Held at the maximum: 95 and 10 points with a maximum of 100 give 100.
        shootingRangeScore = Math.Min(meta.maxScore, shootingRangeScore + points);
        LarkmoorAnalytics.shootingRangeShoot(shootingRangeScore);
        if (points == 0)
            GameContext.uiContext.showNotification(GameContext.text["shooting_range_shot_miss"], color: MISSED, time: 2);
        tryRefreshJackpotTop();
        // Removed only after the points were read from it above. If it was the last roll, new ones
        // are asked for below.
        sequenceRollOfShots.RemoveAt(0);
        lastShotScore = points;
        tryGenerateSequenceRollOfShots();
    }

    // ---- what it brings ----

    private List<ShootingRangeRewardMeta>? _rewardsMetaList;
    /// <summary>
    /// Kept from shootingRangeTakeReward until take sends it, since a dialog or a film may lie
    /// between.
    /// </summary>
    private Dictionary<string, object>? _clientParams;

    public List<ShootingRangeRewardMeta> rewardsMetaList => _rewardsMetaList ??= ShootingRules.prizes(meta).ConvertAll(prize => new ShootingRangeRewardMeta(prize));
    /// <summary>
    /// Serves as the number of prizes won: at 4, readyRewardsMeta gives the entries 2 and 3, and
    /// processLocalTakeReward works on the same two.
    /// </summary>
    public int findFirstNotReadyRewardIndex => ShootingRules.reached(rewardsMetaList.ConvertAll(prize => prize.requiredScore), shootingRangeScore);

    /// <summary>The two best that are won, or the first one as long as there is nothing.</summary>
    public List<ShootingRangeRewardMeta> readyRewardsMeta =>
        shootingRangeScore == 0 ? rewardsMetaList[..1] : rewardsMetaList[Math.Max(findFirstNotReadyRewardIndex - 2, 0)..findFirstNotReadyRewardIndex];

    public void shootingRangeTakeReward(Dictionary<string, object> clientParams, List<ShotingRangeRewardItemData> ready)
    {
        _clientParams = clientParams;
        // Without a film there is nothing to ask, so it takes at once; otherwise the dialog gets
        // tryTakeReward as a callback.
        if (!isVideoEnable)
        {
            tryTakeReward();
            return;
        }
        var gains = ready.Where(prize => prize.reward?.meta != null).Select(prize => new RewardData(prize.reward!.meta, (long)prize.reward.requiredQuantity));
        LarkmoorWindowProvider.instance.showRewardVideoDialogWindow(
            tryTakeReward, onVideoButtonClickHandler, tryTakeReward, RewardData.countsOf(gains), GameContext.text["btnTakeReward"],
            GameContext.text["RewardedVideoRewardTitle"], GameContext.text["bonusWindowVideoText_ShootingRange"], forRewardedVideo: true, closeAfterVideo: false);
    }

    public void onVideoButtonClickHandler(Action onSuccess, Action onFail) =>
        GameContext.gameManager.rewardedVideoManager?.viewAd(FilmFor.SHOOTING_RANGE, onSuccess, onFail);

    public void tryTakeReward(Dictionary<string, object?>? ignored) => tryTakeReward();

    public void tryTakeReward()
    {
        if (shootingRangeScore == 0)
            return;
        // Remembered because a film may run before take. If the score fell meanwhile, take gives
        // up; if it rose, the higher one is sent.
        int score = shootingRangeScore;
        var films = GameContext.gameManager.rewardedVideoManager;
        // take is given for both callbacks, so the reward doesn't depend on how the film ends.
        if (films?.isAnyInterstitialAdvAvailableAndConfigAllows(isInterstitialVideoEnable) == true)
            films.viewInterstitialAd(FilmInBetween.SHOOTING_RANGE, false, take, take);
        else
            take();

        void take()
        {
            if (shootingRangeScore < score)
                return; // a shot that was still under way has begun another run
            // The quantity goes along only at the full score and during a promotion;
            // processLocalTakeReward skips any other action that has one.
            if (hasPromotion && shootingRangeScore == meta.maxScore)
                enqueue(LarkmoorCommand.SHOOTING_RANGE_TAKE_REWARD, _clientParams, ("shootingRangeScore", shootingRangeScore), ("quantity", multiplierByPromotion));
            else
                enqueue(LarkmoorCommand.SHOOTING_RANGE_TAKE_REWARD, _clientParams, ("shootingRangeScore", shootingRangeScore));
        }
    }

    public void processLocalTakeReward(GameAction action)
    {
        int reached = findFirstNotReadyRewardIndex;
        // Checks the queued score anew. A first take leaves the score at 0, so a second one in the
        // queue is skipped.
        if (shootingRangeScore == 0 || reached == 0 || action.urlVars.getInt("shootingRangeScore", -1) != shootingRangeScore
            || (action.urlVars.hasItem("quantity") && (shootingRangeScore != meta.maxScore || !hasPromotion)))
        {
            action.skip();
            return;
        }
        // The best prize won is at reached - 1; the one before it follows only if at least two are
        // won.
        rewards.processActionRewards(meta, rewardsMetaList[reached - 1].jsonMeta, ShootingRules.REWARD, action);
        LarkmoorAnalytics.shootingRangeReward(reached - 2);
        if (reached > 1)
            rewards.collectAllRequirements(rewardsMetaList[reached - 2].jsonMeta, ShootingRules.REWARD, gameAction: action);
        LarkmoorAnalytics.shootingRangeReward(reached - 1);
        shootingRangeScore = 0;
        // Flights are found by the id of the item; an entry of another type is replaced by a new
        // DropParams.
        foreach (var reward in action.rewards)
            if (action.clientParams.TryGetValue($"{reward.meta!.id}", out object? flight))
                reward.dropParams = flight as DropParams ?? new DropParams();
    }

    // ---- days on which it brings more ----

    public ShootingRangePromotion? promotion =>
        GameContext.gameManager.paymentsSetManager?.paymentSetPromotionItems.GetValueOrDefault(ShootingRangePromotion.PROMOTION_NAME) as ShootingRangePromotion;

    public bool hasPromotion => promotion != null;
    /// <summary>
    /// 1 without a promotion, so superPrizeCount then stays as the prize says.
    /// </summary>
    public int multiplierByPromotion => promotion?.multiplier ?? 1;

    /// <summary>Seconds; -1 on other days.</summary>
    public long getTimeToFinishPromotion => promotion?.finishStatusOfferTime ?? -1;

    /// <summary>Of the first prize, in coins or gems.</summary>
    public long superPrizeCount => (long)(rewardsMetaList.Find(prize => prize.requiredScore == meta.maxScore)?.certainRewards
        .Find(reward => reward.meta?.currencyForShop == true)?.requiredQuantity ?? 0) * multiplierByPromotion;
}
