using engine.core.rules.puzzles;
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.bubbles.models.enums;

namespace larkmoor.tests;

/// <summary>The game of bubbles with the real client on the real server.</summary>
[Trait("speed", "slow")]
public sealed class BubblesPlayTests : PlayedPuzzle
{
    private static BubblesGameManager game => BubblesGameManager.instance;
    private static string here => game.spriteFieldManager?.toBoard().write().toText() ?? "";
    private string there => _server.Look(turn => turn.Farm.Part("bubbles")["field"] is { isObject: true } cells ? cells.toText() : "");

    private void start()
    {
        game.startGame();
        _farm!.RunUntil(() => game.gameStatus != BubblesGameStatus.WaitForFieldLoad || _farm.IsOver);
    }

    /// <summary>In any order: a field that was loaded anew has another one.</summary>
    private static string sorted(string field) => string.Join(' ', Json.parse(field == "" ? "{}" : field).members.Select(piece => $"{piece.Key}{piece.Value.toText()}").Order(StringComparer.Ordinal));

    private void agree()
    {
        _farm!.Settle();
        Assert.True(_server.Complaints.Count == 0, string.Join('\n', _server.Complaints));
        if (!_farm.IsOver && game.isPlayState)
            Assert.Equal(sorted(there), sorted(here));
    }

    /// <summary>Half of all answers get lost, and once the program is killed in the middle of a game.</summary>
    [Fact]
    public void BothSidesHaveTheSameFieldAfterEachTap()
    {
        foreach (string item in new[] { "bubble_game_lives", "bubble_game_reshuffle", "bubble_game_universal_ball", "bubble_game_step_back" })
            _server.Change(turn => turn.Farm.Purse[item] = 50);
        begin(.5);
        var player = new RandomPlayer(3);
        int games = 0;
        for (int step = 0; games < 3 && step < 900; step++)
        {
            if (_farm!.IsOver || (step == 25 && game.isPlayState))
                begin(.5);
            if (game.isWaitTakeRewards)
            {
                games++;
                game.takeRewards([]);
            }
            else if (game.isStartState)
                start();
            else if (game is { isPlayState: true, spriteFieldManager: not null })
                deeds.Bubbles.Play(player, game);
            agree();
        }
        Assert.Equal(3, games);
        foreach (string help in new[] { "stir the tub", "take a step back", "take a universal bubble" }) Assert.Contains(help, player.Done.Keys);
    }

    // ---- fields of a test's own ----

    private static readonly int[] kinds = [.. Enumerable.Range(BubblesRules.FIRST_BALL, 5)];

    /// <summary>Goes on with a game whose field is drawn with letters from a to e; a capital one is a ball that shows another colour, that of c.</summary>
    private void play(string rows, Action<Json>? change = null)
    {
        _farm?.Settle();
        var cells = Json.obj();
        string[] drawn = rows.Split('/');
        for (int y = 0; y < drawn.Length; y++)
        {
            for (int x = 0; x < drawn[y].Length; x++)
            {
                if (drawn[y][x] is '.' or ' ')
                    continue;
                char letter = drawn[y][x];
                var cell = Json.obj(("t", kinds[char.ToLowerInvariant(letter) - 'a']), ("x", x), ("y", BubblesRules.SIZE - drawn.Length + y));
                if (char.IsUpper(letter))
                    cell["fb"] = kinds[2];
                cells[$"{cells.count + 1}"] = cell;
            }
        }
        _server.Change(turn =>
        {
            var state = turn.Farm.Part("bubbles");
            state.set("status", 100).set("field", cells).set("last", 99);
            change?.Invoke(state);
        });
        begin();
    }

    private static MiniObjectBase at(int x, int y) => game.spriteFieldManager!.getObjectAtPosition(x, y)!;
    private static void tap(int x, int y) => game.onObjectSelected(at(x, y));
    private long points => _server.Look(turn => turn.Farm.Amount("mini_game_bubble_points"));

    [Fact]
    public void AFigureIsWorthItsBonusOnBothSides()
    {
        play("aa.b/aacb");
        tap(0, 9);
        _farm!.Settle();
        Assert.Equal((66, 66), (game.points, points));
        agree();
    }

    /// <summary>Two balls out of four would make another figure. Only what still falls may be left out.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyPicksFromAGroupWhatSuitsHim(bool isFalling)
    {
        play("bb../aa.c/aa.c", state => state["moved"] = Json.obj(("4", isFalling ? _server.Clock.GetUtcNow().AddMinutes(1).ToUnixTimeMilliseconds() : 0)));
        at(0, 9).selected = true;
        RandomPlayer.Order("bubbles_delete_cells", ("firstObjectID", "6"), ("xCells", "0,0,1"), ("yCells", "8,9,9"), ("quantity", "13"), ("factoryID", ""), ("comboID", "-1"));
        _farm!.Settle();
        Assert.Equal(isFalling ? 13 : 0, points);
    }

    /// <summary>The player's machine was busy for a while: he sees it fall, and for the server it lies there long since.</summary>
    [Fact]
    public void WhatFellLongAgoGoesWithItsGroup()
    {
        play("...a/...bbdd/...aacc");
        var falling = at(3, 7);
        tap(3, 8);
        _server.Clock.Move(4);
        tap(4, 9);
        agree();
        Assert.False(falling.isInWorld);
    }

