using System.Globalization;
using engine.core.ui.layout;

namespace engine.core.ui.controls.parts;

/// <summary>The red number on what waits for the player. With nothing to say it is gone.</summary>
public class Badge(IZephObject view) : ElementControl(view)
{
    private const int MOST = 99;

    [Element] private readonly ITextFieldZephObject Text = null!;

    public void show(int count) => show(count <= 0 ? null : count > MOST ? $"{MOST}+" : count.ToString(CultureInfo.InvariantCulture));

    public void show(string? text)
    {
        active = !string.IsNullOrEmpty(text);
        Text.text = text ?? "";
    }
}
