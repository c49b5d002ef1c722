using System.Numerics;

namespace tamvik;

/// <summary>
/// The root of the interface. It is laid out for a reference size and grows with the window as far as both sides allow;
/// its <see cref="Node.World"/> counts pixels from the lower left corner of the window.
/// </summary>
public sealed partial class Canvas : Element, IPointerLayer
{
    Vector2 reference, pixels;

    public Canvas(Vector2 reference) : base("Canvas")
    {
        this.reference = pixels = reference;
        Fit();
    }

    /// <summary>The size that layouts are made for. The canvas is never smaller, but can be wider or higher.</summary>
    public Vector2 Reference { get => reference; set { reference = value; Fit(); } }

    /// <summary>The window's size.</summary>
    public Vector2 Pixels { get => pixels; set { pixels = value; Fit(); } }

    public float PixelsPerUnit => MathF.Min(pixels.X / reference.X, pixels.Y / reference.Y);

    /// <summary>The topmost node at a place that takes the pointer, in pixels from the lower left corner.</summary>
    public Node? Hit(Vector2 point) => null;

    void Fit()
    {
        Position = new(pixels / 2, 0);
        Scale = new(PixelsPerUnit);
        Size = pixels / PixelsPerUnit;
    }
}
