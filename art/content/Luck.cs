namespace larkmoor.art.content;

/// <summary>
/// What the steps of campaigns and races pay buys nothing on a large farm. There each of them brings luck as well, of the kind that lasts
/// a whole evening and that nobody sells. Who is on an island gets strength: luck works at home.
/// </summary>
static class Luck
{
    const int Level = 30, Strength = 20;

    static readonly string[] kinds = ["exp_buff_3", "craft_buff_3", "add_craft_slot_buff_3", "energy_speed_buff_3"];

    /// <param name="quests">All quests, as the game reads them.</param>
    public static void Add(Json quests)
    {
        var steps = quests.Where(quest => quest.has("activeOnEvent") || quest.has("activeOnSpeedrun"));
        foreach (var (i, quest) in steps.OrderBy(quest => quest.getInt("id")).Index())
        {
            var (item, count) = quest.getText("availableOnLocations", "0") == "0" ? (kinds[i % kinds.Length], 1) : ("energy", Strength);
            var luck = Json.obj(("need_user_level", Level), ("items", Json.array(Json.obj((item, Json.obj(("min_quantity", count)))))));
            quest["reward"].set("complete", Json.array([luck, .. quest["reward"]["complete"]])); // in front, where one sees it
        }
    }
}
