using engine.core.ui.visualeffects;

namespace larkmoor.ui.controls;

/// <summary>Something small has been reached while the player looks on: half a second, and he goes on.</summary>
public static class Cheer
{
    private const float RISE = 0.35f;
    private const float SECONDS = 0.5f;

    public static void at(IZephObject view)
    {
        GameContext.sound?.playSound(Sounds.someTaskCompleted);
        VisualEffectUIManager.instance.playEffectAtObjectUI(VisualEffectsUI.FX_UI, view);
        ZephTween.to(view, tween =>
        {
            float scale = 1 + RISE * MathF.Sin(MathF.PI * Math.Min(tween.percentage, 1));
            view.setScale(scale, scale, 1);
        }, SECONDS);
    }
}
