/*
 * Keeps one of two buttons visible to match a boolean; clicks and setState both go through
 * changeState, which alone raises the event.
 */
namespace engine.core.ui.controls;

/// <summary>A button for on and one for off; the one that shows flips it.</summary>
public class SwitchControl
{
    private readonly IZephObject _onMovie;
    private readonly IZephObject _offMovie;

    public SwitchControl(IZephObject root, bool state, string? onLabel = null, string? offLabel = null)
    {
        if (root.findChildByName("SwitchOn") is not { } on || root.findChildByName("SwitchOff") is not { } off)
            throw new ArgumentException("SwitchControl constructor ->  empty gameobject for ON or OFF state.");
        (_onMovie, _offMovie) = (on, off);
        ButtonHelper.setupButton(on, changeState, onLabel);
        ButtonHelper.setupButton(off, changeState, offLabel);
        // Sets the first state without raising the event.
        show(state);
    }

    /// <summary>Also when the program flips it.</summary>
    public event Action<bool>? onStateChanged;

    public bool getState { get; private set; }

    public void setState(bool state)
    {
        // Asking for the present state raises nothing, so a listener may pass the value it was
        // given back in here without going round in circles.
        if (state != getState)
            changeState();
    }

    public void changeState(IZephObject? clicked = null, float x = 0, float y = 0)
    {
        show(!getState);
        // Comes after show, so listeners already read the new getState.
        onStateChanged?.Invoke(getState);
    }

    private void show(bool state)
    {
        getState = state;
        _onMovie.active = state;
        _offMovie.active = !state;
    }
}
