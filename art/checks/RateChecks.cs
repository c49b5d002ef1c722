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

    static IEnumerable<string> Missing(Known known, string rate, Json record)
    {
        // Where nobody has a list for all time the contests have the tab to themselves.
        var lists = record["contests"].Select(contest => contest.getText("cka"));
        if (!record.getBool("wgt")) lists = lists.Prepend(rate);
        var texts = lists.SelectMany(list => new[] { $"top_{list}_description_text", $"top_{list}_tooltip_text" }).Prepend($"tab_top_{rate}");
        string picture = $"icon_{rate}.png";
        return texts.Where(text => !known.Has(Named.Text, text)).Concat(known.Has(Named.File, picture) ? [] : [picture]);
    }
}
