using System.Reflection;
using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.rates.models;

/// <summary>Where a player's scores stand in his record, and the picture beside them.</summary>
internal static class RateScores
{
    private const string MINI_GAME = "mini_game_points";
    private const string BUBBLES = "mini_game_bubble_points";

    /// <param name="ever">The attribute of the score of all time. Without one the record has none of the others either.</param>
    /// <param name="symbol">A resource; a picture of the package when it has an ending.</param>
    private sealed class Family(string key, string? ever, string week, string season, string symbol, string? bestAttribute = null)
    {
        public readonly string best = season + "_best";
        public readonly string symbol = symbol;

        /// <summary>All names by which the score goes.</summary>
        public IEnumerable<string> names => [key, week, season, best];

        public string? attribute(string rateKey, bool isSeason, bool isWeek, bool isBest) =>
            ever is null ? null : rateKey == key ? isSeason ? season : isWeek ? week : ever : rateKey == best && isBest ? bestAttribute ?? best : null;
    }

    private static readonly Family[] all =
    [
        family("earned_game_coins", "coins"), family("union_score", "union_like", ever: null),
        new("mini_game_double_points", "mini_game_double_points", "contest_" + MINI_GAME, MINI_GAME + "_season", "mini_game_double_points"),
        family(BUBBLES, BUBBLES),
        new("expedition_coins", "expedition_coins", "contest_expedition_coins", "expedition_coins_season", "expedition_coins", "contest_expedition_coins_best"),
        family("attractiveness_exp", "attractiveness_exp"), family("hidden_decor_points", "hidden_decor_points"),
        family("shipment_points", "shipment_top_points", "shipment_top_points"), family("fir_exp", "fir_exp"), family("snowball_points", "snowball_points"),
        family("fir_chest_opened", "fir_chest_opened"), family("video_ticket", "tabs/icon_video_ticket.png"),
        family("shooting_range_score", "tabs/icon_shooting_range_score.png"),
    ];

    /// <summary>Scores without contests, by their keys.</summary>
    private static readonly Dictionary<string, string> plain = new()
    {
        ["game_coins"] = "game_coins", ["crop_points"] = "contest_crop_points", ["shooting_range_last_jackpot_date"] = "shooting_range_last_jackpot_date",
    };

    private static readonly Dictionary<string, FieldInfo> fields = typeof(LarkmoorGameUser).GetFields()
        .Where(field => field.GetCustomAttribute<KeyAttribute>() is not null).ToDictionary(field => field.GetCustomAttribute<KeyAttribute>()!.key);

    private static Family family(string key, string symbol, string? ever = "") => new(key, ever == "" ? key : ever, "contest_" + key, key + "_season", symbol);

    /// <summary>The player's own score; none where his record has no such number.</summary>
    public static long? of(LarkmoorGameUser user, string rateKey, bool isSeason, bool isWeek, bool isBest)
    {
        var found = Array.Find(all, one => one.names.Contains(rateKey));
        string? attribute = found?.attribute(rateKey, isSeason, isWeek, isBest) ?? plain.GetValueOrDefault(rateKey);
        return attribute is not null && fields.TryGetValue(attribute, out var field) ? Convert.ToInt64(field.GetValue(user), CultureInfo.InvariantCulture) : null;
    }

    /// <summary>The address of the picture, or none for a score that has none.</summary>
    public static string? symbolOf(string rateKey, string? product)
    {
        if (rateKey == "contest_crop_points" && product is not null)
            return ResourcePaths.getUrlByResourceName(product);
        if (rateKey.Contains(BUBBLES, StringComparison.Ordinal))
            return ObjectManager.getMetaByName(BUBBLES) is { iconName: { } icon } ? ResourcePaths.getGuiUrl(icon) : null;
        string? symbol = rateKey == "game_coins" ? "coins" : Array.Find(all, one => one.names.Contains(rateKey))?.symbol;
        return symbol is null ? null : symbol.EndsWith(".png", StringComparison.Ordinal) ? ResourcePaths.getItemBundleSpecificUrl(symbol) : ResourcePaths.getUrlByResourceName(symbol);
    }
}
