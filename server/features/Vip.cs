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
        book.Command("vip_level_up", (turn, command) =>
        {
            if (!VipRules.canLevelUp(Settings(turn), Level(turn), turn.Farm.Amount("vip_exp")))
            {
                turn.TellAll();
                return;
            }
            var rewards = Settings(turn)["vip_levels"][(int)Level(turn)]["rewards"];
            turn.Rewards.Add(new Reward(turn.Item("vip_level")) { requiredQuantity = 1 });
            if (rewards.has("level_up")) turn.Draw(command, rewards, "level_up");
            if (rewards.has("share_reward") && command.Text("withAdsGold").Equals("true", StringComparison.OrdinalIgnoreCase)) turn.Draw(command, rewards, "share_reward");
        });
    }

    static Json Settings(Turn turn) => turn.Content.Settings["vip_settings"];
    static long Level(Turn turn) => turn.Farm.Amount("vip_level");
}
