using System.Numerics;

namespace tamvik;

/// <summary>
/// A shader as materials name it: its two texts, when it is drawn, and the values of its properties until a material sets them.
/// </summary>
public sealed class ShaderKind
{
    /// <summary>Queues: the lower is drawn first. Solid things come before those with holes, and what one can see through comes last.</summary>
    public const int Solid = 2000, WithHoles = 2450, Transparent = 3000;

    const string Prefix = "Quellmark/Unlit/";

    static readonly ShaderKind[] all =
    [
        new("AlphaShader", "model", Transparent),
        new("CutOffShader", "model", WithHoles, "CUTOFF") { ["_Cutoff"] = new(.5f) },
        new("WindGust", "model", Transparent, "GUST") { ["_Amplitude"] = new(.07f), ["_Speed"] = new(1), ["_DirectionAngle"] = new(45), ["_ObjectHeight"] = new(1) },
        new("Texture", "model", Solid),
        new("Dirt", "ground", Transparent) { ["_RepeatX"] = new(1.2f), ["_RepeatY"] = new(1.2f) },
        new("Water", "flow", Transparent, "TWO_LAYERS"),
        new("TextureTilingSimple", "flow", Transparent),
        new("TextureTilingAlphaMap", "flow", Transparent),
        new("VerticalDeformAlpha", "model", Transparent, "STRETCH") { ["_DeformFactor"] = new(1), ["_ObjectHeight"] = new(1) },
        new("VerticalDeformCutoff", "model", WithHoles, "CUTOFF", "STRETCH") { ["_Cutoff"] = new(.5f), ["_DeformFactor"] = new(1), ["_ObjectHeight"] = new(1) },
        new("OceanWater", "ocean", Transparent) { ["_Speed1"] = new(.04f, -.1f, 0, 0), ["_Alpha"] = new(.7f) },
        new("RiverWater", "flow", Transparent, "TWO_LAYERS"),
        new("Mist", "mist", Transparent),
        new("PartilesAlphaBlended", "particle", Transparent),
        new("ImageGreyFilter", "model", Transparent, "GREY"),
        new("ImageBlackFilter", "model", Transparent, "BLACK"),
        new("ColorFilterShader", "model", Transparent, "COLORFILTER"),
    ];

    readonly Vector4[] rest = new Vector4[Property.Count];

    ShaderKind(string name, string file, int queue, params string[] defines)
    {
        (Name, File, Queue, Defines) = (Prefix + name, file, queue, defines);
        this["_MySrcMode"] = new(queue == Transparent ? 5 : 1);
        this["_MyDstMode"] = new(queue == Transparent ? 10 : 0);
        this["_MyZTest"] = new(4);
        this["_MyZWrite"] = new(queue == Transparent ? 0 : 1);
        foreach (string one in new[] { "_Alpha", "_RepeatX", "_RepeatY", "_SpeedsFactor" }) this[one] = new(1);
        foreach (string twice in new[] { "_MainTex_ST", "_Repeat1", "_Repeat2", "_AlphaRepeat" }) this[twice] = new(1, 1, 0, 0);
        this["_TintColor"] = Vector4.One;
    }

    public static IReadOnlyList<ShaderKind> All => all;

    public string Name { get; }

    /// <summary>Where its materials stand in the order of drawing until they are told otherwise.</summary>
    public int Queue { get; }

    internal string File { get; }
    internal string[] Defines { get; }

    Vector4 this[string property] { set => rest[Property.Number(property)] = value; }

    internal ref readonly Vector4 Rest(int property) => ref rest[property];

    /// <exception cref="ArgumentException">There is no shader of that name.</exception>
    public static ShaderKind Find(string name) => Array.Find(all, kind => kind.Name == name) ?? throw new ArgumentException($"There is no shader \"{name}\".");
}
