namespace larkmoor.art.content;

/// <summary>
/// A season of the traveller is written with its expeditions, in the order in which they lie on the route:
/// <code>"glowing_south": { "main_reward": "lamp_orange", "lasts": "28d", "expeditions": { "preparatory": { "type": "preparatory", "time": "30m", "points": 60,
///   "name": [...], "story": [...], "brings": { "coins": 300 } } } }</code>
/// "story" is what she tells when she is back. All seasons need "preparatory", "grandiose" and "bonus"; the last one comes again and again.
/// </summary>
static class Journeys
{
    public static void Write(string season, Json written, Json settings, Texts texts, ContentFile file)
    {
        var expeditions = Json.obj();
        foreach (var (name, told) in written["expeditions"].members)
        {
            foreach (string text in new[] { "name", "story" }) texts.Add($"{season}:{name}:{text}", told[text], file, "journeys", season, name);
            var brings = told["brings"];
            expeditions.set(name, Json.obj(
                ("type", told["type"]), ("time", told["time"]), ("total_expedition_preparation_points", told["points"]), ("character", "traveler"),
                ("name", $"{season}:{name}:name"), ("story", $"{season}:{name}:story"), ("expedition_main_reward_icon", brings.keys.First()),
                ("complete_rewards", Configuration.DropTables(Json.obj(("all", brings)))["all"])));
        }
        settings.objectAt("traveller_config").objectAt("seasons_data").set(season, Json.obj(("expeditions_config", expeditions)));
        settings.objectAt("traveller_seasons").set(season, Json.obj(("main_reward", written["main_reward"]), ("lasts", written["lasts"])));
    }
}
