/*
 * Plays the game of pairs through DoublesGameManager, and compares what the client holds with the
 * "doubles" part of the farm on the server. A test calls begin, which starts a farm on the
 * inherited server and can be called again to stand for a restart, then startLevel, then join or
 * one of the manager's own calls. Answers take time, so a test has to settle the farm or run it
 * until a state is reached before it compares anything.
 */
using engine.core.managers.location;
using engine.core.rules.puzzles;
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.doubles.models.enums;
using larkmoor.server;
using larkmoor.server.features;

namespace larkmoor.tests;

/// <summary>The game of pairs with the real client on the real server.</summary>
[Trait("speed", "slow")]
public sealed class PairsPlayTests : PlayedPuzzle
{
    private static DoublesGameManager game => DoublesGameManager.instance;

    private void startLevel()
    {
        game.startGame();
        // Ends as well when the farm is over, since with lost answers the level may never load.
        _farm!.RunUntil(() => game.gameStatus != DoublesGameStatus.WaitForLevelLoad || _farm.IsOver);
    }

    private static bool join()
    {
        // There is no field before a level has loaded, and there may be no pair to find. Both give
        // false, so that the caller counts no move.
        if (game.spriteFieldManager is not { } field || PairPaths.findPair(field.toBoard()) is not { } pair)
            return false;
        // Selects the two tiles one after the other, as a player's clicks would.
        foreach (int id in new[] { pair.left.id, pair.right.id })
            game.onObjectSelected(field.worldObjects[id]);
        return true;
    }

    /// <summary>
    /// The client's field as text. Without a field it is empty, just as the server's is below when
    /// it holds no object there, so the two can be compared between levels too.
    /// </summary>
    private static string here => game.spriteFieldManager?.toBoard().write().toText() ?? "";
    private string there => _server.Look(turn => turn.Farm.Part("doubles")["field"] is { isObject: true } cells ? cells.toText() : "");
    private T state<T>(Func<Json, T> read) => _server.Look(turn => read(turn.Farm.Part("doubles")));

    /// <summary>Half of all answers get lost, and once the program is killed in the middle of a level.</summary>
    [Fact]
    public void BothSidesHaveTheSameFieldAfterEachMove()
    {
        _server.Change(turn => turn.Farm.Purse["double_game_lives"] = 100); // on such a line answers take minutes, and time runs out again and again
        begin(.5);
        int joined = 0, levels = 0;
        // The fixed seed makes the same choices come in the same order in each run.
        var random = new Random(3);
        for (int step = 0; levels < 3 && step < 1000; step++)
        {
            // The kill at step 25 happens only if a level is being played just then. A farm that
            // has ended by itself is replaced in the same way at any step.
            if (_farm!.IsOver || (step == 25 && game.isPlayState))
            {
                _farm.Settle();
                string left = here;
                begin(.5);
                // The fields are compared only if the new farm is in play and the old one had a
                // field. Otherwise there is nothing that must have lasted.
                if (game.isPlayState && left != "")
                    Assert.Equal(left, here);
            }
            // One thing is done in each step, chosen by the state of the game. Rewards, pauses and
            // the menu come first, because tiles can be joined only in play. There a pause or more
            // time is tried now and then, and a pair is joined the rest of the time.
            if (game.isWaitTakeRewards)
            {
                levels++;
                game.takeRewards([]);
            }
            else if (game.isPauseState)
                game.endPause();
            else if (game.isMenuState)
                startLevel();
            else if (random.Next(12) == 0)
                game.useFreePause();
            else if (random.Next(12) == 0)
                RandomPlayer.Order("doubles_buy_time");
            else if (join())
                joined++;
            // Both sides may differ while an answer is under way, so they are compared only after
            // this, and not at all if the farm ended meanwhile.
            _farm.Settle();
            if (!_farm.IsOver)
                Assert.Equal(there, here);
            Assert.True(_server.Complaints.Count == 0, string.Join('\n', _server.Complaints));
        }
        Assert.Equal(3, levels);
        // Shows that the levels were won by moves that were really made, not just passed through.
        Assert.True(joined > 30);
        Assert.Equal(levels, state(pairs => pairs.getInt("level")));
    }

