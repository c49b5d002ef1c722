/*
 * Compares the road, a table of what opens and which recipes come at each level, with the items'
 * own levels and with the quests. Levels makes three passes: over the levels, over the rows of the
 * road, and over the items, so that a gap shows from either side. Opens chooses the items for the
 * last pass, and At makes each fault, always at the first line of the road's file.
 */
using engine.core.rules.craft;
using engine.core.rules.cycle;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>No level without something new, and nothing new without a quest that leads there.</summary>
static class RoadChecks
{
    /// <summary>
    /// Bounds the first and the last pass only; rows above it are still compared with their items
    /// and quests.
    /// </summary>
    const int Last = 60;

    public static IEnumerable<Fault> Levels(Known known)
    {
        var (road, quests) = (known.Content.Configuration.Road, known.Content.Configuration.Document["tasks_by_id"]);
        for (int level = 1; level <= Last; level++)
            if (road[$"{level}"]["opens"].count + road[$"{level}"]["recipes"].count == 0) yield return At("Nothing opens at level {0}.", level);
        foreach (var (level, row) in road.members)
        {
            foreach (var (name, quest) in row["opens"].members)
            {
                var item = known.Content.Configuration.Items[name];
                // A required level below 1 counts as 1, so an item with 0 belongs in row "1". The
                // row's key is compared as text, and what isn't shoppable may stand in any row.
                if (item.getBool("shoppable") && Math.Max(1, item.getInt("requiredLevel")) is var needed && $"{needed}" != level) yield return At("\"{0}\" opens at level {1}.", name, needed);
                // Some of what opens is no thing, but something to do; what its quest asks for has another name.
                bool leads = item.exists ? quests[quest.asText()]["goal"].Any(goal => goal.getText("className") == name) : quests.has(quest.asText());
                // A quest listed in Future is excused, whatever it asks for.
                if (!leads && !known.Content.Configuration.Quests.Future.Contains(quest.asText())) yield return At("The quest \"{0}\" doesn't ask for \"{1}\".", quest.asText(), name);
            }
            // Here nothing is raised to 1: a recipe whose item has level 0 is reported even in row
            // "1".
            foreach (var recipe in row["recipes"])
                if ($"{known.Content.Configuration.Items[recipe.asText()].getInt("requiredLevel")}" != level) yield return At("\"{0}\" isn't made from level {1} on.", recipe.asText(), level);
        }
        // The way back from item to row, which finds what the second pass can't see because no row
        // names it.
        foreach (var item in known.Items)
            if (Opens(item) && !road[$"{Math.Max(1, item.requiredLevel)}"]["opens"].has(item.itemName)) yield return At("\"{0}\" opens without a quest.", item.itemName);
    }

    /// <summary>What changes how one plays; decorations don't.</summary>
    static bool Opens(ItemRecord item) =>
        item.shoppable && item.shopDepartment != "decor" && item.requiredLevel <= Last && !item.isChild && (item.isSeed || item.isFruitTree || item.isAnimal || FarmCycle.of(item) is DecorCycle || (WorkshopRules.hasLine(item) && !ResearchRules.isHouse(item)));

    static Fault At(string message, params object[] names) => new("resources/config/road.json", 1, string.Format(System.Globalization.CultureInfo.InvariantCulture, message, names));
}
