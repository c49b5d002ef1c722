using System.Globalization;

namespace larkmoor.art.content;

/// <summary>
/// The seasons of a year, each with its host, one task of his own for each week, and what only its golden side has:
/// <code>"great_airing": { "from": "03-01", "host": "hedda", "picture": "airing", "keepsake": "washing_line", "sticker": "...", "title": [...], "header": [...],
///   "start": [...], "finish": [...], "weeks": [{ "goal": { "harvest": "wheat", "count": 40 }, "remark": [...] }] }</code>
/// They share one "ladder". All other tasks come out of what opens level by level, so that new crops, animals and recipes are asked for by themselves:
/// "tasks" says how many a day and a week ask for, and what there is to say about it.
/// </summary>
sealed class Seasons(Json written, ContentFile file, Json items, Texts texts)
{
    const string Window = "SeasonPassWindow";

    /// <summary>Quests of seasons are numbered by what they ask for: for a day, for a week, those of the hosts, and larger ones for later weeks.</summary>
    const int Daily = 500_000, Weekly = 600_000, Hosts = 700_000, Later = 800_000;

    readonly List<(string Quest, Json Remark)> remarks = [];

    /// <param name="road">What opens at each level.</param>
    /// <param name="settings">Where the game reads the seasons.</param>
    /// <param name="addQuest">Takes a quest that is still written as one tells it.</param>
    public void Write(Json road, Json settings, Action<string, Json> addQuest)
    {
        foreach (var (i, (name, season)) in written["seasons"].members.Index()) settings.objectAt("seasons").set(name, Season(name, season, Hosts + 10 * i, addQuest));
        foreach (var (level, step) in road.members)
        {
            foreach (string thing in step["opens"].keys)
                if (VerbFor(thing) is { } verb) Ask(verb, thing, int.Parse(level, CultureInfo.InvariantCulture), addQuest);
            foreach (var product in step["recipes"]) Ask("make", product.asText(), int.Parse(level, CultureInfo.InvariantCulture), addQuest);
        }
        foreach (string verb in new[] { "mow", "chop", "break", "orders" }) Ask(verb, "", 1, addQuest);
    }

    /// <summary>A task is told by its goal's sentence and a remark. The sentence is there when all quests are written.</summary>
    public void Remark()
    {
        foreach (var (quest, remark) in remarks)
            texts.Add($"{quest}:descriptionText", Json.array(remark.Select((text, language) => (Json)$"{texts.Of($"{quest}:goal_0_desk", language)}{(Languages.all[language] == "ja_JP" ? "。" : ".")}\n{text.asText()}"), text => text), file, "season pass");
    }

    string? VerbFor(string thing) => items[thing] switch
    {
        var seed when seed.getBool("isSeed") => "harvest",
        var giver when giver.getText("superClass") is "animal_base" or "fruit_tree_base" => "gather",
        _ => null,
    };

    void Ask(string verb, string thing, int level, Action<string, Json> addQuest)
    {
        var kind = written["tasks"][verb];
        int number = thing == "" ? written["tasks"].keys.ToList().IndexOf(verb) : items[thing].getInt("id");
        foreach (var (i, (time, first)) in new[] { ("day", Daily), ("week", Weekly), ("later", Later) }.Index())
        {
            int count = kind["count"][i].asInt();
            var goal = thing == "" ? Json.obj((verb, count)) : Json.obj((verb, thing), ("count", count));
            Add($"season_{time}_{verb}{(thing == "" ? "" : "_")}{thing}", first + number, level, goal, time, kind["remarks"][number % kind["remarks"].count], addQuest);
        }
    }

    /// <param name="pay">What it brings, as "points" call it.</param>
    void Add(string name, int id, int level, Json goal, string pay, Json remark, Action<string, Json> addQuest)
    {
        remarks.Add((name, remark));
        addQuest(name, Json.obj(
            ("id", id), ("window", Window), ("autoStart", false), ("hidden", true), ("isHiddenTask", true), (pay == "day" ? "dailyRefresh" : "weeklyRefresh", true), ("mayNotBeAvailable", true),
            ("level", level), ("goal", Json.array(goal)), ("reward", Json.obj(("complete", Json.obj(("season_pass_points", written["points"][pay])))))));
    }

    Json Season(string name, Json season, int first, Action<string, Json> addQuest)
    {
        var told = Json.obj(
            ("version", 1), ("level", written["level"]), ("name", name), ("from", season["from"]), ("character", season["host"]), ("illustration_path", $"season_{season.getText("picture")}.png"), ("desc_wait_key", "seasonWait"));
        foreach (var (own, key) in new[] { ("title", "title_key"), ("header", "desc_header_key"), ("start", "desc_start_key"), ("finish", "desc_finish_key") })
        {
            texts.Add($"season_{name}:{own}", season[own], file, "season pass", "seasons", name);
            told.set(key, $"season_{name}:{own}");
        }
        foreach (var (week, task) in season["weeks"].Index())
        {
            Add($"season_{name}_{week + 1}", first + week, written["level"].asInt(), task["goal"], "host", task["remark"], addQuest);
            told.arrayAt("weeks").add(first + week);
        }
        told.set("rewards", Json.array(written["ladder"].Select(step =>
        {
            // What only this season has stands in the ladder by what it is.
            var golden = step["golden"].isText ? Json.obj((season.getText(step["golden"].asText()), 1)) : step["golden"];
            return Configuration.DropTables(Json.obj((SeasonPassRules.REWARD, step["free"]), (SeasonPassRules.GOLDEN_REWARD, golden))).set("points_count", step["at"]);
        }), step => step));
        return told;
    }
}
