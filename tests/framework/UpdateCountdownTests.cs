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
