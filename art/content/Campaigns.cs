namespace larkmoor.art.content;

/// <summary>
/// A campaign is written with its quests, in their order; each one opens the next:
/// <code>"longest_night": { "title": [...], "text": [...], "done": [...], "missed": [...], "from": "12-01", "until": "03-01", "picture": "winter",
///   "reward_item": "hat_snowman", "brings": { "hat_snowman": 1, "gold": 5 }, "at least": { "coins": 100 }, "steps": { "winter_wood": { a quest } } }</code>
/// "next prizes" take the place of the "reward_item" for those who have won before, one after the other.
/// It belongs to the farm, unless its "places" name others; a quest may have a place of its own. All other keys are the fields of <see cref="TaskEventRecord"/>.
/// </summary>
sealed class Campaigns(Texts texts)
{
    static readonly (string Written, string Key)[] told =
        [("title", "title_event_key"), ("header", "desc_header_event_key"), ("text", "desc_event_key"), ("done", "final_successful_event_key"), ("missed", "final_failed_event_key")];

    /// <summary>Before what is said from the second time on.</summary>
    const string Next = "next ";

    /// <param name="events">Where the game reads them.</param>
    /// <param name="addQuest">Takes a quest that is still written as one tells it.</param>
    public void Write(string name, Json written, ContentFile file, Json events, Action<string, Json> addQuest)
    {
        var campaign = Json.obj(("name", name));
        string places = written.getText("places", "0");
        var brings = Json.obj([.. written["brings once"].members.Concat(written["brings"].members).Select(gain => (gain.Key, gain.Value.clone()))]);
        string? before = null;
        foreach (var (step, quest) in written["steps"].members)
        {
            var told = quest.clone().set("activeOnEvent", name).set("availableOnLocations", quest.getText("availableOnLocations", places)).set("illustrationPath", Picture(written));
            if (before != null) told.set("after", before);
            if (quest.has("later")) texts.Add($"{step}:later", quest["later"], file, "campaigns", name, step);
            if (quest.has("later")) told.set("helpTooltipOnMap", $"{step}:later").remove("later");
            if (step == written["steps"].members[^1].Key) told.set("mainEventRewards", Promise(brings));
            addQuest(step, told);
            before = step;
        }
        campaign.set("task_ids", string.Join(',', written["steps"].Select(step => step.getText("id"))));
        campaign.set("locations", Json.array(places.Split(','), place => place));
        campaign.set("illustration_path", Picture(written));
        campaign.set("finish_reward", Reward(written, brings));
        if (written.has("start")) campaign.set("start_reward", Drop(("start_event", written["start"])));
        if (written.has("map")) campaign.set("custom_task_event_map", $"windows/{written.getText("map")}.json");
        foreach (var (own, key) in told)
            if (written.has(own))
            {
                texts.Add($"{name}:{own}", written[own], file, "campaigns", name);
                campaign.set(key, $"{name}:{own}");
                if (written.has(Next + own)) texts.Add($"{name}:{Next}{own}", written[Next + own], file, "campaigns", name);
            }
        if (written.has("next prizes")) campaign.set("encores", Json.array(written["next prizes"].Append(written["reward_item"]), prize => Encore(name, written, prize.asText())));
        string[] done = [.. told.SelectMany(text => new[] { text.Written, Next + text.Written }), "steps", "picture", "at least", "brings", "brings once", "next prizes", "start", "map", "places"];
        foreach (var (key, value) in written.members)
            if (!done.Contains(key)) campaign.set(key, value.clone());
        events.add(campaign);
    }

    /// <summary>All as the first time, but for the main prize, what is said, and what nobody needs twice.</summary>
    static Json Encore(string name, Json written, string prize)
    {
        var brings = Json.obj([.. written["brings"].members.Select(gain => (gain.Key == written.getText("reward_item") ? prize : gain.Key, gain.Value.clone()))]);
        var encore = Json.obj(("reward_item", prize), ("main_rewards", Promise(brings)), ("finish_reward", Reward(written, brings)));
        foreach (var (own, key) in told)
            if (written.has(Next + own)) encore.set(key, $"{name}:{Next}{own}");
        return encore;
    }

    static string Promise(Json brings) => string.Join(',', brings.members.Select(gain => $"{gain.Key}:{gain.Value.asInt(1)}"));

    static Json Reward(Json written, Json brings) => Drop(("ensure_reward", written["at least"]), ("complete_event", brings));

    static string Picture(Json written) => $"events/{written.getText("picture", "base")}.png";

    static Json Drop(params ReadOnlySpan<(string Command, Json Items)> lists)
    {
        var drop = Json.obj();
        foreach (var (command, items) in lists)
            if (items.exists) drop.set(command, items.clone());
        return Json.array(Json.obj(("drop", Configuration.DropTables(drop))));
    }
}
