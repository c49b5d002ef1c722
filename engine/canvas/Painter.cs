using System.Numerics;

namespace tamvik;

/// <summary>
/// Paints the elements of a canvas into quads, which stay from frame to frame. An element that changes is painted into its old place;
/// only when it needs another number of quads, or elements come and go, all are painted again.
/// </summary>
internal sealed class Painter(Canvas canvas, TextAtlas texts)
{
    readonly List<Element> changed = [], growing = [];
    readonly List<Corner> shape = [], rest = [];
    bool allChanged = true;

    // Where the current element stands.
    Vector2 right, up, origin;

    public QuadBuffer Quads { get; } = new();
    public TextAtlas Texts => texts;
    public Canvas Canvas => canvas;

    /// <summary>Counts how often all elements were met.</summary>
    public int Visit { get; private set; } = 1;

    public int Frame { get; private set; }

    public Surroundings Around { get; private set; } = null!;

    /// <summary>Pixels in one unit of the current element.</summary>
    public float Scale { get; private set; }

    /// <summary>The current element is neither turned nor distorted, so that its pixels can be those of the screen.</summary>
    public bool Upright { get; private set; }

    public void Repaint(Element element) => changed.Add(element);

    public void RepaintAll() => allChanged = true;

    /// <summary>Paints the element again when it may have come to rest.</summary>
    public void LookAgain(Element element)
    {
        if (!growing.Contains(element)) growing.Add(element);
    }

    /// <summary>Brings the quads up to date. True when all are new.</summary>
    public bool Update()
    {
        Frame++;
        if (growing.Count > 0 && Frame % 4 == 0) LookAtGrowing();
        for (int i = 0; i < changed.Count && !allChanged; i++)
            if (!changed[i].PaintAgain(this)) allChanged = true;
        changed.Clear();
        if (!allChanged) return false;
        Visit++;
        allChanged = false;
        Quads.Clear();
        texts.BeginRound();
        Paint(canvas, new(1, Vector3.One, new(Vector2.Zero, canvas.Pixels), null));
        return true;
    }

    void LookAtGrowing()
    {
        var elements = growing.ToArray();
        growing.Clear();
        foreach (var element in elements) element.Repaint();
    }

    void Paint(Element element, Surroundings above)
    {
        if (!element.IsShown) return;
        var around = element.Meet(this, above);
        if (element.Children.Count == 0) return;
        around = element.AroundChildren(this, around);
        for (int i = 0; i < element.Children.Count; i++)
            if (element.Children[i] is Element child) Paint(child, around);
    }

    /// <summary>Everything is painted for this element from now on.</summary>
    public void Begin(Element element, Surroundings around)
    {
        Around = around;
        var world = element.World;
        (right, up, origin) = (new(world.M11, world.M12), new(world.M21, world.M22), new(world.M41, world.M42));
        Scale = MathF.Max(right.Length(), up.Length());
        Upright = right.Y == 0 && up.X == 0 && right.X > 0 && MathF.Abs(right.X - up.Y) < Scale * .001f;
    }

    /// <summary>Whether any of a rectangle of the current element can be seen.</summary>
    public bool Sees(Area area)
    {
        var (bounds, clip) = (BoundsInPixels(area), Around.Clip);
        return bounds.Max.X > clip.Min.X && bounds.Max.Y > clip.Min.Y && bounds.Min.X < clip.Max.X && bounds.Min.Y < clip.Max.Y;
    }

    /// <summary>Shows the rest of the current element only inside a rectangle of it.</summary>
    public void Confine(Area area) => Around = Around with { Clip = Around.Clip.Meet(BoundsInPixels(area)) };

    public Vector2 ToPixels(Vector2 place) => origin + right * place.X + up * place.Y;

