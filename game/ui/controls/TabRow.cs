/*
 * Keeps one tab of a row selected by switching the "On" and "Off" children of each tab. The
 * constructor writes the labels and ties each tab to select, but picks none, so the owner calls
 * show or select to draw the first state. There has to be a text key for each tab.
 */
namespace larkmoor.ui.controls;

/// <summary>A few tabs that stand in a window's own layout, one of them selected.</summary>
public sealed class TabRow
{
    private readonly IZephObject[] _tabs;

    public TabRow(IZephObject[] tabs, IReadOnlyList<string> textKeys)
    {
        _tabs = tabs;
        foreach (var (index, tab) in tabs.Index())
        {
            ButtonHelper.setupSilentButton(tab, () => select(index));
            foreach (string state in (ReadOnlySpan<string>)["Off", "On"])
                write(tab.findChildByName(state), GameContext.text[textKeys[index]]);
        }
    }

    private static void write(IZephObject? tab, string text)
    {
        if (tab?.findChildByName("TextTab") is not ITextFieldZephObject field)
            return;
        field.text = text;
        if (tab.findChildByName("Icon") is { } picture)
            UiLayoutHelper.centreRow(UiLayoutHelper.TAB_GAP, picture, field);
    }

    public event Action? onSelected;

    public int selected { get; private set; }

    /// <summary>
    /// Choosing the same tab again makes no click but still raises onSelected. As selected begins
    /// at 0, a first select(0) is silent too.
    /// </summary>
    public void select(int index)
    {
        if (index != selected)
            GameContext.sound?.playSound(Sounds.buttonClick);
        show(index);
        onSelected?.Invoke();
    }

    /// <summary>Without telling anybody.</summary>
    public void show(int index)
    {
        selected = index;
        foreach (var (place, tab) in _tabs.Index())
        {
            tab.findChildByName("On")?.active = place == index;
            tab.findChildByName("Off")?.active = place != index;
        }
    }
}
