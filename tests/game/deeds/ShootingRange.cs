/*
 * Gives the farm a shooting range and forty shots, then lets the random player use one range per
 * call, chosen at random. Describe writes the scores that a shot may change into the farm state.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Shooting for prizes.</summary>
public sealed class ShootingRange : TriedFeature
{
    public override double Share => .8;

    public override IEnumerable<string> News => ["field"];

    public override void Equip(Turn turn)
    {
        Build(turn, "shooting_range");
        turn.Storage["shooting_range_shot"] = 40;
    }

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // Corks come first: with the roll null or empty, neither shooting nor taking a prize is
        // tried, whatever the other flags say.
        if (player.Pick(farm.Standing<ShootingRangeBase>()) is not { } range) return;
        if (range.sequenceRollOfShots is null or { Count: 0 }) player.Do("ask for corks", range.tryGenerateSequenceRollOfShots);
        else if (range.canShoot && !range.isNeedShot) player.Do("shoot", range.shootingRangeShoot);
        else player.Do("take a prize", range.tryTakeReward);
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        foreach (var range in farm.Standing<ShootingRangeBase>()) state.Add($"range {range.objectDBID}", $"{range.shootingRangeScore} {range.lastShotScore}");
    }
}
