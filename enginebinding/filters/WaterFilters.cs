/*
 * Looks for water, foam and other flowing pictures, driven by speeds, repeats and a normal map
 * written into the materials. Constructors write the starting values, and readMeta then replaces
 * those a model's description names. OceanWaterFilter reads its few keys itself. The others share
 * FlowingFilter, where each subclass lists its keys in metaKeys, take turns a key into a property,
 * and AlphaShader reads alpha and layer afterwards.
 */
namespace tamvikwrapper.filters;

/// <summary>The sea. A tint never reaches it.</summary>
public sealed class OceanWaterFilter : EngineRenderer
{
    public OceanWaterFilter(Part renderer, string shaderName, bool needCopyMaterials) : base(renderer, shaderName, needCopyMaterials)
    {
        speed1 = new(.04f, -.1f);
        alpha = .7f;
        (srcMode, dstMode, zTest) = (5, 10, 4);
        // Looked up once, here: until the package is open find gives null, and the look doesn't
        // ask again later.
        normalMapTex = BuiltInPictures.find(BuiltInPictures.WAVES);
        alphaMapTexture = BuiltInPictures.find(BuiltInPictures.OPACITY);
    }

    /// <summary>
    /// Plain storage instead of the base's writes: the value can be read back, but neither the tint
    /// nor its switch gets to the materials.
    /// </summary>
    public override uint color { get; set; }
    public override bool colorActive { get; set; }
    /// <summary>
    /// A pair travels as the first two numbers of a Vector4, the other two being 0; reading takes
    /// it from the first material.
    /// </summary>
    public Vec2 speed1 { get => pair("_Speed1"); set => write("_Speed1", value); }
    public float alpha { get => number("_Alpha"); set => write("_Alpha", value); }
    public Texture? normalMapTex { get => picture("_NormalMap"); set => write("_NormalMap", value); }
    public Texture? alphaMapTexture { get => picture("_AlphaMap"); set => write("_AlphaMap", value); }

    /// <summary>Draws a mirrored object in its own place of the order. The engine has no layer of that name, which counts as -1.</summary>
    public void addReflectedObject(IZephObject? reflectedObject) => reflectedObject?.setLayer(-1);

    public override void readMeta(Json meta)
    {
        read(meta, "speed1", node => speed1 = vector(node));
        // This class does not come from AlphaShader, so alpha and layer have to be read here; the
        // base adds only the tiling.
        read(meta, "alpha", node => alpha = node.asFloat());
        read(meta, "layer", node => layer = node.asInt());
        base.readMeta(meta);
    }
}

/// <summary>Flowing pictures: what all of them can be told, and in which order descriptions are read.</summary>
public abstract class FlowingFilter : AlphaShader
{
    /// <summary>
    /// The parameter zTest hides the property of the same name, hence the "this." in the assignment
    /// below.
    /// </summary>
    protected FlowingFilter(Part renderer, string shaderName, bool needCopyMaterials, int zTest) : base(renderer, shaderName, needCopyMaterials)
    {
        (srcMode, dstMode, this.zTest) = (5, 10, zTest);
        normalMapTex = BuiltInPictures.find(BuiltInPictures.WAVES);
    }

    public Texture? normalMapTex { get => picture("_NormalMap"); set => write("_NormalMap", value); }
    public Vec2 repeat1 { get => pair("_Repeat1"); set => write("_Repeat1", value); }
    public Vec2 repeat2 { get => pair("_Repeat2"); set => write("_Repeat2", value); }
    public Vec2 speed1 { get => pair("_Speed1"); set => write("_Speed1", value); }
    public Vec2 speed2 { get => pair("_Speed2"); set => write("_Speed2", value); }
    public float normalDisplacement1 { get => number("_NormalDisplacement1"); set => write("_NormalDisplacement1", value); }
    public float normalDisplacement2 { get => number("_NormalDisplacement2"); set => write("_NormalDisplacement2", value); }
    public float normalSpeed { get => number("_NormalSpeed"); set => write("_NormalSpeed", value); }
    public float speedsFactor { get => number("_SpeedsFactor"); set => write("_SpeedsFactor", value); }
    public Vec2 alphaRepeat { get => pair("_AlphaRepeat"); set => write("_AlphaRepeat", value); }
    public Texture? alphaMapTexture { get => picture("_AlphaMap"); set => write("_AlphaMap", value); }

