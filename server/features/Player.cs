/*
 * Publishes the player's balances, dates and counters as attributes, and keeps the personal data
 * that his program sends. Most values are read from the farm's player record when the answer is
 * written, so a command only has to change that record. The start of the farm is stamped once at
 * Begin, and both ways of counting days build on what is stored there: one by time since the
 * start, the other by days with play.
 */
namespace larkmoor.server.features;

/// <summary>The player as a person: balances, days, birthday, language, and the commands that carry no play of their own.</summary>
public sealed class Player : Feature
{
    const int LongestName = PlayerName.LONGEST;

    public override void Fill(FeatureBook book)
    {
        book.Count("coins", "game_coins");
        book.Count("gold");
        book.Count("vip_exp");
        foreach (string limited in new[] { "level", "exp", "vip_level" }) book.Attribute(limited, turn => Text(turn.Farm.Amount(limited)));
        book.Attribute("short_id", turn => turn.Farm.Id);
        book.Attribute("created_at", turn => DateTimeOffset.FromUnixTimeMilliseconds(turn.Farm.Player.getLong("began")).ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture));
        book.Attribute("days_in_game", turn => Text(DaysInGame(turn)));
        // The default of 1 covers a farm whose first day hasn't been counted yet.
        book.Attribute("played_days", turn => Text(turn.Farm.Player.getLong("played_days", 1)));
        book.Attribute("end_of_day", turn => Text(Calendar.EndOfDay(turn.Now)));
        book.Attribute("user_birthdate", turn => turn.Farm.Player.getTextOrNull("birthday"));
        book.Attribute("pseudo_counter", turn => Text(turn.Farm.Rolls));
        book.Attribute("last_game_item_id", turn => Text(turn.Farm.LastObjectId));

        book.Balance("user_exp_was", "exp", turn => turn.Farm.Amount("exp"));
        book.Balance("user_game_balance_was", "game_coins", turn => turn.Farm.Amount("coins"));
        book.Balance("user_real_balance_was", "gold", turn => turn.Farm.Amount("gold"));
        // The setter does nothing, because this number follows from the clock and can't be given
        // or taken.
        book.Resources["day_in_game"] = new(DaysInGame, (_, _) => { });

        book.Begin += turn => turn.Farm.Player["began"] = turn.Now;
        book.Passed += turn => CountDay(turn, turn.Farm.Player);

        book.Command("get_user_data", (turn, command) =>
        {
            // TellAll comes last, so that the answer already holds the new name, the season and
            // whatever the steps between have changed.
            Introduce(turn.Farm.Player, command);
            Acquaintances.Spread(turn);
            turn.Farm.Player["season"] = turn.SeasonNow; // his program has just been dressed for it
            Trips.ComeBack(turn);
            turn.TellAll();
        });
        book.Command("save_game", (_, _) => { });
        book.Command("destroy_user", (turn, _) =>
        {
            if (!turn.isDeveloper) throw new Refused("Only developers delete farms.");
            // Here the farm is only marked; nothing is erased by this command.
            turn.Farm.IsGivenUp = true;
        });
        book.Command("refresh_day_data", (turn, _) =>
        {
            foreach (string changing in new[] { "days_in_game", "played_days", "end_of_day" }) turn.Tell(changing);
            turn.Tell("shop_manager_data"); // each day has its own offer
        });
        book.Command("change_language", (turn, command) => turn.Farm.Player["language"] = Short(command, "user_lang"));
        book.Element("analytics_data", turn => Json.obj(("twa", turn.Farm.Part("opened_quests"))));
        book.Command("track_unique_task_window_open", (turn, command) =>
        {
            string quest = Short(command, "task_name");
            // Only names of quests in the content become keys, so the stored part can't grow with
            // invented ones.
            if (!turn.Content.Document["tasks_by_id"].Any(task => task.getText("qname") == quest)) throw new Refused($"{command.Name}: there is no such quest.");
            turn.Farm.Part("opened_quests")[quest] = true;
        });
        book.Command("set_birth_year", (turn, command) =>
        {
            string date = Short(command, "user_birthdate");
            if (!DateTime.TryParse(date, CultureInfo.InvariantCulture, out _)) throw new Refused("This is no date.");
            // The text is kept as it was sent; parsing only proves that it is a date.
            turn.Farm.Player["birthday"] = date;
        });
    }

    /// <summary>Who it is that plays, as he says himself at every start.</summary>
    static void Introduce(Json player, Command command)
    {
        // One character more than allowed is let through, so that a name that is too long shows by
        // its length and is ignored instead of being stored cut off. Empty or unfit values leave
        // the earlier ones standing.
        string name = PlainText.Of($"{command.Text("user_first_name")} {command.Text("user_last_name")}", LongestName + 1);
        if (name.Length is > 0 and <= LongestName) player["name"] = name;
        if (command.Text("user_sex") is "1" or "2") player["sex"] = command.Int("user_sex");
        if (command.Text("user_lang") is { Length: > 0 and <= LongestName } language) player["language"] = language;
    }

    /// <summary>Days on which the player did something, however many lay between them.</summary>
    static void CountDay(Turn turn, Json player)
    {
        // A second call on the same day changes nothing, so played_days rises at most once a day.
        if (Calendar.IsToday(turn, player.getLong("last_day"))) return;
        player["last_day"] = turn.Now;
        player["played_days"] = player.getLong("played_days") + 1;
    }

    /// <summary>
    /// Counts whole days since the start, beginning with 1: at once it gives 0 + 1 = 1, after a day
    /// and a half 1 + 1 = 2. A farm without a start counts as begun now.
    /// </summary>
    internal static long DaysInGame(Turn turn) => (turn.Now - turn.Farm.Player.getLong("began", turn.Now)) / Calendar.Day + 1;

    /// <summary>
    /// Refuses the command when the field is empty or longer than a name may be.
    /// </summary>
    static string Short(Command command, string field) =>
        command.Text(field) is { Length: > 0 and <= LongestName } text ? text : throw new Refused($"{command.Name}: \"{field}\" makes no sense.");

    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
