namespace tamvik;

// How an element tells the canvas that it looks different. Only elements that the painter has met tell it anything.
public partial class Element
{
    Painter? painter;
    Surroundings? above, around;
    int visit, firstQuad, quadCount;
    bool repainting, repaintingBelow;

    bool Met => painter != null && painter.Visit == visit;

    /// <summary>Adds what the element itself shows, without its children.</summary>
    internal virtual void Paint(Painter painter) { }

    /// <summary>What the children are drawn with.</summary>
    internal virtual Surroundings AroundChildren(Painter painter, Surroundings around) =>
        Clips ? around with { Clip = around.Clip.Meet(painter.BoundsInPixels(Area)) } : around;

    /// <summary>The element shows its children only in part, so that they change with it.</summary>
    internal virtual bool Confines => Clips;

    /// <summary>Nothing is painted of others, nor of what is below them.</summary>
    internal bool IsShown => Active && Alpha > 0;

    /// <returns>What the element was drawn with.</returns>
    internal Surroundings Meet(Painter painter, Surroundings above)
    {
        (this.painter, visit, repainting, repaintingBelow) = (painter, painter.Visit, false, false);
        (this.above, around) = (above, above.Below(Alpha, Filter));
        firstQuad = painter.Quads.Count;
        painter.Begin(this, around);
        Paint(painter);
        quadCount = painter.Quads.Count - firstQuad;
        return around;
    }

    /// <summary>Paints the element where it was before. False when it needs other room now.</summary>
    internal bool PaintAgain(Painter painter)
    {
        bool below = repaintingBelow;
        repainting = repaintingBelow = false;
        return !Met || (below ? PaintAllAgain(painter, above!) : PaintAgain(painter, around!));
    }

    bool PaintAgain(Painter painter, Surroundings around)
    {
        painter.Begin(this, around);
        painter.Quads.GoTo(firstQuad, quadCount);
        Paint(painter);
        return painter.Quads.IsFilled;
    }

    /// <summary>With all below it.</summary>
    bool PaintAllAgain(Painter painter, Surroundings above)
    {
        (this.above, around) = (above, above.Below(Alpha, Filter));
        if (!PaintAgain(painter, around)) return false;
        if (Children.Count == 0) return true;
        above = AroundChildren(painter, around);
        for (int i = 0; i < Children.Count; i++)
            if (Children[i] is Element { IsShown: true } child && !(child.Met && child.PaintAllAgain(painter, above))) return false;
        return true;
    }

    /// <summary>The element looks different now.</summary>
    internal void Repaint()
    {
        if (repainting || !Met) return;
        repainting = true;
        painter!.Repaint(this);
    }

    /// <summary>The element and all below it look different now, but are the same ones.</summary>
    void RepaintBelow()
    {
        repaintingBelow = true;
        Repaint();
    }

    /// <summary>
    /// The element and all below it look different now, or there are others. The painter passes over what is fully transparent, so
    /// that the one above speaks for it.
    /// </summary>
    internal void RepaintAll()
    {
        var met = Met ? this : Parent as Element;
        if (met is { Met: true }) met.painter!.RepaintAll();
    }

    protected override void OnMoved()
    {
        if (Confines) RepaintAll();
        else Repaint();
    }

    protected override void OnChildrenChanged()
    {
        RepaintAll();
        ContentChanged();
    }

    protected override void OnActiveChanged()
    {
        (Parent as Element)?.RepaintAll();
        ContentChanged();
    }
}