    /// <summary>What this kind reads, in order, before "alpha", "layer" and the rest.</summary>
    protected abstract string[] metaKeys { get; }

    public override void readMeta(Json meta)
    {
        // A key the description lacks is skipped and keeps its value from the constructor. One
        // that is not in metaKeys is passed over even if the description has it.
        foreach (string key in metaKeys)
            read(meta, key, node => take(key, node));
        base.readMeta(meta);
    }

    /// <summary>
    /// A key without a case here is ignored silently, so a new one needs both a case and a place in
    /// some metaKeys. Each case sets a property of its own, so the order of the keys doesn't change
    /// the result.
    /// </summary>
    private void take(string key, Json node)
    {
        switch (key)
        {
            // Pairs are written as two numbers with a comma between them, such as "1,2".
            case "repeat1": repeat1 = vector(node); break;
            case "repeat2": repeat2 = vector(node); break;
            case "speed1": speed1 = vector(node); break;
            case "speed2": speed2 = vector(node); break;
            case "alphaRepeat": alphaRepeat = vector(node); break;
            case "normalDisplacement1": normalDisplacement1 = node.asFloat(); break;
            case "normalDisplacement2": normalDisplacement2 = node.asFloat(); break;
            case "normalSpeed": normalSpeed = node.asFloat(); break;
            case "speedsFactor": speedsFactor = node.asFloat(); break;
            // The description gives a name, not a picture. If find has none, null replaces the
            // picture set before.
            case "alphaMapTexture": alphaMapTexture = BuiltInPictures.find(node.asText()); break;
        }
    }
}

/// <summary>Rivers and the strips of foam along a shore.</summary>
public sealed class OceanWaterWavesFilter : FlowingFilter
{
    /// <summary>
    /// The base constructor has already set blending, depth test and normal map; only what rivers
    /// add follows.
    /// </summary>
    public OceanWaterWavesFilter(Part renderer, string shaderName, bool needCopyMaterials) : base(renderer, shaderName, needCopyMaterials, zTest: 4)
    {
        zWrite = false;
        alphaMapTexture = BuiltInPictures.find(BuiltInPictures.OPACITY);
    }

    protected override string[] metaKeys =>
        ["repeat1", "speed1", "normalDisplacement1", "repeat2", "speed2", "normalDisplacement2", "speedsFactor", "normalSpeed", "alphaRepeat", "alphaMapTexture"];
}

/// <summary>
/// The single-layer kind: "repeat2", "speed2" and "normalDisplacement2" in a description have no
/// effect on it unless a subclass lists them.
/// </summary>
public class TextureTilingSimpleFilter(Part renderer, string shaderName, bool needCopyMaterials) : FlowingFilter(renderer, shaderName, needCopyMaterials, zTest: 2)
{
    protected override string[] metaKeys => ["repeat1", "speed1", "normalDisplacement1", "normalSpeed"];
}

/// <summary>Two layers that flow over each other.</summary>
public sealed class TextureTilingFilter(Part renderer, string shaderName, bool needCopyMaterials) : TextureTilingSimpleFilter(renderer, shaderName, needCopyMaterials)
{
    /// <summary>
    /// Adds the second layer's three keys to the four of the base, seven in all; "speedsFactor" is
    /// not among them.
    /// </summary>
    protected override string[] metaKeys => ["repeat2", "speed2", "normalDisplacement2", .. base.metaKeys];
}

/// <summary>A flowing picture in the shape of another one, such as a torch's fire.</summary>
public sealed class TextureTilingAlphaMapFilter : TextureTilingSimpleFilter
{
    /// <summary>
    /// Runs after the base constructors, so these values replace what the copied materials brought
    /// along; readMeta may replace them in turn.
    /// </summary>
    public TextureTilingAlphaMapFilter(Part renderer, string shaderName, bool needCopyMaterials) : base(renderer, shaderName, needCopyMaterials)
    {
        speed1 = new(0, -.2f);
        repeat1 = new(1, 1);
        (normalDisplacement1, normalSpeed, alpha) = (.08f, .05f, .8f);
        alphaMapTexture = BuiltInPictures.find(BuiltInPictures.OPACITY);
    }

    /// <summary>
    /// Six keys: the two for the shape and the base's four for the flow.
    /// </summary>
    protected override string[] metaKeys => ["alphaRepeat", "alphaMapTexture", .. base.metaKeys];
}
