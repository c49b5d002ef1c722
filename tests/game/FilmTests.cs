/*
 * These tests drive the manager of rewarded films through its windows, with a question in place of
 * each film: the blue button means seen, the grey one not. Ask opens the way to a film, and Watch
 * goes it to the end. Both note in one list which callback came, so a test can compare the whole
 * sequence of ends. Time passes by moving the game's clock, against the delay of sixty seconds
 * that the constructor loads.
 */
using engine.core.managers.achievements;
using larkmoor.businesslogic.achievements.controllers;
using larkmoor.businesslogic.ads.controllers;
using tamvikwrapper.platformwrappers;

namespace larkmoor.tests;

/// <summary>Films pay once and only when they were seen, whatever happens to their windows meanwhile.</summary>
public sealed class FilmTests : IDisposable
{
    private readonly FarmWindows windows = new();
    /// <summary>
    /// Joined with spaces in the checks, so that a callback that comes twice, or both of them,
    /// shows up as well as a missing one.
    /// </summary>
    private readonly List<string> heard = [];

    public FilmTests()
    {
        StaticConfig.useSettings(Json.obj(("standInFilms", "true")));
        GameContext.apiManager.platform = new TamvikLocalPlatformWrapper();
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
        GameContext.gameManager.userManager.player.level = 9;
        // The numbers the tests count on: 60 seconds between films, 10 coins for "hud", 1 for
        // "always", 500 on top as the additional reward. Only "always" is listed as free of the
        // delay.
        Films.loadState(new Told("""
            <rewarded_video_manager_data config='{"view_delay_sec":60,"view_rewards":{"hud":{"coins":10},"always":{"coins":1},"additional_reward":{"coins":500}}}'
              always_config='{"enabled_triggers":["always"]}' value='{}'/>
            """));
    }

    private static LarkmoorRewardedVideoManager Films => LarkmoorRewardedVideoManager.instance;
    private static long Coins => GameContext.gameManager.userManager.player.game_coins;

    public void Dispose() => windows.Dispose();

    /// <summary>
    /// Returns when the windows are still, which may also mean that none has opened; nothing is
    /// watched yet.
    /// </summary>
    private void Ask(string trigger, bool isInterstitial = false)
    {
        if (isInterstitial)
            Films.viewInterstitialAd(trigger, true, () => heard.Add("success"), () => heard.Add("fail"));
        else
            Films.viewAd(trigger, () => heard.Add("success"), () => heard.Add("fail"));
        windows.Rest();
    }

    private void Watch(string trigger, bool isInterstitial = false)
    {
        // The first click on WatchTVButton brings the question, the blue button answers it as
        // seen, and then the cinema's button is pressed once more. Success is reported with the
        // answer already, as AFilmHasOneEnd shows, which stops before that last click.
        Ask(trigger, isInterstitial);
        windows.Click("WatchTVButton");
        windows.Click("blue_button_big");
        windows.Click("WatchTVButton");
        windows.Farm.Run(1);
    }

    /// <param name="answer">What becomes of the question that stands for the film.</param>
    [Theory]
    [InlineData("blue_button_big", "success", 1)]
    [InlineData("grey_button_big", "fail", 0)]
    [InlineData("", "fail", 0)]
    public void AFilmHasOneEnd(string answer, string end, int seen)
    {
        Ask("hud");
        windows.Click("WatchTVButton");
        Assert.True(Films.isRewardVideoOpened);
        if (answer == "")
            windows.Manager.closeAll(); // as a new level does
        else
            windows.Click(answer);
        windows.Rest();
        // Comparing the joined list proves that exactly one end was heard: success followed by
        // fail would read "success fail" and not match.
        Assert.Equal((end, seen, false), (string.Join(' ', heard), Films.successCounter, Films.isRewardVideoOpened));
        // A film that was seen starts the delay, one that was broken off doesn't, so the player
        // may try again at once.
        Assert.Equal(seen == 0, Films.canViewAd);
    }

