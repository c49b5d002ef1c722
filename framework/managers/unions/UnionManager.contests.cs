/*
 * Finds the contest that runs in a rate and brings the player the prizes of contests. The
 * configuration is indexed on first use by rate key and contest id, and the last running contest
 * found is remembered, so that most questions need no search. A prize goes from
 * loadContestsRewardsInfo through tryShowRewardWindow and Greetings to showReward; closing that
 * window calls receiveCustomerReward, which enqueues the command that claims it. _contestsRewards
 * and _rewardCompleted keep a prize from being offered twice.
 */
using engine.core.rules.clans;
using engine.core.ui.managers;
using engine.core.ui.windows;
using static engine.core.actionProcessor.Command;

namespace engine.core.managers.unions;

// Contests between clans, by the score that they are about.
public abstract partial class UnionManager
{
    private Dictionary<string, Json> _ratesDataAsDictionary = [];
    private Dictionary<string, Dictionary<int, Json>> _contestDataByContestIdAsDictionary = [];
    private readonly Dictionary<string, int> _currentContestIdByRateKey = [];
    private Json? _anyActiveContest;

    /// <summary>What was offered since the program began, and what was taken of it.</summary>
    protected Dictionary<string, Dictionary<string, int>> _contestsRewards { get; } = [];
    protected Dictionary<string, bool> _rewardCompleted { get; } = [];

    private static Json contestSettings => GameContext.dynamicConfig.UnionsContestRateSettings;
    private static long serverSecond => TimeManager.instance.currentServerTimeInSeconds();

    public Json ratesData => contestSettings["rates_data"];

    /// <summary>
    /// An empty result is not kept, so the index is built again at the next read until the
    /// configuration has rates. Once filled it stays, and later changes of the configuration don't
    /// reach it. A rate_key that occurs twice makes ToDictionary throw.
    /// </summary>
    public Dictionary<string, Json> ratesDataAsDictionary => _ratesDataAsDictionary.Count > 0
        ? _ratesDataAsDictionary : _ratesDataAsDictionary = ratesData.Where(rate => !rate.isNull).ToDictionary(rate => rate.getText("rate_key"));

    /// <summary>
    /// A contest_id must be unique within its rate but may return in another one, which is why the
    /// ids are nested under the rate key.
    /// </summary>
    public Dictionary<string, Dictionary<int, Json>> contestDataByContestIdAsDictionary => _contestDataByContestIdAsDictionary.Count > 0
        ? _contestDataByContestIdAsDictionary
        : _contestDataByContestIdAsDictionary = ratesDataAsDictionary.Where(rate => rate.Key != "").ToDictionary(
            rate => rate.Key, rate => rate.Value["contests"].Where(contest => !contest.isNull).ToDictionary(contest => contest.getInt("contest_id")));

    /// <summary>The contest that runs in a rate, or the one that ran last; -1 when the player has seen none.</summary>
    public int getCurrentContestIdByRateKey(string rateKey)
    {
        var contests = contestDataByContestIdAsDictionary.GetValueOrDefault(rateKey) ?? [];
        // The remembered id outlives its contest: when nothing runs now, it falls through the
        // search below unchanged and is returned as the last one.
        int known = _currentContestIdByRateKey.GetValueOrDefault(rateKey, -1);
        if (contests.TryGetValue(known, out var current) && ClanRules.isRunning(current, serverSecond))
            return known;
        // The search doesn't stop at the first hit, so of two contests running at once in a rate
        // the later in the configuration is remembered.
        foreach (var (id, contest) in contests)
        {
            if (ClanRules.isRunning(contest, serverSecond))
                known = _currentContestIdByRateKey[rateKey] = id;
        }
        return known;
    }

    public bool isAnyContestActive
    {
        get
        {
            // Only the end is compared, since a contest is remembered only when it was found
            // running and its start therefore lies behind. At end 100, second 100 still counts and
            // second 101 starts a new search.
            if (_anyActiveContest is { } known && serverSecond <= ClanRules.timeOf(known).end)
                return true;
            var running = ratesDataAsDictionary.Values.SelectMany(rate => rate["contests"]).FirstOrDefault(contest => ClanRules.isRunning(contest, serverSecond));
            _anyActiveContest = running ?? _anyActiveContest;
            return running != null;
        }
    }

    // ---- rewards ----

    public void loadContestsRewardsInfo(GameAction action)
    {
        if (StateManager.findValue(action, "union_rewards_data") is not { } rewards)
            return;
        foreach (var (key, reward) in rewards.members)
            tryShowRewardWindow(reward, key);
    }

    public void tryShowRewardWindow(Json reward, string rewardKey)
    {
        // A prize without the reward_receive flag is passed over just like one where it is true;
        // only an explicit false is an open prize. Both dictionaries are asked by key, whatever
        // value they hold.
        if (reward.isNull || !reward.has("reward_receive") || reward.getBool("reward_receive") || !player.isSceneOwner
            || _rewardCompleted.ContainsKey(rewardKey) || _contestsRewards.ContainsKey(rewardKey))
            return;
        Greetings.instance.showOwn(rewardKey, () => showReward(reward, rewardKey));
    }

    private void showReward(Json reward, string rewardKey)
    {
        // Filled before the window opens, because the entry is both what the window lists and the
        // mark that stops another offer under this key.
        _contestsRewards[rewardKey] = reward["items"].members.ToDictionary(item => item.Key, item => item.Value.asInt());
        windows.windowProvider.showWindow("VisitFriendBonusWindow", new()
        {
            ["type"] = VisitFriendBonusWindowType.UNION_CONTEST_REWARD_TYPE,
            ["customDescriptionText"] = StringHelper.TryFormat(GameContext.text["unionContestRewardText"], reward.getText("place")),
            ["rewards"] = _contestsRewards[rewardKey],
            // With its button or without, the prize is his.
            ["closeHandler"] = (Action<Dictionary<string, object>>)(clientParams => receiveCustomerReward(new(clientParams) { ["rewardKey"] = rewardKey })),
        });
    }

    public void receiveCustomerReward(Dictionary<string, object> clientParams)
    {
        // A missing, empty or non-text key sends nothing. The close handler of showReward adds it
        // to a copy of the window's parameters, and these travel on with the command.
        if (player.isSceneOwner && clientParams.GetValueOrDefault("rewardKey") as string is { Length: > 0 } key)
            queue.enqueueActionWithObject(
                RECEIVE_UNION_CONTEST_REWARD, new URLVariables("rewardKey", key), this, clientParams: clientParams);
    }

    public virtual void processLocalReceiveContestReward(GameAction action)
    {
    }
}
