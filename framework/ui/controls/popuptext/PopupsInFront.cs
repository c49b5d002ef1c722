namespace engine.core.ui.controls.popuptext;

/// <summary>
/// The kinds of popup that a click elsewhere closes. Each kind joins once, with a way to learn what its open popup belongs
/// to (none when nothing is open) and one to hide it.
/// </summary>
public sealed class PopupsInFront
{
    private readonly List<(Func<(bool isOpen, IZephObject? clickObject)> active, Action hide)> _kinds = [];

    public static void add(Func<(bool isOpen, IZephObject? clickObject)> active, Action hide) => GameRoot.single<PopupsInFront>()._kinds.Add((active, hide));

    public static void hideForClickOn(IZephObject clicked)
    {
        foreach (var (active, hide) in GameRoot.single<PopupsInFront>()._kinds)
        {
            if (active() is { isOpen: true } open && open.clickObject != clicked)
                hide();
        }
    }
}
