/*
 * Builds the JSON text that tells the game how each model moves, looks and sounds. File gathers
 * the models, drafts their shapes in parallel and lets Describe turn each path and shape into one
 * entry; Describe looks the path up in the tables of effects and sounds, measures the corners, and
 * asks DescribeClip about each clip. The tables are keyed by the beginnings of paths, so moving a
 * model to another folder changes what it does. They are only read while the threads run.
 */
using System.IO.Enumeration;
using System.Text;

namespace larkmoor.art.world;

/// <summary>
/// What the game has to know about each model: its clips, whether it bounces and sways, its effects and sounds. The configuration
/// takes it over as its section "models_meta".
/// </summary>
static class Descriptions
{
    /// <summary>
    /// Effects by the beginning of a path, in which a star stands for anything: when they play, what, and where if not in the middle;
    /// whoever works does it under the top of the roof.
    /// </summary>
    static readonly (string Path, string When, string Effect, float[]? At)[] effects =
    [
        ("wild_objects/tree", "pick", "wood_particles", null), ("wild_objects/tree", "remove", "leafs_xl", null),
        ("wild_objects/birch", "pick", "wood_particles", null), ("wild_objects/birch", "remove", "leafs_xl", null),
        ("wild_objects/pine", "pick", "wood_particles", null), ("wild_objects/pine", "remove", "leafs_xl", null),
        ("wild_objects/stump", "pick", "wood_particles", null), ("wild_objects/stump", "remove", "wild_objects_dust", null),
        ("wild_objects/log", "pick", "wood_particles", null), ("wild_objects/log", "remove", "wild_objects_dust", null),
        ("wild_objects/stone", "pick", "stone_particles", null), ("wild_objects/stone", "remove", "wild_objects_dust", null),
        ("wild_objects/", "pick", "grass_particles", null), ("wild_objects/", "remove", "grass_dust", null),
        ("wild_objects/driftwood", "pick", "wood_particles", null), ("wild_objects/driftwood", "remove", "sand_dust", null), ("wild_objects/ship", "pick", "wood_particles", null), ("wild_objects/ship", "remove", "dust_construction", null),
        ("wild_objects/thinker", "pick", "wood_particles", null), ("wild_objects/thinker", "remove", "leafs_xl", null), ("wild_objects/bramble", "remove", "leafs_xl", null), ("wild_objects/hedgerow", "remove", "leafs_xl", null),
        ("wild_objects/menhir", "pick", "stone_particles", null), ("wild_objects/menhir", "remove", "dust_construction", null), ("wild_objects/pots", "pick", "stone_particles", null), ("wild_objects/pots", "remove", "sand_dust", null),
        ("wild_objects/clay", "pick", "falling_dirt", null), ("wild_objects/clay", "remove", "wild_objects_dust", null), ("wild_objects/hearth", "pick", "stone_particles", null), ("wild_objects/hearth", "remove", "wild_objects_dust", null),
        ("wild_objects/mammoth", "pick", "sand_particles", null), ("wild_objects/mammoth", "remove", "sand_dust", null), ("wild_objects/anchor", "pick", "sand_particles", null), ("wild_objects/anchor", "remove", "sand_dust", null),
        ("wild_objects/nets", "pick", "sand_particles", null), ("wild_objects/nets", "remove", "sand_dust", null), ("wild_objects/seaglass", "pick", "sand_particles", null), ("wild_objects/seaglass", "remove", "sand_dust", null),
        ("wild_objects/puddle", "pick", "splash", null), ("wild_objects/puddle", "remove", "splash", null),
        ("wild_objects/snowpine", "pick", "wood_particles", null), ("wild_objects/snow", "pick", "snow_particles", null), ("wild_objects/snow", "remove", "snow_dust", null), ("wild_objects/frostberry", "remove", "snow_dust", null),
        ("wild_objects/ice", "pick", "ice_particles", null), ("wild_objects/ice", "remove", "snow_dust", null), ("wild_objects/kept", "pick", "ice_particles", null), ("wild_objects/kept", "remove", "snow_dust", null),
        ("crops/", "pick", "grass_particles", null), ("crops/garden_bed", "pick", "falling_dirt", null),
        ("fruit_trees/*_01", "pick", "watering", null), ("fruit_trees/*_03", "pick", "leafs_rand", null), ("fruit_trees/*_04", "pick", "wood_particles", null),
        ("fruit_trees/", "remove", "leafs_xl", null), ("fruit_trees/", "click", "leafs_rand", null),
        ("animals/", "click", "hearts", null),
        ("buildings/farmhouse", "always", "smoke", [-.5f, 2.85f, -.6f]), ("factories/bakery", "work", "busy_smoke", [-.15f, 2.6f, -.72f]),
        ("factories/kitchen", "work", "busy_smoke", [-.45f, 2.3f, .42f]), ("factories/jam_house", "work", "busy_smoke", [.52f, .6f, -.42f]),
        ("factories/", "work", "busy", null), ("factories/mill", "work", "busy_flour", [0, 0, 0]), ("factories/well", "work", "busy_water", [0, 0, 0]), ("factories/dairy", "work", "busy_milk", null), ("factories/farmhouse_factory", "work", "busy_dust", [0, 0, 0]),
        ("factories/sail_loft", "work", "busy_cloth", null), ("factories/print_shop", "work", "busy_paper", null), ("factories/park_factory", "work", "fire_smoke", [-1.05f, 4.6f, .75f]), ("factories/weaving_room", "work", "busy_wool", null), ("factories/juice_press", "work", "busy_juice", null),
        ("factories/chandlery", "work", "busy_wax", null), ("factories/sweet_shop", "work", "busy_sugar", null), ("factories/toy_workshop", "work", "busy_paint", null), ("factories/hamper_house", "work", "busy_straw", null),
        ("factories/drawing_office", "work", "busy_ideas", null), ("wild_objects/", "work", "busy_leaves", null),
        ("buildings/warm_house/decor", "always", "smoke", [-.75f, 2.85f, .45f]), ("buildings/great_kettle/decor", "always", "smoke", [0, 2.3f, 0]),
        ("buildings/mother_tree/decor", "always", "butterflies", null), ("buildings/night_light/decor", "always", "light_1", [0, 2.6f, 0]), ("buildings/dancing_stones/decor", "always", "magic_green", null),
        ("objects/steam_ship", "always", "smoke", [-.85f, 1.9f, 0]), ("decor/campfire", "always", "fire_sparks", [0, .3f, 0]),
        ("decor/lamp", "always", "lamplight", null), ("buildings/park_*_3", "always", "house_lights", null), ("buildings/park_*_1", "blow", "building_snow", null), ("buildings/park_*_2", "blow", "building_chips", null), ("decor/pond", "always", "fireflies_1", null),
        ("decor_reward_objects/", "open", "chest_open_effect", null), ("decor_reward_objects/", "remove", "sand_dust", null),
        ("buildings/", "init", "dust_construction", null), ("factories/", "init", "dust_construction", null),
    ];

