using System.Globalization;
using System.Text.RegularExpressions;
using engine.core.rules;
using engine.core.rules.quests;

namespace larkmoor.server.features;

/// <summary>
/// Quests: whether they may start and end, and what they pay. What happens on the farm is counted here as well, and of what the
/// client counts only so much is believed. Of windows and pages that the player opens only the client knows.
/// </summary>
public sealed partial class Quests : Feature
{
    /// <summary>How the books call what a quest costs.</summary>
    const int TaskAction = 90;

    const string Begun = "begun_quests";
    const long Day = 24 * 60 * 60 * 1000;
    const int MostAtOnce = 10_000;

    /// <summary>Quests that may begin, although they don't by themselves.</summary>
    const string Invited = "quests_invited";

    static readonly string[] OnlyTheClientKnows =
    [
        "open_window", "open_tab", "activate_building", "whpg_help_invoke", "invite_friend", "has_union", "give_union_gift", "wall_user_post", "button_click",
        "click_on_link",
    ];

    public override void Fill(FeatureBook book)
    {
        book.Element("tasks", Tell);
        // Who plays on hears of them with the next answer. The counters of his other quests may be ahead of ours, and stay as they are.
        book.Element(Begun, (turn, answer) =>
        {
            if (turn.TellsAll || !turn.Told.Contains(Begun) || turn.Told.Contains("tasks")) return;
            answer.Begin("tasks");
            foreach (var quest in new PlayerQuests(turn).Known.Where(quest => HasJustBegun(turn, quest))) Tell(turn, quest, answer);
            answer.End();
        });
        book.Command("task_accept", (turn, command) => ForEach(turn, command, Accept));
        book.Command("task_complete", (turn, command) => ForEach(turn, command, Complete));
        book.Command("goal_inc_counter", Count);
        book.Command("task_unlock_counter", Unlock);
        book.Command("task_tick", Renew);
        book.Listeners.Add(Listen);
        book.Happenings["pay_quest"] = (turn, ticket) =>
        {
            if (turn.Content.Quests.Values.FirstOrDefault(quest => quest.qname == ticket.questName) is { } named) Start(turn, new PlayerQuests(turn), named.id);
        };
        book.Quests.IsActive = (turn, id) => new PlayerQuests(turn).Find(id)?.isActiveTask == true;
        book.Quests.IsCompleted = (turn, id) => turn.Farm.Part("quests_done").has(id.ToString(CultureInfo.InvariantCulture));
        book.Quests.IsGroupActive = (turn, group) => new PlayerQuests(turn).Active.Any(quest => quest.record.taskGroup == group);
    }

    /// <summary>A quest that began, or ended, without a word from the player.</summary>
    internal static void Announce(Turn turn, PlayerQuest quest)
    {
        turn.Tell(Begun);
        turn.Tell(Begun + quest.record.id);
    }

    /// <summary>All of them: a quest that isn't in here has never begun, whatever the client believes.</summary>
    static void Tell(Turn turn, AnswerWriter answer)
    {
        answer.Begin("tasks");
        answer.Attribute("need_full_refresh", "true");
        foreach (var quest in new PlayerQuests(turn).Known) Tell(turn, quest, answer);
        answer.End();
    }

    static bool HasJustBegun(Turn turn, PlayerQuest quest) => turn.Told.Contains(Begun + quest.record.id);

    static void Tell(Turn turn, PlayerQuest quest, AnswerWriter answer)
    {
        answer.Begin("task");
        answer.Attribute("id", quest.record.id);
        answer.Attribute("order", quest.Order);
        if (quest.CompletedAt is { } moment) answer.Attribute("completed_at", moment);
        else answer.Attribute("counters", string.Join(',', quest.taskCounters));
        // That a quest was read is told once for its name. One that comes again is new once more.
        if (quest.IsNew || (quest.isActiveTask && HasJustBegun(turn, quest))) answer.Attribute("isNew", "true");
        if (quest.Renewal is { } renewal) answer.Attribute("refresh_time", renewal / 1000);
        answer.End();
    }

