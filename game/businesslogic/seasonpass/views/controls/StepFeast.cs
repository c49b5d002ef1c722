using engine.core.managers.seasonpass;
using engine.core.ui.visualeffects;

namespace larkmoor.businesslogic.seasonpass.views.controls;

/// <summary>A step of the ladder is reached while the player looks on.</summary>
internal sealed class StepFeast(IZephObject points)
{
    private const float RISE = 0.35f;
    private const float SECONDS = 0.5f;

    private int _reached;

    /// <summary>What was reached before is no news.</summary>
    public void begin(SeasonModel season, long points) => _reached = stepsWith(season, points);

    /// <summary>Points have arrived.</summary>
    public void look(SeasonModel season, long points)
    {
        int reached = stepsWith(season, points);
        if (reached > _reached)
            celebrate();
        _reached = reached;
    }

    private static int stepsWith(SeasonModel season, long points) => season.rewardsData.Count(step => step.rewardPointsQuantity <= points);

    private void celebrate()
    {
        GameContext.sound?.playSound(Sounds.someTaskCompleted);
        VisualEffectUIManager.instance.playEffectAtObjectUI(VisualEffectsUI.FX_UI, points);
        ZephTween.to(points, tween =>
        {
            float scale = 1 + RISE * MathF.Sin(MathF.PI * Math.Min(tween.percentage, 1));
            points.setScale(scale, scale, 1);
        }, SECONDS);
    }
}
