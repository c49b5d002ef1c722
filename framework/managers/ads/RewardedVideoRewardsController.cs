/*
 * Puts together what a watched film pays, keeps each unpaid reward under its number and shows them
 * one at a time. makeNewReward or loadState fills _rewards, showRewardWindow marks one in
 * _showedRewardID, and onRewardAccept queues a command for the marked one.
 * processLocalReceiveReward then pays it, removes it and offers the next. The configuration must
 * be loaded before a film is rewarded, as the lists are looked up by trigger at that moment.
 */
using engine.core.managers.location;
using engine.core.managers.transaction;
using engine.core.ui.managers;
using engine.core.ui.windows;

namespace engine.core.managers.ads;

/// <summary>
/// What films pay on top of what they are watched for. The server works out the same list for the same number, and pays it when the
/// player takes it. What he hasn't taken is shown again, one after another.
/// </summary>
public sealed class RewardedVideoRewardsController(RewardedVideoManager films)
{
    public const string INFO_REWARDS_ATTR = "ra";
    /// <summary>
    /// Used at two depths: for the map of rewards by number, and inside each of those for its
    /// items.
    /// </summary>
    public const string INFO_REWARD_ITEMS_ATTR = "rita";
    public const string INFO_LAST_REWARD_ID_ATTR = "lri";

    private const string BONUS = "additional_reward";
    private const string LIST = "view_rewards";
    /// <summary>
    /// Stands below the numbers handed out, which begin at 1 unless the server names another, so a
    /// test for &gt;= 0 tells whether a reward is marked.
    /// </summary>
    private const int NONE = -1;
    private const float NEXT_AFTER_SECONDS = 0.5f;

    /// <summary>
    /// Sorted by number, so that showNext finds the one that has waited longest at the front.
    /// </summary>
    private readonly SortedDictionary<int, RewardedVideoRewardItem> _rewards = [];
    /// <summary>
    /// The last number given out. It is raised before use, and loadState overwrites it with the
    /// server's.
    /// </summary>
    private int _lastRewardId;
    /// <summary>
    /// The reward the window was last opened for. It outlasts the window and is cleared when the
    /// reward is paid, when a fail window closes or on reload.
    /// </summary>
    private int _showedRewardID = NONE;

    public Dictionary<string, List<RewardData>> rewardsConfig { get; } = [];
    /// <summary>
    /// Kept as raw definitions, because the dice are thrown anew for each film.
    /// </summary>
    public Dictionary<string, Json> randomRewardsConfig { get; } = [];
    public List<RewardData> rewardsDefaultConfig { get; } = [];

    // ---- what the configuration says ----

    internal static List<RewardData> listOf(Json rewards) =>
        [.. rewards.members.Select(reward => new RewardData(ObjectManager.getMetaByName(reward.Key), reward.Value.asInt())).Where(reward => reward.itemMeta != null)];

    /// <summary>
    /// Needed before the configuration is read again: the default list is appended to and would pay
    /// double, and dropped triggers would stay in the other two.
    /// </summary>
    internal void clearConfig()
    {
        rewardsConfig.Clear();
        randomRewardsConfig.Clear();
        rewardsDefaultConfig.Clear();
    }

    public void loadConfig(Json node)
    {
        foreach (var (trigger, rewards) in node.members)
            rewardsConfig[trigger] = listOf(rewards);
    }

    public void loadConfigRandomRewards(Json node)
    {
        foreach (var (trigger, definition) in node.members)
            randomRewardsConfig[trigger] = definition;
    }

    public void loadConfigDefaultRewards(Json node) => rewardsDefaultConfig.AddRange(listOf(node));

    /// <summary>
    /// Null for no trigger as well as for an unknown one. The result is the configured list itself,
    /// so callers copy from it and must not change it.
    /// </summary>
    public List<RewardData>? getRewardsByTrigger(string? trigger) => string.IsNullOrEmpty(trigger) ? null : rewardsConfig.GetValueOrDefault(trigger);

    /// <summary>All that chance may bring, for who wants to know before.</summary>
    public List<RewardData>? getAllPositiveRandomRewardsByTrigger(string? trigger)
    {
        if (string.IsNullOrEmpty(trigger) || !randomRewardsConfig.TryGetValue(trigger, out var definition))
            return null;
        // Reads the first entry of the list alone and names the least quantity. An item with a
        // minimum of 0 may bring nothing and is left out; one with a minimum of 2 is shown as 2.
        return
        [
            .. from drop in definition[LIST][0]["items"]
               from entry in drop.members
               let quantity = entry.Value.getLong("min_quantity")
               where quantity >= 1
               select new RewardData(ObjectManager.getMetaByName(entry.Key), quantity),
        ];
    }

    // ---- what a film pays ----

