using engine.core.rules.clans;

namespace larkmoor.server;

/// <summary>A contest between clans, out of the content. Moments are in milliseconds.</summary>
public sealed record ClanContest(string Rate, int Id, long Start, long End)
{
    public string Key => $"{Rate}_{Id}";

    /// <summary>In their order. Those that end at one moment are one after the other, too.</summary>
    public static IEnumerable<ClanContest> All(Content content) =>
        from rate in content.Settings["unions_contest_rate_settings"]["rates_data"]
        from contest in rate["contests"]
        let time = ClanRules.timeOf(contest)
        select new ClanContest(rate.getText("rate_key"), contest.getInt("contest_id"), time.start * 1000, time.end * 1000);

    /// <summary>The one that runs, or else the one that ended last.</summary>
    public static ClanContest? Latest(Content content, long now) => All(content).Where(contest => contest.Start < now).MaxBy(contest => contest.Start);
}
