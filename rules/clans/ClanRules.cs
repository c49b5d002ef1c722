using System.Globalization;
using System.Runtime.CompilerServices;

namespace engine.core.rules.clans;

/// <summary>What a clan may be called, what it costs, and what its members can do for it.</summary>
public static class ClanRules
{
    public const string COINS = "coins_union_buff";
    public const string ROOM = "friendly_team_buff";
    public const string POINT_REWARD = "point_reward";

    /// <summary>Players' programs put it behind what must not be translated. It takes no room.</summary>
    public const string MARKER = ".ntr.";

    public static Json config(IFarmFacts farm) => farm.gameSettings["unions_settings"];

    /// <summary>The configuration doesn't change, and what a clan does is asked for with every price.</summary>
    private static readonly ConditionalWeakTable<Json, ClanSkill> skills = [];

    public static ClanSkill? skill(Json config, string name) =>
        config["union_buffs"][name] is { isObject: true } found ? skills.GetValue(found, static found => new ClanSkill(found)) : null;

    public static int lengthOf(string text) => text.Replace(MARKER, "", StringComparison.Ordinal).Length;

    /// <summary>Whether a clan can be as somebody wants it. All are texts, as they travel.</summary>
    /// <param name="highestLevel">Nobody asks others for more than he has reached himself, or than his clan asked for when it was handed to him.</param>
    public static bool fits(
        Json config, int highestLevel, string name, string description, string level, string type, string language, string frame, string background, string picture) =>
        lengthOf(name) > 0 && lengthOf(name) <= config.getInt("name_length") && lengthOf(description) <= config.getInt("description_length")
        && number(level) is { } least && least >= config.getInt("level") && least <= highestLevel
        && number(type) is 0 or 1
        && isBelow(language, config["union_supported_languages"].count) && isBelow(frame, config.getInt("emblem_border_last_number") + 1)
        && isBelow(background, config.getInt("emblem_background_last_number") + 1) && isBelow(picture, config.getInt("emblem_image_last_number") + 1);

    private static bool isBelow(string text, int count) => number(text) is { } value && value >= 0 && value < count;

    private static int? number(string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) ? value : null;

    /// <summary>What new points cost when so many sets were bought today.</summary>
    public static int priceOfPoints(Json config, int bought) => (int)(config.getInt("first_update_improvement_points_gold_cost") * Math.Pow(2, bought));

    // ---- contests ----

    /// <summary>The moments between which a contest runs, in seconds. It runs after its start, up to and with its end.</summary>
    public static (long start, long end) timeOf(Json contest) => (seconds(contest, "time_start"), seconds(contest, "time_end"));

    public static bool isRunning(Json contest, long second) => timeOf(contest) is var (start, end) && start < second && second <= end;

    private static long seconds(Json contest, string key) => DateTimeOffset.TryParse(
        contest.getText(key), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time) ? time.ToUnixTimeSeconds() : 0;
}
