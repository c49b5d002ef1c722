/*
 * Random play either accepts what a film pays or, when the manager says the next view is due,
 * reports a film with a random trigger and outcome. The promise reports one successful view and
 * then claims the reward for each key waiting under the farm's films.
 */
using larkmoor.server;
using Command = engine.core.actionProcessor.Command;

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

    /// <summary>
    /// The view has to come first: &amp;&amp; leaves the waiting rewards alone when it is refused.
    /// </summary>
    public override IEnumerable<Promise> Promises => [new("a film", 1, turn => Promise.Today(turn), player => player.act(30, Command.REGISTER_AD_VIEW, ("trigger", "hud"), ("success", "1"))
        && player.each(turn => turn.Farm.Part("films")["waiting"].keys, number => player.act(2, "rewarded_video_receive_reward", ("reward_id", number))))];
}
