using engine.core.ui.managers;
using tamvikwrapper;

namespace larkmoor.desktop;

/// <summary>What a stage script can ask of the game's windows, in a farm or without one.</summary>
public abstract class WindowHooks : StageHooks
{
    protected static WindowsManager Windows => WindowsManager.instance;

    public override Canvas Canvas => TamvikContext.canvas;
    public override bool IsIdle => !SceneGameProgressManager.instance.isShown && Windows.isStill;
    public override bool IsWindowOpen(string name) => Windows.hasOpenedWindow(name);

    public override bool OpenWindow(string name, string? item)
    {
        WaitingWindow.Register();
        if (!LarkmoorWindowProvider.instance.has(name)) return false;
        Windows.showWindow(name, item == null ? Examples.For(name) : new() { ["itemName"] = item });
        return true;
    }
}
