/*
 * Pairs each kind of file with the processor that turns its loaded content into what the game
 * uses. Each call makes a new processor, so two loads don't share one through this class. Those
 * that build something visible get the display maker.
 */
using engine.core.resources.processors;
using tamvikwrapper.resources.processors;

namespace tamvikwrapper.resources;

/// <summary>What is made of each kind of file.</summary>
/// <param name="package">Where the models of bundles find pictures that all share.</param>
public sealed class TamvikProcessorDataProvider(PackageReader? package, IDisplayMaker maker) : IProcessorDataProvider
{
    public ProcessorBase getTextProcessor() => new TamvikTextProcessor();
    public ProcessorBase getZipTextProcessor() => new TamvikZipTextProcessor();
    public ProcessorBase getXmlProcessor() => new TamvikXmlProcessor();
    public ProcessorBase getFontProcessor() => new TamvikFontProcessor();
    public ProcessorBase getFontAssetProcessor() => new TamvikFontAssetProcessor();
    public ProcessorBase getSoundProcessor() => new TamvikSoundProcessor();
    /// <summary>
    /// The reader goes on to TamvikAssetBundle, whose models turn to it for a picture that their
    /// own package lacks; with null they have only their own.
    /// </summary>
    public ProcessorBase getBundleProcessor() => new TamvikBundleProcessor(package);
    public ProcessorBase getWindowViewProcessor() => new WindowViewProcessor();
    public ProcessorBase getImageObjectProcessor() => new TamvikImageObjectProcessor(maker);
    public ProcessorBase getAnimatedImageObjectProcessor() => new TamvikAnimatedImageObjectProcessor(maker);
    public ProcessorBase getParticlesProcessor() => new TamvikZephObjectParticlesProcessor(maker);
    /// <summary>
    /// With buildModel false the result is the loaded Node itself, otherwise an ObjectBaseModel.
    /// </summary>
    public ProcessorBase get2DModelObjectProcessor(bool buildModel) => new Tamvik2DModelProcessor(maker, buildModel);
    public ProcessorBase get3DModelObjectProcessor(bool buildModel) => new Tamvik3DModelProcessor(maker, buildModel);
}
