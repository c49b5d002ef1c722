using engine.core.ui.managers;

namespace tamvikwrapper.resources.processors;

/// <summary>Builds a view out of its layout. A layout that cannot be built is an error like any other.</summary>
public sealed class WindowViewProcessor : PassingProcessor<string>
{
    protected override void parseInternal(object? dataToParse, string url)
    {
        if (GuiBuildManager.read(dataToParse) is not { } layout)
        {
            dispatchError(complaint(dataToParse, url));
            return;
        }
        GameContext.windowsManager.guiBuildManager.loadGuiView(
            "tmp_window_name", layout, false, false, dispatchComplete, () => dispatchError(complaint(layout, url)), true);
    }

    protected override string complaint(object? data, string url) => $"WindowViewProcessor-> Invalid text format: url {url} data {data}";
}
