using System.Text.RegularExpressions;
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

    /// <summary>The same for the gem that a quest of a race brings.</summary>
    const int RaceAction = 420;

    /// <summary>Quests that began, ended or went without a word from the player, until he has heard of it.</summary>
    const string Changed = "changed_quests";

    const int MostAtOnce = 10_000;

    /// <summary>Quests that may begin, although they don't by themselves.</summary>
    const string Invited = "quests_invited";

    static readonly string[] OnlyTheClientKnows =
    [
        "open_window", "open_tab", "activate_building", "whpg_help_invoke", "invite_friend", "has_union", "give_union_gift", "wall_user_post", "button_click",
        "click_on_link", ToThePark,
    ];

    /// <summary>The client counts it before the trip. If it couldn't yet, it never will, since a trip clears all that waits: then the arrival counts.</summary>
    const string ToThePark = "teleport_to_christmas_park";
    static readonly (string, string?, int, int) InThePark = ("change_user_field", Key(Conditions.CHRISTMAS_PARK), 0, 1);

    public override void Fill(FeatureBook book)
    {
        book.Element("tasks", Tell);
        book.Element(Changed, TellChanged); // what was told with all of them is no news any more
        book.Command("task_accept", (turn, command) => ForEach(turn, command, Accept));
        book.Command("task_complete", (turn, command) => ForEach(turn, command, Complete));
        book.Command("goal_inc_counter", Count);
        book.Command("task_unlock_counter", Unlock);
        book.Command("task_tick", Renew);
        book.Cheats["complete_task"] = Finish;
        book.Listeners.Add(Listen);
        book.Happenings["pay_quest"] = (turn, ticket) =>
        {
            var quests = new PlayerQuests(turn);
            if (turn.Content.Quests.Values.FirstOrDefault(quest => quest.qname == ticket.questName) is { } named) Start(turn, quests, quests.Find(named.id)!);
        };
        book.Quests.MayBegin.Add((turn, quest) => string.IsNullOrEmpty(quest.activeOnSpeedrun) || turn.Quests.IsRaceActive(turn, quest.activeOnSpeedrun));
        book.Quests.MayBegin.Add(IsForPlayersOfHisTime);
        book.Quests.MayBegin.Add(static (turn, quest) => quest.isAvailableForCurrentNetwork(turn.platform));
        book.Quests.IsActive = (turn, id) => new PlayerQuests(turn).Find(id)?.isActiveTask == true;
        book.Quests.IsCompleted = (turn, id) => turn.Farm.Part("quests_done").has(id.ToString(CultureInfo.InvariantCulture));
        book.Quests.IsGroupActive = (turn, group) => new PlayerQuests(turn).Active.Any(quest => quest.record.taskGroup == group);
    }

    /// <summary>Some quests are only for those who came after a day. To the others they don't exist.</summary>
    static bool IsForPlayersOfHisTime(Turn turn, TaskRecord quest) => string.IsNullOrEmpty(quest.availableForUsersCreatedAfter)
        || DateTimeOffset.Parse(quest.availableForUsersCreatedAfter, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeSeconds() < turn.Farm.Player.getLong("began") / 1000;

    // ---- for other features ----

    /// <summary>A quest for this player alone, which begins at once. It stays, also when it is done, until <see cref="Withdraw"/>.</summary>
    /// <param name="record">
    /// The members of a <see cref="TaskRecord"/>, as the content has them in the end. What isn't said is as in the content's quest 200. Its texts are
    /// those of its "qname"; several quests may share one.
    /// </param>
    public static PlayerQuest Invent(Turn turn, Json record)
    {
        var quest = new PlayerQuests(turn).Invent(record);
        Announce(turn, quest.record.id);
        return quest;
    }

    /// <summary>An invented quest is gone, whether it was done or not.</summary>
    public static void Withdraw(Turn turn, int quest)
    {
        new PlayerQuests(turn).Withdraw(quest);
        Announce(turn, quest);
    }

    /// <summary>Begins a quest without a word from the player.</summary>
    public static void Begin(Turn turn, PlayerQuests quests, PlayerQuest quest) => Announce(turn, quests.Start(quest).record.id);

    /// <summary>Completes a quest by a command of another feature, and pays for it. False when it can't be completed yet.</summary>
    public static bool Complete(Turn turn, Command command, int quest) =>
        new PlayerQuests(turn) is var quests && quests.Find(quest) is { } found && Complete(turn, command, quests, found);

    /// <summary>It has happened: the client may start a quest that doesn't start by itself.</summary>
    internal static void Invite(Turn turn, int quest) => turn.Farm.Part(Invited)[Key(quest)] = true;

    /// <summary>The player hears with the next answer how a quest is by now.</summary>
    internal static void Announce(Turn turn, int quest)
    {
        turn.Farm.Part(Changed)[Key(quest)] = true;
        turn.Tell(Changed);
    }

    // ---- telling ----

    static string Key(int id) => id.ToString(CultureInfo.InvariantCulture);

    /// <summary>All of them: a quest that isn't in here has never begun, whatever the client believes.</summary>
    static void Tell(Turn turn, AnswerWriter answer)
    {
        answer.Begin("tasks");
        answer.Attribute("need_full_refresh", "true");
        foreach (var quest in new PlayerQuests(turn).Known) Tell(turn, quest, answer);
        answer.End();
        Forget(turn);
    }

    /// <summary>The counters of his other quests may be ahead of ours, and stay as they are.</summary>
    static void TellChanged(Turn turn, AnswerWriter answer)
    {
        int[] changed = [.. turn.Farm.Part(Changed).keys.Select(id => int.Parse(id, CultureInfo.InvariantCulture))];
        if (changed.Length == 0) return;
        var quests = new PlayerQuests(turn);
        var gone = changed.Where(id => quests.Find(id) == null).ToList();
        answer.Begin("tasks");
        if (gone.Count > 0) answer.Attribute("tasks_ids_to_remove", string.Join(',', gone));
        foreach (var quest in changed.Select(quests.Find).OfType<PlayerQuest>().Where(quest => quest.isActiveTask || quest.isTaskCompleted)) Tell(turn, quest, answer);
        answer.End();
        Forget(turn);
    }

    static void Forget(Turn turn)
    {
        var changed = turn.Farm.Part(Changed);
        foreach (string id in changed.keys.ToArray()) changed.remove(id);
    }

    static bool HasJustBegun(Turn turn, PlayerQuest quest) => turn.Farm.Part(Changed).has(Key(quest.record.id));

    static void Tell(Turn turn, PlayerQuest quest, AnswerWriter answer)
    {
        answer.Begin("task");
        answer.Attribute("id", quest.record.id);
        answer.Attribute("order", quest.Order);
        if (quest.CompletedAt is { } moment) answer.Attribute("completed_at", moment);
        else answer.Attribute("counters", string.Join(',', quest.taskCounters));
        // That a quest was read is told once for its name. One that comes again is new once more.
        if (quest.IsNew || (quest.isActiveTask && HasJustBegun(turn, quest))) answer.Attribute("isNew", "true");
        if (quest.IsAhead) answer.Attribute("ahead", "true");
        if (quest.IsFailed) answer.Attribute("failed", "true");
        if (quest.Renewal is { } renewal) answer.Attribute("refresh_time", renewal / 1000);
        if (quest.Invented is { } record) answer.Attribute("dynamicTaskMeta", record.toText());
        answer.End();
    }

    // ---- start and end ----

    static void ForEach(Turn turn, Command command, Func<Turn, Command, PlayerQuests, PlayerQuest, bool> step)
    {
        foreach (string id in command.Ids("task_ids"))
        {
            var quests = new PlayerQuests(turn); // who hears of one may begin another
            int number = int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out int known) ? known : 0;
            var quest = quests.Find(number);
            if (quest == null && !quests.WasInvented(number)) throw new Refused($"{command.Name}: there is no quest \"{id}\".");
            // The two sides have come apart. What the client has paid out for it already goes back.
            if (quest == null || !step(turn, command, quests, quest)) turn.TellAll();
        }
    }

    static bool Accept(Turn turn, Command command, PlayerQuests quests, PlayerQuest quest)
    {
        if (quest.isActiveTask || quest.isTaskCompleted || !MayBegin(turn, quest.record) || !quests.Rules.isReady(quest)
            || !turn.Quests.MayBegin.TrueForAll(ask => ask(turn, quest.record))) return false;
        Start(turn, quests, quest);
        return true;
    }

    /// <summary>As if all that it asks for had been done or paid for. It brings what it always does.</summary>
    static void Finish(Turn turn, Command command)
    {
        var quests = new PlayerQuests(turn);
        if (quests.Find(command.Int("task_id")) is not { isActiveTask: true } quest) return;
        for (int i = 0; i < quest.Goals.Count; i++) QuestRules.setCounter(quest, i, QuestRules.UNLOCKED_GOAL_COUNTER_VALUE);
        Complete(turn, command, quests, quest);
    }

    /// <summary>What doesn't start by itself waits until something has happened.</summary>
    static bool MayBegin(Turn turn, TaskRecord quest) => quest.autoStart || turn.Farm.Part(Invited).has(Key(quest.id));

    /// <summary>At the player's word.</summary>
    static void Start(Turn turn, PlayerQuests quests, PlayerQuest quest)
    {
        Restart(turn, quests, quest);
        StartRace(turn, quest.record.startSpeedrunOnStart);
    }

    static void Restart(Turn turn, PlayerQuests quests, PlayerQuest quest)
    {
        quest = quests.Start(quest);
        if (!quest.record.withTickTask) return;
        quest.Renewal = NextDay(turn);
        turn.Tell("tasks"); // when it is renewed, only we know
    }

    internal static void StartRace(Turn turn, string? race)
    {
        if (!string.IsNullOrEmpty(race)) turn.Quests.StartRace(turn, race);
    }

    static bool Complete(Turn turn, Command command, PlayerQuests quests, PlayerQuest quest)
    {
        if (!quests.Rules.canComplete(quest)) return false;
        turn.Cause = (TaskAction, $"task {quest.record.id}. task_reward.");
        turn.Draw(command, quest.record.reward, QuestRules.COMPLETE);
        if (quest.record.activeOnSpeedrun is { Length: > 0 } race && turn.Quests.IsRaceActive(turn, race))
            turn.Rewards.Add(new Reward(turn.Item("gold")) { requiredQuantity = 1, transactionType = RaceAction, cause = turn.Cause?.text });
        for (int i = 0; i < quest.Goals.Count; i++)
        {
            string key = QuestRules.rewardKeyOf(i);
            if (!QuestRules.isUnlocked(quest, i) && quest.record.reward.has(key) && !quests.Rules.isSkipped(quest, i)) turn.Draw(command, quest.record.reward, key);
        }
        quests.Complete(quest);
        StartRace(turn, quest.record.startSpeedrunOnComplete);
        if (quest.record.isFinalDailyDeedsTask) turn.Events.Add(("complete_daily_task", null, 0, 1));
        if (quest.record.isCluster) turn.Farm.Map.HasFogChanged = true; // it held back a part of the fog
        turn.Quests.Complete(turn, quest);
        return true;
    }

    static long NextDay(Turn turn) => Calendar.EndOfDay(turn.Now);

    static void Renew(Turn turn, Command command)
    {
        var quests = new PlayerQuests(turn);
        if (quests.Find(command.Int("task_id")) is { } set && DailyDeeds.IsSet(set.record)) DailyDeeds.Renew(turn);
        else if (quests.Find(command.Int("task_id")) is { isActiveTask: true, record.withTickTask: true } quest && quest.Renewal <= turn.Now)
            Restart(turn, quests, quest);
        turn.Tell("tasks");
    }

    // ---- counting ----

    /// <summary>Remembers what happened until the client counts it, and where the player has been. What the client can't count is counted here.</summary>
    static void Listen(Turn turn)
    {
        var quests = new PlayerQuests(turn);
        foreach (var quest in quests.Active.Concat(quests.Waiting))
        {
            for (int i = 0; i < quest.currentGoals.Count; i++)
            {
                var goal = quest.currentGoals[i];
                if (goal.isReachedForGood) quests.Rules.count(quest, i);
                if (!goal.hasEventType) continue;
                if (goal.actions.Contains(ToThePark) && turn.Events.Contains(InThePark) && !quests.Rules.isReady(quest, i)) quest.Count(i, 1);
                int seen = quest.SeenFor(i);
                foreach (var (name, item, state, count) in turn.Events)
                    if (goal.isMetBy(name, item, item == null ? null : turn.item(item), state, turn.Delivered) && !QuestRules.isUnlocked(quest, i)) quest.See(i, count);
                if (quest.SeenFor(i) == seen) continue;
                // The player's program doesn't know yet that the deed has begun, or never hears of what has happened.
                bool isOurs = (DailyDeeds.IsPart(quest.record) && HasJustBegun(turn, quest)) || (turn.IsAlone && quest.record.isAvailableForCurrentLocation("0"));
                if (isOurs) quest.Count(i, quest.SeenFor(i) - seen);
            }
            quest.Save();
        }
    }

    static void Count(Turn turn, Command command)
    {
        int index = command.Int("counter"), wanted = command.Int("count", 1), id = command.Int("task_id");
        var quests = new PlayerQuests(turn);
        if (quests.Find(id) == null && quests.WasInvented(id))
        {
            Announce(turn, id); // he hasn't heard yet that nobody wants it any more
            return;
        }
        if (quests.Find(id) is not { isTaskCompleted: false } quest || index < 0 || index >= quest.currentGoals.Count
            || quest.currentGoals[index] is not { hasEventType: true } goal || wanted is < 1 or > MostAtOnce)
        {
            turn.Tell("tasks");
            return;
        }
        if (goal.actions.Intersect(OnlyTheClientKnows).Any()) quest.See(index, wanted);
        else if (turn.isDeveloper) quest.See(index, Math.Max(wanted - quest.SeenFor(index), 0)); // he needn't harvest a thousand carrots to see the medal for it
        foreach (string action in goal.actions)
        {
            if (turn.Quests.Reached.TryGetValue(action, out var reached)) quest.See(index, Math.Max(reached(turn, goal) - QuestRules.counterOf(quest, index) - quest.SeenFor(index), 0));
        }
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