    // ---- start and end ----

    static void ForEach(Turn turn, Command command, Func<Turn, Command, PlayerQuests, PlayerQuest, bool> step)
    {
        var quests = new PlayerQuests(turn);
        foreach (string id in command.Text("task_ids").Split(','))
        {
            if (!int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) || quests.Find(number) is not { } quest)
                throw new Refused($"{command.Name}: there is no quest \"{id}\".");
            // The two sides have come apart. What the client has paid out for it already goes back.
            if (!step(turn, command, quests, quest)) turn.TellAll();
        }
    }

    static bool Accept(Turn turn, Command command, PlayerQuests quests, PlayerQuest quest)
    {
        if (quest.isActiveTask || quest.isTaskCompleted || !MayBegin(turn, quest.record) || !quests.Rules.isReady(quest) || !IsTime(turn, quest.record)) return false;
        Start(turn, quests, quest.record.id);
        return true;
    }

    /// <summary>What doesn't start by itself waits until something has happened.</summary>
    static bool MayBegin(Turn turn, TaskRecord quest) => quest.autoStart || turn.Farm.Part(Invited).has(quest.id.ToString(CultureInfo.InvariantCulture));

    /// <summary>It has happened: the client may start a quest that doesn't start by itself.</summary>
    internal static void Invite(Turn turn, int quest) => turn.Farm.Part(Invited)[quest.ToString(CultureInfo.InvariantCulture)] = true;

    /// <summary>From its first goal on, whatever was before.</summary>
    static void Start(Turn turn, PlayerQuests quests, int id)
    {
        quests.Start(quests.Find(id)!);
        if (!quests.Find(id)!.record.withTickTask) return;
        quests.Find(id)!.Renewal = NextDay(turn);
        turn.Tell("tasks"); // when it is renewed, only we know
    }

    static bool IsTime(Turn turn, TaskRecord quest) =>
        (string.IsNullOrEmpty(quest.activeOnEvent) || turn.isEventActive(quest.activeOnEvent))
        && (quest.needCompletedDialog <= 0 || Talks.IsOver(turn, quest.needCompletedDialog));

    static bool Complete(Turn turn, Command command, PlayerQuests quests, PlayerQuest quest)
    {
        if (!quests.Rules.canComplete(quest)) return false;
        turn.Cause = (TaskAction, $"task {quest.record.id}. task_reward.");
        turn.Draw(command, quest.record.reward, QuestRules.COMPLETE);
        for (int i = 0; i < quest.Goals.Count; i++)
        {
            string key = QuestRules.rewardKeyOf(i);
            if (!QuestRules.isUnlocked(quest, i) && quest.record.reward.has(key) && !quests.Rules.isSkipped(quest, i)) turn.Draw(command, quest.record.reward, key);
        }
        quests.Complete(quest);
        if (quest.record.isFinalDailyDeedsTask) turn.Events.Add(("complete_daily_task", null, 0, 1));
        if (quest.record.isCluster) turn.Farm.Map.HasFogChanged = true; // it held back a part of the fog
        return true;
    }

    static long NextDay(Turn turn) => (turn.Now / Day + 1) * Day;

    static void Renew(Turn turn, Command command)
    {
        var quests = new PlayerQuests(turn);
        if (quests.Find(command.Int("task_id")) is { } set && DailyDeeds.IsSet(set.record)) DailyDeeds.Renew(turn);
        else if (quests.Find(command.Int("task_id")) is { isActiveTask: true, record.withTickTask: true } quest && quest.Renewal <= turn.Now)
            Start(turn, quests, quest.record.id);
        turn.Tell("tasks");
    }

    // ---- counting ----

    /// <summary>Remembers what happened until the client counts it, and where the player has been.</summary>
    static void Listen(Turn turn)
    {
        var quests = new PlayerQuests(turn);
        foreach (var quest in quests.Active.Concat(quests.Waiting))
        {
            for (int i = 0; i < quest.currentGoals.Count; i++)
            {
                var goal = quest.currentGoals[i];
                if (goal.hasLocationType || goal.hasTaskType) quests.Rules.count(quest, i);
                if (!goal.hasEventType || QuestRules.isUnlocked(quest, i)) continue;
                foreach (var (name, item, state, count) in turn.Events)
                    if (goal.isMetBy(name, item, item == null ? null : turn.item(item), state, turn.Delivered)) quest.See(i, count);
            }
            quest.Save();
        }
    }

    static void Count(Turn turn, Command command)
    {
        int index = command.Int("counter"), wanted = command.Int("count", 1);
        if (new PlayerQuests(turn).Find(command.Int("task_id")) is not { isTaskCompleted: false } quest || index < 0 || index >= quest.currentGoals.Count
            || quest.currentGoals[index] is not { hasEventType: true } goal || wanted is < 1 or > MostAtOnce)
        {
            turn.Tell("tasks");
            return;
        }
        if (goal.actions.Intersect(OnlyTheClientKnows).Any()) quest.See(index, wanted);
        int counted = Math.Min(wanted, quest.SeenFor(index));
        if (counted < wanted) turn.Tell("tasks");
        if (counted > 0) quest.Count(index, counted);
    }

    // ---- goals that are paid for ----

    /// <summary>With gems, or with tickets that come from films.</summary>
    static void Unlock(Turn turn, Command command)
    {
        var quests = new PlayerQuests(turn);
        int index = command.Int("counter");
        if (quests.Find(command.Int("task_id")) is not { isActiveTask: true } quest || index < 0 || index >= quest.currentGoals.Count)
        {
            turn.TellAll();
            return;
        }
        bool byFilm = command.Text("unlock_by_video").Equals("true", StringComparison.OrdinalIgnoreCase);
        var means = byFilm ? turn.item(turn.Content.Settings["rewarded_videos"].getText("item_skip_goal_for_video")) : turn.Item("gold");
        long gold = quests.Rules.unlockCost(quest, index, turn.PriceInGold), price = byFilm ? QuestRules.videoCost(quest.record, gold) : gold;
        if (means == null || price < 1 || price > Quantities.owned(turn, means) || (!byFilm && quest.currentGoals[index].hasBarnType))
        {
            turn.TellAll();
            return;
        }
        turn.Rewards.Add(new Reward(means) { requiredQuantity = -price, transactionType = TaskAction, cause = $"task {quest.record.id}. goal_unlock." });
        QuestRules.setCounter(quest, index, QuestRules.UNLOCKED_GOAL_COUNTER_VALUE);
        quest.Save();
    }

    /// <summary>The factor at which a quest sells what it misses. It stands in the quest, and the request only names the goal.</summary>
    internal static float GoldFactor(Turn turn, Command command, ItemRecord item, int quantity)
    {
        if (!command.Has("premium_multiplier")) return 1;
        var goal = GoalInLabel().Match(command.Text("quest_source"));
        var quests = new PlayerQuests(turn);
        if (goal.Success && quests.Find(int.Parse(goal.Groups[2].Value, CultureInfo.InvariantCulture)) is { isActiveTask: true } quest
            && int.Parse(goal.Groups[1].Value, CultureInfo.InvariantCulture) is var index && index < quest.currentGoals.Count
            && quest.currentGoals[index] is { hasBarnType: true } wanted && wanted.className == item.itemName
            && quantity <= quests.Rules.required(wanted) - quests.Rules.count(quest, index)) return wanted.unlockCostMultiplier;
        throw new Refused($"{command.Name}: no quest asks for {quantity} {item.itemName}.");
    }

    [GeneratedRegex(@"unlock_goal_(\d{1,4})_task_id_(\d{1,9})$")]
    private static partial Regex GoalInLabel();
}
