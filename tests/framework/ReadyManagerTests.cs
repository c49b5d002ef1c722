/*
 * Checks that the ready manager holds named tasks back while a level-up is in process and runs
 * them by their number when its completion is announced. The Levels stub starts busy, and its Busy
 * flag decides whether an announcement has any effect.
 */
using engine.core.events;
using engine.core.managers.levelup;

namespace larkmoor.tests;

public sealed class ReadyManagerTests : IDisposable
{
    private readonly CommandGame game = new(new FakeNetwork());
    private readonly Levels levels = new() { Busy = true };
    private readonly List<string> shown = [];

    public ReadyManagerTests() => game.Manager.levelUpManager = levels;

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatWaitsComesInItsOrderOnceTheLevelIsShown()
    {
        var ready = game.Manager.readyManager;
        ready.tryProcessTask("offer", 1, _ => shown.Add("old offer"));
        // The dialog runs first because 0 comes before 1, though the offer was added earlier.
        // Making the level busy again sends "news" to the next round, while the offer of the
        // running round still comes, even after the exception. The second "offer" replaces the
        // first under the same name.
        ready.tryProcessTask("dialog", 0, _ =>
        {
            shown.Add("dialog");
            levels.Busy = true;
            ready.tryProcessTask("news", 5, _ => shown.Add("news"));
            throw new InvalidOperationException("broken");
        });
        ready.tryProcessTask("offer", 1, _ => shown.Add("offer"));
        GameEventManager.instance.dispatchOnLevelUpCompleted();
        Assert.Empty(shown); // still busy

        levels.Busy = false;
        GameEventManager.instance.dispatchOnLevelUpCompleted();
        Assert.Equal(["dialog", "offer"], shown);
        levels.Busy = false;
        GameEventManager.instance.dispatchOnLevelUpCompleted();
        Assert.Equal(["dialog", "offer", "news"], shown);
    }

    [Fact]
    public void WhatWaitedWhenTheGameWasLoadedAnewIsForgotten()
    {
        game.Manager.readyManager.tryProcessTask("offer", 1, _ => shown.Add("offer"));
        game.Flow.reloadGame(null, true, true);
        levels.Busy = false;
        GameEventManager.instance.dispatchOnLevelUpCompleted();
        // Asked directly as well, so the result does not hang on the event alone.
        game.Manager.readyManager.processTasks();
        Assert.Empty(shown);
    }

    private sealed class Levels : LevelUpManager
    {
        public bool Busy { get; set; }
        public override bool isInProcess => Busy;

        public override void checkOnLevelUp()
        {
        }

        public override void processLocalUserLevelUp(GameAction action)
        {
        }
    }
}
