/*
 * Sets a button's scale from its state, and is the base for strategies that do it differently but
 * share factorOf. The factor multiplies the default scale, not the current one, so repeated calls
 * don't add up: a default of 2 gives 2.1 when hovered and 1.96 when pressed.
 */
namespace engine.core.ui.utils.buttonanimations;

/// <summary>How a button shows that it is hovered or pressed: it grows and shrinks a little.</summary>
public class ButtonAnimationStrategy
{
    public const float BUTTON_OVER_SCALE_FACTOR = 1.05f;
    public const float BUTTON_DOWN_SCALE_FACTOR = 0.98f;

    public virtual void execute(IZephObject button, ButtonHelper.ButtonInfo btnInfo, ButtonHelper.ButtonState state)
    {
        // Stopped before the scale is set and started again only after it, so the jump begins from
        // the default scale.
        if (state != ButtonHelper.ButtonState.NORMAL)
            btnInfo.jumpScaleJumpAnimation?.stop();
        button.setScale(btnInfo.defaultScale * factorOf(state));
        if (state == ButtonHelper.ButtonState.NORMAL && btnInfo.useJumpScaleJumpAnimation)
            btnInfo.jumpScaleJumpAnimation?.start(button);
    }

    protected static float factorOf(ButtonHelper.ButtonState state) => state switch
    {
        ButtonHelper.ButtonState.DOWN => BUTTON_DOWN_SCALE_FACTOR,
        ButtonHelper.ButtonState.OVER => BUTTON_OVER_SCALE_FACTOR,
        _ => 1,
    };
}
