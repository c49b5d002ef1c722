namespace larkmoor.server.features;

/// <summary>
/// A present for five good turns, offered once, where the game is sold and known. What the server can't see, a good word and a visit to
/// the group's page, it believes; the rest it looks up. Where there is no such page, one of the five couldn't be done.
/// </summary>
public sealed class AppPromoOffer : Feature
{
    const string Element = "app_offer_data", Until = "until", Level = "level", IsOver = "over";
    const string Rated = "rt", Joined = "gtc", TookDailyPack = "db", Invited = "fid", DailyPack = "daily_free_gold_pack", Forgotten = "deedsKeptForYou";
    const int ForAppPromo = 120;

    public override void Fill(FeatureBook book)
    {
        book.CatchUp += turn =>
        {
            if (book.TakesTestPayments || HasGroup(turn)) Begin(turn);
        };
        // The game goes on believing in it until it hears that its time has passed, and says so.
        book.Element(Element, turn => IsOpen(turn) ? Tell(turn) : null);
        Task(book, "app_rate_task", Rated, _ => true);
        Task(book, "app_promo_group_task_complete", Joined, _ => true);
        Task(book, "app_daily_bonus_complete", TookDailyPack, turn => turn.Content.Items.byName.Values.Any(item => item.taskTagsAsHash.Contains(DailyPack) && turn.boughtOf(item) > 0));
        Task(book, "app_friends_invite_task", Invited, HasNeighbours);
        book.Command("app_promo_offer_tick", (turn, _) =>
        {
            if (IsOpen(turn) && State(turn).getLong(Until) > turn.Now + Turn.ClocksDiffer)
            {
                turn.TellAll();
                return;
            }
            if (IsOpen(turn) && IsDone(turn))
            {
                var earned = turn.GainsOf(Settings(turn)["rewards"], "complete");
                Compensations.Owe(turn, Forgotten, Present(turn) is { } present ? earned.Append((present.itemName, 1)) : earned);
            }
            End(turn);
        });
        book.Command("app_promo_complete", (turn, command) =>
        {
            if (!IsOn(turn) || !IsDone(turn))
            {
                turn.TellAll();
                return;
            }
            End(turn);
            turn.Cause = (ForAppPromo, "");
            turn.Draw(command, Settings(turn)["rewards"], "complete");
            if (Present(turn) is { } present) turn.Rewards.Add(new Reward(present) { requiredQuantity = 1 });
        });
    }

    static Json Settings(Turn turn) => turn.Content.Settings["app_offer_action"];
    static Json State(Turn turn) => turn.Farm.Part("app_offer");
    static bool IsOpen(Turn turn) => State(turn).has(Until) && !State(turn).getBool(IsOver);
    static bool IsOn(Turn turn) => IsOpen(turn) && State(turn).getLong(Until) + Turn.ClocksDiffer > turn.Now;
    static bool IsDone(Turn turn) => State(turn) is var state
        && state.has(Rated) && state.has(Joined) && state.has(TookDailyPack) && turn.level >= state.getInt(Level) && HasNeighbours(turn);

    static ItemRecord? Present(Turn turn) => turn.item(Settings(turn).getText("object_reward"));
    static void End(Turn turn) => State(turn)[IsOver] = true;
    static bool HasNeighbours(Turn turn) => Neighbours.Of(turn.Farm).Count() >= Settings(turn).getInt("neighbours_need");

    /// <summary>In the pages of some portals the game's own page is its group's.</summary>
    static bool HasGroup(Turn turn) => turn.Farm.Player.getText("game_platform") is var platform
        && (platform is "_FB_" or "_OD_" or "_DR_" || turn.Content.Settings["game_urls"]["kelvarn"]["social_community_urls"][platform].count > 0);

    static void Begin(Turn turn)
    {
        var (state, settings) = (State(turn), Settings(turn));
        if (state.has(Until) || !turn.SellsForMoney || !settings.isObject || turn.level < settings.getInt("from_level")) return;
        state.set(Until, turn.Now + settings.getInt("days") * Calendar.Day)
            .set(Level, Math.Min(turn.level + settings.getInt("levels_more"), new LevelRules(turn.Content.Settings).maxLevel + 1));
    }

    /// <summary>A task that is reported and isn't done is told as it is.</summary>
    static void Task(FeatureBook book, string command, string flag, Func<Turn, bool> isDone) => book.Command(command, (turn, _) =>
    {
        if (IsOn(turn) && isDone(turn)) State(turn)[flag] = 1;
        else turn.TellAll();
    });

    static Json Tell(Turn turn)
    {
        var state = State(turn);
        var told = Json.obj(("tfd", state.getLong(Until) / 1000), ("otl", state[Level]));
        foreach (string flag in (ReadOnlySpan<string>)[Rated, Joined, TookDailyPack, Invited]) told.set(flag, state.getInt(flag));
        return told;
    }
}
