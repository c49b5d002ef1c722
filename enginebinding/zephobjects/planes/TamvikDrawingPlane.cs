using engine.core.world;

namespace tamvikwrapper.zephobjects.planes;

/// <summary>A flat square on the ground with lines painted on it. Its owner gives it its size.</summary>
public abstract class TamvikDrawingPlane : Tamvik3DZephObject, ISelection
{
    private const string SHADER = "Quellmark/Unlit/AlphaShader";
    private const string FAINT = "planeBack";
    private const float SEEN_THROUGH = 0.4f;

    protected TamvikDrawingPlane(string name, Texture lines, float repeatX, float repeatY) : base(withPlanes(name, lines, new(repeatX, repeatY)))
    {
        World3DLayers.tmpInactive3DRoot?.addChild(this);
        active = false;
        // Not before: a look puts its materials back to their usual place. Mist must not hide where something can't stand.
        if (getChild(FAINT) is TamvikWorldZephObject faint)
            faint.sourceFilter!.layer = World3DLayers.SELECTION;
    }

    public long key { get; set; }
    public IZephObject view => this;

    /// <summary>Once as part of the world, and once faintly over whatever stands before it.</summary>
    private static Node withPlanes(string name, Texture lines, System.Numerics.Vector2 repeat)
    {
        var root = new Node(name);
        var front = material(1, 2);
        var back = material(5, 8);
        back.Set("_Alpha", SEEN_THROUGH);
        root.Add(new Part("front") { Mesh = Primitives.Plane(1, 1), Materials = [front] });
        root.Add(new Part(FAINT) { Mesh = Primitives.Plane(1, 1), Materials = [back] });
        return root;

        Material material(float source, float depthTest)
        {
            var made = new Material(SHADER) { Picture = lines, Tiling = repeat };
            made.Set("_MySrcMode", source);
            made.Set("_MyDstMode", 10);
            made.Set("_MyZTest", depthTest);
            return made;
        }
    }
}
