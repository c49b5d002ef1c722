namespace larkmoor.desktop;

/// <summary>
/// A script's finger. It does one thing in each frame, so that a gesture is the same on slow machines and fast ones, and it looks for
/// its goal in the frame in which it comes down there. Gestures yield null as long as all is well, and otherwise what is the matter.
/// </summary>
public sealed class StageHand(App app, StageHooks game)
{
    /// <summary>Frames that the finger takes from one place to the next: slow enough to be a drag, not a jump.</summary>
    const int Steps = 8;

    /// <summary>Seconds until the game has answered a tap.</summary>
    const double Answered = .3;

    /// <summary>Seconds between the two presses of a hand that presses once too often.</summary>
    const double Impatience = .35;

    Vector2 finger = new(app.Width / 2, app.Height / 2);
    double played;
    IEnumerator<string?>? gesture;
    Action<string?> end = _ => { };

    public bool IsBusy => gesture != null;

    /// <summary>Calls back at the end, with what was the matter or null.</summary>
    public void Begin(IEnumerable<string?> gesture, Action<string?> end) => (this.gesture, this.end) = (gesture.GetEnumerator(), end);

    public void Move(float seconds)
    {
        played += seconds;
        if (gesture == null) return;
        string? trouble = null;
        try
        {
            if (gesture.MoveNext() && (trouble = gesture.Current) == null) return;
        }
        catch (Exception error)
        {
            trouble = error.ToString();
        }
        gesture = null;
        end(trouble);
    }

    public IEnumerable<string?> Hover(string name)
    {
        yield return Reach(name, out var place) ?? Point(InputKind.PointerMove, place);
    }

    public IEnumerable<string?> Press(Finder find, string name, float seconds)
    {
        yield return find(name, out var place) ?? Point(InputKind.PointerMove, place);
        yield return find(name, out place) ?? (game.IsEcho(place) ? "it for too short a time" : Point(InputKind.PointerDown, place));
        for (double end = played + seconds; played < end;) yield return null;
        Point(InputKind.PointerUp, place);
    }

    /// <summary>The second press comes down where the first one did, whatever lies there by then.</summary>
    public IEnumerable<string?> PressTwice(string name)
    {
        foreach (string? step in Press(Reach, name, 0)) yield return step;
        for (double end = played + Impatience; played < end;) yield return null;
        yield return Point(InputKind.PointerDown, finger);
        Point(InputKind.PointerUp, finger);
    }

    /// <summary>Presses whatever listens, without waiting for what comes of it.</summary>
    public IEnumerable<string?> Play(int seed, int count)
    {
        var eye = new ImpatientEye(seed, game, new(app.Width, app.Height));
        for (int i = 0; i < count; i++)
        {
            yield return Point(InputKind.PointerMove, eye.Next());
            do
            {
                yield return Point(InputKind.PointerDown, finger);
                yield return Point(InputKind.PointerUp, finger);
                for (double end = played + eye.Pause(); played < end;) yield return null;
            }
            while (eye.PressesAgain());
        }
    }

    /// <summary>All over the picture, wherever nothing stands and no element lies; closer together where that leaves too few places. Only some of the taps may be answered by a text.</summary>
    public IEnumerable<string?> TapGround(int count, int most, string text)
    {
        var refused = new List<Vector2>();
        foreach (var place in AllOver(count * 2).Concat(AllOver(count * 3)))
        {
            if (game.Canvas is not { } canvas || IsCovered()) continue;
            yield return Point(InputKind.PointerMove, place);
            yield return null;
            if (game.IsOverObject || IsCovered()) continue; // a bubble may have opened there meanwhile
            yield return Point(InputKind.PointerDown, place);
            yield return Point(InputKind.PointerUp, place);
            for (double end = played + Answered; played < end;) yield return null;
            if (IsTold()) refused.Add(place);
            while (IsTold()) yield return null;
            if (--count == 0) break;

            bool IsCovered() => canvas.Hit(place with { Y = app.Height - place.Y }) != null;
            bool IsTold() => ElementFinder.Find(canvas, $"\"{text}\"") is { } told && ElementFinder.IsInSight(told);
        }
        if (count > 0) yield return $"{count} fewer places";
        if (refused.Count > most) yield return $"it at {string.Join(", ", refused)}";
    }

    /// <summary>Places that lie evenly over the picture, however many are taken.</summary>
    IEnumerable<Vector2> AllOver(int count)
    {
        const float Golden = .618034f;
        for (int i = 0; i < count; i++) yield return new(app.Width * (i * Golden % 1), app.Height * (i + .5f) / count);
    }