    /// <summary>Sounds by the beginning of a path, and when they are heard.</summary>
    static readonly (string Path, string When, string Sound)[] sounds =
    [
        ("buildings/park_", "blow", "object_hack_1"), ("objects/truck", "stop", "car_stop"), ("objects/truck", "click", "car_honk"),
        .. new[] { "tree", "birch", "pine", "snowpine", "thinker" }.Select(tree => ($"wild_objects/{tree}/", "leave", "tree_falls")), ("fruit_trees/", "leave", "tree_falls"),
        .. new[] { "stone", "menhir", "ice", "clay", "kept" }.Select(stone => ($"wild_objects/{stone}/", "leave", "stone_breaks")),
        .. new[] { "chicken", "cow", "pig", "duck", "sheep", "goat" }.Select(animal => ($"animals/{animal}/", "click", $"voice_{animal}")),
        .. new[] { "chicken", "cow", "pig", "duck", "sheep", "goat" }.Select(animal => ($"animals/{animal}/{animal}_baby", "click", $"voice_{animal}_baby")),
    ];

    /// <summary>What a blow of the farmer sounds like, at the frame in which it lands, and his foot when he hurries.</summary>
    static readonly Dictionary<string, (int Frame, string Sounds)> blows = new()
    {
        ["hack"] = (18, "object_hack_1,object_hack_2"), ["break"] = (18, "object_break_1,object_break_2"), ["dig"] = (10, "object_dig_1,object_dig_2"), ["swing"] = (14, "object_mow_1,object_mow_2"),
        ["run"] = (3, "step_1,step_2"),
    };

