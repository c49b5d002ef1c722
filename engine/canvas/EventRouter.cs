using System.Numerics;

namespace tamvik;

/// <summary>Something that a pointer can meet things in: the canvas, or the world behind it.</summary>
public interface IPointerLayer
{
    /// <summary>The foremost node at a place, in pixels from the lower left corner of the window.</summary>
    Node? Hit(Vector2 point);
}

/// <summary>What text fields need of the window.</summary>
public interface ITextHost
{
    string Clipboard { get; set; }

    /// <summary>Letters are wanted, and the system may show its suggestions below this rectangle (pixels, from the lower left corner); null ends it.</summary>
    void Write(Area? place);
}

/// <summary>
/// Brings what the player does to the nodes: to the canvas first, then to the layers behind it, and letters to the field that has the focus.
/// </summary>
public sealed class EventRouter
{
    readonly List<Finger> fingers = [];
    readonly Canvas canvas;
    readonly ITextHost host;
    readonly Echo echo;
    bool shift, control;

    public EventRouter(Canvas canvas, ITextHost host)
    {
        (this.canvas, this.host) = (canvas, host);
        echo = new(AimAt, node => IsOfWorld(node));
    }

    /// <summary>Asked in order where the canvas has nothing.</summary>
    public List<IPointerLayer> Behind { get; } = [];

    /// <summary>The field that gets what is typed.</summary>
    public TextField? Focus
    {
        get;
        set
        {
            if (field == value) return;
            var former = field;
            field = value;
            former?.LoseFocus();
            if (field != value) return; // who has heard of it lets the player write on
            value?.GainFocus(host);
            if (value == null) host.Write(null);
        }
    }

    /// <summary>How far a pressed pointer may tremble before it drags, in canvas units.</summary>
    public float DragThreshold { get; set; } = 10;

    /// <summary>Elements that hang over things of the world and come with the pointer: who has pressed the thing and presses again means it, too.</summary>
    public Func<Node, bool> IsOfWorld { get; set; } = static _ => false;

    /// <summary>A press on one of those was none: the hand goes on from there, and drags the world.</summary>
    public event Action? DragsWorld;

    /// <summary>Whether a press there would be the echo of the one before, and do nothing.</summary>
    public bool IsEcho(Vector2 place) => echo.Takes(place, Near);

    /// <summary>An element that stays where it is stands for something else from now on, such as a row of a list that has moved up.</summary>
    public void Renew(Node node) => echo.Renew(node);

    /// <summary>So far apart, in pixels, two presses are at the same place.</summary>
    float Near => DragThreshold * 2 * canvas.PixelsPerUnit;

    /// <summary>The node that the mouse or a finger is on.</summary>
    public Node? Under(ulong pointer = 0) => fingers.Find(finger => finger.Id == pointer)?.Under;

    /// <summary>False when nothing was there to take it.</summary>
    public bool Take(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.KeyDown or InputKind.KeyUp: return TakeKey(happened);
            case InputKind.Text: return Focus?.Write(happened.Text) ?? false;
            case InputKind.Composing: return Focus?.Compose(happened.Text, happened.Caret) ?? false;
        }

        var place = new Vector2(happened.Position.X, canvas.Pixels.Y - happened.Position.Y);
        var finger = FingerOf(happened.Pointer, place);
        finger.MoveTo(place, Hit(place), DragThreshold * canvas.PixelsPerUnit);
        echo.Follow(happened.Pointer, place, Near);
        bool met = finger.Under != null;
        if (happened.Kind == InputKind.Wheel) finger.Turn(happened.Wheel);
        if (finger.LetGo(IsOfWorld, DragThreshold * canvas.PixelsPerUnit)) DragsWorld?.Invoke();
        if (happened.Kind == InputKind.PointerDown)
        {
            if (IsEcho(place)) return true;
            Focus = FieldAt(finger.Under);
            if (happened.Button == Button.Left) // the others buy and sell nothing
            {
                echo.Begin(happened.Pointer, place);
                finger.Press(happened.Button);
            }
        }
        if (happened.Kind == InputKind.PointerUp)
        {
            finger.Release(happened.Button, happened.Cancelled);
            if (finger.Id != 0) Remove(finger);
        }
        return met;
    }

    /// <summary>Once a frame, after all input: notices what came or went under resting pointers.</summary>
    public void Update(float seconds)
    {
        canvas.Move(seconds);
        for (int i = fingers.Count - 1; i >= 0; i--) fingers[i].MoveTo(fingers[i].Place, Hit(fingers[i].Place), float.PositiveInfinity);
        echo.Update(seconds);
        if (Focus is { ActiveInTree: false } or { Destroyed: true } or { Enabled: false }) Focus = null;
        Focus?.Blink(seconds);
    }

    Node? Hit(Vector2 place)
    {
        var node = canvas.Hit(place);
        for (int i = 0; i < Behind.Count && node == null; i++) node = Behind[i].Hit(place);
        return node;
    }

    /// <summary>What a press there would mean; nothing where it goes to the world.</summary>
    Node? AimAt(Vector2 place)
    {
        var met = Hit(place);
        return Finger.Listener(met, Deed.Click) ?? Finger.Listener(met, Deed.Press) ?? met;
    }

    Finger FingerOf(ulong id, Vector2 place)
    {
        foreach (var finger in fingers)
            if (finger.Id == id) return finger;
        fingers.Add(new(id, place));
        return fingers[^1];
    }

    /// <summary>A finger that was lifted is nowhere.</summary>
    void Remove(Finger finger)
    {
        fingers.Remove(finger);
        finger.MoveTo(finger.Place, null, float.PositiveInfinity);
    }

    static TextField? FieldAt(Node? node)
    {
        for (; node != null; node = node.Parent)
            if (node is TextField { Enabled: true } field) return field;
        return null;
    }

    bool TakeKey(in InputEvent happened)
    {
        bool down = happened.Kind == InputKind.KeyDown;
        if (down) echo.End();
        if (happened.Key is Key.LeftShift or Key.RightShift) shift = down;
        if (happened.Key is Key.LeftControl or Key.RightControl or Key.LeftCommand or Key.RightCommand) control = down;
        if (Focus == null || !down) return Focus != null;
        bool isLeft = happened.Key == Key.Escape && Focus.IsBlank; // there is nothing to take back in it, so that the key is meant for more
        if (!Focus.TakeKey(happened.Key, shift, control)) Focus = null;
        return !isLeft;
    }
}
