/*
 * Plays a farm against an in-process server and moves that server's clock past the end of a
 * season. Each test first brings the farm to the season's last minute, then lets the end come with
 * the farm open or closed. Both finish in AgreesWith, which holds the game's points against the
 * server's and then loads the farm afresh to compare the season's part of the state.
 */
using engine.core.managers.seasonpass;
using larkmoor.businesslogic.seasonpass.controllers;

namespace larkmoor.tests;

/// <summary>A season ends in front of the player, while he is away, or just when an answer gets lost. Game and server go on with the same one.</summary>
public sealed class SeasonTurnTests : IDisposable
{
    private const int FirstStep = 20;

    private readonly PlayedServer server = new();

    public void Dispose() => server.Dispose();

    private static LarkmoorSeasonPassManager Pass => LarkmoorSeasonPassManager.instance;
    private static SeasonModel Season => Pass.seasonCurrentModel;

    private PlayedFarm Begin() => new(server);

    /// <summary>He has reached the first step, and the season lasts for one more minute.</summary>
    private string PlayUntilTheLastMinute()
    {
        // The first visit only founds the farm; it must be closed before the server's copy is
        // changed, as the next game loads from that.
        using (var farm = Begin()) farm.Settle();
        var (name, left) = server.Look(turn =>
        {
            turn.Farm.Purse["season_pass_points"] = FirstStep;
            var season = turn.Farm.Part("season_pass");
            return (season.getText("season"), season.getLong("ends") - turn.Now);
        });
        // What is left comes in milliseconds while the clock moves in seconds: with 7,200,000 left
        // it goes on by 7,140.
        server.Clock.Move(left / 1000.0 - 60);
        return name;
    }

    private void AgreesWith(PlayedFarm farm)
    {
        farm.Settle();
        Assert.True(server.Complaints.Count == 0, string.Join('\n', server.Complaints));
        Assert.Equal(server.Look(turn => turn.Farm.Amount("season_pass_points")), farm.Game.userManager.player.seasonPassPoints);
        // The state is taken before the farm closes, since the next one replaces the managers
        // behind Pass and Season. Callers hand their farm over to be disposed here.
        var left = farm.State();
        farm.Dispose();
        using var next = Begin();
        Assert.DoesNotContain(next.Compare(left, 5000), change => change.Name.StartsWith("season", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ItEndsInFrontOfHim(bool isAnswerLost)
    {
        string name = PlayUntilTheLastMinute();
        using var farm = Begin();
        var network = farm.Farm.Network!;
        var send = network.OnSent!;
        network.OnSent = request =>
        {
            if (!isAnswerLost || !request.Fields.Any(field => field.Value?.Contains("season_pass_refresh_data") == true))
            {
                send(request);
                return;
            }
            // Only one answer gets lost. The server has carried out the request, yet the game sees
            // it fail and has to find its way back.
            isAnswerLost = false;
            server.Answer(request);
            request.Fail();
        };
        farm.Run(120);
        farm.Settle();
        // Proves that the refresh was really sent and dropped; otherwise the second case would
        // test nothing.
        Assert.False(isAnswerLost);
        Assert.Equal((SeasonModel.STATE_TAKE_REWARD, name), (Season.currentState, Season.name));
        Pass.takeReward(FirstStep, false);
        farm.Settle();
        Assert.Equal(SeasonModel.STATE_WAIT_NEXT, Season.currentState); // that was all
        AgreesWith(farm);
    }

    [Fact]
    public void ItEndsWhileHeIsAwayForThreeWeeks()
    {
        string name = PlayUntilTheLastMinute();
        using (var farm = Begin()) farm.Settle();
        server.Clock.Move(TimeSpan.FromDays(21).TotalSeconds);
        var back = Begin();
        // The 20 points of the old season must not be carried into the new one.
        Assert.Equal((SeasonModel.STATE_ACTIVE, 0L), (Season.currentState, back.Game.userManager.player.seasonPassPoints));
        Assert.NotEqual(name, Season.name);
        Assert.Empty(Pass.completedRewards.members);
        AgreesWith(back);
    }
}
