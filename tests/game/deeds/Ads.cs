using engine.core.actionProcessor;

namespace larkmoor.tests.deeds;

/// <summary>Films, and what they pay.</summary>
public sealed class Ads : TriedFeature
{
    private static readonly string[] Triggers = [FilmFor.HUD, FilmFor.LEVEL_UP, FilmFor.SHOP, FilmFor.NEWS];

    public override double Share => .8;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var films = farm.Game.rewardedVideoManager;
        if (player.Next(2) == 0) player.Do("take what a film pays", films.rewardsController.onRewardAccept);
        else if (films.nowGtNextViewTime)
            player.Do("film", () => RandomPlayer.Order(Command.REGISTER_AD_VIEW, ("trigger", player.Pick(Triggers)!), ("success", player.Next(5) == 0 ? "0" : "1")));
    }

    public override void Describe(PlayedFarm farm, FarmState state) => state.Add("films", farm.Game.rewardedVideoManager.successCounter);
}
