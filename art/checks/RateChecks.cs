using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Lists of the best find their tab, their title and what their scores are by the name of the list, or of its contest.</summary>
static class RateChecks
{
    public static IEnumerable<Fault> Names(Known known) =>
        from file in known.Content.Configuration.Files
        from rate in file.Root["settings"]["rates"].members
        from fault in Missing(known, rate.Key, rate.Value).Select(name => new Fault(file.Path, file.Line("rates", rate.Key), $"\"{rate.Key}\" has no \"{name}\"."))
        select fault;

    /// <summary>Whoever wins two of them gets two things.</summary>
    public static IEnumerable<Fault> Prizes(Known known) =>
        from file in known.Content.Configuration.Files
        from alike in file.Root["settings"]["rates"].SelectMany(rate => rate["contests"].members).GroupBy(contest => contest.Value["prizes"].toText())
        where alike.Count() > 1
        select new Fault(file.Path, file.Line("contests", alike.Last().Key), $"\"{alike.Last().Key}\" has the prizes of \"{alike.First().Key}\".");

    static IEnumerable<string> Missing(Known known, string rate, Json record)
    {
        // Where nobody has a list for all time the contests have the tab to themselves.
        var lists = record["contests"].Select(contest => contest.getText("cka"));
        if (!record.getBool("wgt")) lists = lists.Prepend(rate);
        var texts = lists.SelectMany(list => new[] { $"top_{list}_description_text", $"top_{list}_tooltip_text" }).Prepend($"tab_top_{rate}");
        var missing = new List<string>();
        if (record.getBool("br"))
        {
            // The button for the best seasons opens a list that only seasons fill.
            var seasons = record["contests"].Where(contest => contest.getBool("is_season")).Select(contest => contest.getText("cka")).ToList();
            if (seasons.Count == 0) missing.Add("is_season");
            texts = texts.Concat(seasons.Select(season => $"top_{season}_best_tooltip_text"));
        }
        string picture = $"icon_{rate}.png";
        if (!known.Has(Named.File, picture)) missing.Add(picture);
        return missing.Concat(texts.Where(text => !known.Has(Named.Text, text)));
    }
}
