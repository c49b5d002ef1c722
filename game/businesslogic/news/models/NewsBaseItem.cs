/*
 * Joins what the state says of one news (id, status, printed time) with the entry of the same id
 * in the news config. loadObjectInfo has to come first: it reads the state, finds the entry
 * through getItem and copies flags, name, icon and text keys from it. updateDateInfo then makes
 * the shown day, month and year, from the printed time or from the date in the config. Rewards
 * stay raw config until getRewards is asked for those of one action.
 */
using larkmoor.businesslogic.news.controllers;

namespace larkmoor.businesslogic.news.models;

/// <summary>One news: what it says, what comes with it, and whether the player has read it.</summary>
public sealed class NewsBaseItem
{
    public const string INFO_ITEM_ID_ATTR = "id";
    public const string INFO_STATUS_ATTR = "s";
    public const string INFO_PRINTED_ATTR = "d";
    public const string STATUS_NEW = "n";
    public const string STATUS_ARCHIVE = "a";
    /// <summary>
    /// The same letter as INFO_PRINTED_ATTR, but this is a value of the status and that one a key
    /// in the state.
    /// </summary>
    public const string STATUS_DELETED = "d";

    private Json? _configItem;
    private Json? _rewardsRoot;
    private string _status = "";

    /// <summary>0 for papers from before that was noted.</summary>
    private long _printed;

    public int id { get; private set; }
    public string dayStart { get; private set; } = "";
    public string monthStart { get; private set; } = "";
    public string yearStart { get; private set; } = "";
    public DateTime showTime { get; private set; }
    public bool isPermanent { get; private set; }
    public bool withShare { get; private set; }
    public bool isUpdateNews { get; private set; }
    public string name { get; private set; } = "";
    public List<string> textKeys { get; private set; } = [];
    public string iconName { get; private set; } = "";

    public bool isNew => _status == STATUS_NEW;

    /// <summary>The extra page on the day before a campaign ends.</summary>
    public bool isOfLastDay => _configItem?.has("campaign") == true;
    public bool isArchive => _status == STATUS_ARCHIVE;
    public Json? rewardsRoot => _rewardsRoot;
    public List<RewardData> readRewards => getRewards("read_news");
    public List<RewardData> shareRewards => getRewards("share_news");

    private static Json config => NewsManager.config;

    public void updateStatus(string status) => _status = status;

    /// <summary>
    /// May run again with newer state: id, status and printed time are overwritten, while the part
    /// from the config is kept once an entry has been found.
    /// </summary>
    public void loadObjectInfo(Json state)
    {
        id = state.getInt(INFO_ITEM_ID_ATTR);
        _status = state.getText(INFO_STATUS_ATTR);
        _printed = state.getLong(INFO_PRINTED_ATTR);
        // The null test has to stand before getItem, which fills _configItem itself; the other way
        // round nothing would be copied.
        if (_configItem is null && getItem() is { } item)
        {
            isPermanent = item.getBool("is_permanent");
            withShare = item.getBool("with_share");
            isUpdateNews = item.getBool("is_update_news");
            name = GameContext.text[item.getText("name")];
            iconName = item.getText("icon_name");
            textKeys = [.. item["text_keys"].Select(keys => keys.asText())];
            // Needs _configItem and isUpdateNews, so it comes after both are set.
            updateDateInfo();
        }
        // Without a drop for its reward key _rewardsRoot stays null, getRewards gives an empty
        // list, and the next load looks again.
        if (_rewardsRoot is null && config["reward_items"][_configItem?.getText("reward_key") ?? ""][0]["drop"] is { exists: true } rewards)
            _rewardsRoot = rewards;
    }

    /// <summary>
    /// Update news are searched before daily ones, so they win if both have the id. A hit is kept;
    /// a miss is searched for again at the next call.
    /// </summary>
    public Json? getItem() => _configItem ??= config["update_news"].Concat(config["daily_news"]).FirstOrDefault(item => item.getInt("id") == id);

    public void updateDateInfo()
    {
        if (_configItem is not { } item)
            return;
        if (!isUpdateNews)
        {
            showTime = GameRoot.current.clock.GetLocalNow().DateTime;
            // Without a printed time the paper carries today's date.
            var day = _printed > 0 ? Date.local(_printed).date : showTime;
            (dayStart, monthStart, yearStart) = ($"{day.Day}", monthOf(day.Month), $"{day.Year}");
            return;
        }
        var dates = item["date"];
        // A date for the player's own platform goes before the one for all.
        string platform = GameContext.apiManager.gamePlatform.ToString(), date = dates.has(platform) ? dates.getText(platform) : dates.getText("all");
        // Needs year-month-day before the first space. From "03-07" at its end come the key
        // month2_key and the day "07", with its zero, where a daily paper would show "7".
        string[] pieces = date.Split(' ')[0].Split('-');
        (yearStart, monthStart, dayStart) = (pieces[0], monthOf(NumberHelper.IntParse(pieces[1])), pieces[2]);
        // Takes the time of day along too; the invariant culture keeps the player's language
        // settings from changing how it is read.
        showTime = DateTime.Parse(date.Replace('-', '/'), CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Text keys count months from zero: March, 3, reads month2_key.
    /// </summary>
    private static string monthOf(int month) => GameContext.text[$"month{month - 1}_key"];

    /// <summary>
    /// Builds a new list at each call and leaves out quantities of zero or less.
    /// </summary>
    public List<RewardData> getRewards(string action) => _rewardsRoot is null
        ? []
        : [.. GameContext.gameManager.rewardManager.collectAllRequirements(_rewardsRoot, action).rewards
            .Where(reward => reward.requiredQuantity > 0).Select(reward => new RewardData(reward.meta!, (long)reward.requiredQuantity))];
}
