/*
 * Checks that GameLoader opens analytics once for several loads and passes on frames and pauses.
 * PlainLoader makes the game when the platform is ready; its scene counts each load by the splash,
 * and Opened notes what analytics is told.
 */
using engine.core.analytics;

namespace larkmoor.tests;

public sealed class GameLoaderTests : IDisposable
{
    private readonly TestGame root = new();

    public void Dispose() => root.Dispose();

    [Fact]
    public void TheLoaderBuildsTheGameOnceAndPairsEveryResumeWithAPause()
    {
        StaticConfig.GAGameKey = "key";
        var opened = new Opened();
        var loader = new PlainLoader(new EngineServices
        {
            localStorage = () => new FakeDisk().Open(),
            platform = ready => ready(Stub.Make<IPlatformApiWrapper>(("analyticsID", "player"))),
            analytics = { ["native"] = () => opened },
        });
        loader.initGame();
        loader.Again();
        // initGame loads once and Again a second time, on the same game, yet firstAppOpen came
        // only once.
        Assert.Equal((2, 1, $"player {ProgramVersion.CODE}"), (loader.Game.Loads, opened.Count, opened.Started));

        float seen = 0;
        GameContext.framesListener.onUpdate += seconds => seen += seconds;
        loader.dispathOnUpdate(0.5f);
        Assert.Equal(0.5f, seen);

        var toldAds = new List<bool>();
        loader.onAdsPause += toldAds.Add;
        // No pause came before this resume, so the ads hear nothing. Likewise, of the two resumes
        // after the pause below only the first is passed on.
        loader.onPause(false);
        Assert.Empty(toldAds);
        loader.onPause(true);
        loader.onPause(false);
        loader.onPause(false);
        Assert.Equal([true, false], toldAds);
    }

    private sealed class PlainLoader(EngineServices services) : GameLoader(services)
    {
        public PlainGame Game { get; private set; } = null!;

        public void Again() => loadGame();

        protected override void initGame(IPlatformApiWrapper platform)
        {
            // The loader's own field and the typed property get the same game, and both are set
            // before loadGame needs it.
            _game = Game = new PlainGame();
            loadGame();
        }
    }

    private sealed class PlainGame : Game
    {
        public PlainGame()
        {
            // The scene has to be in place before the loader calls loadGame, as its splash does
            // the counting.
            GameContext.scene = new PlainScene(this);
            isRestartInited = true;
        }

        public int Loads { get; set; }

        public override bool reloadGame(string? message, bool force, bool autoLoad) => false;

        protected override void stopGame()
        {
        }
    }

    private sealed class PlainScene(PlainGame game) : engine.core.scenes.Scene
    {
        /// <summary>
        /// onShow is never called, so whatever waits for the splash does not run and a load ends
        /// here.
        /// </summary>
        public override void showSplash(Action? onShow) => game.Loads++;
    }

    private sealed class Opened : IAnalyticPlatform
    {
        public int Count { get; private set; }
        public string? Started { get; private set; }
        public bool isSupported => true;
        public void init(string? userID, string buildNumber) => Started = $"{userID} {buildNumber}";
        public void firstAppOpen() => Count++;
    }
}
