/*
 * Parses loaded text into an XmlDocument; content that is no string brings the complaint. Release
 * does nothing, where the base class would throw.
 */
using engine.core.xml;

namespace tamvikwrapper.resources.processors;

public sealed class TamvikXmlProcessor : PassingProcessor<string>
{
    protected override object resultOf(string data) => XmlDocument.fromText(data);

    protected override string complaint(object? data, string url) => "TamvikXmlProcessor-> Invalid XML format: " + url;

    public override void processRelease(object? dataToRelease, string url)
    {
    }
}