    public bool checkPreparedRewards(int targetObjectDBID) =>
        GameContext.world?.objects.getById(targetObjectDBID) is { meta.preparedRewards: true, preparedRewards.Count: > 0 };

    /// <summary>
    /// Empty when there is no world or no such object. Whether the object may pay at all is asked
    /// in checkPreparedRewards, so go through ofObject.
    /// </summary>
    public List<RewardData> getPreparedRewards(int targetObjectDBID) =>
        [.. (GameContext.world?.objects.getById(targetObjectDBID)?.preparedRewards ?? []).Select(reward => new RewardData(ObjectManager.getMetaByName(reward.Key), reward.Value))];

    public List<RewardData> getRandomRewards(string? trigger)
    {
        var all = new List<RewardData>();
        if (string.IsNullOrEmpty(trigger) || !randomRewardsConfig.TryGetValue(trigger, out var definition))
            return all;
        // One throw unless the definition says otherwise; a count of 0 gives none.
        for (int i = definition.getInt("repeat_reward_count", 1); i > 0; i--)
        {
            var rolled = GameContext.gameManager.rewardManager.collectAllRequirements(definition, LIST, includeRandom: true).rewards;
            // An empty throw ends the series. With a count of 3 and nothing on the second throw,
            // the third isn't made and the first one's items are kept.
            if (rolled.Count == 0)
                break;
            all.AddRange(rolled.Select(reward => new RewardData(reward.meta, (long)reward.requiredQuantity)));
        }
        return all;
    }

    /// <summary>What is known before the film.</summary>
    private List<RewardData> promised(string trigger, int target) => [.. ofObject(target), .. getRewardsByTrigger(trigger) ?? [], .. rewardsDefaultConfig];

    private List<RewardData> ofObject(int target) => checkPreparedRewards(target) ? getPreparedRewards(target) : [];

    /// <summary>A film was watched: the next number gets its list, and the player sees it.</summary>
    public void makeNewReward(string trigger, int targetObjectDBID)
    {
        var reward = new RewardedVideoRewardItem(++_lastRewardId);
        // The promised parts are the same as in the preview; the throws of chance and the bonus
        // come on top. The bonus is due only when the counter stands exactly at the limit, and the
        // counter is set back later, when a reward is taken.
        reward.loadState([
            .. ofObject(targetObjectDBID), .. getRewardsByTrigger(trigger) ?? [], .. getRandomRewards(trigger),
            .. films.successCounter == RewardedVideoManager.NUMBER_VIDEOS_BEFORE_REWARD ? getRewardsByTrigger(BONUS) ?? [] : [], .. rewardsDefaultConfig,
        ]);
        // Must be stored before the window is asked for, since showRewardWindow looks it up by
        // number.
        _rewards[reward.id] = reward;
        if (LocationManager.isUnderWay)
            LocationManager.whenAshore(offerNext); // whoever took it on the way would be shown it again
        else
            showRewardWindow(reward.id);
    }

    // ---- its window ----

    /// <param name="onDiscardHandler">However he closes it.</param>
    public void showPreviewRewardWindow(string trigger, Action onAcceptHandler, Action onDiscardHandler, int targetObjectDBID)
    {
        // The window may report an answer and then its closing. The first report counts, so
        // accepting and then closing runs onAcceptHandler alone.
        bool isAnswered = false;
        var parameters = dress(VisitFriendBonusWindowType.REWARDED_VIDEO_PREVIEW, trigger, targetObjectDBID, () => answer(onAcceptHandler));
        parameters["discardHandler"] = parameters["closeHandler"] = (Action)(() => answer(onDiscardHandler));
        parameters["targetObjectDBID"] = targetObjectDBID;
        open(parameters);

        void answer(Action act)
        {
            if (isAnswered)
                return;
            isAnswered = true;
            act();
        }
    }

    public void showFailRewardWindow(string trigger, int targetObjectDBID)
    {
        // Shows what the film would have paid. Button and closing both lead on to the next waiting
        // reward.
        var parameters = dress(VisitFriendBonusWindowType.REWARDED_VIDEO_TYPE_FAIL, trigger, targetObjectDBID, onFailedRewardWindowClosed);
        parameters["closeHandler"] = (Action)onFailedRewardWindowClosed;
        open(parameters);
    }

    private ParametersCollection dress(VisitFriendBonusWindowType type, string trigger, int target, Action onAccept)
    {
        // Serves the window only: it never enters _rewards and so can't be taken. Chance isn't in
        // it, as nothing has been thrown yet.
        var reward = new RewardedVideoRewardItem(NONE);
        reward.loadState(promised(trigger, target));
        return new() { ["type"] = type, ["rewards"] = reward.visitFriendsBonusWindowData, ["acceptHandler"] = onAccept };
    }

