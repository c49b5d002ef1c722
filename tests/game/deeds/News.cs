/*
 * Promises an unread village paper, found by unread as the first daily entry without a campaign
 * that the farm marks with New, and keeps the promise by reading that same entry.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>The village paper.</summary>
public sealed class News : TriedFeature
{
    private const string New = "n";

    public override IEnumerable<Promise> Promises => [new("village paper", 7, turn => unread(turn) is { } paper ? $"{paper} of {turn.Farm.Part("news")["paper"]}" : null,
        player => player.act(9, "news_read", ("news_id", player.look(unread)!)))];

    /// <summary>Its extra pages come with campaigns, and not each week.</summary>
    private static string? unread(Turn turn) => turn.Content.Settings["news_manager_config"]["daily_news"].Where(news => !news.has("campaign")).Select(news => news.getText("id")).FirstOrDefault(id => turn.Farm.Part("news")["items"].getText(id) == New);
}
