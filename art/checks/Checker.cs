using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>
/// Finds names that lead nowhere. A check gives a fault with its file and line for each; a new one joins the list that fits:
/// what stands in resources/ is checked by every build, what stands in the code by the test command.
/// </summary>
static class Checker
{
    public delegate IEnumerable<Fault> Check(Known known);

    static readonly Check[] ofContent = [ItemChecks.Keys, ItemChecks.Names, ItemChecks.Dates, ItemChecks.Drops, ItemChecks.Models, ItemChecks.Skins, ItemChecks.Tools, ItemChecks.Waits, ItemChecks.Young, PictureChecks.Paths, RoadChecks.Levels, QuestChecks.Texts, QuestChecks.Beginnings, QuestChecks.Foretastes, QuestChecks.Orders, QuestChecks.Help, QuestChecks.Subjects, QuestChecks.Maps, LayoutChecks.Names, GoodsChecks.Spreading, GoodsChecks.WaysHome, GoodsChecks.Parcels, GoodsChecks.Promises, GoodsChecks.Wants, GoodsChecks.Texts, RateChecks.Names, RateChecks.Prizes, FilmChecks.Rewards, FilmChecks.Quiet];
    static readonly Check[] ofCode = [CodeChecks.Files, CodeChecks.Texts, WaitingChecks.Settings, WaitingChecks.Items, SoundChecks.Unheard, LanguageChecks.Offered, LanguageChecks.Slips, FilmChecks.Names];

    /// <summary>Content that does nothing unless the code knows it.</summary>
    static readonly Check[] ofBoth = [ItemChecks.Turns, SettingsChecks.Keys, GoodsChecks.Counted, GoodsChecks.Misplaced, MapClassChecks.Commands, TillChecks.Prices, TextChecks.Places];

    /// <summary>Prints what is wrong and gives how much it is.</summary>
    public static int Run(Content content, IReadOnlyCollection<Asset> assets, bool withCode = false)
    {
        var faults = Find(content, assets, withCode);
        foreach (var fault in faults) Console.Error.WriteLine(fault);
        return faults.Count;
    }

    public static List<Fault> Find(Content content, IReadOnlyCollection<Asset> assets, bool withCode = false)
    {
        var known = new Known(content, assets);
        return [.. content.Faults, .. Twice(assets), .. ofContent.Concat(ofBoth).Concat(withCode ? ofCode : []).SelectMany(check => check(known))];
    }

    static IEnumerable<Fault> Twice(IEnumerable<Asset> assets) =>
        from asset in assets
        group asset.Name by asset.File into same
        where same.Count() > 1
        select new Fault("art", 0, $"{same.Count()} assets are called {same.Key}: {string.Join(", ", same)}");
}