    /// <summary>What one hears now and then of a workshop while somebody works in it.</summary>
    static readonly (string Path, string Sound)[] crafts =
    [
        ("mill", "work_mill"), ("bakery", "work_dough"), ("dairy", "work_churn"), ("kitchen", "work_pot"), ("jam_house", "work_pot"), ("weaving_room", "work_loom"), ("juice_press", "work_press"),
        ("chandlery", "work_wax"), ("sweet_shop", "work_crank"), ("toy_workshop", "work_hammer"), ("hamper_house", "work_straw"), ("sail_loft", "work_sail"), ("drawing_office", "work_pencil"), ("sawmill", "work_saw"),
    ];

    /// <summary>Most rounds of the work are silent.</summary>
    const float Heard = .15f;

    /// <summary>All that some model is heard with.</summary>
    public static IEnumerable<string> Sounds => [.. sounds.Select(entry => entry.Sound), .. blows.Values.SelectMany(blow => blow.Sounds.Split(',')), .. crafts.Select(craft => craft.Sound)];

    /// <summary>How readily one is taken while nothing else happens.</summary>
    static readonly Dictionary<string, float> chances = new() { ["idle_eat"] = .45f, ["idle_stroll"] = .3f };

    /// <summary>
    /// Each entry is keyed by the last piece of its path, so "wild_objects/tree/tree_1" would stand
    /// under "tree_1", and file names have to differ even between folders. Paths under "avatar/"
    /// are dropped except for the tools, and a single "avatar/avatar" with the moves of the whole
    /// body is put in their place. The lands follow behind the models.
    /// </summary>
    public static byte[] File()
    {
        // People are put together from parts; what they can do stands once, under the name that their records give as "meta".
        (string Path, Func<Shapes> Make)[] models = [.. World.Models().Where(model => !model.Path.StartsWith("avatar/") || model.Path.StartsWith("avatar/tools")), ("avatar/avatar", () => PeopleMoves.Body().WithMoves())];
        // One slot per model, filled by index, so the text keeps the order of the models whichever
        // thread is done first.
        var all = new Json[models.Length];
        // The makers run at the same time on several threads. A maker that changes something
        // shared with another would give results that depend on chance.
        Parallel.For(0, models.Length, i => all[i] = Describe(models[i].Path, Shapes.Draft(models[i].Make)));
        // Without a description of its land, the birds and boats of a place would stand still.
        var lands = World.Lands.Keys.ToDictionary(name => $"{name}_location", _ => Json.obj(("animations", Json.obj(("idle", Json.obj())))));
        // The places of the weather are counted from the corner of the layout, while anchors count
        // from the middle of the land, hence the subtraction; middle is flat, so its y is taken
        // from z. The indexer throws if World.Lands has no "fir_tree".
        lands["fir_tree_location"].set("effects", Json.obj(("always", Json.array(FirPark.Weather, it => Json.obj(("path", it.Effect), ("anchor", Json.obj(("x", it.At.X - ParkLand.middle.x), ("y", it.At.Y), ("z", it.At.Z - ParkLand.middle.y))))))));
        // Models come first and lands second, and the whole is written as UTF-8 without a byte
        // order mark.
        return Encoding.UTF8.GetBytes(Json.obj([.. models.Select((model, i) => (Path.GetFileName(model.Path), all[i])), .. lands.Select(land => (land.Key, land.Value))]).ToString());
    }

    /// <summary>Nobody is at home.</summary>
    static bool IsUnfinished(string path) => path.EndsWith("_old") || path.Contains("_building");

    /// <summary>Whoever fells it sees it tip over. What is broad sinks into itself.</summary>
    static bool IsSlender(Shapes model)
    {
        // Max throws on an empty list of numbers, so a model without corners is answered here.
        if (model.Corners.Count == 0) return false;
        // Measured from the axis through the origin and not from side to side: a trunk that
        // reaches from -1 to 1 counts as 1, and a model standing off its centre counts as broader
        // than it is.
        float wide = model.Corners.Max(corner => Math.Max(MathF.Abs(corner.Position.X), MathF.Abs(corner.Position.Z)));
        // Height counts from the ground at 0. With a reach of 1 a model must be more than 1.8
        // high, so one of 2 falls over and one of exactly 1.8 does not.
        return model.Corners.Max(corner => corner.Position.Y) > 1.8f * wide;
    }

