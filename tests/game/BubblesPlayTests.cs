using engine.core.actionProcessor;
using engine.core.gameobject.core;
using engine.core.rules;
using engine.core.rules.puzzles;
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.bubbles.models.enums;

namespace larkmoor.tests;

/// <summary>The game of bubbles with the real client on the real server.</summary>
[Trait("speed", "slow")]
public sealed class BubblesPlayTests : IDisposable
{
    private readonly PlayedServer _server = new();
    private PlayedFarm? _farm;

    public void Dispose()
    {
        _farm?.Dispose();
        _server.Dispose();
    }

    private static BubblesGameManager game => BubblesGameManager.instance;
    private static string here => game.spriteFieldManager?.toBoard().write().toText() ?? "";
    private string there => _server.Look(turn => turn.Farm.Part("bubbles")["field"] is { isObject: true } cells ? cells.toText() : "");

    private PlayedFarm begin(double trouble = 0)
    {
        var line = new BadLine(new Random(5), trouble, _server.Answer);
        do
        {
            _farm?.Dispose();
            _farm = new PlayedFarm(_server, line);
        }
        while (_farm.IsOver);
        return _farm;
    }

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
            _server.Look(turn => turn.Farm.Purse[item] = 50);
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
    }
}
