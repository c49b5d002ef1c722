/*
 * Feeds handwritten scraps of configuration, or the game's own content with a few values spoiled,
 * to the code that reads and checks it, and compares the JSON or the complaints that come out.
 * xUnit builds a new instance for every test case, so the two fields start empty and are shared
 * only within one case. Some tests go through Read, which passes both fields on, and then look at
 * the merged result and at the faults. The others make a Content, change its parsed JSON in place
 * and run Checker.Find over it; the changes have to come before the assets are listed and the
 * checker runs.
 */
using larkmoor.art;
using larkmoor.art.checks;
using larkmoor.art.content;

namespace larkmoor.tests;

/// <summary>What people write short in resources/config, the game reads in full.</summary>
public class ConfigurationTests
{
    /// <summary>
    /// The files, the configuration and the texts all get this same list, so a test sees a
    /// complaint whichever of them makes it.
    /// </summary>
    readonly List<Fault> faults = [];
    /// <summary>
    /// Names written in the configuration are looked up here afterwards, by locale and by keys such
    /// as "apple:description".
    /// </summary>
    readonly Texts texts;

    /// <summary>
    /// A field initializer can't refer to another instance field, so the texts get their list of
    /// faults here.
    /// </summary>
    public ConfigurationTests() => texts = new(faults);

    /// <summary>
    /// Files are named by their position, file0.json, file1.json and so on, and keep that order
    /// when they are merged. Tests that expect a file name in a fault count on it.
    /// </summary>
    Configuration Read(params string[] files) => new([.. files.Select((text, i) => new ContentFile($"file{i}.json", text, faults))], texts, faults);

    /// <summary>
    /// The apple is like a fruit, which is like a product. "isProduct" therefore comes from two
    /// steps up, while the nearer "itemType", "fruit", wins over "inventory". A name lists its
    /// languages in order, here English, German and Russian, and each of them lists its forms
    /// between bars.
    /// </summary>
    [Fact]
    public void Items_take_what_they_do_not_say_from_their_templates()
    {
        var items = Read(
            """{ "templates": { "product": { "itemType": "inventory", "isProduct": true }, "fruit": { "like": "product", "itemType": "fruit" } } }""",
            """{ "items": { "apple": { "like": "fruit", "id": 7, "name": ["Apple|apple|apples|apples", "A|A|Ä|Ä", "Я|я|яб|ябл"] } } }""").Items;

        // The text fixes the order of the keys too: an overridden key keeps the place that the
        // outermost template gave it, and the item's own keys follow. "like", "name" and the
        // templates' own names leave no trace.
        Assert.Equal("""{"itemName":"apple","itemType":"fruit","isProduct":true,"id":7}""", items["apple"].toText());
        // The first of the four forms becomes the description, and the fourth is kept as
        // "descriptionAcc5".
        Assert.Equal(("Apple", "ябл"), (texts.Table("en_US").getText("apple:description"), texts.Table("ru_RU").getText("apple:descriptionAcc5")));
        Assert.Empty(faults);
    }

    /// <summary>
    /// The pear has only "requiredLevel": 5 and so gets level 5. The plum has both, and its own
    /// "level": 3 wins.
    /// </summary>
    [Fact]
    public void An_item_is_of_the_level_that_it_asks_for() =>
        Assert.Equal([5, 3], Read("""{ "items": { "pear": { "id": 1, "requiredLevel": 5 }, "plum": { "id": 2, "requiredLevel": 5, "level": 3 } } }""").Items.Select(item => item.getInt("level")));

