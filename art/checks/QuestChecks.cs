using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Quests that tell what they are about, can begin, and have an answer for whoever asks for help.</summary>
static class QuestChecks
{
    static readonly (string Key, string What)[] told = [("name", "name"), ("descriptionText", "text"), ("completeText", "done")];

    /// <summary>Medals have their names, nobody reads what a set of deeds is called, and on a board of its own nobody thanks in words.</summary>
    public static IEnumerable<Fault> Texts(Known known) =>
        from quest in known.Content.Configuration.Document["tasks_by_id"]
        where quest.getText("achievement") == "" && quest.getText("window") == ""
        let name = quest.getText("qname")
        from text in told
        where !known.Content.Texts.Has($"{name}:{text.Key}") && (text.Key != "completeText" || !quest.has("customWindow"))
        select At(known, name, $"The quest \"{name}\" needs a \"{text.What}\".");

    /// <summary>Quests that come after each other in a circle would wait for ever.</summary>
    public static IEnumerable<Fault> Beginnings(Known known)
    {
        var waiting = known.Content.Configuration.Document["tasks_by_id"].ToList();
        var begun = new HashSet<int>();
        bool MayBegin(Json quest) => quest["require"].All(goal => goal.getText("type") != "task" || goal.getText("action") != "completed" || begun.Contains(goal.getInt("count")));
        while (waiting.FindAll(MayBegin) is { Count: > 0 } next)
        {
            begun.UnionWith(next.Select(quest => quest.getInt("id")));
            waiting.RemoveAll(next.Contains);
        }
        return waiting.Select(quest => quest.getText("qname")).Select(name => At(known, name, $"The quest \"{name}\" comes after itself, or after one that there isn't."));
    }

    /// <summary>From here on a level takes days. Before that, a quest that asks for what the next one opens is a foretaste of minutes.</summary>
    const int SlowLevels = 20;

    /// <summary>Nobody waits two weeks for the first thing that a quest wants.</summary>
    public static IEnumerable<Fault> Foretastes(Known known) =>
        from quest in known.Content.Configuration.Document["tasks_by_id"]
        let level = quest["require"].FirstOrDefault(needed => needed.getText("className") == "level")?.getInt("count") ?? 0
        let first = quest["goal"][0].getText("className")
        let opens = known.Content.Configuration.Items[first].getInt("requiredLevel")
        where level >= SlowLevels && opens > level
        let name = quest.getText("qname")
        select At(known, name, $"\"{name}\" begins at level {level} with \"{first}\", which opens at level {opens}.");

    /// <summary>Villagers write what a goal asks for on the board, if there is a price for it.</summary>
    public static IEnumerable<Fault> Orders(Known known) =>
        from quest in known.Content.Configuration.Document["tasks_by_id"]
        from goal in quest["goal"].Select((source, i) => new GoalRecord(quest.getInt("id"), i, source))
        where goal.hasOrder
        from good in goal.orderItems.Keys
        where !known.Content.Configuration.Items[good]["objectStates"][0]["drop"]["sell"].Any(drop => drop["items"].Any(items => items.has(good)))
        let name = quest.getText("qname")
        select At(known, name, $"Goal {goal.index} of \"{name}\" asks for an order of \"{good}\", which has no price there.");

    public static IEnumerable<Fault> Help(Known known)
    {
        foreach (var quest in known.Content.Configuration.Document["tasks_by_id"])
        {
            string name = quest.getText("qname");
            var goals = quest["goal"].Select((source, i) => new GoalRecord(quest.getInt("id"), i, source));
            // Sets of deeds hold quests together, and nobody reads their goals.
            foreach (var goal in goals.Where(goal => !GoalRecord.HELPLESS_ACTIONS.Contains(goal.action) && !goal.hasTaskType && goal.action != "task_tick"))
            {
                if (!goal.hasHelp) yield return At(known, name, $"Nothing leads to goal {goal.index} of \"{name}\": it needs a \"task_helper_handler\".");
                if (!known.Content.Texts.Has($"{name}:goal_{goal.index}_desk")) yield return At(known, name, $"Goal {goal.index} of \"{name}\" has no text.");
                if (!known.Content.Texts.Has($"{name}:goal_{goal.index}_tip")) yield return At(known, name, $"Goal {goal.index} of \"{name}\" has no tip.");
            }
        }
    }

    /// <summary>A deed counts for one thing, for all that share a class or a tag, or for a page: a list of names would never come true.</summary>
    public static IEnumerable<Fault> Subjects(Known known)
    {
        var all = known.Items.SelectMany(item => item.taskTagsAsList)
            .Concat(known.Content.Configuration.Document["game_settings"]["tasks_settings"]["types"]["click_on_link"].keys).ToHashSet();
        return from quest in known.Content.Configuration.Document["tasks_by_id"]
               from goal in quest["goal"]
               let subject = goal.getText("className")
               where goal.getText("type") == "event" && subject != "" && !all.Contains(subject) && !known.Has(Named.Word, subject)
               let name = quest.getText("qname")
               select At(known, name, $"\"{name}\" asks for something done with \"{subject}\", which is no thing, no class, no tag and no page.");
    }

    /// <summary>The map that a campaign has of its own holds a place for each quest and one for what they bring.</summary>
    public static IEnumerable<Fault> Maps(Known known)
    {
        foreach (var campaign in TaskEventRecord.of(known.Content.Configuration.Document["game_settings"]["task_events_config"]))
        {
            if (campaign.customTaskEventMap is not { } path) continue;
            var map = known.Content.Layouts.FirstOrDefault(layout => layout.Name == Path.GetFileNameWithoutExtension(path));
            int steps = campaign.taskIds.Split(',').Length;
            foreach (string place in Enumerable.Range(0, steps - 1).Select(i => $"task{i}").Append("RewardPanel"))
                if (map?.Root.Children.Exists(node => node.Name == place) != true) yield return new($"resources/layouts/{Path.GetFileName(path)}", 0, $"The map has no \"{place}\" for the campaign \"{campaign.name}\".");
        }
    }

    static Fault At(Known known, string quest, string message) => known.Content.Configuration.Quests.At(quest, "name", message);
}
