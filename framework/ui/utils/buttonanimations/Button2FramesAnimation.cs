/*
 * Switches between two named children of a button while scaling it. The labels are looked up once,
 * in the constructor, so an instance serves only the movie it was built with. Its execute doesn't
 * call the base and so leaves a jump animation alone.
 */
namespace engine.core.ui.utils.buttonanimations;

/// <summary>A button with two looks: the second one shows while it is hovered or pressed.</summary>
public class Button2FramesAnimation : ButtonAnimationStrategy
{
    private readonly IZephObject? _firstLabel;
    private readonly IZephObject? _secondLabel;

    public Button2FramesAnimation(IZephObject movie, string firstLabel, string secondLabel)
    {
        // A label that isn't found stays null, and execute passes over it.
        _firstLabel = movie.findChildByName(firstLabel);
        _secondLabel = movie.findChildByName(secondLabel);
        _secondLabel?.active = false;
    }

    public override void execute(IZephObject button, ButtonHelper.ButtonInfo btnInfo, ButtonHelper.ButtonState state)
    {
        _firstLabel?.active = state == ButtonHelper.ButtonState.NORMAL;
        _secondLabel?.active = state != ButtonHelper.ButtonState.NORMAL;
        button.setScale(btnInfo.defaultScale * factorOf(state));
    }
}
