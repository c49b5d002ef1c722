namespace larkmoor.server.features;

/// <summary>
/// Of some achievements of the winter park the client counts what is, not what happens: how far the park, its dog and its collections are. And a
/// step that begins goes on where the one before it ended. Here stands how far all of that really is.
/// </summary>
public sealed class ParkMedals : Feature
{
    public override void Fill(FeatureBook book)
    {
        var reached = book.Quests.Reached;
        reached["fir_clicker_level_up"] = (turn, goal) => new PlayersPark(turn) is var park && goal.isAllowedState(park.locationLevelForExp(turn.Farm.Amount("fir_exp"))) ? goal.count : 0;
        reached["fir_clicker_complete_collection"] = (turn, goal) => goal.isAllowedState(Collected(turn)) ? goal.count : 0;
        reached["fir_clicker_dog_level_up"] = (turn, _) => new PlayersPark(turn) is var park ? Math.Max(park.levelDog(park.dogExp), 1) : 0;
        reached["fir_clicker_complete_achievement"] = (turn, _) => turn.Content.Quests.Values.Count(quest => !string.IsNullOrEmpty(quest.achievement) && turn.isQuestCompleted(quest.id));
        reached["fir_clicker_order_complete"] = (turn, _) => turn.Farm.Part("park_orders").getInt("done");
        reached["sent_gifts_fir_clicker"] = (turn, _) => turn.Farm.Part("mail").getInt("park_sent");
    }

    static int Collected(Turn turn) =>
        turn.Content.Items.byName.Values.Count(item => item is { isFirClickerCollection: true, rewardItem: { Length: > 0 } trophy } && turn.item(trophy) is { } won && turn.isUnlocked(won.id));
}
