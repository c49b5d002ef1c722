/*
 * Simple looks that add little to EngineRenderer: a place in the order of drawing, an outline
 * switch, a depth test or a few starting values. The base constructor gives the part its materials
 * and sets their shader and queue; the constructors and properties here then write into those
 * materials by property name.
 */
namespace tamvikwrapper.filters;

/// <summary>Things with holes.</summary>
public sealed class CutOffShader(Part renderer, string shaderName, bool needCopyMaterials) : EngineRenderer(renderer, shaderName, needCopyMaterials)
{
    /// <summary>
    /// The base constructor reads this before this class's constructor body would run, so it must
    /// not depend on state set there.
    /// </summary>
    public override int defaultRenderer => ShaderKind.WithHoles;

    public override void readMeta(Json meta)
    {
        // The base reads no layer, so it is read here. A layer of 3 puts the materials at
        // WithHoles + 3.
        read(meta, "layer", node => layer = node.asInt());
        base.readMeta(meta);
    }
}

/// <summary>Solid things.</summary>
public sealed class TextureShader(Part renderer, string shaderName, bool needCopyMaterials) : EngineRenderer(renderer, shaderName, needCopyMaterials)
{
    public override int defaultRenderer => ShaderKind.Solid;
}

/// <summary>Colours a picture, or only its rim.</summary>
public sealed class ColorFilterShader(Part renderer, string shaderName, bool needCopyMaterials) : EngineRenderer(renderer, shaderName, needCopyMaterials)
{
    /// <summary>
    /// Kept beside the material: the getter gives 0 until the property is set, whatever the
    /// material holds.
    /// </summary>
    private float _isOutline;

    public float isOutline
    {
        get => _isOutline;
        set
        {
            _isOutline = value;
            write("_IsOutline", value);
        }
    }
}

public sealed class ImageGreyShader(Part renderer, string shaderName, bool needCopyMaterials) : EngineRenderer(renderer, shaderName, needCopyMaterials);

public sealed class ImageBlackShader(Part renderer, string shaderName, bool needCopyMaterials) : EngineRenderer(renderer, shaderName, needCopyMaterials);

/// <summary>The look of particle effects.</summary>
public sealed class PartilesAlphaBlendedShader(Part renderer, string shaderName, bool needCopyMaterials) : EngineRenderer(renderer, shaderName, needCopyMaterials)
{
    private const int LESS_OR_EQUAL = 4;
    private const int ALWAYS = 8;

    /// <summary>
    /// Works on the first material the part shows now, which belongs to another look if that one
    /// was activated later. After destroy the renderer is null: reading gives false and writing
    /// does nothing.
    /// </summary>
    public bool alwaysOnTop
    {
        get => renderer?.Materials is [var first, ..] && first.GetNumber("_MyZTest") == ALWAYS;
        set
        {
            if (renderer?.Materials is [var first, ..])
                first.Set("_MyZTest", value ? ALWAYS : LESS_OR_EQUAL);
        }
    }
}

/// <summary>Earth spread over a part.</summary>
public sealed class DirtShader : AlphaShader
{
    public DirtShader(Part renderer, string shaderName, bool needCopyMaterials) : base(renderer, shaderName, needCopyMaterials)
    {
        (srcMode, dstMode, zTest) = (1, 10, 2);
        (repeatX, repeatY) = (1.2f, 1.2f);
        colorActive = false;
        alpha = 1;
    }

    public float repeatX { get => number("_RepeatX"); set => write("_RepeatX", value); }
    public float repeatY { get => number("_RepeatY"); set => write("_RepeatY", value); }
}
