/*
 * Shows one tab of a second row: setup keeps its data, and onRefresh fits the parts to the panel's
 * cell before it sets text and badge.
 */
namespace larkmoor.ui.controls.subtabs;

/// <summary>A tab of the second row. It stands close to its neighbours, so it hardly grows sideways.</summary>
public class WindowSubTabIcon : TabIconBase
{
    private const float GAP = 4;
    private const float TEXT_AIR = 40;
    private const float BADGE_AIR = 12;

    [Element("hud_red_badge")] private readonly Badge _badge = null!;

    public WindowSubTabData? TabDataEntity { get; private set; }

    public override string resourcePath => "windows/WinSubTabIcon.json";
    protected override float scaleFactorX => 1.01f;
    protected override string? shownText => TabDataEntity?.tabText;

    public override void setup(object? data)
    {
        // Kept before the base runs, so whatever that calls finds the new data. Data of another
        // type becomes null, which leaves no text.
        TabDataEntity = data as WindowSubTabData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without a cell width the layout keeps its sizes. A cell of 199 gives a background of
        // 195, texts of 159 and a badge at 87.5.
        if (panel?.itemsCellSize.x is > 0 and var width)
        {
            loadedView!.width = winTabsSelect.width = winTabsOff.width = width - GAP;
            winTabsSelectText.width = winTabsOffText.width = width - TEXT_AIR;
            _badge.view.x = (width / 2) - BADGE_AIR;
        }
        showText();
        _badge.show(TabDataEntity?.getNotificationMessage?.Invoke());
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => selectWithSound();
}