    /// <summary>While another reward is shown, this one waits.</summary>
    /// <param name="withReceiveReward">Makes no difference.</param>
    public void showRewardWindow(int rewardID, bool withReceiveReward = true)
    {
        // Both conditions are needed: a mark left over from a closed window must not hold up the
        // next reward.
        if (_showedRewardID >= 0 && GameContext.windowsManager.hasOpenedWindow(RewardedVideoManager.CINEMA_WINDOW))
            return;
        if (!_rewards.TryGetValue(rewardID, out var reward))
            return;
        // Set before the window opens, because its handlers carry no number and read it from here.
        _showedRewardID = rewardID;
        open(new()
        {
            ["type"] = VisitFriendBonusWindowType.REWARDED_VIDEO_TYPE_SUCCESS, ["rewards"] = reward.visitFriendsBonusWindowData,
            ["acceptHandler"] = (Action)onRewardAccept, ["closeHandler"] = (Action)onRewardAccept,
        });
    }

    private static void open(ParametersCollection parameters) => GameContext.windowsManager.windowProvider.showWindow(RewardedVideoManager.CINEMA_WINDOW, parameters);

    /// <summary>Whoever plays on meanwhile isn't called away from it.</summary>
    private void offerNext() => Greetings.instance.showOwn(RewardedVideoManager.CINEMA_WINDOW, showNext);

    private void showNext()
    {
        if (_rewards.Count > 0)
            showRewardWindow(_rewards.First().Key);
    }

    // ---- taking it ----

    /// <summary>The window's button and its closing both come here.</summary>
    public void onRewardAccept()
    {
        // The reward stays in the list until the command runs. If button and closing both queue
        // one for reward 7, the first pays and removes it and the second finds nothing and is
        // skipped.
        if (_showedRewardID >= 0 && _rewards.ContainsKey(_showedRewardID))
        {
            GameActionProcessor.instance.actionsQueue.enqueueAction(
                Command.REWARDED_VIDEO_RECEIVE_REWARD, new URLVariables("reward_id", _showedRewardID.ToString(CultureInfo.InvariantCulture)));
        }
    }

    public void onRewardDecline() => onRewardAccept();

    public void onFailedRewardWindowClosed()
    {
        // Cleared first, or showRewardWindow could take the closing window for another reward and
        // refuse.
        _showedRewardID = NONE;
        showNext();
    }

    public void processLocalReceiveReward(GameAction action)
    {
        // A missing or unreadable number ends here as well as a reward already paid, so nothing is
        // paid twice.
        if (!int.TryParse(action.urlVars["reward_id"], out int id) || !_rewards.TryGetValue(id, out var reward))
        {
            action.skip();
            return;
        }
        // The round of films starts over when a reward is taken, not when it is made;
        // makeNewReward has read the counter by then.
        if (films.successCounter >= RewardedVideoManager.NUMBER_VIDEOS_BEFORE_REWARD)
            films.successCounter = 0;
        _showedRewardID = NONE;
        pay(reward.items, action);
        _rewards.Remove(id);
        TimerHelper.setTimeout(offerNext, NEXT_AFTER_SECONDS, 1);
        Analytics.rewardedFinish();
        action.events.Add(new TaskEvent("watch_bonus_video", "watch_video", 0, 1));
    }

    /// <summary>To who has bought himself free of films: what this one brings.</summary>
    internal void payWithoutFilm(string trigger, GameAction action) => pay(getRewardsByTrigger(trigger) ?? [], action);

    /// <summary>
    /// Only adds to the rewards of the action. The quantity is narrowed to int and has to fit.
    /// </summary>
    private static void pay(List<RewardData> items, GameAction action) =>
        action.rewards.AddRange(items.Select(item => new RewardItem(item.itemMeta, (int)item.quantity, TransactionManager.REWARDED_VIDEO_REWARD)));

    // ---- what the server has ----

    public void loadState(Json value)
    {
        if (value[INFO_REWARDS_ATTR] is not { exists: true } state)
            return;
        foreach (var (key, reward) in state[INFO_REWARD_ITEMS_ATTR].members)
        {
            int id = NumberHelper.IntParse(key);
            // Known rewards are refilled and new ones added, but those the server leaves out stay;
            // onReload is what empties the list.
            if (!_rewards.TryGetValue(id, out var known))
                _rewards[id] = known = new RewardedVideoRewardItem(id);
            known.loadState(reward[INFO_REWARD_ITEMS_ATTR]);
        }
        // Without a number from the server the own count goes on.
        _lastRewardId = state.getInt(INFO_LAST_REWARD_ID_ATTR, _lastRewardId);
        if (_rewards.Count > 0)
            GameContext.gameManager.whenAllHaveRead(offerNext);
    }

    /// <summary>The server names anew what waits.</summary>
    internal void onReload()
    {
        // _lastRewardId is kept, so numbers aren't given out again if the next state brings none.
        _rewards.Clear();
        _showedRewardID = NONE;
    }
}
