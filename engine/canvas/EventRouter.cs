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
public sealed class EventRouter(Canvas canvas, ITextHost host)
{
    readonly List<Finger> fingers = [];
    bool shift, control;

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
        bool met = finger.Under != null;
        if (happened.Kind == InputKind.Wheel) finger.Turn(happened.Wheel);
        if (happened.Kind == InputKind.PointerDown)
        {
            Focus = FieldAt(finger.Under);
            if (happened.Button == Button.Left) finger.Press(happened.Button); // the others buy and sell nothing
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
        if (Focus is { ActiveInTree: false } or { Destroyed: true } or { Enabled: false }) Focus = null;
        Focus?.Blink(seconds);
    }

    Node? Hit(Vector2 place)
    {
        var node = canvas.Hit(place);
        for (int i = 0; i < Behind.Count && node == null; i++) node = Behind[i].Hit(place);
        return node;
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
        if (happened.Key is Key.LeftShift or Key.RightShift) shift = down;
        if (happened.Key is Key.LeftControl or Key.RightControl or Key.LeftCommand or Key.RightCommand) control = down;
        if (Focus == null || !down) return Focus != null;
        bool isLeft = happened.Key == Key.Escape && Focus.IsBlank; // there is nothing to take back in it, so that the key is meant for more
        if (!Focus.TakeKey(happened.Key, shift, control)) Focus = null;
        return !isLeft;
    }
}
