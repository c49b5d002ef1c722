using larkmoor.server.features;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What he does only because somebody asks: he calls on people, sends presents, looks into an album and takes a medal.</summary>
public sealed partial class SensiblePlayer
{
    private const string HOME = "0", PRESENT = "gift_field_basket";

    /// <summary>The only one of which somebody speaks. It counts from the first day on.</summary>
    private const int MEDAL = 7090;

    /// <summary>For whom he has gone out, and when. Each door counts once a day.</summary>
    private readonly HashSet<(int session, int quest, int goal)> _outings = [];

    private bool people() => each(openGoals, it => (it.goal.hasTaskType || _outings.Add((_sessions, it.quest, it.goal.index))) && help(it.quest, it.goal));

    private static List<(int quest, GoalRecord goal)> openGoals(Turn turn) => new PlayerQuests(turn) is var quests
        ? [.. quests.Active.SelectMany(quest => quest.Goals.Where((_, at) => !quests.Rules.isReady(quest, at)).Select(goal => (quest.record.id, goal)))]
        : [];

    private bool help(int quest, GoalRecord goal) => goal switch
    {
        { hasTaskType: true } => take(goal.count),
        _ when goal.actions.Contains("visit_friend") => callOnAll(),
        _ when goal.actions.Contains("send_free_gift") => GiveToAll(),
        _ when goal.actions.Intersect(["open_window", "activate_building", "whpg_help_invoke"]).Any() || (goal.actions.Contains("has_union") && look(turn => turn.Farm.Part("clan").has("in"))) => act(8, "goal_inc_counter", ("task_id", $"{quest}"), ("counter", $"{goal.index}")),
        _ => false,
    };

    /// <summary>The same to everybody.</summary>
    public bool GiveToAll() => act(15, "send_free_gift_to_user", ("giftItemId", $"{look(turn => turn.Item(PRESENT).id)}"), ("friendIDs", string.Join(',', friends())));

    private List<string> friends() => look(turn => Neighbours.Of(turn.Farm).ToList());

    private bool callOnAll()
    {
        foreach (string friend in friends().Append(Person.Guide))
            act(30, "change_user_field", ("view_friend_id", friend));
        return act(5, "change_user_field", ("view_location_id", HOME));
    }

    private bool take(int medal) =>
        look(turn => new PlayerQuests(turn) is var quests && quests.Rules.canComplete(quests.Find(medal)!)) && act(READING, "task_complete", ("task_ids", $"{medal}"));
}
