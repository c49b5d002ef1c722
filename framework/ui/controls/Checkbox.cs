/*
 * Turns the mouse events of a root view into a checked state, and shows that state through its
 * children Highlight and Mark. The handlers only change the flags for over and pressed. A full
 * click, down and up without leaving, goes through the value setter, as does a value set by code,
 * so both redraw and raise the same events.
 */
namespace engine.core.ui.controls;

/// <summary>A box with a mark in it, or without.</summary>
public class Checkbox
{
    public const string HIGHLIGHT_ELEMENT_NAME = "Highlight";
    public const string MARK_ELEMNT_NAME = "Mark";

    private const float PRESSED_ALPHA = 0.5f;
    private const float CHECKED_OVER_ALPHA = 0.9f;

    private readonly float _mouseOverHighlightAlpha;
    private bool _value;
    private bool _isOver;
    private bool _isPressed;

    public Checkbox(IZephObject root, bool defaultValue, float mouseOverHighlightAlpha)
    {
        _mouseOverHighlightAlpha = mouseOverHighlightAlpha;
        Highlight = root.getChild(HIGHLIGHT_ELEMENT_NAME)!;
        Mark = root.getChild(MARK_ELEMNT_NAME)!;
        root.onMouseOver += _ => point(isOver: true);
        root.onMouseOut += _ => point(isOver: false);
        root.onMouseDown += (_, _, _) => press();
        root.onMouseUp += (_, _, _) => release();
        // Goes through the setter for the first drawing; nobody can have subscribed yet.
        value = defaultValue;
    }

    /// <summary>Another value is coming.</summary>
    public event Action<bool>? onValueChanged;

    /// <summary>A value was set, be it another one or not.</summary>
    public event Action<bool>? onUpdateState;

    public IZephObject Highlight { get; }
    public IZephObject Mark { get; }

    public bool value
    {
        get => _value;
        set
        {
            // Raised before the field changes, so a handler that reads value still gets the old
            // one, while onUpdateState comes after the redraw.
            if (_value != value)
                onValueChanged?.Invoke(value);
            _value = value;
            draw();
            onUpdateState?.Invoke(value);
        }
    }

    /// <summary>Whoever leaves it with the button down has changed his mind.</summary>
    private void point(bool isOver)
    {
        _isOver = isOver;
        // Leaving clears the press; coming back with the button still down does not restore it.
        _isPressed &= isOver;
        draw();
    }

    private void press()
    {
        _isPressed = true;
        draw();
    }

    private void release()
    {
        bool wasPressed = _isPressed;
        _isPressed = false;
        if (wasPressed)
            value = !_value;
    }

    private void draw()
    {
        Highlight.active = _isPressed || _isOver || _value;
        Highlight.alpha = _isPressed ? PRESSED_ALPHA : !_isOver ? 1 : _value ? CHECKED_OVER_ALPHA : _mouseOverHighlightAlpha;
        // While pressed, the mark keeps its former state.
        if (!_isPressed)
            Mark.active = _value;
    }
}
