using engine.core.tasks;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.desktop;
using larkmoor.server;
using larkmoor.ui.panel;
using tamvik;
using tamvikwrapper.platformwrappers;

namespace larkmoor.tests;

public sealed class ClosingTests
{
    /// <summary>Where friends play on its server, the program asks for them. Otherwise the game asks.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EscapeAsksOnce(bool hasGuests)
    {
        using var windows = new FarmWindows();
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        int closed = 0;
        DesktopProgram.current = new()
        {
            restart = () => { }, close = () => closed++, open = _ => { }, isFullScreen = () => false, setFullScreen = _ => { }, asksItself = () => hasGuests,
        };
        GameContext.apiManager.platform.handleBackButtonClick();
        Assert.Equal((hasGuests ? 1 : 0, !hasGuests), (closed, GameContext.windowsManager.isAnyAskedFor));
    }

    /// <summary>Who has seen enough of a place is back where he came from, and isn't led on.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EscapeEndsWhatIsShown(bool isWayBack)
    {
        using var windows = new FarmWindows();
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field><heroes><farmer id='100000' farm_id='farm1' x='40' y='70'/></heroes>");
        int steps = 0;
        Action step = () => steps++;
        TaskHelper.pointAt(AvatarManager.instance.currentAvatar, 2, then: isWayBack ? null : step, back: isWayBack ? step : null);
        GameContext.apiManager.platform.handleBackButtonClick();
        Assert.Equal((isWayBack ? 1 : 0, false), (steps, GameContext.windowsManager.isAnyAskedFor));
        windows.Farm.Run(3);
        Assert.Equal(isWayBack ? 1 : 0, steps);
        GameContext.apiManager.platform.handleBackButtonClick();
        Assert.True(GameContext.windowsManager.isAnyAskedFor);
    }

    /// <summary>Neither on the way to another place nor while help points at a button. The arrow rests now and then, and is meant all the same.</summary>
    [Fact]
    public void EscapeOnlyEndsWhatGoesOn()
    {
        using var windows = new FarmWindows();
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        var bar = new GuiBottomPanelHome();
        UIContext.home = UIContext.currentBottomHUD = bar;
        UIContext.gui.addChild(bar.view);
        bar.load();
        windows.Farm.Settle(() => bar.isInitialized);
        bar.accentOnFriendsButton();
        Assert.True(bar.isPointing);
        windows.Farm.Settle(() => !bar.isPointing);
        GameContext.apiManager.platform.handleBackButtonClick();
        windows.Farm.Run(5);
        Assert.Equal((false, false), (bar.isPointing, windows.Manager.isAnyAskedFor));

        windows.Open(LarkmoorWindowProvider.FarmFriendLoaderWindow);
        GameContext.apiManager.platform.handleBackButtonClick();
        Assert.Equal([LarkmoorWindowProvider.FarmFriendLoaderWindow], windows.Manager.openedOrOpeningWindowNames);
    }

    /// <summary>A journey or a message from the server sweeps all windows away, the question whether to leave one's guests among them.</summary>
    [Fact, Trait("speed", "slow")]
    public Task WhoHasGivenNoAnswerIsAskedAgain() => Play(game =>
    {
        for (int i = 0; i < 2; i++)
        {
            game.PressCross();
            Assert.True(Patience.Until(() => game.IsOver || game.Scene.IsWindowOpen("MessageWindow"), game.Frame));
            Assert.False(game.IsOver);
            GameContext.windowsManager.closeAll();
            Assert.True(Patience.Until(() => !game.Scene.IsWindowOpen("MessageWindow"), game.Frame));
        }
    }, "Ann");

    /// <summary>He sees no window, so the question stands in the system's bar, where he has closed it.</summary>
    [Fact, Trait("speed", "slow")]
    public Task WhoClosesItUnseenIsAskedWhereHeLooks() => Play(game =>
    {
        game.IsMinimised = true;
        game.PressCross();
        game.Frame();
        Assert.Contains("Ann", game.Reminder);
    }, "Ann");

    [Fact, Trait("speed", "slow")]
    public Task AGameThatNobodySeesGoesOn() => Play(game =>
    {
        var bed = TheBed();
        game.IsMinimised = true;
        game.Run(200);
        game.IsMinimised = false;
        game.Run(1);
        game.Load();
        Assert.Same(bed, TheBed());

        static ObjectBase TheBed() => GameContext.world.objects.objects.Values.First(obj => obj.itemName == "garden_bed");
    });

    /// <summary>A window grows before it says that it is maximised or full, and goes back to the size that it had.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void TheNextWindowStandsAsThisOneDid(bool maximised, bool full)
    {
        string home = Directory.CreateTempSubdirectory("larkmoor-window").FullName;
        var memory = new WindowMemory(home);
        stand((1500, 900), false, false);
        if (maximised)
            stand((1920, 1050), true, false);
        if (full)
            stand((1920, 1080), false, true);
        memory.Keep();
        var next = new WindowMemory(home);
        Directory.Delete(home, true);
        Assert.Equal(((1500, 900), maximised, full), (next.Size, next.Maximised, next.Full));

        void stand((int, int) size, bool isMaximised, bool isFull)
        {
            memory.Note(size, false, false, App.LongestFrame);
            for (int frame = 0; frame < 10; frame++)
                memory.Note(size, isMaximised, isFull, App.LongestFrame);
        }
    }

    private static async Task Play(Action<UnseenGame> play, params string[] friends)
    {
        var clock = new ManualClock();
        string home = Directory.CreateTempSubdirectory("larkmoor-closing").FullName;
        await using var server = await GameServer.Start(new() { WebFolder = TriedContent.Own, Clock = clock, Salt = PlayedServer.Salt });
        using (var game = new UnseenGame(server, home, clock, friends))
        {
            Assert.True(Patience.Until(() => game.Scene.HasFarm, game.Frame), game.Scene.FarmLacks);
            play(game);
        }
        UnseenGame.Forget(home);
    }
}