    /// <summary>
    /// "time" becomes "stage_length", and a command such as "pick" moves into "drop", which comes
    /// last even if it was written first. A bare number is the least quantity, with its sign kept:
    /// -5 gives "min_quantity": -5. A range gives both ends: "2..3" becomes 2 and 3. A list of
    /// rolls passes through, with each "items" object wrapped in a list.
    /// </summary>
    [Theory]
    [InlineData("""{ "time": "5m", "pick": { "coins": -5 } }""", """{"stage_length":"5m","drop":{"pick":[{"items":[{"coins":{"min_quantity":-5}}]}]}}""")]
    [InlineData("""{ "pick": { "wood": "2..3" }, "exchanges_per_day": 4 }""", """{"exchanges_per_day":4,"drop":{"pick":[{"items":[{"wood":{"min_quantity":2,"max_quantity":3}}]}]}}""")]
    [InlineData("""{ "pick": [{ "roll": 3, "items": { "egg": { "max_value": 1 } } }] }""", """{"drop":{"pick":[{"roll":3,"items":[{"egg":{"max_value":1}}]}]}}""")]
    public void States_say_what_commands_cost_and_give(string written, string read)
    {
        // With two dollar signs only doubled braces are placeholders, so the single ones stay part
        // of the JSON.
        var item = Read($$"""{ "items": { "thing": { "id": 1, "states": [{{written}}] } } }""").Items["thing"];
        Assert.Equal(read, item["objectStates"][0].toText());
    }

    /// <summary>
    /// "items" is empty but known, and Single proves that it draws no complaint of its own.
    /// </summary>
    [Fact]
    public void A_part_that_nobody_knows_is_named()
    {
        Read("""{ "items": {}, "quests": { "lost": {} } }""");
        Assert.Contains("\"quests\"", Assert.Single(faults).Message);
    }

    /// <summary>
    /// Lists are joined in the order of the files, and settings are merged key by key. When a key
    /// comes again with another value, the first value stays and the later file gets the fault.
    /// </summary>
    [Fact]
    public void Features_share_lists_and_settings_but_never_contradict_each_other()
    {
        var document = Read(
            """{ "settings": { "energy": { "a": 1 } }, "villagers": [1] }""",
            """{ "settings": { "energy": { "b": 2 } }, "villagers": [2] }""",
            """
            {
              "settings": { "energy": { "a": 3 } }
            }
            """).Document;
        // The 3 from file2.json hasn't replaced the 1, and "b" has joined "a" although it came
        // from another file.
        Assert.Equal(("""{"energy":{"a":1,"b":2}}""", "[1,2]"), (document["game_settings"].toText(), document["villagers"].toText()));
        Assert.Equal(("file2.json", 2), Assert.Single(faults.Select(fault => (fault.File, fault.Line))));
    }

    /// <summary>The farm's medals don't hang in the park, which has its own.</summary>
    [Fact]
    public void Achievements_belong_to_the_farm_unless_they_name_other_places()
    {
        const string rest = "\"level\": 1, \"name\": [\"A\", \"A\", \"A\"], \"goal\": { \"level\": 2 }, \"medals\": [1]";
        var quests = Read($$"""{ "achievements": { "baker": { "id": 7000, {{rest}} }, "skater": { "id": 7010, "availableOnLocations": "14", {{rest}} } } }""").Document["tasks_by_id"];
        // Single throws on none or on two, so this also demands that each achievement with one
        // medal becomes exactly one quest.
        string Places(string name) => quests.Single(quest => quest.getText("achievement") == name).getText("availableOnLocations");
        // The baker names no place and gets the whole list of the farm; the skater keeps the "14"
        // that it asked for.
        Assert.Equal(("0,1,2,4,11,21,27", "14"), (Places("baker"), Places("skater")));
    }