    /// <summary>The upright rectangle on the screen that holds one of the current element.</summary>
    public Area BoundsInPixels(Area area)
    {
        Vector2 a = ToPixels(area.Min), b = ToPixels(new(area.Min.X, area.Max.Y)), c = ToPixels(area.Max), d = ToPixels(new(area.Max.X, area.Min.Y));
        return new(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    /// <summary>From the screen to the current element's own space.</summary>
    public Matrix4x4 FromPixels
    {
        get
        {
            Matrix4x4.Invert(new(right.X, right.Y, 0, 0, up.X, up.Y, 0, 0, 0, 0, 1, 0, origin.X, origin.Y, 0, 1), out var back);
            return back;
        }
    }

    /// <summary>Paints a rectangle of the current element. The points are those of its lower left and upper right corner in the texture.</summary>
    public void Box(Texture? picture, Area area, Area points, in Corner look)
    {
        Corner a = look with { Place = ToPixels(area.Min), Point = points.Min }, c = look with { Place = ToPixels(area.Max), Point = points.Max };
        Corner b = look with { Place = ToPixels(new(area.Min.X, area.Max.Y)), Point = new(points.Min.X, points.Max.Y) };
        Corner d = look with { Place = ToPixels(new(area.Max.X, area.Min.Y)), Point = new(points.Max.X, points.Min.Y) };
        Quad(picture, a, b, c, d);
    }

    /// <summary>Paints an upright rectangle of the screen.</summary>
    public void PixelBox(Texture? picture, Area area, Area points, in Corner look) => Quad(picture,
        look with { Place = area.Min, Point = points.Min }, look with { Place = new(area.Min.X, area.Max.Y), Point = new(points.Min.X, points.Max.Y) },
        look with { Place = area.Max, Point = points.Max }, look with { Place = new(area.Max.X, area.Min.Y), Point = new(points.Max.X, points.Min.Y) });

    /// <summary>Paints four corners that go round, where the surroundings let them be seen.</summary>
    public void Quad(Texture? picture, in Corner a, in Corner b, in Corner c, in Corner d)
    {
        var clip = Around.Clip;
        var low = Vector2.Min(Vector2.Min(a.Place, b.Place), Vector2.Min(c.Place, d.Place));
        var high = Vector2.Max(Vector2.Max(a.Place, b.Place), Vector2.Max(c.Place, d.Place));
        if (low.X >= clip.Max.X || low.Y >= clip.Max.Y || high.X <= clip.Min.X || high.Y <= clip.Min.Y || clip.IsEmpty) return;
        bool covers = Covers(picture, a, b, c);
        if (low.X >= clip.Min.X && low.Y >= clip.Min.Y && high.X <= clip.Max.X && high.Y <= clip.Max.Y)
        {
            Quads.Add(picture, Around.Mask, a, b, c, d, covers);
            return;
        }
        Start(a, b, c, d);
        Cut(new(1, 0), clip.Min.X);
        Cut(new(0, 1), clip.Min.Y);
        Cut(new(-1, 0), -clip.Max.X);
        Cut(new(0, -1), -clip.Max.Y);
        for (int i = 2; i < shape.Count; i += 2)
            Quads.Add(picture, Around.Mask, shape[0], shape[i - 1], shape[i], shape[Math.Min(i + 1, shape.Count - 1)], covers);
    }

    /// <summary>Whether an upright rectangle fills the whole window, so that nothing behind it has to be drawn.</summary>
    bool Covers(Texture? picture, in Corner a, in Corner b, in Corner c)
    {
        const float Sliver = .4f; // of a pixel, which is drawn when its middle is
        var (clip, window) = (Around.Clip, canvas.Pixels);
        var (low, high) = (Vector2.Max(a.Place, clip.Min), Vector2.Min(c.Place, clip.Max));
        return low.X < Sliver && low.Y < Sliver && high.X > window.X - Sliver && high.Y > window.Y - Sliver && b.Place == new Vector2(a.Place.X, c.Place.Y)
            && a.Color.W == 1 && a.Flat == 0 && Around.Mask == null && picture?.IsOpaque != false;
    }

    /// <summary>Paints as much of a rectangle as a hand uncovers that turns about a centre, clockwise from the top.</summary>
    public void Wedge(Texture? picture, Area area, Area points, in Corner look, Vector2 centre, float amount)
    {
        float angle = amount * MathF.Tau, soft = 1 / Scale;
        var hand = new Vector2(MathF.Sin(angle), MathF.Cos(angle));
        var behind = new Vector2(-MathF.Cos(angle), MathF.Sin(angle));
        for (int quarter = 0; quarter * MathF.PI / 2 < angle; quarter++)
        {
            Vector2 across = new(quarter < 2 ? 1 : -1, 0), along = new(0, quarter is 0 or 3 ? 1 : -1);
            Start(area, points, look);
            Cut(across, Vector2.Dot(across, centre));
            Cut(along, Vector2.Dot(along, centre));
            if (angle < (quarter + 1) * MathF.PI / 2) Cut(behind, Vector2.Dot(behind, centre));
            FinishShape(picture);
        }

        // The edge that moves fades out over a pixel.
        Start(area, points, look);
        Cut(hand, Vector2.Dot(hand, centre));
        Cut(behind, Vector2.Dot(behind, centre) - soft);
        Cut(-behind, -Vector2.Dot(behind, centre));
        for (int i = 0; i < shape.Count; i++)
            shape[i] = shape[i] with { Color = shape[i].Color * (1 + Vector2.Dot(behind, shape[i].Place - centre) / soft) };
        FinishShape(picture);
    }

    void Start(Area area, Area points, in Corner look) => Start(
        look with { Place = area.Min, Point = points.Min }, look with { Place = new(area.Min.X, area.Max.Y), Point = new(points.Min.X, points.Max.Y) },
        look with { Place = area.Max, Point = points.Max }, look with { Place = new(area.Max.X, area.Min.Y), Point = new(points.Max.X, points.Min.Y) });

    /// <summary>Brings a shape from the element's space to the screen.</summary>
    void FinishShape(Texture? picture)
    {
        Span<Corner> corners = stackalloc Corner[shape.Count];
        for (int i = 0; i < corners.Length; i++) corners[i] = shape[i] with { Place = ToPixels(shape[i].Place) };
        for (int i = 2; i < corners.Length; i += 2) Quad(picture, corners[0], corners[i - 1], corners[i], corners[Math.Min(i + 1, corners.Length - 1)]);
    }

    void Start(in Corner a, in Corner b, in Corner c, in Corner d)
    {
        shape.Clear();
        shape.Add(a);
        shape.Add(b);
        shape.Add(c);
        shape.Add(d);
    }

    /// <summary>Keeps the part of the shape that lies at least so far in a direction.</summary>
    void Cut(Vector2 direction, float distance)
    {
        rest.Clear();
        for (int i = 0; i < shape.Count; i++)
        {
            Corner from = shape[i], to = shape[(i + 1) % shape.Count];
            float start = Vector2.Dot(from.Place, direction) - distance, end = Vector2.Dot(to.Place, direction) - distance;
            if (start >= 0) rest.Add(from);
            if (start >= 0 != end >= 0) rest.Add(Corner.Between(from, to, start / (start - end)));
        }
        shape.Clear();
        shape.AddRange(rest);
    }
}
