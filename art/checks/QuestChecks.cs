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
        select At("The quest \"{0}\" needs a \"{1}\".", name, text.What);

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
        return waiting.Select(quest => At("The quest \"{0}\" comes after itself, or after one that there isn't.", quest.getText("qname")));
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
        select At("\"{0}\" begins at level {1} with \"{2}\", which opens at level {3}.", quest.getText("qname"), level, first, opens);

    /// <summary>Villagers write what a goal asks for on the board, if there is a price for it.</summary>
    public static IEnumerable<Fault> Orders(Known known) =>
        from quest in known.Content.Configuration.Document["tasks_by_id"]
        from goal in quest["goal"].Select((source, i) => new GoalRecord(quest.getInt("id"), i, source))
        where goal.hasOrder
        from good in goal.orderItems.Keys
        where !known.Content.Configuration.Items[good]["objectStates"][0]["drop"]["sell"].Any(drop => drop["items"].Any(items => items.has(good)))
        select At("Goal {0} of \"{1}\" asks for an order of \"{2}\", which has no price there.", goal.index, quest.getText("qname"), good);

    public static IEnumerable<Fault> Help(Known known)
    {
        foreach (var quest in known.Content.Configuration.Document["tasks_by_id"])
        {
            string name = quest.getText("qname");
            var goals = quest["goal"].Select((source, i) => new GoalRecord(quest.getInt("id"), i, source));
            // Sets of deeds hold quests together, and nobody reads their goals.
            foreach (var goal in goals.Where(goal => !GoalRecord.HELPLESS_ACTIONS.Contains(goal.action) && !goal.hasTaskType && goal.action != "task_tick"))
            {
                if (!goal.hasHelp) yield return At("Nothing leads to goal {0} of \"{1}\": it needs a \"task_helper_handler\".", goal.index, name);
                if (!known.Content.Texts.Has($"{name}:goal_{goal.index}_desk")) yield return At("Goal {0} of \"{1}\" has no text.", goal.index, name);
                if (!known.Content.Texts.Has($"{name}:goal_{goal.index}_tip")) yield return At("Goal {0} of \"{1}\" has no tip.", goal.index, name);
            }
        }
    }

    /// <summary>A deed counts for one thing, for all that share a class or a tag, or for a page: a list of names would never come true.</summary>
    public static IEnumerable<Fault> Subjects(Known known)
    {
        var all = known.Content.Configuration.Items.SelectMany(item => new ItemRecord(item).taskTagsAsList)
            .Concat(known.Content.Configuration.Document["game_settings"]["tasks_settings"]["types"]["click_on_link"].keys).ToHashSet();
        return from quest in known.Content.Configuration.Document["tasks_by_id"]
               from goal in quest["goal"]
               let subject = goal.getText("className")
               where goal.getText("type") == "event" && subject != "" && !all.Contains(subject) && !known.Has(Named.Word, subject)
               select At("\"{0}\" asks for something done with \"{1}\", which is no thing, no class, no tag and no page.", quest.getText("qname"), subject);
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
                if (map?.Root.Children.Exists(node => node.Name == place) != true) yield return At("The map \"{0}\" has no \"{1}\" for the campaign \"{2}\".", path, place, campaign.name);
        }
    }

    static Fault At(string message, params object[] names) => new("resources/config/quests.json", 1, string.Format(System.Globalization.CultureInfo.InvariantCulture, message, names));
}
