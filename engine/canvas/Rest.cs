namespace tamvik;

/// <summary>Notices when an element has stopped growing or shrinking, which is the time to paint it as well as its size deserves.</summary>
internal struct Rest
{
    const int Frames = 8;

    float scale;
    int frame;

    /// <summary>Until it is over, the painter will come back to the element.</summary>
    public bool IsOver(Painter painter, Element element)
    {
        if (painter.Scale == scale && painter.Frame - frame >= Frames) return true;
        if (painter.Scale != scale) (scale, frame) = (painter.Scale, painter.Frame);
        painter.LookAgain(element);
        return false;
    }
}
