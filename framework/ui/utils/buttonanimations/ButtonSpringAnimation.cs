/*
 * Tweens a button from its present scale to the one for its state; all that changes is kept in the
 * button's info and the tween, so one shared instance serves many buttons.
 */
namespace engine.core.ui.utils.buttonanimations;

/// <summary>For the buttons that matter: the usual sizes, but reached softly, and let go it swings.</summary>
public class ButtonSpringAnimation : ButtonAnimationStrategy
{
    private const float TIME = 0.08f;
    private const float SWING_TIME = 0.25f;

    public static readonly ButtonSpringAnimation instance = new();

    public override void execute(IZephObject button, ButtonHelper.ButtonInfo btnInfo, ButtonHelper.ButtonState state)
    {
        // Starts from the factor reached so far, so a hover broken off at 1.03 goes on from there
        // without a jump. A default of 0 can't be divided by and counts as 1.
        float usual = btnInfo.defaultScale.x, from = usual == 0 ? 1 : button.getScale().x / usual, to = factorOf(state);
        bool isLetGo = from < 1 && to >= 1;
        var ease = isLetGo ? ZephTween.EaseType.easeOutBack : ZephTween.EaseType.easeOutQuad;
        // Must come before the new tween, which has the same owner and would be killed with the
        // old ones.
        ZephTween.killAllOf(btnInfo);
        ZephTween.to(
            btnInfo,
            tween =>
            {
                // The tween may outlive the button.
                if (!button.destroyed)
                    button.setScale(btnInfo.defaultScale * tween.getTweenValue(from, to, ease));
            },
            isLetGo ? SWING_TIME : TIME);
    }
}
