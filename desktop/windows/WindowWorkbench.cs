using engine.core;
using engine.core.interfaces;
using engine.core.resources;
using engine.core.ui;
using engine.core.ui.managers;

namespace larkmoor.desktop;

/// <summary>
/// Shows one window to those who work at it, and builds it anew whenever a layout is saved. What has no class yet is shown as
/// its layout describes it.
/// </summary>
sealed class WindowWorkbench
{
    readonly LayoutFolder layouts = new();
    readonly Func<bool> isReady;
    string wanted;
    string? shown;
    IZephObject? plain;

    /// <param name="isReady">The scene beneath stands.</param>
    public WindowWorkbench(App app, string name, Func<bool> isReady)
    {
        (wanted, this.isReady) = (name, isReady);
        LarkmoorWindowProvider.instance.register(nameof(ControlsWindow), () => new ControlsWindow());
        app.Frame += _ => Work();
    }

    /// <summary>False when there is neither a window nor a layout of that name.</summary>
    public bool Show(string name)
    {
        if (!LarkmoorWindowProvider.instance.has(name) && !layouts.Has(name)) return false;
        wanted = name;
        Work();
        return true;
    }

    void Work()
    {
        if (shown == null && !isReady()) return;
        if (layouts.HasChanged())
        {
            // Layouts of icons are kept like pictures, so all that was loaded is let go.
            GameContext.resourceManager.destroy();
            GameContext.resourceManager = new ResourceManager();
        }
        else if (shown == wanted) return;
        var windows = WindowsManager.instance;
        windows.guiBuildManager = layouts;
        if (shown != null) windows.forget(shown);
        plain?.destroy();
        plain = null;
        shown = wanted;
        if (LarkmoorWindowProvider.instance.has(shown)) windows.showWindow(shown, Examples.For(shown));
        else layouts.LoadAsDesigned(shown, view =>
        {
            UIContext.window.addChild(view);
            plain = view;
        });
    }
}
