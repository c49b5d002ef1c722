using System.Numerics;
using Silk.NET.OpenGL;

namespace tamvik;

/// <summary>
/// How a part of the world looks: a shader by its name, values for the shader's properties by theirs, and a place in the order of drawing.
/// A property that was never set has the value that its shader gives it; one that the shader does not have is kept for the next shader.
/// </summary>
public sealed class Material
{
    /// <summary>Factors by the numbers that "_MySrcMode" and "_MyDstMode" use.</summary>
    static readonly BlendingFactor[] factors =
    [
        BlendingFactor.Zero, BlendingFactor.One, BlendingFactor.DstColor, BlendingFactor.SrcColor, BlendingFactor.OneMinusDstColor,
        BlendingFactor.One, // the colours that shaders put out are already multiplied with their alpha
        BlendingFactor.OneMinusSrcColor, BlendingFactor.DstAlpha, BlendingFactor.OneMinusDstAlpha, BlendingFactor.SrcAlphaSaturate, BlendingFactor.OneMinusSrcAlpha,
    ];

    /// <summary>Comparisons by the numbers that "_MyZTest" uses.</summary>
    static readonly DepthFunction[] comparisons =
    [
        DepthFunction.Always, DepthFunction.Never, DepthFunction.Less, DepthFunction.Equal, DepthFunction.Lequal,
        DepthFunction.Greater, DepthFunction.Notequal, DepthFunction.Gequal, DepthFunction.Always,
    ];

    MaterialValues values;
    bool shared;
    ShaderKind shader;

    /// <exception cref="ArgumentException">There is no shader of that name.</exception>
    public Material(string shader)
    {
        this.shader = ShaderKind.Find(shader);
        Queue = this.shader.Queue;
        values = new();
    }

    Material(Material other)
    {
        (Name, shader, Queue, values) = (other.Name, other.shader, other.Queue, other.values);
        shared = other.shared = true;
    }

    public string Name { get; set; } = "";

    /// <summary>The shader's name. Setting it moves the material to the shader's own place in the order of drawing.</summary>
    public string Shader
    {
        get => shader.Name;
        set
        {
            shader = ShaderKind.Find(value);
            Queue = shader.Queue;
        }
    }

    /// <summary>Lower ones are drawn first.</summary>
    public int Queue { get; set; }

    public Texture? Picture { get => GetPicture("_MainTex"); set => Set("_MainTex", value); }

    /// <summary>How often the picture is repeated along its two sides.</summary>
    public Vector2 Tiling
    {
        get => Get("_MainTex_ST") is var st ? new(st.X, st.Y) : default;
        set => Set("_MainTex_ST", Get("_MainTex_ST") with { X = value.X, Y = value.Y });
    }

    public float GetNumber(string property) => Get(property).X;
    public Vector4 Get(string property) => Property.Number(property) is >= 0 and var number ? Get(number) : default;
    public Texture? GetPicture(string property) => Property.Number(property) is >= 0 and var number ? values.Picture(number) : null;

    public void Set(string property, float value) => Set(property, new Vector4(value));

    public void Set(string property, Vector4 value)
    {
        int number = Property.Number(property);
        if (number < 0 || values.Knows(number) && values.Number(number) == value) return;
        Own().Set(number, value);
    }

    public void Set(string property, Texture? picture)
    {
        int number = Property.Number(property);
        if (number >= 0 && values.Picture(number) != picture) Own().Set(number, picture);
    }

    /// <summary>A material of its own with the same look.</summary>
    public Material Clone() => new(this);

    /// <summary>Things of the two materials can be drawn as one.</summary>
    public bool LooksLike(Material other) => shader == other.shader && Queue == other.Queue && (values == other.values || Name == other.Name && Picture == other.Picture);

    internal ShaderKind Kind => shader;

    /// <summary>The same object for copies that still look the same.</summary>
    internal MaterialValues Values => values;

    /// <summary>A painted thing that is drawn among those that one can see through, since it fades or moves. It hides its own far side all the same.</summary>
    internal bool IsBody => Queue >= ShaderKind.Transparent && shader.File == "model" && values.Picture(Property.Picture) is null or { IsPaint: true };

    /// <summary>Nothing behind it is seen, whatever its place in the order of drawing.</summary>
    internal bool IsSolid => Queue < ShaderKind.Transparent || IsBody && Get(Property.Alpha).X >= 1;

    internal Blend Blend
    {
        get
        {
            var (source, destination) = (factors[Code(Property.Source, factors.Length)], factors[Code(Property.Destination, factors.Length)]);
            return source == BlendingFactor.One && destination == BlendingFactor.Zero ? Blend.None : new(source, destination);
        }
    }

    internal Depth Depth => new(comparisons[Code(Property.DepthTest, comparisons.Length)], Get(Property.DepthWrite).X != 0);

    internal ref readonly Vector4 Get(int property) => ref values.Knows(property) ? ref values.Number(property) : ref shader.Rest(property);

    int Code(int property, int count) => Math.Clamp((int)Get(property).X, 0, count - 1);

    MaterialValues Own()
    {
        if (shared) values = new(values);
        shared = false;
        return values;
    }
}
