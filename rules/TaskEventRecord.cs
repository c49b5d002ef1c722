namespace engine.core.rules;

/// <summary>
/// The configuration of one campaign: quests that belong together and are bound to a time. Client and server read it alike; texts are
/// keys.
/// </summary>
public sealed class TaskEventRecord
{
    [Key("name")] public string name = "";

    /// <summary>The quests, with commas between their ids.</summary>
    [Key("task_ids")] public string taskIds = "";

    /// <summary>The layout of a map of its own.</summary>
    [Key("custom_task_event_map")] public string? customTaskEventMap;
    [Key("illustration_path")] public string? illustrationPath;
    [Key("icon_name")] public string? iconName;

    /// <summary>Whose picture stands for the campaign when it has no icon.</summary>
    [Key("character")] public string? character;

    // ---- what is said of it ----

    [Key("title_event_key")] public string? titleKey;
    [Key("desc_header_event_key")] public string? descHeaderKey;
    [Key("desc_event_key")] public string? descKey;
    [Key("final_successful_event_key")] public string? finalSuccessfulKey;
    [Key("final_failed_event_key")] public string? finalFailedKey;

    /// <summary>A talk when the campaign begins, or when the player first looks at it.</summary>
    [Key("start_dialog")] public int startDialog = -1;
    [Key("start_dialog_by_click")] public bool startDialogByClick = true;

    // ---- what it brings ----

    /// <summary>What the player does all this for.</summary>
    [Key("reward_item")] public string? rewardItem;
    [Key("auto_open_reward_window")] public bool autoOpenRewardWindow;
    [Key("start_reward")] public Json startReward = Json.empty;
    [Key("finish_reward")] public Json finishReward = Json.empty;

    /// <summary>What its map promises, like "ribbon_pole:1,gold:5". Without it the last quest says so.</summary>
    [Key("main_rewards")] public string? mainRewards;

    /// <summary>What is other for those who have won it before, one time after the other, and then from the first one on.</summary>
    [Key("encores")] public Json encores = Json.empty;

    /// <summary>What stands on the farm from its start on.</summary>
    [Key("special_buldings")] public Json specialBuldings = Json.empty;
    [Key("speedrun")] public string speedrun = "";

    /// <summary>What it brings along has its place at home.</summary>
    public bool beginsAt(int location) => location == 0 || specialBuldings.count == 0;

    /// <summary>Ids of places; everywhere when there is no list.</summary>
    [Key("locations")] public Json locations = Json.empty;

    // ---- those that come again ----

    /// <summary>There for a campaign that the player can begin anew after a rest, for a price.</summary>
    [Key("rovadu_chronicles")] public Json chronicles = Json.empty;

    /// <summary>The level that he needs to begin it anew, and what must not stand on his farm then.</summary>
    [Key("level")] public int level;
    [Key("prohibition_terms")] public Json prohibitionTerms = Json.empty;

    // ---- when it comes; only the server looks at it ----

    /// <summary>The first day of each year, and the first on which it is over, like "12-01". Without them it comes once.</summary>
    [Key("from")] public string? from;
    [Key("until")] public string? until;
    [Key("from_level")] public int fromLevel = 1;

    /// <summary>The quest that the player has to have done before; none at 0.</summary>
    [Key("after_quest")] public int afterQuest;

    /// <summary>
    /// How long before its first day it is spoken of, how long the player has, how long he is left in peace when he didn't make it, and
    /// after how long it returns to those who have won. Without these two it comes once a year.
    /// </summary>
    [Key("announced")] public string announced = "0h";
    [Key("lasts")] public string lasts = "7d";
    [Key("again")] public string? again;
    [Key("returns")] public string? returns;

    public static IEnumerable<TaskEventRecord> of(Json settings) => settings["events"].Select(RecordReader.make<TaskEventRecord>);

    /// <summary>The campaign as it is for somebody who has won it so many times.</summary>
    public TaskEventRecord after(int wins)
    {
        if (wins < 1 || encores.count == 0)
            return this;
        var other = (TaskEventRecord)MemberwiseClone();
        RecordReader.read(other, encores[(wins - 1) % encores.count]);
        return other;
    }

    public string[] eventTasks => taskIds.Split(',', StringSplitOptions.RemoveEmptyEntries);
    public bool isRovaduChronicles => chronicles.exists;

    public Json startRewardsRoot => startReward[0]["drop"];
    public Json finishRewardsRoot => finishReward[0]["drop"];
    public Json startPrice => chronicles["start_price"];

    /// <summary>The price of beginning anew falls with experience.</summary>
    public static string activationPriceKey(int completedTasks) => completedTasks < 2 ? "activation_price" : "activation_low_price";

    /// <summary>The length of one run, and of the rest after it.</summary>
    public long eventDuration => lengthOf("event_duration");
    public long blockTime => lengthOf("block_time");

    private long lengthOf(string key) => chronicles.getText(key) is { Length: > 0 } length ? StageLength.toMilliseconds(length) : 0;
}
