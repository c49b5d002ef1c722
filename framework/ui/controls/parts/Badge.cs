namespace engine.core.ui.controls.parts;

/// <summary>The red number on what waits for the player.</summary>
public class Badge(IZephObject view) : Plate(view)
{
    private const int MOST = 99;

    public void show(int count) => show(count <= 0 ? null : count > MOST ? $"{MOST}+" : count.ToString(CultureInfo.InvariantCulture));
}
