/*
 * Seasons and player tests decide which icon, model, level, price, config section or quest
 * requirement applies, and these cases pin down which of several candidates wins. The constructor
 * puts a fake platform, the settings and both managers into GameContext. A case then fills the
 * settings through Run or Collect, or tells the player's variants through PlayerIsIn, and asks the
 * managers for the result.
 */
using larkmoor.businesslogic.abtest.controllers;
using larkmoor.businesslogic.collections.controllers;
using larkmoor.businesslogic.seasons.controllers;
using larkmoor.configs;

namespace larkmoor.tests;

/// <summary>Which picture, price or section a player gets: by the season, and by the tests that he is in.</summary>
public sealed class VariantTests : IDisposable
{
    /// <summary>
    /// Field initialisers run in the order written, so the game is there before the two managers
    /// are asked for.
    /// </summary>
    private readonly TestGame game = new();
    private readonly Settings settings = new();
    private readonly LarkmoorSeasonsManager seasons = LarkmoorSeasonsManager.instance;
    private readonly LarkmoorABTestManager tests = LarkmoorABTestManager.instance;

    public VariantTests()
    {
        GameContext.dynamicConfig = settings;
        // The path comes back unchanged, so an icon can be checked by its ending. The platform is
        // the key that requirePlatforms is searched for.
        GameContext.apiManager = new ApiManager
        {
            platform = Stub.Make<IPlatformApiWrapper>(("getFileStaticUrl", (string path) => path), ("gamePlatform", GamePlatform._AN_)),
        };
        GameContext.gameManager = new GameManager { seasonsManager = seasons, abtestManager = tests };
    }

    public void Dispose() => game.Dispose();

    private static ItemMeta Item(string json) => new(Json.parse(json));

    /// <summary>
    /// The states map a test's name to the number of a variant, counted from 0. They stand between
    /// single quotes, so the JSON must not contain any.
    /// </summary>
    private void PlayerIsIn(string states) => tests.loadState(new Told($"<abtest_manager_data value='{states}'/>"));

    /// <summary>
    /// It has no model for Valentine's and nothing at all for Halloween, which shows what is used
    /// when a season lacks a name.
    /// </summary>
    private static readonly ItemMeta hen = Item("""
        { "iconName": "hen/plain", "iconNameValentinesSeason": "hen/love", "iconNameWinterSeason": "hen/snow", "iconNameSpringSeason": "hen/bud",
          "modelName": "hen", "modelNameWinterSeason": "hen_snow", "modelNameSpringSeason": "hen_bud" }
        """);

