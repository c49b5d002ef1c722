/*
 * Connects the rules of PlayersPark to the feature book: counters, resources, an element, quest
 * hooks and commands. It holds no state of its own, so handlers that need the park build one from
 * the turn. Adding a resource saves that park explicitly, while both level-up commands work inside
 * PlayersPark.Change and return whether anything was raised.
 */
using engine.core.rules.park;

namespace larkmoor.server.features;

/// <summary>The winter park: what the player has there, how far it has come, and how pretty it is.</summary>
public sealed class Park : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Count("fir_exp");
        book.Count("attractiveness_exp");
        book.Count("fir_chest_opened");
        foreach (var resource in ParkResource.all)
        {
            // A resource without a reader counts as 0.
            book.Resources[resource.item] = new(turn => resource.read?.Invoke(new PlayersPark(turn)) ?? 0, (turn, quantity) =>
            {
                var park = new PlayersPark(turn);
                resource.add(park, quantity);
                park.Save();
            });
        }
        book.Element("fir_clicker_manager_data", turn => new PlayersPark(turn).write());
        book.Quests.MiniGames["fir_clicker"] = turn => new PlayersPark(turn).config.getInt("required_level");
        book.Quests.LevelOfDog = turn => new PlayersPark(turn) is var park ? park.levelDog(park.dogExp) : null;
        book.Command("fir_clicker_location_level_up", (turn, command) => PlayersPark.Change(turn, park =>
        {
            // Raised before the draws, so levelUpConfig is read afterwards; no lists means false.
            var lists = park.raiseLocation();
            foreach (string list in lists) turn.Draw(command, park.levelUpConfig, list);
            return lists.Count > 0;
        }));
        book.Command("attractiveness_level_up", (turn, _) => PlayersPark.Change(turn, park =>
        {
            // One level per command: at level 2 with experience for 4, two commands succeed and a
            // third returns false.
            if (!park.IsHere || park.attractivenessLevel >= park.getAttractivenessLevelByExp()) return false;
            // Read before the level goes up.
            foreach (var (item, quantity) in park.attractivenessRewards) turn.Rewards.Add(new Reward(turn.Item(item)) { requiredQuantity = quantity, transactionType = 380 });
            park.attractivenessLevel++;
            return true;
        }));
        book.Cheats["add_park_exp"] = (turn, command) => turn.Give(turn.Item("fir_exp"), command.Int("quantity"));
    }
}