    /// <summary>
    /// Keys are written only where they apply, so a missing one means no. The order matters at one
    /// point: the effects for "pick" and "remove" must be in place before "blow" is made out of
    /// them.
    /// </summary>
    static Json Describe(string path, Shapes model)
    {
        var text = Json.obj();
        var clips = Json.obj();
        // A clip is listed even if there is nothing to say about it; its name with an empty object
        // is enough to make it known.
        foreach (string clip in model.ClipNames) clips.set(clip, DescribeClip(path, clip));
        if (clips.count > 0) text.set("animations", clips);
        if (!model.Flat) text.set("bounce", true);
        // These two folders hold what is cleared away by blows. Both have a "remove" effect for
        // the whole folder, on which the step for "blow" below relies.
        bool isWorkedOn = path.StartsWith("fruit_trees/") || path.StartsWith("wild_objects/");
        if (isWorkedOn) text.set("shake", .05f);
        // Only what is struck can fall, so the measuring is spared for buildings, animals and the
        // rest.
        if (isWorkedOn && IsSlender(model)) text.set("falls", true);

        // The first entry of the longest path wins, so that a single model can differ from its folder.
        foreach (var same in effects.Where(entry => FileSystemName.MatchesSimpleExpression(entry.Path + "*", path) && !(entry.When == "always" && IsUnfinished(path))).GroupBy(entry => entry.When))
        {
            // Each occasion is decided by itself. A path under "wild_objects/snowpine" takes its
            // "pick" from the entry of that name, 21 characters against 17 for
            // "wild_objects/snow", but its "remove" from "wild_objects/snow", as snowpine has
            // none. A star counts as one character, and between equals the earlier entry stays.
            var (_, when, effect, at) = same.MaxBy(entry => entry.Path.Length);
            var entry = Json.obj(("path", effect), ("sticky", when is "always" or "work"));
            // Without a place of its own, work shows near the top: a model 3 high gets its effect
            // at 2.7. The model needs at least one corner for this. Only the local variable
            // changes, so the table keeps its null for the next model.
            if (at == null && when == "work") at = [0, model.Corners.Max(corner => corner.Position.Y) * .9f, 0];
            // Zeros are not the same as null. The mill gives [0, 0, 0] because the layers of
            // busy_flour bring their own heights, and the rule for the top would lift them a
            // second time.
            if (at != null) entry.set("anchor", Json.obj(("x", at[0]), ("y", at[1]), ("z", at[2])));
            text.objectAt("effects").set(when, entry);
        }
        // Plain beginnings here, in which a star would be only a star. A path such as
        // "animals/cow/cow_baby" fits both click entries of the cow, and the longer one gives it
        // the voice of the calf.
        foreach (var same in sounds.Where(entry => path.StartsWith(entry.Path)).GroupBy(entry => entry.When))
            text.objectAt("sounds").set(same.Key, same.MaxBy(entry => entry.Path.Length).Sound);
        // Not everything worked on has a "pick": fruit trees have it only for paths with _01, _03
        // or _04, and the others get no "blow" either.
        if (isWorkedOn && text["effects"].has("pick"))
        {
            // Each blow throws what the last one brings, and shakes leaves out of what has a crown.
            var thrown = text["effects"]["pick"];
            // The effect of "remove" tells whether there is a crown. A tree gets a list of
            // wood_particles and leafs_rand, a stone the single entry stone_particles, so whoever
            // reads "blow" must take a list as well as an object.
            text.objectAt("effects").set("blow", text["effects"]["remove"].getText("path") == "leafs_xl" ? Json.array(thrown, Json.obj(("path", "leafs_rand"))) : thrown);
        }
        return text;
    }

    /// <summary>
    /// The first rule that fits answers: readiness by the clip's name, then the blows and steps of
    /// the avatar, then the noise of a workshop, and at last an empty object.
    /// </summary>
    static Json DescribeClip(string path, string clip)
    {
        // This goes by the name alone, so it holds for every model that has such a clip.
        if (chances.TryGetValue(clip, out float chance)) return Json.obj(("chance", chance));
        // The path is the one that File gives to the whole body. The frame is written as text,
        // "18" and not 18, and the names stay joined by a comma.
        if (path == "avatar/avatar" && blows.TryGetValue(clip, out var blow)) return Json.obj(("sound_frame", Json.obj(("frames", $"{blow.Frame}"), ("names", blow.Sounds))));
        // If no craft fits, FirstOrDefault gives an empty pair whose Sound is null, and the
        // pattern lets it pass by. The first fit wins here, not the longest, so a craft whose name
        // begins with that of another would have to stand before it.
        if (clip == "work" && crafts.FirstOrDefault(craft => path.StartsWith($"factories/{craft.Path}")).Sound is { } sound)
            return Json.obj(("sound", Json.obj(("chance", Heard), ("name", sound))));
        return Json.obj();
    }
}
