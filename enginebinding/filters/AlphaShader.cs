/*
 * Writes a transparency into a look's materials and remembers the value the first material held at
 * construction, or the one a description gave, so that setDefaultParameters can go back to it.
 */
namespace tamvikwrapper.filters;

/// <summary>A look that can let a part shine through.</summary>
public interface IAlphaLook
{
    float alpha { get; set; }
}

/// <summary>Lets a part shine through.</summary>
public class AlphaShader : EngineRenderer, IAlphaLook
{
    private float _originalAlpha;

    public AlphaShader(Part renderer, string shaderName, bool needCopyMaterials) : base(renderer, shaderName, needCopyMaterials) => _originalAlpha = alpha;

    public virtual float alpha { get => number("_Alpha"); set => write("_Alpha", value); }

    public override void setDefaultParameters() => alpha = _originalAlpha;

    public override void readMeta(Json meta)
    {
        read(meta, "alpha", node =>
        {
            alpha = node.asFloat();
            // The described value becomes the default too; without this a reset would bring back
            // the material's earlier one.
            _originalAlpha = alpha;
        });
        read(meta, "layer", node => layer = node.asInt());
        base.readMeta(meta);
    }
}
