/*
 * Registers experience and level as resources of the purse, and the command that leads from one to
 * the other. Adding experience here leaves the level as it is; "level_up" compares the two and,
 * when they allow it, adds the level and its gifts to the turn's rewards. A cheat writes both
 * directly.
 */
namespace larkmoor.server.features;

/// <summary>Experience leads to levels, and each level has its gifts.</summary>
public sealed class Levels : Feature
{
    const int LevelUp = 80;

    public override void Fill(FeatureBook book)
    {
        book.Resources["exp"] = new(
            turn => turn.Farm.Amount("exp"),
            (turn, quantity) =>
            {
                var levels = new LevelRules(turn.Content.Settings);
                long sum = turn.Farm.Amount("exp") + quantity;
                // A sum above maxExperience is cut to it; where maxLevel is 0, nothing is cut.
                turn.Farm.Purse["exp"] = levels.maxLevel > 0 ? Math.Min(sum, levels.maxExperience) : sum;
            });
        // A negative quantity counts as 0, so this resource can't lower a level.
        book.Resources["level"] = new(turn => turn.Farm.Amount("level"), (turn, quantity) => Turn.Change(turn.Farm.Purse, "level", Math.Max(quantity, 0)));
        book.Cheats["set_user_level"] = (turn, command) =>
        {
            var levels = new LevelRules(turn.Content.Settings);
            // Asked for 0, it takes level 1 and threshold(0); for 5, threshold(4), if maxLevel is
            // at least 4.
            int level = Math.Clamp(command.Int("level"), 1, levels.maxLevel + 1);
            book.Resources["energy"].Add(turn, 0); // until here the old limit holds
            (turn.Farm.Purse["level"], turn.Farm.Purse["exp"]) = (level, levels.threshold(level - 1));
            book.Resources["energy"].Add(turn, 0);
        };
        book.Command("level_up", (turn, _) =>
        {
            if (!new LevelRules(turn.Content.Settings).canLevelUp(turn.level, turn.Farm.Amount("exp")))
            {
                // Nothing is granted on this path.
                turn.TellAll();
                return;
            }
            turn.Rewards.Add(new Reward(turn.Item("level")) { requiredQuantity = 1 });
            foreach (var (name, quantity) in turn.variants.section(Variants.LEVEL_UP, turn.Content.Settings["level_up_bonus"])[turn.level.ToString(CultureInfo.InvariantCulture)].members)
                turn.Rewards.Add(new Reward(turn.Item(name)) { requiredQuantity = quantity.asInt(), transactionType = LevelUp });
        });
    }
}