    /// <summary>
    /// Four quests of the game's own content are spoiled, each in another way, and one run of the
    /// checker has to name them all. The quests are found by their qname, so renaming one of these
    /// in the content breaks the test.
    /// </summary>
    [Fact]
    public void A_quest_that_says_nothing_or_never_begins_fails_the_build()
    {
        var content = new Content();
        var quests = content.Configuration.Document["tasks_by_id"];
        Json Named(string name) => quests.Single(quest => quest.getText("qname") == name);
        // This closes a circle: the quest now waits for one that waits for it in turn. The id is
        // cloned, so that the two quests don't share one node.
        Named("bring_boots")["require"] = Json.array([Named("note_on_table")["id"]], id => Json.obj(("type", "task"), ("action", "completed"), ("count", id.clone())));
        // Only the name changes, yet the complaint is about a missing "done": what a quest says is
        // looked up by its qname, and nothing is written under the new one.
        Named("ted_well")["qname"] = "the_silent_quest";
        // Wheat has a price in that place and the well has none, so the complaint must pick out
        // the well alone.
        Named("first_bed")["goal"][0].set("type", "event").set("action", "order_complete").set("order", "wheat:2,well:1");
        // The same mistake in a second quest, this time to see which file and line the fault
        // points to.
        Named("forty_trees")["goal"][0].set("type", "event").set("action", "order_complete").set("order", "well:1");
        var faults = Checker.Find(content, [.. Makers.Assets(content)]);
        var found = faults.Select(fault => fault.Message).ToList();
        Assert.Contains("The quest \"bring_boots\" comes after itself, or after one that there isn't.", found);
        Assert.Contains("The quest \"the_silent_quest\" needs a \"done\".", found);
        Assert.Contains("Goal 0 of \"first_bed\" asks for an order of \"well\", which has no price there.", found);
        // The goal was changed after the files were merged, and the fault still has to lead back
        // to the file that the quest was written in. Any line after the first will do, so that
        // edits to that file don't break the test.
        Assert.Contains(faults, fault => fault is { File: "resources/config/islands/lost_island.json", Line: > 1 } && fault.Message.Contains("\"forty_trees\""));
    }

    /// <summary>
    /// The later quest gets the fault, at its own file and line, and the message names the file of
    /// the earlier one.
    /// </summary>
    [Fact]
    public void Two_quests_with_one_id_are_named_with_file_and_line()
    {
        Read(
            """{ "tasks": { "first_bed": { "id": 7 } } }""",
            """
            { "tasks": {
              "second_bed": { "id": 7 } } }
            """);
        Assert.Equal(("file1.json", 2, "The quest \"second_bed\" has the same id as \"first_bed\" in file0.json."), Assert.Single(faults.Select(fault => (fault.File, fault.Line, fault.Message))));
    }

    /// <summary>The later one would take the place of the first without a word.</summary>
    [Fact]
    public void Two_quests_with_one_name_are_named_with_file_and_line()
    {
        // One quest is a plain task and the other a step in a campaign, so names are compared
        // across both ways of writing them. The ids 7 and 8 differ, which leaves only the name to
        // clash.
        Read(
            """{ "tasks": { "first_bed": { "id": 7 } } }""",
            """
            { "campaigns": { "fair": { "steps": {
              "first_bed": { "id": 8 } } } } }
            """);
        Assert.Contains(("file1.json", 2, "There is another quest called \"first_bed\" in file0.json."), faults.Select(fault => (fault.File, fault.Line, fault.Message)));
    }

    /// <summary>Each would leave the game without a word about it: as an object that does nothing, an empty bubble, a default.</summary>
    [Theory]
    [InlineData("superClass", "pick_decor_bas", "There is no class \"pick_decor_bas\" for the superClass of \"well\".")]
    [InlineData("superClass", "decor_object_base", "\"well\" has turns, but its class \"decor_object_base\" has no farm cycle.")]
    [InlineData("pickTooltip", "watr", "There is no item \"watr\" for the pickTooltip of \"well\".")]
    [InlineData("itemType", "feild", "There is no word \"feild\" for the itemType of \"well\".")]
    [InlineData("max_energy_set", "", "Nothing reads \"max_energy_set\" in \"energy_config\".")]
    public void A_misspelled_name_fails_the_build(string key, string value, string complaint)
    {
        var content = new Content();
        // A case without a value is about a setting, any other about a field of the well. The
        // setting is changed in the root of the file that wrote it, not in the merged document,
        // and Single demands that just one file has an "energy_config".
        var settings = content.Configuration.Files.Select(file => file.Root["settings"]["energy_config"]).Single(found => found.exists);
        (value == "" ? settings : content.Configuration.Items["well"]).set(key, value);
        Assert.Contains(complaint, Checker.Find(content, [.. Makers.Assets(content)]).Select(fault => fault.Message));
    }

