/*
 * Sets up a scene of models once and draws it each time Draw is called, with a clock that grows by
 * the length of each frame. The constructor places the models through Add, which starts their
 * particles and first clip and, if looks may change, gives their parts another shader. Look works
 * out the camera from a target and a height, and other scenes use it too.
 */
namespace larkmoor.desktop;

/// <summary>A meadow with models, as they are or each drawn by another shader.</summary>
public sealed class DemoWorld
{
    const float Yaw = 315, Pitch = 30, FieldOfView = 30, Height = 9;
    static readonly Vector3 middle = new(40.5f, 0, 47.5f);

    readonly Package package;
    readonly SpriteBook pictures;
    readonly bool changesLooks;
    readonly Renderer renderer;
    float time;

    /// <summary>
    /// The package, the pictures and changesLooks are set before the first Add, which reads all
    /// three.
    /// </summary>
    public DemoWorld(Package package, Graphics graphics, bool changesLooks)
    {
        (this.package, this.changesLooks) = (package, changesLooks);
        pictures = new(package);
        renderer = new(graphics) { Background = new(.55f, .78f, .93f, 1) };
        Add("home_location.fbx", 29.15f, 40.63f);
        Add("mill.fbx", 33, 47);
        Add("well.fbx", 38, 49);
        Add("pig.fbx", 40, 46.5f);
        Add("sheep.fbx", 41.5f, 45);
        Add("sheep.fbx", 43, 46, "ImageGreyFilter");
        Add("orange_tree_03.fbx", 36, 44, "WindGust");
        Add("pear_tree_03.fbx", 38, 42, "AlphaShader", material => material.Set("_Alpha", .45f));
        Add("pig.fbx", 36.5f, 47.5f, "ColorFilterShader", material => material.Set("_TintColor", new Vector4(1, .6f, .5f, 1)));
        Add("plum_tree_03.fbx", 41, 42, "ImageBlackFilter");
        Add("butterflies.fbx", 39, 44);
        Add("hearts.fbx", 41.5f, 45);
        Add("smoke.fbx", 42, 50);
    }

    public Node Root { get; } = new("World");

    public void Draw(App app)
    {
        time += app.FrameTime;
        renderer.Draw(Root, Look(middle, Height, (float)app.Width / app.Height), time, app.Width, app.Height);
    }

    /// <summary>As the game looks at its farm: from the south, downwards, with a point in the middle of the picture.</summary>
    public static Camera Look(Vector3 target, float height, float aspect)
    {
        // The direction hangs on the angles alone, so a camera at the default position will do to
        // ask for it.
        var forward = new Camera(default, Yaw, Pitch, FieldOfView, aspect).Forward;
        // Goes back along the view until the camera is the given height above the target. Looking
        // down by 30 degrees, forward.Y is -.5, so a height of 9 means 18 backwards. A level view
        // would divide by zero.
        return new(target + forward * height / forward.Y, Yaw, Pitch, FieldOfView, aspect);
    }

    void Add(string file, float x, float z, string? shader = null, Action<Material>? change = null)
    {
        var model = Root.Add(new Model(ModelFile.Read(new MemoryStream(package.Read(file))), file, name => pictures[name].Texture) { Position = new(x, 0, z) });
        foreach (var particles in Parts(model).OfType<Particles>()) particles.Play();
        // A model without clips stands still; of several clips only the first is played.
        if (model.Clips.Count > 0) new ClipPlayer(model, model.Clips[0]) { Wrap = Wrap.Loop }.Play();
        // Without changesLooks the change to the material is left out along with the shader.
        if (shader == null || !changesLooks) return;
        foreach (var part in Parts(model))
        {
            for (int i = 0; i < part.Materials.Count; i++)
            {
                // Works on a clone, so that whatever else refers to the old material keeps its
                // look.
                var material = part.Materials[i].Clone();
                material.Shader = "Quellmark/Unlit/" + shader;
                change?.Invoke(material);
                part.Materials[i] = material;
            }
        }
    }

    /// <summary>
    /// Walks the whole tree, children before their parent. A node that is no Part is left out, but
    /// its children still count.
    /// </summary>
    static IEnumerable<Part> Parts(Node node) => node.Children.SelectMany(Parts).Concat(node is Part part ? [part] : []);
}
