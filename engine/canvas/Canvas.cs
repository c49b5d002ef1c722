using System.Numerics;

namespace tamvik;

/// <summary>
/// The root of the interface. It is laid out for a reference size and grows with the window as far as both sides allow;
/// its <see cref="Node.World"/> counts pixels from the lower left corner of the window.
/// </summary>
public sealed class Canvas : Element, IPointerLayer, IDisposable
{
    readonly TextAtlas texts;
    readonly Painter painter;
    Vector2 reference, pixels;
    CanvasRenderer? renderer;
    bool isPrepared;

    public Canvas(Typesetter typesetter, Vector2 reference) : base("Canvas")
    {
        this.reference = pixels = reference;
        texts = new(typesetter);
        painter = new(this, texts);
        Fit();
    }

    /// <summary>The size that layouts are made for. The canvas is never smaller, but can be wider or higher.</summary>
    public Vector2 Reference { get => reference; set { reference = value; Fit(); } }

    /// <summary>The window's size.</summary>
    public Vector2 Pixels { get => pixels; set { pixels = value; Fit(); } }

    public float PixelsPerUnit => MathF.Min(pixels.X / reference.X, pixels.Y / reference.Y);

    /// <inheritdoc/>
    public Node? Hit(Vector2 point) => HitBelow(point);

    /// <summary>Areas whose content is on its way.</summary>
    internal List<ScrollArea> Moving { get; } = [];

    /// <summary>One step of everything that moves by itself. A listener that fails is logged, and all else moves on.</summary>
    internal void Move(float seconds)
    {
        for (int i = Moving.Count - 1; i >= 0; i--)
        {
            try
            {
                if (Moving[i].Destroyed || !Moving[i].Move(seconds)) Moving.RemoveAt(i);
            }
            catch (Exception error)
            {
                EngineLog.Write(error);
            }
        }
    }

    /// <summary>Something looks otherwise than when it was prepared before.</summary>
    public bool HasChanged { get; private set; }

    /// <summary>Makes everything ready that will be seen. What has not changed since the last time is not looked at.</summary>
    /// <returns>False when it hides all that lies below the canvas, which needs no drawing then.</returns>
    public bool Prepare(Graphics graphics)
    {
        if (graphics.Gl == null) return true;
        renderer ??= new(graphics);
        bool all = painter.Update();
        texts.Upload();
        HasChanged = renderer.Upload(painter.Quads, all);
        isPrepared = true;
        return painter.Quads.Cover < 0;
    }

    /// <summary>Draws everything that is seen.</summary>
    public void Draw(Graphics graphics, Target? target = null)
    {
        if (!isPrepared) Prepare(graphics);
        isPrepared = false;
        renderer?.Draw(painter.Quads, target, pixels);
    }

    public void Dispose()
    {
        renderer?.Dispose();
        texts.Dispose();
    }

    void Fit()
    {
        if (pixels.X <= 0 || pixels.Y <= 0) return; // minimised
        Position = new(pixels / 2, 0);
        Scale = new(PixelsPerUnit);
        Size = pixels / PixelsPerUnit;
        painter.RepaintAll();
    }
}
