/*
 * Makes a changed copy of the game's web folder, so that tests can meet things, quests and prices
 * which the plain content lacks. The first read of Web runs Make: it copies Own into a temporary
 * folder, unpacks the packed config there into one Json tree, changes the tree and packs it again
 * in the same place. Settings, Things and Quests go in first, then some items are made cheaper,
 * and last each TriedFeature has its turn, for which AddQuest and Price are at hand. A change to
 * the tree counts only before it is packed. The finished folder is shared by the whole process and
 * deleted when that ends, while Own stays as it was.
 */
using System.IO.Compression;

namespace larkmoor.tests;

/// <summary>
/// The game's own content, and a few things of kinds that it doesn't have yet: whatever the code can do is played.
/// </summary>
public static class TriedContent
{
    /// <summary>What the game itself has lies below.</summary>
    public const int FirstId = 29000;

    /// <summary>
    /// Each key becomes the item's name, and Make adds the properties that all of them share. A
    /// negative min_quantity is a cost and a positive one a gain. The things lead to each other
    /// through produceBuild: kiosk to ruin, ruin to tower or burrow, burrow to hare, stall to
    /// market, so renaming one means renaming it there and in the rows and signs of Settings too.
    /// The kiosk's "create" prices are all different (7 outside the abtest, 2, 3, 4 and 5 within),
    /// so the sum paid tells which entry was used.
    /// </summary>
    private const string Things = """
        {
          "ruin": { "id": 29001, "superClass": "building_base", "produceBuild": "tower,burrow", "width": 2, "objectStates": [{ "drop": {
            "create": [{ "items": [{ "coins": { "min_quantity": -9 } }] }],
            "produce_build": [{ "items": [{ "coins": { "min_quantity": -5 }, "exp": { "min_quantity": 1, "max_quantity": 3 } }] }] } }] },
          "kiosk": { "id": 29006, "superClass": "building_base", "produceBuild": "ruin", "requiredLevel": 99,
            "abtest": { "prices": [
              { "required_level": 2, "object_states": [{ "drop": { "create": [{ "items": [{ "coins": { "min_quantity": -2 } }] }], "create_summer_season": [{ "items": [{ "coins": { "min_quantity": -3 } }] }] } }] },
              { "required_level": 3, "object_states": [{ "drop": { "create": [{ "items": [{ "coins": { "min_quantity": -4 } }] }], "create_summer_season": [{ "items": [{ "coins": { "min_quantity": -5 } }] }] } }] }] },
            "objectStates": [{ "drop": {
              "create": [{ "items": [{ "coins": { "min_quantity": -7 } }] }],
              "produce_build": [{ "items": [{ "coins": { "min_quantity": -5 } }] }], "produce_build_summer_season": [{ "items": [{ "coins": { "min_quantity": -6 } }] }] } }] },
          "tower": { "id": 29002, "superClass": "building_base", "removeOnBuild": true, "customizeEnabled": true,
            "customizeSkins": [{}, { "width": 3 }, { "object_states": [{ "drop": { "buy_skin": [{ "items": [{ "level": { "min_quantity": -99 } }] }] } }] }],
            "objectStates": [{ "drop": {
              "create": [{ "items": [{ "coins": { "min_quantity": -9 }, "warm": { "min_quantity": -4 } }] }], "create_by_video": [{ "items": [{ "exp": { "min_quantity": 1 } }] }],
              "produce_build": [{ "items": [{ "coins": { "min_quantity": -1 } }] }] } }] },
          "stall": { "id": 29007, "superClass": "exchange_post_base", "craftMarker": "stall", "exchangeItems": { "1": ["speed_mixture", "water"], "2": ["gold"] }, "currentBuildStep": 1, "produceBuild": "market", "objectStates": [{ "drop": {
            "create": [{ "items": [{ "coins": { "min_quantity": -3 } }] }], "produce_build": [{ "items": [{ "coins": { "min_quantity": -4 } }] }] } }] },
          "market": { "id": 29008, "superClass": "exchange_post_base", "craftMarker": "stall", "exchangeItems": { "1": ["speed_mixture", "water"], "2": ["gold"] }, "currentBuildStep": 2,
            "objectStates": [{ "drop": { "create": [{ "items": [{ "coins": { "min_quantity": -3 } }] }] } }] },
          "hare": { "id": 29004, "superClass": "wild_animal_base", "objectStates": [{ "drop": {
            "create": [{ "items": [{ "coins": { "min_quantity": -1 } }] }], "pick": [{ "items": [{ "energy": { "min_quantity": -1 }, "exp": { "min_quantity": 2 } }] }] } }] },
          "burrow": { "id": 29005, "superClass": "wild_object_base", "needChops": 3, "setStageAfterCreate": true, "produceBuild": "hare", "objectStates": [
            { "stage_length": "10m", "drop": {
              "create": [{ "items": [{ "coins": { "min_quantity": -1 } }] }],
              "speed_up_by_gold": [{ "items": [{ "gold": { "min_quantity": -1 } }] }],
              "speed_up_by_speed_item1": [{ "items": [{ "speed_mixture": { "min_quantity": -1 } }] }],
              "speed_up_by_speed_item2": [{ "items": [{ "coins": { "min_quantity": -3 } }] }] } },
            { "drop": { "pick": [{ "items": [{ "energy": { "min_quantity": -1 } }] }], "remove_on_pick": [{ "items": [{ "warm": { "min_quantity": 6 }, "exp": { "min_quantity": 1, "max_quantity": 4 } }] }] } }] }
        }
        """;

