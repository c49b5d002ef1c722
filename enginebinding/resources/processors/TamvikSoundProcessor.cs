/*
 * Passes a decoded SoundClip on unchanged; other content ends as an error.
 */
namespace tamvikwrapper.resources.processors;

public sealed class TamvikSoundProcessor : PassingProcessor<SoundClip>
{
    protected override string complaint(object? data, string url) => "TamvikSoundProcessor-> Invalid sound format:" + url;
}