    /// <summary>All that is left are two of a kind, of which one shows another colour: nobody could go on, nor begin anew.</summary>
    [Fact]
    public void StirringEndsAGameInWhichNothingGoesTogetherAnyMore()
    {
        play("Aca");
        game.useReshuffle();
        Assert.True(game.isWaitTakeRewards);
        agree();
        Assert.Equal((200, 3), _server.Look(turn => (turn.Farm.Part("bubbles").getInt("status"), turn.Farm.Part("bubbles").getInt("left"))));
        game.takeRewards([]);
        start();
        Assert.True(game.isPlayState);
    }

    /// <summary>How well one sees it says how soon it comes: moves bring it nearer, and stirring doesn't.</summary>
    [Fact]
    public void TheNextRowComesNearerWithEachMove()
    {
        play("aacbb/ddcee", state =>
        {
            for (int x = 0; x < BubblesRules.SIZE; x++)
                state["field"][$"{100 + x}"] = Json.obj(("t", kinds[x % 2]), ("x", x), ("y", BubblesRules.WAITING_ROW));
            state.set("row", 2).set("last", 109);
        });
        var field = game.spriteFieldManager!;
        Assert.Equal((100, -1, 10), (field.getFieldMatrixList()[0][BubblesRules.WAITING_ROW], field.getFieldMatrixList()[9][BubblesRules.SIZE], field.countBubblesOnField()));
        float seen() => field.worldObjects[100].view!.alpha;
        float first = seen();
        game.useReshuffle();
        _farm!.Run(1);
        Assert.Equal(first, seen(), 3);
        game.onObjectSelected(field.worldObjects[BubblesRules.foundComb(field.toBoard())[0].id]);
        _farm.Run(1);
        Assert.Equal(first + 0.19f, seen(), 3);
    }

    /// <summary>After a step back, too, and looking for a group takes nothing away.</summary>
    [Fact]
    public void AUniversalBallStaysUntilItPops()
    {
        play("aabcdd/eecbee");
        tap(0, 8);
        _farm!.Run(1);
        game.takeOrBuyUniversalBall();
        tap(2, 9);
        var chosen = at(2, 9);
        tap(3, 8); // alone
        Assert.True(chosen.miniObjectState.universalBall);
        agree();
        game.useStepBack();
        game.useReshuffle(); // the balls aren't back yet, and nobody has won
        agree();
        Assert.Equal(1, game.spriteFieldManager!.worldObjects.Values.Count(ball => ball.miniObjectState.universalBall));
        Assert.Equal(12, game.spriteFieldManager.worldObjects.Count);
        Assert.Equal((game.maxUniversalBalls - 1, game.maxStepsBack - 1), (game.universalBalls, game.stepsBack));
    }

    /// <summary>Each answer makes all workshops anew, and the points go on to the same product.</summary>
    [Fact]
    public void PointsHurryTheChosenProductAlsoAfterAReload()
    {
        play("aabbccdd/eaabbccd");
        var workshop = GameContext.world.objects.getAllByClass(typeof(FactoryBase)).Cast<FactoryBase>().First(one => one.factoryCraftItemsData.Count > 0);
        int id = workshop.objectDBID;
        FactoryBase found() => (FactoryBase)GameContext.world.objects.getById(id)!;
        workshop.startCreateProduct(affordable(workshop), [new DropParams()]);
        _farm!.Settle();
        game.setCraftItem(found().items[0]);
        _farm.Reload();
        Assert.Same(found().items[0], game.craftItem);
        long before = found().items[0].ticker!.milliseconds, theirs = deadline();
        tap(0, 8);
        Assert.Equal(before - 22_000, found().items[0].ticker!.milliseconds);
        _farm.Settle();
        Assert.Equal(theirs - 22_000, deadline());
        found().items[0].finish();
        Assert.True(game.craftItem is null or { isCrafting: false });

        long deadline() => _server.Look(turn => turn.Farm.Map.Find(id)!.More["line"][0].getLong("d"));
    }

    private static ItemMeta affordable(FactoryBase workshop) => workshop.meta.craftItems.Select(name => ObjectManager.getMetaByName(name.asText())!)
        .First(item => GameContext.gameShopUtils.isEnoughToBuy(item, "craft"));

    /// <summary>What was won in earlier games is no merit of this one, also after a start in the middle of it.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(4500, false)]
    public void OnlyThePointsOfThisGameCount(int before, bool isMany)
    {
        _server.Change(turn => turn.Farm.Purse["mini_game_bubble_points"] = 5000);
        play("aab", state => state.set("points", before));
        var heard = new List<string>();
        _farm!.Game.addChangeListener(default, action => heard.AddRange(action.events.Select(one => one.eventName)));
        tap(0, 9);
        Assert.Equal(isMany, heard.Contains("over_1000_points"));
        Assert.Contains("get_two_stars", heard);
    }

    [Fact]
    public void TheArrowComesOnlyWhereOnePlays()
    {
        play("aabb");
        _farm!.Run(5); // nobody looks at the field, and it is gone before the arrow would come
        game.destroyField();
        _farm.Run(3);
        Assert.DoesNotContain(UIContext.staticsGui.children, child => child.name.Contains("PointArrow", StringComparison.Ordinal));
    }
}
