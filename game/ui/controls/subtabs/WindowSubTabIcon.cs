using engine.core.ui.controls.tab;

namespace larkmoor.ui.controls.subtabs;

/// <summary>A tab of the second row. It stands close to its neighbours, so it hardly grows sideways.</summary>
public class WindowSubTabIcon : TabIconBase
{
    [Element("hud_red_badge")] private readonly Badge _badge = null!;

    public WindowSubTabData? TabDataEntity { get; private set; }

    public override string resourcePath => "windows/WinSubTabIcon.json";
    public override string resourceClass => "WindowSubTabIcon";
    protected override float scaleFactorX => 1.01f;
    protected override string? shownText => TabDataEntity?.tabText;

    public override void setup(object? data)
    {
        TabDataEntity = data as WindowSubTabData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        showText();
        _badge.show(TabDataEntity?.getNotificationMessage?.Invoke());
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => selectWithSound();
}
