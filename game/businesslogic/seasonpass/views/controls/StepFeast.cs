using engine.core.managers.seasonpass;
using engine.core.ui.visualeffects;

namespace larkmoor.businesslogic.seasonpass.views.controls;

/// <summary>A step of the ladder is reached while the player looks on.</summary>
internal sealed class StepFeast(IZephObject points)
{
    private const int UNKNOWN = -1;
    private const float RISE = 0.35f;
    private const float SECONDS = 0.5f;

    private int _reached = UNKNOWN;

    /// <summary>What was reached before is no news.</summary>
    public void begin() => _reached = UNKNOWN;

    public void look(SeasonModel season)
    {
        long now = GameContext.gameManager.userManager.player.seasonPassPoints;
        int reached = season.rewardsData.Count(step => step.rewardPointsQuantity <= now);
        if (_reached != UNKNOWN && reached > _reached)
            celebrate();
        _reached = reached;
    }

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
