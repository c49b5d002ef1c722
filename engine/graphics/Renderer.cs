using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace tamvik;

/// <summary>
/// Draws the world: the shadows into a picture of their own, then what stands on the ground, the ground last, where it is still seen,
/// and on it what one can see through. Every part is one draw.
/// </summary>
public sealed class Renderer(Graphics graphics) : IDisposable
{
    /// <summary>Where the sunlight comes from: the upper left, from behind the camera of the game.</summary>
    public static readonly Vector3 ToSun = Vector3.Normalize(new(.14f, .72f, -.68f));

    /// <summary>On a fast machine, parts further away than this are drawn with their simple mesh.</summary>
    public const float FarAway = 29;

    /// <summary>From here on, what is only seen in the dark begins to show.</summary>
    const float Dusk = .86f;

    /// <summary>Seconds after which sea, wind and clouds are where they began. The graphics card's small numbers would count no frames after a week.</summary>
    const double Tide = 4000 * Math.PI;

    /// <summary>One draw. What is equally far away keeps the order of the tree, as the pictures of a flat world need it.</summary>
    readonly record struct Item(ulong Order, int Number, Part Part, Material Material) : IComparable<Item>
    {
        public int CompareTo(Item other) => Order != other.Order ? Order.CompareTo(other.Order) : Number.CompareTo(other.Number);
    }

    readonly ShaderValues worldValues = new(), canvasValues = new();
    readonly ProgramBook programs = new(graphics);
    readonly List<Item> items = [];
    readonly List<Shadow> shadows = [];
    Sunlight? sunlight, coarseSunlight;
    Target? smooth;
    ShaderValues values = null!;
    Vector3 landLight = Vector3.One;
    float snow;
    float frameTime;

    /// <summary>What is seen where nothing is.</summary>
    public Vector4 Background { get; set; } = Vector4.One;

    /// <summary>The light of the hour, white at noon. The land has a light of its own, through which it falls.</summary>
    public Vector3 Daylight { get; set; } = Vector3.One;

    /// <summary>Parts further away than this are drawn with their simple mesh.</summary>
    public float Reach { get; set; } = FarAway;

    /// <summary>Shadows are soft enough to be drawn with fewer pixels than the world has.</summary>
    Sunlight Sunlight => graphics.InSoftware && !graphics.Careful
        ? coarseSunlight ??= new(graphics, programs.Shade, 640, 360)
        : sunlight ??= new(graphics, programs.Shade, 1280, 720);

    /// <summary>How many parts the last picture shows.</summary>
    public int PartCount => items.Count;

    /// <summary>Lets the reach follow the speed of the machine, little by little, so that nobody sees it. Call it once a frame.</summary>
    public void Adapt(float seconds)
    {
        if (seconds == 0) return; // the same picture once more
        frameTime += (seconds - frameTime) * .05f;
        if (frameTime > 1 / 30f) Reach = MathF.Max(Reach - .2f, 0);
        if (frameTime < 1 / 50f) Reach = MathF.Min(Reach + .2f, FarAway);
    }

    /// <summary>Where the ground lies higher than elsewhere.</summary>
    public IReadOnlyList<Terrace> Terraces { get; set; } = [];

    /// <summary>Draws all that is active below a node into the window, with smooth edges where a graphics card makes them cheap.</summary>
    public void Draw(Node root, in Camera camera, double time, int width, int height)
    {
        if (graphics.InSoftware && !graphics.Careful || graphics.Gl == null)
        {
            Draw(root, camera, time, null);
            return;
        }
        if (smooth?.Width != width || smooth.Height != height)
        {
            smooth?.Dispose();
            smooth = new(graphics, width, height, 4);
        }
        Draw(root, camera, time, smooth);
        smooth.CopyTo(null);
    }

    /// <summary>Draws all that is active below a node into a target, or straight into the window.</summary>
    public void Draw(Node root, in Camera camera, double time, Target? target)
    {
        Look(root, camera, time, true);
        Sunlight.Terraces = Terraces;
        Sunlight.Draw(shadows, values, camera);
        graphics.Clear(target, Background);
        DrawItems(camera, target);
    }

