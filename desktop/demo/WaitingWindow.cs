/*
 * Registers a factory for each of three priorities, and each window it makes shows its number as
 * title and closes at its button.
 */
using engine.core;
using engine.core.interfaces;
using engine.core.ui.layout;
using engine.core.ui.utils;
using engine.core.ui.windows.bases;

namespace larkmoor.desktop;

/// <summary>A window that waits for its turn as offers and news do: "WaitingWindow1" comes before "WaitingWindow3" and "WaitingWindow5".</summary>
sealed class WaitingWindow(int priority) : UIWindow
{
    /// <summary>
    /// Both fields must be filled before initWindowResources runs, which uses them unchecked.
    /// </summary>
    [Element] readonly ITextFieldZephObject TextTitle = null!;
    [Element] readonly IZephObject ButtonOk = null!;

    /// <summary>
    /// Has to equal the name that Register gives the factory.
    /// </summary>
    public override string windowName => nameof(WaitingWindow) + priority;
    public override string resourcePath => "windows/WaitingWindow.json";
    public override int windowDisplayPriority => priority;

    public static void Register()
    {
        // The loop variable is new in each pass, so each factory keeps its own priority.
        foreach (int priority in (ReadOnlySpan<int>)[1, 3, 5])
            LarkmoorWindowProvider.instance.register(nameof(WaitingWindow) + priority, () => new WaitingWindow(priority));
    }

    protected override void initWindowResources()
    {
        TextTitle.text = $"Priority {priority}";
        ButtonHelper.setupButton(ButtonOk, closeWindowHandler, GameContext.text["btnOk"]);
    }
}
