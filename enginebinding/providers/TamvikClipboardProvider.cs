/*
 * Reads and writes the app's clipboard directly and keeps no copy.
 */
namespace tamvikwrapper.providers;

public sealed class TamvikClipboardProvider(App app) : IClipboardProvider
{
    public string value
    {
        get => app.Clipboard;
        set => app.Clipboard = value;
    }
}