    /// <summary>
    /// Draws the particles and models that stand among the elements of a canvas, over all of it.
    /// A unit of theirs is as large as one of the element they are in. The size is that of the picture, in pixels.
    /// </summary>
    public void DrawOver(Node canvas, Vector2 size, double time, Target? target = null)
    {
        var camera = Camera.Parallel(new(size / 2, 0), 0, 0, size.Y / 2, size.X / size.Y);
        Look(canvas, camera, time, false);
        if (items.Count == 0) return;
        graphics.ClearDepth(target);
        DrawItems(camera, target);
    }

    public void Dispose()
    {
        sunlight?.Dispose();
        coarseSunlight?.Dispose();
        smooth?.Dispose();
    }

    /// <summary>Gathers what is in sight, in the order of drawing.</summary>
    void Look(Node root, in Camera camera, double time, bool inWorld)
    {
        values = inWorld ? worldValues : canvasValues;
        values.Set("camera", camera.Matrix);
        values.Set("eye", camera.IsParallel ? camera.Position - camera.Forward * 10000 : camera.Position);
        values.Set("time", (float)(time % Tide));
        values.Set("wind", inWorld ? 1 : 0);
        values.Set("toSun", ToSun);
        values.Set("fall", Vector4.Transform(new Vector4(-ToSun / ToSun.Y, 0), camera.Matrix));

        items.Clear();
        shadows.Clear();
        if (root.Active) Collect(root, camera);
        values.Set("daylight", inWorld ? landLight * Daylight : Vector3.One);
        values.Set("snow", inWorld ? snow : 0);
        CollectionsMarshal.AsSpan(items).Sort();
    }

    void DrawItems(in Camera camera, Target? target)
    {
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items)) Draw(item, camera, target);
    }

    void Collect(Node node, in Camera camera)
    {
        if (!camera.Sees(node.Surround) || node is Particles { Effect.AtNight: true } && (landLight * Daylight).X > Dusk) return;
        if (node is Part part && part.Materials.Count > 0 && camera.Sees(part.Centre, part.Radius))
            foreach (var material in part.Materials)
            {
                items.Add(new(Order(part, material, camera), items.Count, part, material));
                if (material.Get(Property.Daylight) is { W: > 0 } light) (landLight, snow) = (new(light.X, light.Y, light.Z), light.W - 1); // the land says which light lies on it, and how much snow
            }
        else if (node is Shadow shadow) shadows.Add(shadow);
        foreach (var child in node.ChildList)
            if (child.Active) Collect(child, camera);
    }

    /// <summary>
    /// By queue; then solid things from near to far, since what is hidden costs least, with the ground behind them, and the others from far to near.
    /// What only sways or bounces is drawn with the solid things.
    /// </summary>
    static ulong Order(Part part, Material material, in Camera camera)
    {
        uint near = BitConverter.SingleToUInt32Bits(MathF.Max(Vector3.Dot(part.Centre - camera.Position, camera.Forward) + 1000, 0));
        int queue = material.IsBody && material.IsSolid ? ShaderKind.Solid : material.Queue;
        ulong first = (ulong)Math.Clamp(queue, 0, short.MaxValue) << 40;
        if (!material.IsSolid) return first | uint.MaxValue - near;
        return first | (material.Get(Property.Ground).X != 0 ? 1UL << 39 : 0) | near;
    }

    void Draw(in Item item, in Camera camera, Target? target)
    {
        var (_, _, part, material) = item;
        bool near = camera.IsParallel || graphics.Careful || Vector3.Distance(camera.Position, part.Centre) < Reach + part.Radius;
        if (part.MeshOn(graphics, camera, near) is not { } mesh) return;

        var call = new DrawCall(programs.For(material), mesh)
        {
            Target = target, Values = values, Place = part.DrawnAt, Material = material, Image = Sunlight.Picture, Blend = material.Blend, Depth = material.Depth,
        };
        if (material.IsBody)
        {
            // A body without holes hides its own far side, also while one sees through it or while it moves.
            if (material.IsSolid) call.Blend = Blend.None;
            else graphics.Draw(call with { IsSeen = false, Depth = Depth.TestAndWrite });
            call.Depth = call.Depth with { Writes = true, Passes = DepthFunction.Lequal };
        }
        graphics.Draw(call);
    }
}