    /// <summary>A season, and something that is tried out on some players.</summary>
    private const string Settings = """
        {
          "seasons_settings": { "is_summer": true },
          "tried_variants": { "abtestenergylimit": 2, "prices": 2 },
          "energy_config": [
            { "energy_tick_interval": 110, "max_energy_sets": ["1,31", "5,36"] },
            { "energy_tick_interval": 130, "max_energy_sets": ["1,33", "5,44"] }],
          "kelvarn_locations_config": { "cluster_enabled": true, "location": {
            "0": { "next_location": 2 }, "2": { "required_level": 2, "cluster_enabled": true, "time_for_close": "1d" }, "4": { "required_level": 90 } } },
          "lands": { "2": { "left": 40, "near": 30,
            "signs": { "b": "burrow", "r": "ruin", "g": "grass_1", "t": { "item": "tower", "rotation": 90 }, "h": "hare", "s": "stone_1", "o": { "item": "bench", "open": true } },
            "rows": [
              "..............h...",
              ".gg..b...r..s.....",
              "....s....t..s.....",
              "..b.......g.s.....",
              "......gg....s..o..",
              "............s.....",
              "...r....b...s.....",
              "............s.....",
              ".t....s....gg.....",
              "............s.....",
              "............b.....",
              "....h.......s....."] } }
        }
        """;

    /// <summary>Every kind of goal, and everything that can happen on a farm.</summary>
    private static IEnumerable<Json> Quests()
    {
        string[] happenings =
            ["create", "remove", "pick", "move", "sell", "speed_up_process", "add_item_to_shed", "receive_item_from_shed", "complete_build", "produce_build", "create,pick"];
        // Ids are counted up from here, so the first quest is 29101 and each new enumeration gives
        // the same ids again. A quest put in between shifts all that follow, and with the id go
        // its autoComplete and, in the loop below, its count.
        int id = FirstId + 100;
        foreach (string happening in happenings)
        {
            // Eleven happenings with three class names each make 33 quests, 29101 to 29133. The
            // count runs from 1 to 7: 29101 leaves 2 when divided by 7, so the first quest wants
            // 3.
            foreach (string about in new[] { "event", "garden_bed_base", "coins" })
                yield return Quest(++id, $$"""[{ "type": "event", "action": "{{happening}}", "className": "{{about}}", "count": {{id % 7 + 1}}, "unlock_cost": 2 }]""");
        }
        yield return Quest(++id, """[{ "type": "field", "className": "chicken", "count": 5 }, { "type": "user", "className": "level", "count": 2, "unlock_cost": 3 }]""");
        // This is 29135, and two later quests point to it by counting back from their own ids.
        yield return Quest(++id, """[{ "type": "barn", "className": "water", "count": 9, "unlock_cost_muliplier": 1.5 }, { "type": "barn", "className": "speed_mixture", "count": 4, "unlock_cost_muliplier": 0.4 }]""");
        // The id is raised before the goals are put together, so id - 1 is the barn quest just
        // above: 29136 waits for 29135. Nothing may come between the two.
        yield return Quest(++id, $$"""[{ "type": "task", "action": "completed", "count": {{id - 1}} }, { "type": "location", "count": 0 }, { "type": "event", "action": "open_window", "className": "StorageWindow", "count": 1 }]""");
        var gate = Quest(++id, """[{ "type": "event", "action": "create,pick", "className": "event", "count": 20 }]""");
        (gate["isCluster"], gate["availableOnLocations"]) = (true, "all");
        // The region is a square of 8 by 8, from (38, 28) to (46, 36), given by its corners in
        // turn, and the spawn point (45, 31) lies inside it.
        gate["clusterData"] = Json.parse("""{ "region": [{ "x": 38, "y": 28 }, { "x": 46, "y": 28 }, { "x": 46, "y": 36 }, { "x": 38, "y": 36 }], "spawn_fog_point": [45, 31] }""");
        yield return gate;
        yield return Named(Quest(++id, """[{ "type": "event", "action": "time_order_complete", "className": "event", "count": 9 }]"""), "late_orders");
        var seller = Named(Quest(++id, """[{ "type": "user", "className": "coins", "count": 1 }]"""), "ticket_seller");
        // Its id, 29139, is divisible by 3, so Quest has set autoComplete to true, and that has to
        // be taken back here.
        seller["autoComplete"] = false;
        // Replaces the whole reward: instead of the usual coins and experience there is one
        // quest_ticket, the item that Make adds and whose questName is the quest below.
        seller["reward"] = Json.parse("""{ "complete": [{ "items": [{ "quest_ticket": { "min_quantity": 1 } }] }] }""");
        yield return seller;
        var show = Named(Quest(++id, """[{ "type": "event", "action": "create", "className": "event", "count": 50 }]"""), "ticket_holders");
        // It must not start by itself, since the ticket is there for it. The ticket knows it by
        // the name "ticket_holders", so the two have to be changed together.
        show["autoStart"] = false;
        yield return show;
        // Here id is 29141, and id - 6 is the barn quest 29135 again. Whoever adds or removes a
        // quest between them has to change the 6.
        yield return Quest(++id, """[{ "type": "field", "className": "fence_1", "count": 2, "left_required": 1 }]""", $$"""[{ "type": "task", "action": "completed", "count": {{id - 6}} }]""");
        yield return Named(Quest(++id, """[{ "type": "event", "action": "create", "className": "event", "count": 90 }]""", """[{ "type": "event", "action": "order_complete", "className": "event", "count": 1 }]"""), "after_an_order");
        yield return Named(Quest(++id, """[{ "type": "event", "action": "order_complete", "className": "doctor_plum", "order": "wheat:2,carrot:1", "count": 2 }]""", """[{ "type": "user", "className": "level", "count": 9 }]"""), "doctors_orders");
        // Three different names for the three speedrun keys, so that it can be seen which of them
        // had an effect.
        var race = Named(Quest(++id, """[{ "type": "user", "className": "coins", "count": 1 }]"""), "in_the_race");
        (race["activeOnSpeedrun"], race["startSpeedrunOnStart"], race["startSpeedrunOnComplete"], race["autoComplete"]) = ("up_the_hill", "with_it", "after_it", false);
        yield return race;
    }