    /// <summary>
    /// With winter and spring together the icon and the key follow winter, but the model follows
    /// spring. Valentine's goes before winter for the icon only, and disabled_on_networks switches
    /// off even a season that runs.
    /// </summary>
    [Theory]
    [InlineData("", "plain", "hen", "")]
    [InlineData("is_spring", "bud", "hen_bud", "spring_season")]
    [InlineData("is_winter is_spring", "snow", "hen_bud", "winter_season")]
    [InlineData("is_winter is_valentines_season", "love", "hen_snow", "winter_season")]
    [InlineData("is_halloween_season", "plain", "hen", "")]
    [InlineData("is_winter disabled_on_networks", "plain", "hen", "")]
    public void EverySeasonHasItsLook(string running, string icon, string model, string key)
    {
        settings.Run(running.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Assert.EndsWith("/items/hen/" + icon, tests.iconName(hen));
        Assert.Equal((model, key), (seasons.giveCorrectModelName(hen), seasons.giveCurrentSeason()));
        bool isWinter = key == "winter_season";
        // A name without a season in it, such as "Snow", is shown in all the cases, also when no
        // season runs.
        Assert.Equal(
            (isWinter, running == "is_halloween_season", true),
            (seasons.checkSeasonGUI("WinterSeasonSnow"), seasons.checkSeasonGUI("HalloweenSeasonBat"), seasons.checkSeasonGUI("Snow")));
    }

    [Fact]
    public void PartsOfAModelComeAndGoWithTheirSeason()
    {
        settings.Run("is_winter");
        var view = FakeView.Make();
        // Only the sun goes. A part that names two seasons stays when one of them runs, and the
        // Halloween part stays although only winter runs.
        foreach (string name in (string[])["roof", "snowWinterSeason", "SummerSeason_sun", "SummerSeasonWinterSeason", "HalloweenSeason"])
            view.addChild(FakeView.Named(name));
        seasons.deactivateSeasonsObjects(view);
        Assert.Equal([true, true, false, true, true], view.children.Select(part => part.active));
    }

    /// <summary>
    /// Test a goes before b although the item lists b first. In the third case a1 has level 0,
    /// which counts as none, so the item's own 5 stays.
    /// </summary>
    [Theory]
    [InlineData("{}", 1, "a0")] // in no test: the first variant of the first one
    [InlineData("""{"b":1}""", 7, "b1")]
    [InlineData("""{"a":1,"b":1}""", 5, "a1")]
    [InlineData("""{"a":9}""", 1, "a0")] // a variant that there isn't
    public void APlayersVariantChangesWhatItNames(string states, int level, string price)
    {
        PlayerIsIn(states);
        var item = Item("""
            { "level": 5, "paymentCost": "own", "abtest": {
              "b": [{ "payment_cost": "b0" }, { "payment_cost": "b1", "level": 7 }],
              "a": [{ "payment_cost": "a0", "level": 1 }, { "payment_cost": "a1", "level": 0 }] } }
            """);
        Assert.Equal((level, price), (tests.level(item), tests.paymentCost(item)));
    }

    /// <summary>
    /// State 5 is beyond a list of two, so the first variant is taken. A section that is no list is
    /// used as it is.
    /// </summary>
    [Theory]
    [InlineData("""[{"n":1},{"n":2}]""", 1, 2)]
    [InlineData("""[{"n":1},{"n":2}]""", 5, 1)]
    [InlineData("""{"n":3}""", 1, 3)]
    public void ASectionMayBeAListOfVariants(string section, int state, int expected)
    {
        PlayerIsIn($$"""{"abtestbubbles":{{state}}}""");
        Assert.Equal(expected, tests.abtestBubblesWrap(Json.parse(section)).getInt("n"));
    }

    [Fact]
    public void WhatAQuestAsksForDependsOnThePlatform()
    {
        // In the task itself the platform's entry goes before "all" and before the plain require.
        // In a test's variant "all" goes first, hence 4 and not 3. The player is in no test, so
        // the only variant of t counts.
        var task = new TaskMeta(Json.parse("""{ "require": [0], "requirePlatforms": { "_AN_": [1], "all": [2] } }"""));
        Assert.Equal(1, tests.taskRequires(task)[0].asInt());
        task.abtest = Json.parse("""{ "t": [{ "require_platforms": { "_AN_": [3], "all": [4] } }] }""");
        Assert.Equal(4, tests.taskRequires(task)[0].asInt());
    }

    /// <summary>The HUD asks before the server has told anything.</summary>
    [Fact]
    public void WhoAskedTooEarlyStillGetsHisOwnVariant()
    {
        GameRoot.current.set<LarkmoorDynamicConfig>(settings);
        settings.Collect("""[{ "required_level": 5 }, { "required_level": 9 }]""");
        // Asking here, before the state is told, is the point: if this first answer were kept, the
        // second would still be 5.
        Assert.Equal(5, CollectionManager.instance.requiredLevel);
        PlayerIsIn("""{"abtestcollections":1}""");
        Assert.Equal(9, CollectionManager.instance.requiredLevel);
    }

    /// <summary>
    /// Each call replaces the whole of the settings, so what Collect and Run set doesn't add up.
    /// </summary>
    private sealed class Settings : LarkmoorDynamicConfig
    {
        public void Collect(string section) => _gameSettingsData = Json.obj(("collections_settings", Json.parse(section)));

        public void Run(params string[] seasons)
        {
            var section = Json.obj();
            foreach (string season in seasons)
                section.set(season, season == "disabled_on_networks" ? "all" : true);
            _gameSettingsData = Json.obj(("seasons_settings", section));
        }
    }
}
