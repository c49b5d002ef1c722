using engine.core.managers.seasonpass;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.seasonpass.views.controls;

/// <summary>A step of the ladder is reached while the player looks on.</summary>
internal sealed class StepFeast(IZephObject counter)
{
    private int _reached;

    /// <summary>What was reached before is no news.</summary>
    public void begin(SeasonModel season, long points) => _reached = stepsWith(season, points);

    /// <summary>Points have arrived.</summary>
    public void look(SeasonModel season, long points)
    {
        int reached = stepsWith(season, points);
        if (reached > _reached)
            Cheer.at(counter);
        _reached = reached;
    }

    private static int stepsWith(SeasonModel season, long points) => season.rewardsData.Count(step => step.rewardPointsQuantity <= points);
}
