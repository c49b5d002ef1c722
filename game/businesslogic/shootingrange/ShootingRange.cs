using larkmoor.businesslogic.users.controllers;
using larkmoor.gameobjects.objects;

namespace larkmoor.businesslogic.shootingrange;

/// <summary>The stand at which one shoots for prizes.</summary>
public sealed class ShootingRange : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.resource(new(LarkmoorResourceNames.SHOOTING_RANGE_SCORE)
        {
            read = static () => LarkmoorUserManager.instance.specificProjectGameUser.shootingRangeScore,
            add = static (_, quantity) => LarkmoorUserManager.instance.specificProjectGameUser.shootingRangeScore += quantity,
        });
        book.commands(
            new(LarkmoorCommand.SHOOTING_RANGE_GENERATE_SHOTS, static action => rangeOf(action)?.processLocalGenerateShots(action)) { onObject = true, waits = true, holdsQueue = true },
            new(LarkmoorCommand.SHOOTING_RANGE_SHOOT, static action => rangeOf(action)?.processLocalShoot(action)) { onObject = true },
            new(LarkmoorCommand.SHOOTING_RANGE_TAKE_REWARD, static action => rangeOf(action)?.processLocalTakeReward(action)) { onObject = true });
    }

    private static ShootingRangeBase? rangeOf(GameAction action) => action.target as ShootingRangeBase;
}
