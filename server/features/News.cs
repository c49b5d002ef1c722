namespace larkmoor.server.features;

/// <summary>
/// What there is to read. The news of the game call once, and the village paper comes once a week. Yesterday's lie among the old ones,
/// where they call nobody and can still be read, and what they had for the player is his. Before a campaign ends the paper has an extra page.
/// </summary>
public sealed class News : Feature
{
    const string Element = "news_manager_data", New = "n", Read = "a", Deleted = "d", Printed = "printed", Campaign = "campaign", Kept = "newsKeptForYou";
    const long DaysBetweenPapers = 7;
    const int MostKept = 15;

    /// <summary>From here on the game opens them by itself.</summary>
    const int LevelOfFirstCall = 3;

    /// <summary>How the books of gold call what they bring.</summary>
    const int ReadAction = 220, ShareAction = 221;

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, turn => Json.obj(("items", Json.array(
            Part(turn)["items"].members, news => Json.obj(("id", int.Parse(news.Key)), ("s", news.Value), ("d", Part(turn)[Printed].getLong(news.Key)))))));
        book.Passed += Publish;
        book.CatchUp += Publish;
        book.Command("news_read", (turn, command) =>
        {
            string id = command.Text("news_id");
            if (Part(turn)["items"].getText(id) != New || Find(turn, id) is not { } news)
            {
                turn.TellAll(); // it is yesterday's by now
                return;
            }
            Part(turn)["items"][id] = Read;
            var rewards = Config(turn)["reward_items"][news.getText("reward_key")][0]["drop"];
            turn.Cause = (ReadAction, "");
            turn.Draw(command, rewards, "read_news");
            // Nobody can tell from here whether a wall was written on, so the reward for it is part of the news, once.
            if (bool.TryParse(command.Text("with_share"), out bool shared) && shared && news.getBool("with_share"))
            {
                turn.Cause = (ShareAction, "");
                turn.Draw(command, rewards, "share_news");
            }
            turn.Events.Add(("read_news", "news_manager", 0, 1));
        });
        book.Command("news_delete", (turn, command) =>
        {
            string id = command.Text("news_id");
            if (Part(turn)["items"].getText(id) == Read) Part(turn)["items"][id] = Deleted;
            else turn.Tell(Element);
        });
    }

    static Json Part(Turn turn) => turn.Farm.Part("news");
    static Json Config(Turn turn) => turn.Content.Settings["news_manager_config"];
    static Json? Find(Turn turn, string id) => Config(turn)["update_news"].Concat(Config(turn)["daily_news"]).FirstOrDefault(news => news.getText("id") == id);

    static void Publish(Turn turn)
    {
        var part = Part(turn);
        long today = turn.Now / Calendar.Day;
        if (part.getLong("day") >= today) return;
        part["day"] = today;
        var items = part.objectAt("items");
        var daily = Config(turn)["daily_news"];
        LayAway(turn, items, daily);
        if (part.getBool("called")) LayAway(turn, items, Config(turn)["update_news"]);
        part["called"] = turn.level >= LevelOfFirstCall;
        foreach (var news in Config(turn)["update_news"])
            if (!items.has(news.getText("id"))) items[news.getText("id")] = New;
        Json[] papers = [.. daily.Where(news => !news.has(Campaign))];
        if (papers.Length > 0 && today - part.getLong("paper") / Calendar.Day >= DaysBetweenPapers)
        {
            part["paper"] = turn.Now; // a moment goes back with a clock that was ahead
            Print(turn, items, papers[today / DaysBetweenPapers % papers.Length]);
        }
        foreach (var page in daily.Where(news => news.has(Campaign)))
        {
            string campaign = page.getText(Campaign);
            if (TaskEvents.LastDay(turn, campaign) is not { } end || part["ends"].getLong(campaign) == end) continue;
            part.objectAt("ends")[campaign] = end;
            Print(turn, items, page);
        }
        foreach (string old in items.members.Where(news => news.Value.asText() != New).Select(news => news.Key).SkipLast(MostKept).ToArray())
            if (daily.Any(news => news.getText("id") == old)) items.remove(old);
        turn.Tell(Element);
    }

    static void Print(Turn turn, Json items, Json news)
    {
        items.remove(news.getText("id")); // the newest is the last
        items[news.getText("id")] = New;
        Part(turn).objectAt(Printed)[news.getText("id")] = turn.Now;
    }

    /// <summary>For the few coins of a paper nobody needs to be stopped. What the game itself has for him he should see.</summary>
    static void LayAway(Turn turn, Json items, Json published)
    {
        foreach (var news in published.Where(news => items.getText(news.getText("id")) == New))
        {
            items[news.getText("id")] = Read;
            var gains = turn.GainsOf(Config(turn)["reward_items"][news.getText("reward_key")][0]["drop"], "read_news");
            if (news.getBool("is_update_news")) Compensations.Owe(turn, Kept, gains);
            else foreach (var (item, count) in gains) turn.Give(turn.Item(item), count);
        }
    }
}