    /// <summary>Nobody watches for nothing: too soon there is no film at all, but for what may be seen at any time.</summary>
    [Theory]
    [InlineData("hud", 10, false, "videoAdsNotAvailable")]
    [InlineData("hud", 10, true, "videoAdsNotAvailable")]
    [InlineData("hud", 70, false, "RewardedVideoRewardPreviewDesc")]
    [InlineData("always", 10, false, "RewardedVideoRewardPreviewDesc")]
    public void TheNextOneComesLater(string trigger, int seconds, bool isInterstitial, string text)
    {
        long coins = Coins;
        Watch("hud", isInterstitial);
        Assert.Equal((coins + 10, "success"), (Coins, string.Join(' ', heard)));
        // Ten seconds fall within the delay of sixty and seventy lie beyond it; "always" is
        // offered after ten all the same.
        GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(seconds));
        Ask(trigger, isInterstitial);
        // The window has two places for its text, and it is enough that one of them holds exactly
        // this one.
        Assert.Contains(GameContext.text[text], new[] { windows.Text("CinemaDescription"), windows.Text("CinemaDescriptionCenterText") });
    }

    /// <summary>One that nobody has asked for: somebody says so first, and closing that window doesn't call it off.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFilmInBetweenIsAnnounced(bool isClosedEarly)
    {
        GameContext.dynamicConfig.adsSettings["midroll"].set("available_on_networks", "all").set("warning_show_time", "3s");
        Films.viewMidrollAd();
        windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == "MidrollWindow");
        Assert.Contains("3", windows.Text("MainPanel/TextMessage"));
        if (isClosedEarly)
            windows.Top.closeWindow();
        // One second more than the warning of three, so the film is due whether its window was
        // closed or not.
        GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(4));
        windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == "MessageWindow");
    }

    /// <summary>Who has asked for a film hears why there is none; nobody else is troubled.</summary>
    [Theory]
    [InlineData("hud", true, "success")]
    [InlineData(LarkmoorRewardedVideoManager.MIDROLL_ADS_TRIGGER, false, "success fail")]
    public void AFilmInBetweenThatIsNotThereShowsNothing(string trigger, bool isTold, string ends)
    {
        // Starts the delay, so that the next film is refused, and leaves one "success" in the
        // list, with which both expected sequences begin.
        Watch("hud");
        Ask(trigger, true);
        // For "hud" a window explains and no second end has come yet; for the midroll no window
        // opens and "fail" comes at once.
        Assert.Equal((isTold, ends), (windows.Manager.activeWindow != null, string.Join(' ', heard)));
    }

    /// <summary>For a month nothing comes in between, and whoever asks for a film still sees it.</summary>
    [Fact]
    public void WhoHasBoughtAQuietMonthIsSpared()
    {
        Assert.False(goesOn(), "first");
        // The film just begun must have its window open before closeAll can sweep it away.
        windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == "MessageWindow");
        windows.Manager.closeAll();
        windows.Rest();
        GameContext.gameManager.gameShopManager!.getShopItemByName("quiet_month")!.applyNewPseudoBuy(1);
        Assert.True(goesOn());
        Assert.True(goesOn(FilmInBetween.afterLevel("doubles")));
        Ask(FilmFor.PAIRS_LEVEL); // of the same name
        Assert.Equal("AdmobCinemaWindow", windows.Top.windowName);
        windows.Manager.closeAll();
        windows.Rest();
        Ask("hud");
        Assert.Equal("AdmobCinemaWindow", windows.Top.windowName);
        windows.Manager.closeAll();
        windows.Rest();
        // Longer than any month, so that the purchase has run out and films come in between again.
        GameRoot.current.clock.moveBy(TimeSpan.FromDays(31));
        windows.Farm.Run(1);
        Assert.False(goesOn(), "last");

        // True if the callback came within the call itself, that is, without a film in the way.
        // The list is emptied first because the films asked for and closed before have left their
        // ends in it.
        bool goesOn(string film = FilmInBetween.PURCHASE)
        {
            heard.Clear();
            Films.viewInterstitialAd(film, false, () => heard.Add("goes on"));
            return heard.Count > 0;
        }
    }

    [Fact]
    public void TheFifthPaysABonus()
    {
        long coins = Coins;
        for (int i = 1; i <= 6; i++)
        {
            Watch("hud");
            // The counter starts again at the fifth: for i = 5 it is 0 and the coins have grown by
            // 50 + 500, for i = 6 it is 1 and they have grown by 60 + 500, so the bonus is paid
            // once.
            Assert.Equal((i % 5, coins + i * 10 + (i < 5 ? 0 : 500)), (Films.successCounter, Coins));
            // Just past the delay of sixty seconds, or the next Watch would find no film.
            GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(61));
        }
    }

    /// <summary>Whoever can't watch any has no medal to be sorry for.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MedalsForFilmsNeedFilms(bool hasFilms)
    {
        GameContext.gameManager.userManager.player.advEnabled = hasFilms;
        // The tasks are built anew after the flag is set, so that the list of medals looked at
        // below is made with it.
        GameContext.gameManager.taskManager!.recreateTaskClasses();
        Assert.Equal(hasFilms, LarkmoorAchievementManager.instance.achievementsData.Exists(one => one.getFirstTask().taskName!.Contains(AchievementManager.ACHIEVEMENT_CINEMA_FAN, StringComparison.Ordinal)));
    }
}