    /// <summary>
    /// Changes the quest that it is given and hands it back, so that it can be wrapped around
    /// Quest. Only qname changes: in the content the quest is still filed under its id.
    /// </summary>
    private static Json Named(Json quest, string name)
    {
        quest["qname"] = name;
        return quest;
    }

    /// <summary>
    /// Goals and requirements are pasted into the text as they are, so both must be complete JSON
    /// arrays. Whether a quest completes by itself hangs on its id alone: 29103 does, 29101 and
    /// 29102 don't. Whoever needs one or the other sets autoComplete afterwards.
    /// </summary>
    private static Json Quest(int id, string goals, string requirements = "[]") => Json.parse($$"""
        { "id": {{id}}, "qname": "tried_{{id}}", "superClass": "task_base", "availableOnLocations": "0", "autoStart": true, "autoComplete": {{(id % 3 == 0 ? "true" : "false")}}, "goal": {{goals}},
          "require": {{requirements}}, "reward": { "complete": [{ "roll": 2, "items": [{ "coins": { "min_quantity": 1, "max_quantity": 5, "max_value": 1 } }] }], "complete_goal_1": [{ "items": [{ "exp": { "min_quantity": 1, "max_quantity": 2 } }] }] } }
        """);

    /// <summary>With the next free id, so that features don't have to agree on theirs.</summary>
    /// <param name="goals">As in the content.</param>
    public static Json AddQuest(Json content, string goals, string requirements = "[]")
    {
        var quests = content.objectAt("tasks_by_id");
        // Looks at the ids inside the quests and not at their keys. Make has put in its own quests
        // up to 29144 before any feature is asked, so a feature gets 29145 or more. Without a
        // single quest in the content, Max throws.
        int id = quests.members.Max(quest => quest.Value.getInt("id")) + 1;
        // The assignment's value is returned too, so the caller has the new quest in hand without
        // knowing its id.
        return quests[$"{id}"] = Quest(id, goals, requirements);
    }

    /// <summary>What something costs, as the content says it.</summary>
    public static Json Price(string resource, int count) => Json.parse($$"""[{ "items": [{ "{{resource}}": { "min_quantity": {{-count}} } }] }]""");

    /// <summary>
    /// Lazy, so that the copying is done once, and only if somebody asks for Web. It also keeps the
    /// order right: static fields are set from top to bottom, and Make needs Own, which is set
    /// further down.
    /// </summary>
    private static readonly Lazy<string> folder = new(Make);

    /// <summary>What a server hands out.</summary>
    public static string Web => folder.Value;