    [Fact]
    public void APauseTakesNothingOfTheTime()
    {
        begin();
        startLevel();
        long end = state(pairs => pairs.getLong("end"));
        game.usePause();
        _farm!.RunUntil(() => game.isPauseState);
        Assert.True(game.spriteFieldManager!.freezeField);
        // Taken when the pause has begun. The twelve seconds that follow are far more than the
        // second of tolerance below, so a clock that ran on would be noticed.
        long left = game.playTick.evalMillisecondsToFinish;
        _farm.Run(12);
        game.endPause();
        _farm.RunUntil(() => game.isPlayState);
        Assert.InRange(game.playTick.evalMillisecondsToFinish, left - 1000, left);
        _farm.Settle();
        // The server has to move its end of the level later by pauseTickTime, give or take a
        // second, or it would call time before the client does.
        Assert.InRange(state(pairs => pairs.getLong("end")) - end - game.pauseTickTime, -1000, 1000);
        Assert.Equal(game.maxPauses - 1, game.pauses);
    }

    /// <summary>News of friends wait until he has played. That the host leaves, and the server with him, doesn't.</summary>
    [Fact]
    public void AtTheTableHeHearsOnlyWhatCantWait()
    {
        var farm = begin();
        startLevel();
        farm.RunUntil(() => game.isPlayState && GameContext.windowsManager.hasOpenedWindow(DoublesGameManager.DOUBLES_WINDOW_NAME));
        // This message is marked quiet and must wait. The one about the host isn't, and has to
        // open a window over the same game.
        _server.Change(turn => turn.Message("raw_text", ("text", "Ann is your neighbour now."), ("quiet", true)));
        hear();
        Assert.False(GameContext.windowsManager.hasOpenedWindow("MessageWindow"));
        _server.Change(turn => turn.Say("host_has_gone", ("{name}", "Ann")));
        hear();
        Assert.True(GameContext.windowsManager.hasOpenedWindow("MessageWindow"));

        void hear()
        {
            // The order gives the server something to answer, and the three seconds after it give
            // a window time to open.
            RandomPlayer.Order("save_game");
            farm.Settle();
            farm.Run(3);
        }
    }

    /// <summary>The table is still being laid, or has been cleared already.</summary>
    [Fact]
    public void WithoutAFieldThereIsNoHelp()
    {
        begin();
        startLevel();
        long tips = game.tips;
        // Takes the field away before the tip is asked for. The number of tips must stay the same,
        // as nothing could be shown for one.
        game.destroyField();
        game.useTip();
        _farm!.Settle();
        Assert.Equal(tips, game.tips);
    }

    /// <summary>It is there when he comes back to it, and stands in nobody's way meanwhile.</summary>
    [Fact]
    public void APausedLevelWaitsAtItsTable()
    {
        var farm = begin();
        startLevel();
        game.usePause();
        farm.RunUntil(() => game.isPauseState);
        // Kept as text, so that it can be compared both during the visit, when the window is
        // closed, and after the restart.
        string left = here;
        farm.CallOnSomebody();
        farm.Run(10);
        Assert.Equal((false, left), (game.isAnyGameWindowOpened, here));
        farm = begin();
        farm.RunUntil(() => game.isAnyGameWindowOpened);
        Assert.Equal(left, here);
    }

    /// <summary>Its field comes when he has set out already. It waits at home, and its time with it.</summary>
    [Fact]
    public void WhoLeavesRightAfterTheStartPlaysAtHome()
    {
        var farm = begin();
        farm.Settle();
        game.startGame();
        // Follows startGame without any wait, so the field is still to come when the journey
        // begins.
        farm.Game.places.viewFriendLocation(GameUser.get(Person.Guide, Person.Guide));
        farm.RunUntil(() => farm.IsVisiting && !LocationManager.isUnderWay);
        farm.CloseWindows();
        // Ten seconds longer than the level lasts: had its time run during the visit, it would be
        // over by now.
        farm.Run(game.timeForLevel(0) + 10);
        Assert.Equal((true, false), (farm.IsVisiting, game.isAnyGameWindowOpened));
        farm.Game.places.returnOnPlayerCurrentLocation();
        farm.AwaitWindow(DoublesGameManager.DOUBLES_WINDOW_NAME);
        Assert.Equal((false, true), (farm.IsVisiting, game.isPauseState));
        game.endPause();
        farm.Settle();
        // Nearly the whole time must be left. Only the lower bound matters, ten seconds being
        // allowed for the way.
        Assert.InRange(game.playTick.evalMillisecondsToFinish, (game.timeForLevel(0) - 10) * 1000, long.MaxValue);
        Assert.Empty(_server.Complaints);
    }

