/*
 * Lets loading code ask for a ProcessorBase by kind of content without knowing its class. LoadItem
 * holds on to such a processor, to call its processRelease when the data is let go.
 */
using engine.core.resources.processors;

namespace engine.core.resources;

/// <summary>Makes a new processor at every call.</summary>
public interface IProcessorDataProvider
{
    ProcessorBase getTextProcessor();
    ProcessorBase getWindowViewProcessor();
    ProcessorBase getZipTextProcessor();
    ProcessorBase getFontProcessor();
    ProcessorBase getFontAssetProcessor();
    ProcessorBase getImageObjectProcessor();
    ProcessorBase getAnimatedImageObjectProcessor();
    ProcessorBase get3DModelObjectProcessor(bool buildModel);
    ProcessorBase get2DModelObjectProcessor(bool buildModel);
    ProcessorBase getBundleProcessor();
    ProcessorBase getSoundProcessor();
    ProcessorBase getParticlesProcessor();
    ProcessorBase getXmlProcessor();
}