    /// <summary>The same without those things: the game's own content as it is.</summary>
    public static string Own { get; } = Path.Combine(AppContext.BaseDirectory, "assets", "web");

    /// <summary>Names of the things that are only here, or only here for sale.</summary>
    public static string[] Names { get; } = [.. Json.parse(Things).members.Select(member => member.Key), "mill", "woodman_1", "snail_race"];

    /// <summary>What takes weeks in the game takes minutes here.</summary>
    private static void MakeEasy(Json items)
    {
        items["chicken_speckled"]["requiredLevel"] = 1;
        var race = items["snail_race"].set("requiredLevel", 1).set("timeLife", 1)["objectStates"][0];
        // By now race is the item's first object state and no longer the item itself. Price turns
        // the 2 into a min_quantity of -2.
        race.set("stage_length", "20m")["drop"]["create"] = Price("coins", 2);
        // A look for those who have reached a level, and one that is bought.
        items["mill"]["customizeSkins"][1]["object_states"][0]["drop"]["buy_skin"][0]["items"][0]["level"]["min_quantity"] = -2;
        // One entry does both: it takes two coins and gives the skin itself.
        items["skin_mill_fair"]["objectStates"][0]["drop"]["create"] = Json.parse("""[{ "items": [{ "coins": { "min_quantity": -2 }, "skin_mill_fair": { "min_quantity": 1 } }] }]""");
    }

    private static string Make()
    {
        string from = Own, to = Directory.CreateTempSubdirectory("larkmoor-content").FullName;
        // Asked for before anything is copied, so that the folder goes even if a later step
        // throws.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(to, true);
        foreach (string file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            // File.Copy doesn't make folders, so the one above each file has to be there first.
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        string config = Path.Combine(to, "assets", "kelvarn", "config", "client.tamvik.prod.gz");
        Json all;
        // Both streams must be closed before the same path is opened for writing below, which is
        // why the tree is read completely here.
        using (var packed = new GZipStream(File.OpenRead(config), CompressionMode.Decompress))
        using (var text = new StreamReader(packed))
            all = Json.parse(text.ReadToEnd());
        // A section is put in whole and not merged with one of the same name, so Settings has to
        // hold all that is needed of it.
        foreach (var (name, section) in Json.parse(Settings).members)
            all["game_settings"][name] = section;
        foreach (var (name, thing) in Json.parse(Things).members)
        {
            var item = thing.clone();
            (item["itemName"], item["itemType"], item["modelType"], item["availableOnLocations"]) = (name, "field", "type_3d", "all");
            // These are set after the thing's own properties and win over them, so a thing in
            // Things can't opt out of being moved, sold or put into the shed.
            item["move"] = item["sell"] = item["selectable"] = item["canPlaceToShed"] = true;
            all["items_by_name"][name] = item;
        }
        all["items_by_name"]["quest_ticket"] = Json.parse("""{ "id": 29090, "itemName": "quest_ticket", "itemType": "pay_quest", "questName": "ticket_holders" }""");
        foreach (var quest in Quests())
            all.objectAt("tasks_by_id")[quest.getText("id")] = quest;
        // A workshop at once, and not at the end of a long building.
        all["items_by_name"]["mill"]["objectStates"][0]["drop"]["create"] = Json.parse("""[{ "items": [{ "coins": { "min_quantity": -9 } }] }]""");
        // Here the whole drop is replaced, and other entries in it are gone, whereas the mill
        // above loses only its "create".
        all["items_by_name"]["woodman_1"]["objectStates"][0]["drop"] = Json.parse("""
            { "create": [{ "items": [{ "coins": { "min_quantity": -9 } }] }], "produce_build": [{ "items": [{ "coins": { "min_quantity": -9 } }] }] }
            """);
        all["items_by_name"]["woodman_1"]["requiredLevel"] = all["items_by_name"]["woodman_2"]["requiredLevel"] = 1;
        // First throws if the content has no campaign of that name, so a renamed one shows at once
        // and not as a missing fountain.
        all["game_settings"]["task_events_config"]["events"].First(campaign => campaign.getText("name") == "longest_day")["special_buldings"] = Json.parse("""[{ "itemName": "fountain", "x": 60, "y": 60 }]""");
        MakeEasy(all["items_by_name"]);
        // The features come last, so they find everything from above in the tree and can change
        // it, and they come before the packing, or their changes would be lost.
        foreach (var feature in TriedFeature.All) feature.Prepare(all);
        // File.Create empties the copied config before it is written anew. The packed data is
        // complete only when the stream is closed at the end of this statement.
        using (var packed = new GZipStream(File.Create(config), CompressionLevel.Fastest))
            packed.Write(System.Text.Encoding.UTF8.GetBytes(all.toText()));
        // The folder is laid out like Own, so either path can be given to a server.
        return to;
    }
}
