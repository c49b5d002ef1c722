using System.Numerics;

namespace tamvik;

/// <summary>A window on a larger content, which is dragged, thrown and moved with the wheel.</summary>
public class ScrollArea : Element
{
    Vector2 offset;

    public ScrollArea(string name = "") : base(name)
    {
        Clips = TakesPointer = true;
        Content = Add(new Element("Content"));
    }

    /// <summary>What is moved. Its size decides how far.</summary>
    public Element Content { get; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Lets the content be pulled over its end, from where it springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>How much of its speed a thrown content keeps for a second; 0 stops at once.</summary>
    public float Inertia { get; set; } = .135f;

    /// <summary>Canvas units for a notch of the wheel.</summary>
    public float WheelStep { get; set; } = 60;

    /// <summary>How far the content has gone, in canvas units from its left and upper edge.</summary>
    public Vector2 Offset
    {
        get => offset;
        set
        {
            if (offset == value) return;
            offset = value;
            Scrolled?.Invoke();
        }
    }

    /// <summary>The largest offset.</summary>
    public Vector2 Range => Vector2.Max(Content.Size - Size, Vector2.Zero);

    public Vector2 Velocity { get; set; }

    /// <summary>A child that shows the place: its first child becomes the handle.</summary>
    public Element? HorizontalBar { get; set; }
    public Element? VerticalBar { get; set; }

    public event Action? Scrolled;
}
