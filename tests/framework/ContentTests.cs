/*
 * Runs helpers and managers that depend on the player, the screen and the platform against small
 * replacements for those. The constructor fills GameContext before each test, and the singletons
 * under test look things up there when they are called. The nested classes give fixed answers: a
 * player, a seasonal picture and three character records. Answer turns XML into the GameAction
 * that the loadState methods read, so no server is needed.
 */
using engine.core.analytics;
using engine.core.config;
using engine.core.extensions;
using engine.core.managers.random;
using engine.core.managers.seasons;
using engine.core.xml;
using larkmoor.utils;

namespace larkmoor.tests;

/// <summary>Helpers that ask the screen, the platform, the player and the configuration.</summary>
public sealed class ContentTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly Users users = new();

    public ContentTests()
    {
        // The odd width makes the middle fall on a half pixel, 540.5, which the left-part cases
        // below rely on.
        GameContext.resolutionProvider = new PlainScreen(1081, 720);
        GameContext.apiManager = new ApiManager
        {
            platform = Stub.Make<IPlatformApiWrapper>(("gamePlatform", GamePlatform._AN_), ("getFileStaticUrl", (string path) => "static/" + path)),
        };
        GameContext.dynamicConfig = new Config();
        GameContext.gameManager = new Manager { userManager = users, seasonsManager = new Seasons() };
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The edges belong to the screen, so (0, 0) and y = 720 are on it. The left part still
    /// includes 541 but not 541.5, and it is judged by x alone: -0.1 is left although it is off the
    /// screen.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true, true)]
    [InlineData(541, 720, true, true)]
    [InlineData(541.5f, 720, true, false)]
    [InlineData(-0.1f, 5, false, true)]
    public void A_place_on_the_screen(float x, float y, bool onScreen, bool inLeftPart)
    {
        Assert.Equal(onScreen, ScreenHelper.isOnScreen(new Vec2(x, y)));
        Assert.Equal(inLeftPart, ScreenHelper.isInLeftScreenPart(x));
        Assert.Equal(10, ScreenHelper.getDpiValue(10)); // a coarse screen shrinks nothing
    }

    /// <summary>
    /// The stubbed platform is _AN_. Names are separated by a comma alone, so the space in "_IP_,
    /// _AN_" makes the second name a different one. "all" fits any platform, and an empty list fits
    /// none.
    /// </summary>
    [Theory]
    [InlineData("_AN_,_IP_", true)]
    [InlineData("_IP_,all", true)]
    [InlineData("_IP_, _AN_", false)]
    [InlineData("", false)]
    public void A_platform_is_named_or_not(string networks, bool expected) => Assert.Equal(expected, SocialNetworksHelper.isAvailableOnNetworks(networks));

    [Fact]
    public void Characters_without_a_look_of_their_own_look_like_the_player()
    {
        var characters = LarkmoorCharactersHelper.instance;
        Assert.Equal(190001, characters.getCharacterById(LarkmoorCharactersHelper.DEFAULT_CHARACTER_ID)!.id);
        Assert.Equal(190014, characters.getCharacterById(LarkmoorCharactersHelper.ARCHEOLOGIST_ID)!.id);
        Assert.Null(characters.getCharacterById(5));
        // The icon path goes through the same flattening as item pictures: "people/old/digger.png"
        // becomes "people/old-digger.png". The big icon comes from the seasons manager instead.
        Assert.Equal("static/mobilestamvik/kelvarn/items/people/old-digger.png", characters.getCharacterIconURL(190014, IconType.TaskPanel));
        Assert.Equal("seasonal", characters.getCharacterIconURL(190014, IconType.Big));
        Assert.Null(characters.getCharacterIconURL(5, IconType.Big));
        // Each bracket is replaced by one of its alternatives, here the first. The last "him"
        // stands outside a bracket and stays.
        Assert.Equal("She found her and him.", LarkmoorLanguageHelper.replaceSelectorForCurrentGender("[sex:She|He] found [sex:her|him] and him.", "sex"));
    }

    /// <summary>
    /// What counts is whether the key has a value other than null. An empty text is such a value
    /// and limits the type; a missing key or null does not.
    /// </summary>
    [Theory]
    [InlineData("{}", false)]
    [InlineData("""{"objectTypeLimit":{"name":"barn","count":["1,2"]}}""", false)]
    [InlineData("""{"objectTypeLimit":{"union_buff_dependency":null}}""", false)]
    [InlineData("""{"objectTypeLimit":{"union_buff_dependency":""}}""", true)]
    public void A_clan_improvement_limits_a_type(string record, bool expected) =>
        Assert.Equal(expected, new ItemMeta(Json.parse(record)).isLimitedByUnionBuff());

    [Fact]
    public void An_answer_tells_the_time_the_roll_and_the_player()
    {
        // The server is seven seconds behind the game's clock, so the test can tell which of the
        // two is used. The spaces around the number must not disturb the reading.
        var answer = new Answer($"<game_data server_time=' {game.Now / 1000 - 7} ' pseudo_counter='41' is_developer='true' gold='12'/>");
        TimeManager.instance.loadState(answer);
        RandomManager.instance.loadState(answer);
        users.loadState(answer);
        // An answer without a time, or without game data at all, must leave what was loaded
        // before; the assertions below still expect the first answer's values.
        TimeManager.instance.loadState(new Answer("<game_data/>"));
        users.loadState(new Answer("<error/>"));
        Assert.Equal(game.Now / 1000 - 7, TimeManager.instance.currentServerTimeInSeconds());
        Assert.Equal((41, 12, true), (RandomManager.instance.roll, (int)users.player.premium, users.player.isDeveloper));
        Assert.Throws<FormatException>(() => RandomManager.instance.loadState(new Answer("<game_data pseudo_counter='many'/>")));
    }

    [Fact]
    public void The_rolls_of_a_failed_command_come_again()
    {
        var random = RandomManager.instance;
        random.salt = "seventeen letters";
        // The command remembers the counter as it was before the draws; that is what the fallback
        // returns to.
        var command = new Answer("<game_data/>") { startRoll = random.roll };
        // A range of one value, 5 to 5, also uses up a roll, so the counter stands at 3 after
        // these draws.
        int[] rolls = [random.getRandom(1, 1000), random.getRandom(1, 1000), random.getRandom(5, 5)];
        Assert.Equal((5, 3), (rolls[2], random.roll));
        random.applyRollOnActionFallback(command);
        // With the salt unchanged and the counter put back, the same two numbers come again in the
        // same order.
        Assert.Equal((rolls[0], rolls[1]), (random.getRandom(1, 1000), random.getRandom(1, 1000)));
    }

    /// <summary>
    /// A group is named by its bounds, so 8 closes the group that starts after 5, and 18 is a group
    /// of its own. Only the end of the event name is compared.
    /// </summary>
    [Theory]
    [InlineData(5, "year_5")]
    [InlineData(8, "year_5_8")]
    [InlineData(17, "year_16_17")]
    [InlineData(18, "year_18")]
    public void A_birth_year_is_kept_and_its_age_group_told(int age, string expected)
    {
        var told = new List<string>();
        Analytics.addCore(Stub.Make<IAnalyticPlatform>(("isSupported", true), ("newDesignEvent", (string name, float value) => told.Add(name))));
        // The year is counted from the game's clock, so the ages do not shift as real years pass.
        int year = game.Clock.GetLocalNow().Year - age;
        var command = new Answer("<game_data/>") { urlVars = new URLVariables("user_birthdate", $"01/01/{year}") };
        users.processLocalSetBirthYear(command);
        Assert.Equal(year, users.player.birthDate.Year);
        Assert.EndsWith(expected, told[^1]);
        // Without a birth date in the variables there is nothing to send, and the command marks
        // its request to be skipped.
        command.urlVars = [];
        users.processLocalSetBirthYear(command);
        Assert.True(command.shouldSkipRequest);
    }

    private sealed class Answer : GameAction
    {
        public Answer(string xml)
        {
            this.xml = XmlDocument.fromText(xml);
            // For an answer such as "<error/>" the game data fields are not set here, which is how
            // the tests imitate a reply without them.
            if (!this.xml.hasElementWithTag("game_data"))
                return;
            gameDataXml = this.xml.getFirstElementWithTagName("game_data");
            gameDataXmlAttrs = gameDataXml.attributes;
        }

        public override string name => "answer";

        public override void processLocal()
        {
        }
    }

    private sealed class Users : UserManager
    {
        /// <summary>
        /// One player is created per Users object, so changes made by one call are seen by the
        /// next.
        /// </summary>
        public override GameUser player { get; } = new("77", null!);
    }

    private sealed class Manager : GameManager;

    private sealed class Seasons : SeasonsManager
    {
        public override string? giveCorrectCharactersBigIconPath(ItemMeta? meta) => "seasonal";
    }

    private sealed class Config : DynamicConfig
    {
        public Config()
        {
            // The first record has neither sex nor icon. The archeologist has both, which the icon
            // test needs.
            foreach (string record in (string[])["""{"id":190001}""", """{"id":190013,"sex":1,"iconName":"any.png"}""", """{"id":190014,"sex":2,"iconName":"people/old/digger.png"}"""])
            {
                var meta = new ItemMeta(Json.parse(record));
                allItemsById[meta.id] = meta;
            }
        }
    }
}
