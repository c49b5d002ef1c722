/*
 * Finds the class of look that belongs to a shader and builds it for a part. One table ties full
 * shader name, class and constructor call together; wrap searches it by the shader of the part's
 * first material, create by type and getByClassName by class name. The first two give the look
 * cloned materials, while the last leaves that to the caller. An unknown key makes wrap and
 * getByClassName throw, but create returns null.
 */
namespace tamvikwrapper.filters;

/// <summary>Which look belongs to which shader, and how looks are made for a part.</summary>
public static class ShaderFactory
{
    private const string PREFIX = "Quellmark/Unlit/";

    private delegate EngineRenderer Make(Part renderer, string shaderName, bool needCopyMaterials);

    /// <summary>
    /// Searched from the top, and the first match wins, so a shader name or class listed twice
    /// would only be found at its first place. Shader and class names may differ: "Water" makes a
    /// TextureTilingFilter and "RiverWater" an OceanWaterWavesFilter.
    /// </summary>
    private static readonly (string shader, Type type, Make make)[] shaderNameToTypeMap =
    [
        entry<AlphaShader>("AlphaShader", (part, shader, copy) => new AlphaShader(part, shader, copy)),
        entry<CutOffShader>("CutOffShader", (part, shader, copy) => new CutOffShader(part, shader, copy)),
        entry<WindGustShader>("WindGust", (part, shader, copy) => new WindGustShader(part, shader, copy)),
        entry<TextureShader>("Texture", (part, shader, copy) => new TextureShader(part, shader, copy)),
        entry<DirtShader>("Dirt", (part, shader, copy) => new DirtShader(part, shader, copy)),
        entry<TextureTilingFilter>("Water", (part, shader, copy) => new TextureTilingFilter(part, shader, copy)),
        entry<TextureTilingSimpleFilter>("TextureTilingSimple", (part, shader, copy) => new TextureTilingSimpleFilter(part, shader, copy)),
        entry<TextureTilingAlphaMapFilter>("TextureTilingAlphaMap", (part, shader, copy) => new TextureTilingAlphaMapFilter(part, shader, copy)),
        entry<VerticalDeformAlphaShader>("VerticalDeformAlpha", (part, shader, copy) => new VerticalDeformAlphaShader(part, shader, copy)),
        entry<VerticalDeformCutoffShader>("VerticalDeformCutoff", (part, shader, copy) => new VerticalDeformCutoffShader(part, shader, copy)),
        entry<OceanWaterFilter>("OceanWater", (part, shader, copy) => new OceanWaterFilter(part, shader, copy)),
        entry<OceanWaterWavesFilter>("RiverWater", (part, shader, copy) => new OceanWaterWavesFilter(part, shader, copy)),
        entry<PartilesAlphaBlendedShader>("PartilesAlphaBlended", (part, shader, copy) => new PartilesAlphaBlendedShader(part, shader, copy)),
        entry<ImageGreyShader>("ImageGreyFilter", (part, shader, copy) => new ImageGreyShader(part, shader, copy)),
        entry<ImageBlackShader>("ImageBlackFilter", (part, shader, copy) => new ImageBlackShader(part, shader, copy)),
        entry<ColorFilterShader>("ColorFilterShader", (part, shader, copy) => new ColorFilterShader(part, shader, copy)),
    ];

    /// <summary>The normal look of a part, by the shader that its first material has.</summary>
    public static EngineRenderer wrap(Part renderer)
    {
        // Must come before the look is made: the EngineRenderer constructor would give an empty
        // part a new material instead of complaining, and the index below needs at least one.
        if (renderer.Materials.Count == 0)
            throw complaint("Material is null " + renderer.Name);
        string shader = renderer.Materials[0].Shader;
        foreach (var known in shaderNameToTypeMap)
        {
            // The whole name counts, prefix included: "Quellmark/Unlit/Dirt" is found, "Dirt"
            // alone is not.
            if (known.shader == shader)
                return known.make(renderer, shader, true);
        }
        throw complaint($"Dont know about: {shader} {renderer.Materials[0].Name}");
    }

    /// <summary>A further look of the part, with materials of its own. None for a class that has no shader.</summary>
    public static T? create<T>(Part renderer) where T : EngineRenderer
    {
        foreach (var known in shaderNameToTypeMap)
        {
            // The type must be the very same, so asking for AlphaShader never yields its subclass
            // DirtShader, and an abstract class such as FlowingFilter gives null. The constructor
            // already puts the new materials on the part, so the look shows at once, without
            // activate.
            if (known.type == typeof(T))
                return (T)known.make(renderer, known.shader, true);
        }
        return null;
    }

    /// <summary>
    /// Without copying, the look writes into the very materials the part had, and so changes
    /// whatever else uses them. The name is compared without its namespace and with regard to case.
    /// </summary>
    public static EngineRenderer getByClassName(Part renderer, string className, bool needCopyMaterials)
    {
        foreach (var known in shaderNameToTypeMap)
        {
            if (known.type.Name == className)
                return known.make(renderer, known.shader, needCopyMaterials);
        }
        throw new NotImplementedException("Dont know about: " + className);
    }

    private static (string, Type, Make) entry<T>(string shader, Make make) => (PREFIX + shader, typeof(T), make);

    /// <summary>
    /// Logs and hands the exception back instead of throwing it, so that the throw stands in wrap
    /// and the compiler sees the path end there.
    /// </summary>
    private static NotImplementedException complaint(string message)
    {
        Log.i(message, LogTag._);
        return new(message);
    }
}
