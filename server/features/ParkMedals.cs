using engine.core.rules.quests;

namespace larkmoor.server.features;

/// <summary>
/// Of some achievements of the winter park the client counts what is, not what happens: how far the park, its dog and its collections are. Here
/// stands how far all of that really is. Of the others a step that begins goes on with all that was counted before, also while the last one waited.
/// On the farm relics and friendships do so, too.
/// </summary>
public sealed class ParkMedals : Feature
{
    const string Counted = "park_medals", ParkOnly = "14", DogGrows = "fir_clicker_dog_level_up";

    public override void Fill(FeatureBook book)
    {
        var reached = book.Quests.Reached;
        reached["fir_clicker_level_up"] = (turn, goal) => new PlayersPark(turn) is var park && goal.isAllowedState(park.locationLevelForExp(turn.Farm.Amount("fir_exp"))) ? goal.count : 0;
        reached["fir_clicker_complete_collection"] = (turn, goal) => goal.isAllowedState(Collected(turn)) ? goal.count : 0;
        reached[DogGrows] = (turn, _) => DogLevel(turn);
        reached["fir_clicker_complete_achievement"] = (turn, _) => turn.Content.Quests.Values.Count(quest => !string.IsNullOrEmpty(quest.achievement) && turn.isQuestCompleted(quest.id));
        reached["fir_clicker_order_complete"] = (turn, _) => turn.Farm.Part("park_orders").getInt("done");
        reached["sent_gifts_fir_clicker"] = (turn, _) => turn.Farm.Part("mail").getInt("park_sent");

        book.Quests.Done += (turn, step) =>
        {
            if (IsCounted(turn, step)) turn.Farm.Part(Counted)[step.record.achievement!] = Math.Max(QuestRules.counterOf(step, 0), step.Goals[0].count) + step.SeenFor(0);
        };
        book.Quests.Begun += (turn, step) =>
        {
            if (CountAll(turn, step)) Quests.Announce(turn, step.record.id);
            if (!IsCounted(turn, step) || turn.Farm.Part(Counted).getInt(step.record.achievement!) is not (> 0 and var counted)) return;
            Raise(step, counted);
            Quests.Announce(turn, step.record.id);
        };
        // Steps used to begin at nothing, and the dog's first one, too, though he is born at level 1.
        book.CatchUp += turn =>
        {
            foreach (var step in new PlayerQuests(turn).Active)
            {
                CountAll(turn, step);
                if (step.record is { achievement.Length: > 0 } && step.Goals is [{ action: DogGrows }] && DogLevel(turn) - QuestRules.counterOf(step, 0) is > 0 and var missing) Raise(step, missing);
                if (IsCounted(turn, step) && Before(turn, step) is { } before && QuestRules.counterOf(step, 0) < before.Goals[0].count) Raise(step, before.Goals[0].count);
            }
        };
    }

    /// <summary>There are only so many relics and friendships: if each step began at nothing, nobody could end the last one.</summary>
    static bool CountAll(Turn turn, PlayerQuest step)
    {
        long all = step.record.achievement switch
        {
            "put_together" => turn.Content.Settings["relic_bonuses"].keys.Count(name => turn.item(name) is { } relic && turn.isUnlocked(relic.id)),
            "named_chair" => Shipment.Friendships(turn).Sum(),
            _ => 0,
        };
        long missing = all - QuestRules.counterOf(step, 0);
        if (missing < 1 || QuestRules.isUnlocked(step, 0)) return false;
        step.Count(0, (int)missing);
        return true;
    }

    static bool IsCounted(Turn turn, PlayerQuest step) => step.record is { achievement.Length: > 0, availableOnLocations: ParkOnly } && step.Goals is [{ hasEventType: true } goal]
        && !QuestRules.isUnlocked(step, 0) && !goal.actions.Any(turn.Quests.Reached.ContainsKey);

    static PlayerQuest? Before(Turn turn, PlayerQuest step) => new PlayerQuests(turn).Find(step.record.id - 1) is { } before && before.record.achievement == step.record.achievement ? before : null;

    static void Raise(PlayerQuest step, int by)
    {
        QuestRules.setCounter(step, 0, QuestRules.counterOf(step, 0) + by);
        step.Save();
    }

    static int DogLevel(Turn turn) => new PlayersPark(turn) is var park ? Math.Max(park.levelDog(park.dogExp), 1) : 0;

    static int Collected(Turn turn) =>
        turn.Content.Items.byName.Values.Count(item => item is { isFirClickerCollection: true, rewardItem: { Length: > 0 } trophy } && turn.item(trophy) is { } won && turn.isUnlocked(won.id));
}
