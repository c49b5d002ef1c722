namespace larkmoor.desktop;

/// <summary>Looks for the next thing to press, whatever it is good for, as a child does. The same seed on the same farm sees much the same.</summary>
sealed class ImpatientEye(int seed, StageHooks game, Vector2 screen)
{
    readonly Random random = new(seed);

    /// <summary>Pixels from the window's upper left corner. Now and then it is just some place: the map, or what lies around a window.</summary>
    public Vector2 Next()
    {
        var somewhere = new Vector2(random.NextSingle(), random.NextSingle()) * screen;
        if (random.Next(4) == 0 || game.Canvas is not { } canvas) return somewhere;
        var inReach = new List<Vector2>();
        Gather(canvas, canvas, inReach);
        return inReach.Count == 0 ? somewhere : inReach[random.Next(inReach.Count)];
    }

    /// <summary>Seconds until the next press: often too few for the game to show what came of the one before.</summary>
    public float Pause() => random.Next(3) == 0 ? .1f : random.NextSingle();

    /// <summary>A second press, without another look.</summary>
    public bool PressesAgain() => random.Next(4) == 0;

    void Gather(Canvas canvas, Element element, List<Vector2> inReach)
    {
        if (!ElementFinder.IsInSight(element)) return;
        var middle = ElementFinder.Middle(element);
        if (element.TakesPointer && canvas.Hit(middle) == element) inReach.Add(middle with { Y = screen.Y - middle.Y });
        foreach (var child in element.Children)
            if (child is Element below) Gather(canvas, below, inReach);
    }
}
