using System.Numerics;

namespace tamvik;

/// <summary>Something that a pointer can meet things in: the canvas, or the world behind it.</summary>
public interface IPointerLayer
{
    /// <summary>The foremost node at a place, in pixels from the lower left corner of the window.</summary>
    Node? Hit(Vector2 point);
}

/// <summary>What text fields need of the window.</summary>
public interface ITextHost
{
    string Clipboard { get; set; }

    /// <summary>Letters are wanted, and the system may show its suggestions below this rectangle (pixels, from the lower left corner); null ends it.</summary>
    void Write(Area? place);
}

/// <summary>Brings what the player does to the nodes: to the canvas first, then to the layers behind it.</summary>
public sealed class EventRouter(Canvas canvas, ITextHost? host = null)
{
    public Canvas Canvas => canvas;
    public ITextHost? Host => host;

    /// <summary>Asked in order where the canvas has nothing.</summary>
    public List<IPointerLayer> Behind { get; } = [];

    /// <summary>The field that gets what is typed.</summary>
    public TextField? Focus { get; set; }

    /// <summary>How far a pressed pointer may tremble before it drags, in canvas units.</summary>
    public float DragThreshold { get; set; } = 10;

    /// <summary>The node that the mouse or a finger is on.</summary>
    public Node? Under(ulong pointer = 0) => null;

    /// <summary>False when nothing was there to take it.</summary>
    public bool Take(in InputEvent happened) => false;

    /// <summary>Once a frame, after all input: notices what came or went under resting pointers.</summary>
    public void Update(float seconds) { }
}
