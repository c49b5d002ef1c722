/*
 * Passes a loaded SKTypeface on unchanged; the error for other content tells its type.
 */
using SkiaSharp;

namespace tamvikwrapper.resources.processors;

public sealed class TamvikFontProcessor : PassingProcessor<SKTypeface>
{
    protected override string complaint(object? data, string url) => $"TamvikFontProcessor-> Invalid font format: {url} {kindOf(data, "=")}";
}
