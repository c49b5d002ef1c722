/*
 * Keeps the VIP level and its points in the player's purse and gives the rewards for a new level.
 * Points alone don't raise the level: the program sends vip_level_up, and IsGarlandDue checks
 * level and points first. The energy limit hangs on the level, so the resource and set_vip_level
 * settle energy both before and after they change it.
 */
namespace larkmoor.server.features;

/// <summary>Levels that the player rises through with points from medals, contests and packs.</summary>
public sealed class Vip : Feature
{
    public override void Fill(FeatureBook book)
    {
        VipRules.fill(book.Figures, (turn, mastery) => VipRules.bonus(Settings(turn), Level(turn), mastery));
        book.Resources["vip_level"] = new(Level, (turn, quantity) =>
        {
            book.Resources["energy"].Add(turn, 0); // until here the old limit holds
            Turn.Change(turn.Farm.Purse, "vip_level", Math.Max(quantity, 0));
            book.Resources["energy"].Add(turn, 0);
        });
        book.Cheats["add_vip_points"] = (turn, command) => turn.Farm.Purse["vip_exp"] = Math.Clamp(turn.Farm.Amount("vip_exp") + command.Int("quantity"), 0, int.MaxValue);
        book.Cheats["set_vip_level"] = (turn, command) =>
        {
            // Levels count from 0, so the last is one less than their number. The points are set
            // to the level's threshold along with it.
            long level = Math.Clamp(command.Int("vip_level"), 0, Settings(turn)["vip_levels"].count - 1);
            book.Resources["energy"].Add(turn, 0);
            (turn.Farm.Purse["vip_level"], turn.Farm.Purse["vip_exp"]) = (level, VipRules.threshold(Settings(turn), level));
            book.Resources["energy"].Add(turn, 0);
        };
        book.Command("vip_level_up", (turn, command) =>
        {
            // If the points don't suffice, the program is told everything anew and nothing is
            // given.
            if (!IsGarlandDue(turn))
            {
                turn.TellAll();
                return;
            }
            // Taken by the level he is leaving: going from 2 to 3 draws the rewards of entry 2.
            var rewards = Settings(turn)["vip_levels"][(int)Level(turn)]["rewards"];
            turn.Rewards.Add(new Reward(turn.Item("vip_level")) { requiredQuantity = 1 });
            if (rewards.has("level_up")) turn.Draw(command, rewards, "level_up");
            if (rewards.has("share_reward") && command.Text("withAdsGold").Equals("true", StringComparison.OrdinalIgnoreCase)) turn.Draw(command, rewards, "share_reward");
        });
    }

    /// <summary>He has the points for it.</summary>
    public static bool IsGarlandDue(Turn turn) => VipRules.canLevelUp(Settings(turn), Level(turn), turn.Farm.Amount("vip_exp"));

    static Json Settings(Turn turn) => turn.Content.Settings["vip_settings"];
    static long Level(Turn turn) => turn.Farm.Amount("vip_level");
}
