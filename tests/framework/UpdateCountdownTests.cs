using engine.core.ui.managers;

namespace larkmoor.tests;

public sealed class UpdateCountdownTests : IDisposable
{
    private readonly CommandGame game = new(new FakeNetwork());

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnAnnouncedUpdateCoversTheScreenAndThenStopsTheGame()
    {
        var update = game.Manager.gameUpdateController;
        update.onEnableUpdateMessage(30);
        game.Run(15);
        Assert.True(update is { updateIsComing: true, splashScreenActive: true, updateSecTime: 15 or 14 });
        game.Run(10);
        Assert.False(update.splashScreenActive);
        Assert.Empty(game.Flow.Messages);
        game.Run(6);
        Assert.Single(game.Flow.Messages);
        Assert.False(update.updateIsComing);
    }

    /// <summary>Who comes back too early is just being let in when he hears that the update is over; who has waited at the closed game isn't yet.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 2)]
    public void WhoIsOnHisWayInIsntLoadedTwice(bool hasWaited, int reloads)
    {
        Assert.True(game.Flow.isRestartInited);
        var update = game.Manager.gameUpdateController;
        if (hasWaited)
        {
            update.onEnableUpdateMessage(1);
            game.Run(2); // it is stopped for the update
        }
        update.onDisableUpdateMessage();
        Assert.Equal(reloads, game.Flow.Messages.Count);
    }

    [Fact]
    public void WhatIsPutOffInItsLastSecondsUncoversTheScreen()
    {
        foreach (var (seconds, isCovered) in new[] { (8, true), (600, false) })
        {
            game.Manager.gameUpdateController.onEnableUpdateMessage(seconds);
            game.Run(1);
            Assert.Equal(isCovered, SceneGameProgressManager.instance.isShown);
        }
    }
}
