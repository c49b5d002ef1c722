using engine.core.interfaces;
using tamvik;

namespace tamvikwrapper.providers;

public sealed class TamvikClipboardProvider : IClipboardProvider
{
    public string value
    {
        get => Window.Clipboard;
        set => Window.Clipboard = value;
    }
}
