/*
 * Multiplies only y of the default scale by the shared factor, so a hovered row goes from (1, 1,
 * 1) to (1, 1.05, 1).
 */
namespace engine.core.ui.utils.buttonanimations;

/// <summary>For long rows: only their height changes.</summary>
public class ButtonRightScaleAnimation : ButtonAnimationStrategy
{
    public override void execute(IZephObject button, ButtonHelper.ButtonInfo btnInfo, ButtonHelper.ButtonState state)
    {
        var (x, y, z) = btnInfo.defaultScale;
        button.setScale(x, y * factorOf(state), z);
    }
}
