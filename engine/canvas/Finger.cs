using System.Numerics;

namespace tamvik;

/// <summary>The mouse or a finger on the screen: which nodes it is on, which it has pressed, which it drags.</summary>
internal sealed class Finger(ulong id, Vector2 place)
{
    readonly List<Node> entered = [], path = [];
    Node? source, pressed, clicked, dragged;
    Button? button;
    Vector2 start;

    public ulong Id => id;
    public Vector2 Place { get; private set; } = place;
    public Node? Under { get; private set; }

    public void MoveTo(Vector2 place, Node? under, float threshold)
    {
        var moved = place - Place;
        Place = place;
        if (under != Under || (under != null && entered.Count > 0 && IsOld())) Cross(under);
        if (moved == Vector2.Zero || button == null) return;

        if (dragged == null && Vector2.Distance(place, start) > threshold) StartDrag();
        else if (dragged != null) Tell(dragged, Deed.Drag, moved);
    }

    public void Press(Button with)
    {
        if (button != null) return; // a second button does not change what the first one does
        (button, start, source) = (with, Place, Under);
        clicked = Listener(Under, Deed.Click);
        pressed = Listener(Under, Deed.Press) ?? Listener(Under, Deed.Release);
        for (var node = Under; node != null; node = node.Parent) (node as Element)?.Touched();
        Tell(pressed, Deed.Press);
    }

    public void Release(Button with, bool cancelled)
    {
        if (button != with) return;
        var (former, target, drag) = (pressed, clicked, dragged);
        (pressed, clicked, dragged) = (null, null, null);
        Tell(former, Deed.Release);
        if (target != null && !cancelled && Listener(Under, Deed.Click) == target) Tell(target, Deed.Click);
        Tell(drag, Deed.DragEnd);
        button = null;
    }

    /// <summary>Lets go of what only waits for a click, when the finger has moved away. False when there is no such thing.</summary>
    public bool LetGo(Func<Node, bool> ofWhat, float threshold)
    {
        if (clicked == null || pressed != null || dragged != null || Vector2.Distance(Place, start) <= threshold || !ofWhat(clicked)) return false;
        clicked = null;
        return true;
    }

    public void Turn(Vector2 wheel) => Tell(Listener(Under, Deed.Wheel), Deed.Wheel, default, wheel);

    /// <summary>What is dragged was not meant to be clicked: a button in a list is let go when the list begins to move.</summary>
    void StartDrag()
    {
        var way = Place - start;
        dragged = Listener(source, Deed.Drag, way);
        if (dragged == null) return;
        clicked = null;
        if (pressed != dragged)
        {
            var former = pressed;
            pressed = null;
            Tell(former, Deed.Release);
        }
        Tell(dragged, Deed.DragStart);
        Tell(dragged, Deed.Drag, way);
    }

    /// <summary>Whether nodes have been moved about since they were entered.</summary>
    bool IsOld()
    {
        int i = 0;
        for (var node = Under; node != null; node = node.Parent)
            if (i == entered.Count || entered[i++] != node) return true;
        return i != entered.Count;
    }

    /// <summary>Leaves from within outwards, then enters from outside inwards.</summary>
    void Cross(Node? under)
    {
        Under = under;
        path.Clear();
        for (var node = under; node != null; node = node.Parent) path.Add(node);
        var left = entered.Where(node => !path.Contains(node)).ToArray();
        var met = path.Where(node => !entered.Contains(node)).Reverse().ToArray();
        entered.Clear();
        entered.AddRange(path);
        foreach (var node in left) Tell(node, Deed.Leave);
        foreach (var node in met) Tell(node, Deed.Enter);
    }

    void Tell(Node? node, Deed deed, Vector2 moved = default, Vector2 wheel = default)
    {
        if (node == null || node.Destroyed) return;
        try
        {
            node.PointerEvents?[deed]?.Invoke(new(node, Place) { Pointer = id, Button = button ?? Button.Left, Moved = moved, Wheel = wheel });
        }
        catch (Exception error)
        {
            EngineLog.Write(error); // one listener that fails must not leave a button pressed
        }
    }

    /// <summary>The nearest node, from the given one upwards, that wants to hear of it.</summary>
    public static Node? Listener(Node? node, Deed deed, Vector2 way = default)
    {
        for (; node != null; node = node.Parent)
            if (node.PointerEvents?[deed] != null && Element.Follows(node, deed, way)) return node;
        return null;
    }
}
