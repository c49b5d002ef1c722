namespace larkmoor.server.features;

/// <summary>Rewards for a look at another game, once for each version of its entry in the list.</summary>
public sealed class Promotions : Feature
{
    /// <summary>How the books of gems call it.</summary>
    const int Books = 680;

    public override void Fill(FeatureBook book)
    {
        book.Element("game_promo_manager_data", turn => turn.Farm.Part("promotions"));
        book.Command("receive_promo_reward", (turn, command) =>
        {
            var rewards = turn.Content.Settings["game_promo_manager_config"]["rewards"];
            var entry = turn.Farm.Part("promotions").objectAt($"{command.Int("PromoId")}");
            string version = $"{command.Int("PromoVersion")}";
            if (!rewards.isObject || entry.getText("PromoVersion") == version) throw new Refused($"{command.Name}: there is no reward for that.");
            turn.Cause = (Books, "");
            turn.Draw(command, rewards, "click_promo");
            entry["PromoVersion"] = version;
        });
    }
}
