using engine.core.localization;

namespace larkmoor.tests;

/// <summary>The player reads another language after the server agreed, and at the next start if it didn't answer.</summary>
public sealed class LanguageChangeTests : IDisposable
{
    private readonly FakeNetwork network = new();
    private readonly CommandGame game;
    private int restarts;

    public LanguageChangeTests()
    {
        game = new CommandGame(network);
        GameContext.text = new LocalizationManager();
        GameContext.apiManager.platform = Stub.Make<IPlatformApiWrapper>(("restartApplication", () => { restarts++; }), ("systemLanguage", "en_US"));
        GameContext.localStorageProvider.lastLocalizationRev = "7";
    }

    public void Dispose() => game.Dispose();

    /// <summary>Without an answer there is no restart, and the game may be loaded anew in the same process.</summary>
    [Fact]
    public void TextsOfAnotherLanguageReplaceAllFormerOnes()
    {
        var texts = GameContext.text;
        texts.loadState("{ 'hello': 'Hello', 'bye': 'Bye' }".Replace('\'', '"'));
        texts.loadState("{ 'hello': 'Hi', 'more': 'More' }".Replace('\'', '"'));
        Assert.Equal(("Hello", "Bye", "More"), (texts["hello"], texts["bye"], texts["more"]));
        texts.changeGameLocale("de_DE");
        texts.loadState("{ 'hello': 'Hallo' }".Replace('\'', '"'));
        Assert.Equal(("Hallo", ""), (texts["hello"], texts.getItemFromText("bye", true)));
        game.Run(1.6);
        Assert.Equal(1, restarts); // the HUD still speaks the former one
    }

    [Theory]
    [InlineData("<game_data/>", 1)]
    [InlineData("<error>no</error>", 0)]
    public void ARestartShowsTheNewLanguage(string answer, int expected)
    {
        GameContext.text.changeGameLocale("de_DE");
        Assert.Equal(("de_DE", "de_DE", ""), (GameContext.text.getUserLocale(), network.Last.Fields["user_lang"], GameContext.localStorageProvider.lastLocalizationRev));
        Assert.Equal(0, restarts);
        network.Last.Answer(answer);
        game.Run(1.6);
        Assert.Equal(expected, restarts);
    }
}
