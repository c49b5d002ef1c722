using engine.core.ui.controls.subtab;

namespace larkmoor.ui.controls.subtabs;

/// <summary>The second row of tabs as most windows have it: each has a text, and a red number of what waits there.</summary>
public sealed class WindowSubTabs
{
    private static readonly Vec2 CELL = new(199, 60);

    private readonly SubTabControl _control = new();

    /// <param name="onSelected">Gets what is kept with the tab.</param>
    public WindowSubTabs(IZephObject anchor, Action<object?> onSelected, params List<WindowSubTabData> tabs)
    {
        _control.selectedIconHandlerCallback += tab => onSelected((tab.IconDataEntity as WindowSubTabData)?.data);
        _control.init(anchor, new Table(1, tabs.Count));
        _control.setupCorrection(CELL);
        _control.createPanelPage<WindowSubTabIcon>();
        _control.reloadPanelData(tabs);
        _control.refreshPageContent();
    }

    public void select(int index) => _control.objectsIcons![index].setSelected(true);

    public void refresh() => _control.refreshSubTabIcons();
}