    /// <summary>No pause brings its time back, and nobody is to buy more for it.</summary>
    [Fact]
    public void ALevelWhoseTimeIsUpIsOverAtHome()
    {
        var farm = begin();
        startLevel();
        // Puts the end four seconds into the past on the server alone. The client still believes
        // that it has time, and learns otherwise only from the server.
        _server.Change(turn => turn.Farm.Part("doubles")["end"] = turn.Now - 4000);
        farm.CallOnSomebody();
        game.endPause();
        farm.Run(5);
        Assert.True(game.isMenuState);
    }

    [Fact]
    public void RewardsThatWaitAreMentionedAtTheNextStart()
    {
        // The state is written before the farm starts, so the window can come only from what is
        // loaded.
        _server.Change(turn => turn.Farm.Part("doubles")["status"] = (int)DoublesGameStatus.LevelComplete);
        begin().AwaitWindow(DoublesGameManager.DOUBLES_COMPLETE_LEVEL_WINDOW_NAME);
    }

    /// <summary>The level is over by the time that is bought for it: nothing is paid, and what came with it counts.</summary>
    [Fact]
    public void TimeForALevelThatIsOverCostsNothing()
    {
        begin();
        startLevel();
        // Both are read before the time runs out. The lost level costs one life, and the late
        // purchase must change neither gold nor lives after that.
        long gold = _farm!.Game.userManager.player.premium, lives = game.lives;
        _farm.Wait(TimeSpan.FromSeconds(game.timeForLevel(0) + 10));
        _farm.RunUntil(() => game.isMenuState, most: 10);
        Assert.Equal(lives - 1, game.lives);
        RandomPlayer.Order("doubles_buy_time");
        RandomPlayer.Order("change_user_combo", ("comboValue", "1"));
        _farm.Settle();
        Assert.Empty(_server.Complaints);
        Assert.Equal((gold, lives - 1), _server.Look(turn => (turn.Farm.Amount("gold"), turn.Farm.Amount("double_game_lives"))));
    }

    [Fact]
    public void TheNextMorningEverythingIsBack()
    {
        begin();
        _server.Change(turn => turn.Farm.Purse["double_game_lives"] = 1);
        // The purse was changed on the server only, so a new farm is started to read the single
        // life from it.
        _farm!.Dispose();
        begin();
        Assert.Equal(1, game.lives);
        _farm.Wait(TimeSpan.FromDays(1));
        _farm.Settle();
        Assert.Equal(game.maxLives, game.lives);
        Assert.True(game.isMenuState);
        Assert.False(game.updateDayTimeTick.isEllapsed);
    }

    /// <summary>A tile that went while a hint pointed at it can't say that it stands still again.</summary>
    [Fact]
    public void AHintEndsWithItsTiles()
    {
        begin();
        startLevel();
        game.useTip();
        _farm!.RunUntil(() => game.isUseTipAnimationActive);
        // The tiles have to go while the hint is still moving. No wait may come between the two.
        join();
        _farm.Run(3);
        Assert.False(game.isUseTipAnimationActive);
    }

    [Fact]
    public void AFieldKeepsWhatItIsNotTold()
    {
        begin();
        startLevel();
        var field = game.spriteFieldManager!;
        var (id, tile) = field.worldObjects.First();
        int all = field.worldObjects.Count;
        // Tells of one tile only. The others must stay, and this one must be moved rather than
        // made anew, which is why the very same object is compared below.
        field.loadState(Json.obj(($"{id}", Json.obj(("t", tile.typeId), ("x", 3), ("y", 1)))));
        Assert.Equal((all, tile, 3, 1), (field.worldObjects.Count, field.worldObjects[id], tile.x, tile.y));
        // Rows go downwards, so y is negative: the cell at 3, 1 is drawn three widths to the right
        // and one height down.
        Assert.Equal((3 * field.cellWidth, -field.cellHeight), (tile.view!.x, tile.view.y));
        Assert.Equal(id, field.getFieldMatrix()[3, 1]);
        Assert.True(field.unRegisterObject(id));
        // The second call finds nothing under that id and says so, instead of failing.
        Assert.False(field.unRegisterObject(id));
        Assert.True(tile.destroyed);
    }
}