    /// <summary>None of it stops the game: the player gets something, and can do nothing with it.</summary>
    [Fact]
    public void Goods_that_lead_nowhere_fail_the_build()
    {
        var content = new Content();
        var items = content.Configuration.Items;
        // Each change from here on breaks one link between things that are sound by themselves,
        // and has its own complaint, or two, in the list below. A new rule of the checker can be
        // tried by adding one change and one line.
        items["ring_half"].remove("freeTripFrom");
        items["water"].remove("freeTripFrom");
        items["fir_timber"].remove("giftOnLocation");
        // A quantity below zero is a price, and one that isn't given is a gift: the well now gives
        // a cookie that nobody counts and asks for deeds that nothing gives.
        items["well"]["objectStates"] = Json.parse("""[{ "drop": { "pick": [{ "items": [{ "snack_cookie": {}, "deeds_list": { "min_quantity": -1 } }] }] } }]""");
        // The bell rope can be had, but not in place 4 where the lamp stands, so this complaint
        // differs from that about the deeds.
        items["night_light_old"]["objectStates"] = Json.parse("""[{ "drop": { "produce_build": [{ "items": [{ "bell_rope": { "min_quantity": -1 } }] }] } }]""");
        items["vip_exp"]["itemType"] = "inventory";
        items["mill"]["customizeSkins"][1]["model_name"] = "mill_mushrom";
        items["park_stray_fir"]["avatarTool"] = "axe";
        // The time has no zone at its end, and the complaint repeats it with the "Z" that it
        // needs.
        items["well"]["shoppableTimeEnd"] = "2031-05-01T12:00:00";
        items["bakery"].set("superClass", "lighthouse_factory").remove("productsInCraft"); // with it the server would know a workshop
        content.Configuration.Document["tasks_by_id"].Single(quest => quest.getText("qname") == "put_together_1")["goal"][0]["className"] = "relic_bell,relic_spoon";
        content.Configuration.Document["game_settings"]["kelvarn_locations_config"].remove("locations_for_notifications");
        content.Configuration.Document["game_settings"]["tried_variants"] = Json.obj();
        foreach (string film in (string[])["doubles_complete_level", "bubble_game_step_back"])
            content.Configuration.Document["game_settings"]["rewarded_videos"]["config"]["view_rewards"].remove(film);
        // The faults are joined into one text, so an expected line may be just a part of a
        // message, and other faults do no harm.
        string found = string.Join('\n', Checker.Find(content, [.. Makers.Assets(content)], withCode: true));
        string[] expected =
        [
            "\"ring_half\" stays for ever where it is got, in place 1: it needs \"canTrip\" or \"freeTripFrom\".",
            "\"water\" stays for ever where it is got, in place 14: it needs \"freeTripFrom\".",
            "\"fir_timber\" can be wished for in place 14, and arrives in place 0: it needs \"giftOnLocation\": 14.",
            "\"well\" gives \"snack_cookie\", and nobody counts that in the game.",
            "\"well\" gives \"snack_cookie\", and nobody counts that in the server.",
            "The game counts \"vip_exp\" for the player wherever he is: its itemType is \"reward\".",
            "\"well\" asks for \"deeds_list\", which nothing gives.",
            "\"night_light_old\" stands in place 4 and asks for \"bell_rope\", which doesn't get there.",
            "\"bakery\" sends \"create_product\", and no feature of the server knows its class \"lighthouse_factory\".",
            "\"put_together_1\" asks for something done with \"relic_bell,relic_spoon\", which is no thing, no class, no tag and no page.",
            "Nobody writes \"locations_for_notifications\", which is read here.",
            "\"tried_variants\" waits no longer.",
            "A film is offered for \"doubles_complete_level\", and \"view_rewards\" doesn't say what it pays.",
            "A film is offered for \"bubble_game_step_back\", and \"view_rewards\" doesn't say what it pays.",
            "The shoppableTimeEnd of \"well\" needs a zone: \"2031-05-01T12:00:00Z\".",
            "There is no model \"mill_mushrom\" for a look of \"mill\".",
            "There is no tool \"axe\" for \"park_stray_fir\".",
        ];
        // Comparing the missing lines with an empty text shows all of them at once when the test
        // fails, not just the first.
        Assert.Equal("", string.Join("\n", expected.Where(fault => !found.Contains(fault))));
    }
}
