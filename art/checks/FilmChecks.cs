using System.Text.RegularExpressions;
using engine.core.rules.cycle;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>A film that the game offers pays something, and has been thought of: its name leads from the button to the reward.</summary>
static partial class FilmChecks
{
    const string List = "view_rewards";

    static readonly string[] puzzles = ["doubles_game", "bubbles_game"];

    public static IEnumerable<Fault> Rewards(Known known)
    {
        var settings = known.Content.Configuration.Document["game_settings"]["rewarded_videos"];
        var paid = settings["config"][List].keys.Concat(settings["always_config"][List].keys).ToHashSet();
        var file = known.Content.Configuration.Files.First(file => file.Root["settings"].has("rewarded_videos"));
        return from name in Offered(known).Distinct()
               where !paid.Contains(name)
               select new Fault(file.Path, file.Line(List), $"A film is offered for \"{name}\", and \"{List}\" doesn't say what it pays.");
    }

    static IEnumerable<string> Offered(Known known) =>
        [
            .. NamesOf(typeof(FilmFor)),
            .. from item in known.Items from name in OfferedBy(item) select name,
            .. from deal in known.Dealings.All where puzzles.Contains(deal.Of) && !deal.IsGain && deal.Item != "gold" select deal.Item,
            known.Content.Configuration.Document["game_settings"]["order_board_config"].getText("add_new_order_place_video_item"),
        ];

    static IEnumerable<string> OfferedBy(ItemRecord item)
    {
        string name = string.IsNullOrEmpty(item.triggerName) ? item.itemName : item.triggerName;
        if (item.canGetForAds || item.superClass == PassingCycle.CLASS) yield return name;
        else if (item.needShowVideoButton && item.buffType is { Length: > 0 } luck) yield return luck;
        else if (item.needShowVideoButton && ChestCycle.isChest(item)) yield return item.itemName;
    }

    /// <summary>Whoever has bought a quiet time sees no film that he hasn't asked for, wherever one may come.</summary>
    public static IEnumerable<Fault> Quiet(Known known)
    {
        var asked = NamesOf(typeof(FilmFor)).ToHashSet();
        var spared = NamesOf(typeof(FilmInBetween)).Concat(puzzles.Select(puzzle => puzzle[..puzzle.IndexOf('_')]).SelectMany(puzzle => new[] { FilmInBetween.beforeStart(puzzle), FilmInBetween.afterLevel(puzzle) }))
            .Select(name => asked.Contains(name) ? FilmInBetween.unasked(name) : name).ToArray();
        return from file in known.Content.Configuration.Files
               from item in file.Root["items"].members
               where item.Value.getBool("isAdvertisingSubscription")
               from missing in spared.Except(item.Value["advertisingSubscriptionTriggers"].Select(name => name.asText()))
               select new Fault(file.Path, file.Line(item.Key), $"{item.Key} doesn't spare the player \"{missing}\".");
    }

    /// <summary>A name that stands beside its button alone is forgotten here.</summary>
    public static IEnumerable<Fault> Names(Known known) =>
        from house in new[] { "framework", "game" }
        from path in Sources.Files(house)
        let code = File.ReadAllText(path)
        from found in Loose().Matches(code).Select(name => (name.Index, $"What a film pays for stands in {nameof(FilmFor)}."))
            .Concat(LooseInBetween().Matches(code).Select(name => (name.Index, $"Films that come by themselves stand in {nameof(FilmInBetween)}.")))
        select new Fault(Path.GetRelativePath(Folders.Root, path), code.AsSpan(0, found.Index).Count('\n') + 1, found.Item2);

    static IEnumerable<string> NamesOf(Type names) => names.GetFields().Select(name => (string)name.GetRawConstantValue()!);

    /// <summary><c>viewAd("hud", ...)</c>, and a film in between that pays.</summary>
    [GeneratedRegex("""
        \b(?:viewAd|new[ ]OfferVideo)\(\s*(?:"|[A-Z_]+\b)|\bviewInterstitialAd\(\s*(?:"\w+"|[A-Z_]+),\s*(?:withReward:\s*)?true|\btakeOrWatch\([^;]*?[,?:]\s*(?:"|[A-Z_]{3,}\b)
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Loose();

    /// <summary>What isn't paid for by the film itself, but by a command that the player has asked for, is called FILM there.</summary>
    [GeneratedRegex(@"\bviewInterstitialAd\((?>\s*)(?!FILM\b|[\w ?.:]*FilmInBetween\.)[^,;]+,\s*(?:withReward:\s*)?false")]
    private static partial Regex LooseInBetween();
}
