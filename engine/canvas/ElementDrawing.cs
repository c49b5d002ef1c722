namespace tamvik;

// How an element tells the canvas that it looks different. Only elements that the painter has met tell it anything.
public partial class Element
{
    Painter? painter;
    Surroundings? around;
    int visit, firstQuad, quadCount;
    bool repainting;

    bool Met => painter != null && painter.Visit == visit;

    /// <summary>Adds what the element itself shows, without its children.</summary>
    internal virtual void Paint(Painter painter) { }

    /// <summary>What the children are drawn with.</summary>
    internal virtual Surroundings AroundChildren(Painter painter, Surroundings around) =>
        Clips ? around with { Clip = around.Clip.Meet(painter.BoundsInPixels(Area)) } : around;

    /// <summary>The element shows its children only in part, so that they change with it.</summary>
    internal virtual bool Confines => Clips;

    internal void Meet(Painter painter, Surroundings around)
    {
        (this.painter, visit, this.around, repainting) = (painter, painter.Visit, around, false);
        firstQuad = painter.Quads.Count;
        painter.Begin(this, around);
        Paint(painter);
        quadCount = painter.Quads.Count - firstQuad;
    }

    /// <summary>Paints the element where it was before. False when it needs other room now.</summary>
    internal bool PaintAgain(Painter painter)
    {
        repainting = false;
        if (!Met) return true;
        painter.Begin(this, around!);
        painter.Quads.GoTo(firstQuad, quadCount);
        Paint(painter);
        return painter.Quads.IsFilled;
    }

    /// <summary>The element looks different now.</summary>
    internal void Repaint()
    {
        if (repainting || !Met) return;
        repainting = true;
        painter!.Repaint(this);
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
