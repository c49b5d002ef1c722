using System.Runtime.CompilerServices;
using engine.core.rules.clans;

namespace larkmoor.server;

/// <summary>A contest between clans, out of the content. Moments are in milliseconds.</summary>
/// <param name="Counts">The item that their members gain in it.</param>
/// <param name="ADay">So much of it a villager gains a day.</param>
public sealed record ClanContest(string Rate, int Id, long Start, long End, string Counts, int ADay)
{
    /// <summary>After the end the last scores may still be on their way.</summary>
    public const long Counting = 5 * 60_000;

    /// <summary>By then a word to a clan has arrived, and a contest can be counted with it.</summary>
    internal const long Delivery = 10_000;

    public string Key => $"{Rate}_{Id}";

    static readonly ConditionalWeakTable<Content, ClanContest[]> known = [];

    /// <summary>Of all rates, each in its order.</summary>
    public static IReadOnlyList<ClanContest> All(Content content) => known.GetValue(content, static content => [.. Read(content)]);

    static IEnumerable<ClanContest> Read(Content content) =>
        from rate in content.Settings["unions_contest_rate_settings"]["rates_data"]
        from contest in rate["contests"]
        let time = ClanRules.timeOf(contest)
        select new ClanContest(rate.getText("rate_key"), contest.getInt("contest_id"), time.start * 1000, time.end * 1000, rate.getText("counts"), rate.getInt("a_day"));

    /// <summary>The items that contests are about.</summary>
    public static IEnumerable<string> AllCounted(Content content) => content.Settings["unions_contest_rate_settings"]["rates_data"].Select(rate => rate.getText("counts"));

    public bool IsCounted(long now) => now >= End + Counting;

    /// <summary>Of each rate the one that runs, or else the one that ended last.</summary>
    public static IEnumerable<ClanContest> Latest(Content content, long now) =>
        All(content).Where(contest => contest.Start < now).GroupBy(contest => contest.Rate).Select(ofRate => ofRate.MaxBy(contest => contest.Start)!);
}