    /// <summary>Over objects of one kind; the finger may come down on an element over them.</summary>
    public IEnumerable<string?> Swipe(string name, int count, string? element)
    {
        yield return (element == null ? ReachObject(name, out var start) : ReachElement(element, out start)) ?? Point(InputKind.PointerMove, start);
        var path = game.FindPath(name, count, start);
        if (path.Count < count) yield return $"{path.Count} that a finger can pass";
        yield return Point(InputKind.PointerDown, start);
        foreach (var place in path)
            foreach (string? step in GoTo(place)) yield return step;
        Point(InputKind.PointerUp, finger);
    }

    /// <summary>Plays the game of pairs, tile by tile, as quick as a good player.</summary>
    public IEnumerable<string?> Join(int pairs, float seconds, bool canBeJoined = true)
    {
        for (int i = 0; i < pairs; i++)
        {
            if (game.FindPair(canBeJoined) is not { } pair) yield return $"{i} pairs";
            else
            {
                foreach (var place in pair)
                {
                    yield return Point(InputKind.PointerMove, place);
                    yield return Point(InputKind.PointerDown, place);
                    yield return Point(InputKind.PointerUp, place);
                    for (double end = played + seconds / pairs / 2; played < end;) yield return null;
                }
            }
        }
    }

    /// <summary>Pops bubbles until so many groups have gone, or the game is over.</summary>
    public IEnumerable<string?> Pop(int groups, float seconds)
    {
        for (int i = 0; i < groups && game.FindBubble() is { } place; i++)
        {
            yield return Point(InputKind.PointerMove, place);
            yield return Point(InputKind.PointerDown, place);
            yield return Point(InputKind.PointerUp, place);
            for (double end = played + seconds; played < end;) yield return null;
        }
    }

    public IEnumerable<string?> Drag(Vector2 from, Vector2 to)
    {
        yield return Point(InputKind.PointerMove, from);
        yield return Point(InputKind.PointerDown, from);
        if (from != to) // or a tap would become a long press on a slow machine
            foreach (string? step in GoTo(to)) yield return step;
        Point(InputKind.PointerUp, to);
    }

    public IEnumerable<string?> Turn(float wheel)
    {
        yield return Happen(new(InputKind.Wheel) { Wheel = new(0, wheel), Position = finger });
    }

    /// <summary>Finds where the finger meets something, or tells why it doesn't.</summary>
    public delegate string? Finder(string name, out Vector2 place);

    /// <summary>An element or, when there is none of that name, an object on the map.</summary>
    public string? Reach(string name, out Vector2 place) =>
        ReachElement(name, out place) is { } trouble && ReachObject(name, out place) != null ? trouble : null;

    public string? ReachElement(string name, out Vector2 place)
    {
        place = default;
        if (game.Canvas is not { } canvas || ElementFinder.Find(canvas, name) == null) return "no such element";
        string? trouble = null;
        foreach (var element in ElementFinder.InSight(canvas, name)) // a card's title may stand in the bubble over it, too
        {
            var middle = ElementFinder.Middle(element);
            place = middle with { Y = app.Height - middle.Y };
            if (InTheWay(canvas, element, middle) is not { } inTheWay) return null;
            trouble ??= inTheWay;
        }
        return trouble ?? "it hidden";
    }

    public string? ReachObject(string name, out Vector2 place)
    {
        place = default;
        if (game.CountObjects(name) == 0) return "no such object";
        if (game.BringIntoView(name) is not { } found) return "an object out of reach";
        place = found;
        var met = game.Canvas?.Hit(found with { Y = app.Height - found.Y });
        return met == null ? null : $"\"{met.Name}\" in front of it";
    }

    static string? InTheWay(Canvas canvas, Element element, Vector2 place)
    {
        var met = canvas.Hit(place);
        for (var node = met; node != null; node = node.Parent)
            if (node == element) return null;
        for (Node? node = element; node != null; node = node.Parent)
            if (node == met) return null; // a picture or text within a button
        return met == null ? "nothing that takes the pointer" : $"\"{Path(met)}\" in front of it";
    }

    /// <summary>With the names above it, since half of all elements are called alike.</summary>
    static string Path(Node node) => node.Parent is { Parent: not null } parent ? $"{Path(parent)}/{node.Name}" : node.Name;

    IEnumerable<string?> GoTo(Vector2 to)
    {
        var from = finger;
        for (int i = 1; i <= Steps; i++) yield return Point(InputKind.PointerMove, Vector2.Lerp(from, to, (float)i / Steps));
    }

    string? Point(InputKind kind, Vector2 place)
    {
        finger = place;
        return Happen(new(kind) { Position = place });
    }

    string? Happen(InputEvent happened)
    {
        app.Input.Add(happened);
        return null;
    }
}
