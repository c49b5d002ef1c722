/*
 * Makes an animated image out of a clone, so the loaded Node stays as it was, and passes it
 * through the helper of TamvikImageObjectProcessor.
 */
namespace tamvikwrapper.resources.processors;

public sealed class TamvikAnimatedImageObjectProcessor(IDisplayMaker maker) : PassingProcessor<Node>
{
    protected override object resultOf(Node data) => TamvikImageObjectProcessor.named(maker.makeAnimatedImage(data.Clone()));

    protected override string complaint(object? data, string url) => "TamvikAnimatedImageProcessor-> Invalid animated UI format:" + url;
}
