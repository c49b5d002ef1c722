/*
 * Opens reward windows with handlers that only write down a word, clicks a button and compares the
 * words in their order. Open fills in a full set of parameters and waits for the window to stand
 * still; Leave clicks, waits until no window is active and returns the words joined by commas. The
 * test of the clan's prize goes another way: it lets the union manager show its own window and
 * looks at the player's coins.
 */
using engine.core.actionProcessor;
using engine.core.ui.windows;

namespace larkmoor.tests;

/// <summary>The windows give nothing themselves: each handler is called once, and the last word is always "closed".</summary>
public sealed class RewardWindowTests : IDisposable
{
    private readonly FarmWindows windows = new();
    /// <summary>
    /// Never emptied within a test, so a handler called twice or out of turn shows up in the joined
    /// text.
    /// </summary>
    private readonly List<string> called = [];

    public RewardWindowTests()
    {
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
    }

    public void Dispose() => windows.Dispose();

    private void Open(string window, VisitFriendBonusWindowType type, params ReadOnlySpan<(string name, object? value)> more)
    {
        var given = new ParametersCollection
        {
            ["type"] = type,
            ["rewards"] = new Dictionary<string, int> { ["coins"] = 1500, ["gold"] = 3, ["wheat"] = 2 },
            ["acceptHandler"] = () => called.Add("accepted"),
            ["acceptHandler2"] = (Dictionary<string, object?> with) => called.Add("with " + with.GetValueOrDefault("rewardKey")),
            ["discardHandler"] = () => called.Add("declined"),
            ["closeHandler"] = (Dictionary<string, object?> _) => called.Add("closed"),
            ["rewardKey"] = "first",
        };
        // Comes after the defaults, so a test can add parameters or replace one of the same name.
        foreach (var (name, value) in more) given[name] = value;
        GameContext.windowsManager.windowProvider.showWindow(window, given);
        // Open alone isn't enough: the click comes only when the window is active and has stopped
        // moving.
        windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == window && windows.Manager.isStill);
    }

    /// <summary>
    /// The words are joined after the window has gone, so that "closed" is among them.
    /// </summary>
    private string Leave(string button)
    {
        windows.Click(button);
        windows.Farm.Settle(() => windows.Manager.activeWindow == null);
        return string.Join(", ", called);
    }

    /// <summary>
    /// The green button calls both accept handlers, the second with the rewardKey "first" from
    /// Open; cancel calls the discard handler alone. The close handler follows in each case.
    /// </summary>
    [Theory]
    [InlineData(VisitFriendBonusWindowType.CONTEST_REWARD_TYPE, "green_button", "accepted, with first, closed")]
    [InlineData(VisitFriendBonusWindowType.WALL_WINDOW_TYPE, "cancel_button", "declined, closed")]
    [InlineData(VisitFriendBonusWindowType.REWARDED_VIDEO_PREVIEW, "cancel_button", "declined, closed")]
    public void WhatThePlayerSaysIsHeardOnce(VisitFriendBonusWindowType type, string button, string expected)
    {
        Open(LarkmoorWindowProvider.VisitFriendBonusWindow, type, ("friendMessage", "Look at this!"));
        Assert.Equal(expected, Leave(button));
    }

    /// <summary>Escape, a new level, a reload: however the window goes, the prize is the player's.</summary>
    [Theory]
    [InlineData("green_button")]
    [InlineData(null)]
    public void AClansPrizeIsTakenHoweverItsWindowCloses(string? button)
    {
        // The prize goes through the action queue, so the commands are registered before the
        // window is asked for.
        GameFeatures.instance.registerCommands();
        var clans = GameContext.gameManager.unionManager!;
        double before = GameContext.gameManager.userManager.player.game_coins;
        clans.tryShowRewardWindow(Json.parse("""{ "reward_receive": false, "items": { "coins": 300 }, "place": 2 }"""), "cup");
        windows.Farm.Settle(() => windows.Manager.activeWindow != null && windows.Manager.isStill);
        // Null stands for a window that is closed without any button, as by Escape.
        if (button != null) windows.Click(button);
        else windows.Manager.activeWindow!.closeWindow();
        windows.Farm.Settle(() => windows.Manager.activeWindow == null);
        // The window may be gone while the prize is still queued; the coins are compared only when
        // the queue is idle.
        windows.Farm.Settle(() => GameActionProcessor.instance.actionsQueue.isIdle);
        // Exactly 300 more: a prize lost leaves the old sum, one given twice would add 600.
        Assert.Equal(before + 300, GameContext.gameManager.userManager.player.game_coins);
    }

    [Fact]
    public void WithoutAFilmThePresentIsStillThere()
    {
        Open(LarkmoorWindowProvider.VideoBonusWindow, VisitFriendBonusWindowType.REWARD_FOR_VIDEO, ("rewardVideoTitle", "For you"), ("rewardVideoDesc", "Twice as much after a film!"),
            ("acceptButton2Desc", "Take it"), ("videoHandler", (Action seen, Action failed) => called.Add("film")),
            ("accept2Handler", (Dictionary<string, object?> with) => called.Add("plain")));
        // With no film to show, its button is hidden although a videoHandler was given. The other
        // button calls accept2Handler, not the acceptHandler2 that Open also sets, so "with first"
        // is missing from the words.
        Assert.False(windows.Find("VideoButton").active);
        Assert.Equal("plain, closed", Leave("AcceptButton2"));
    }
}
