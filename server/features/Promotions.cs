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
            var (id, version) = (command.Int("PromoId"), command.Int("PromoVersion"));
            var part = turn.Farm.Part("promotions");
            if (!rewards.isObject || part[$"{id}"].getText("PromoVersion") == $"{version}") throw new Refused($"{command.Name}: there is no reward for that.");
            // The list may have changed since the player's program read it.
            if (!book.OtherGames.Contains((id, version)))
            {
                turn.TellAll();
                return;
            }
            turn.Cause = (Books, "");
            turn.Draw(command, rewards, "click_promo");
            part.objectAt($"{id}")["PromoVersion"] = $"{version}";
        });
    }

    /// <summary>The games in the list that players' programs download: a line for each, which begins with a comma, and in it the id and the version.</summary>
    internal static IEnumerable<(int id, int version)> Read(string list)
    {
        foreach (string[] game in list.Split('\n').Select(line => line.Split(',')))
            if (game.Length > 4 && game[0] == "" && int.TryParse(game[1], CultureInfo.InvariantCulture, out int id) && int.TryParse(game[4], CultureInfo.InvariantCulture, out int version)) yield return (id, version);
    }
}
