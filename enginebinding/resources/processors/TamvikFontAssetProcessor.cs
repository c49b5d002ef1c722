/*
 * Passes a loaded SKTypeface on as it is; other content, null included, becomes an error that
 * names its type.
 */
using SkiaSharp;

namespace tamvikwrapper.resources.processors;

public sealed class TamvikFontAssetProcessor : PassingProcessor<SKTypeface>
{
    protected override string complaint(object? data, string url) => $"TamvikFontAssetProcessor -> Invalid font asset format: {url} {kindOf(data, " = ")}";
}
