using engine.core.ui.controls.subtab;
using larkmoor.businesslogic.unions.models.tabs;
using larkmoor.businesslogic.unions.views.icons;

namespace larkmoor.businesslogic.unions.views.controls;

/// <summary>The row of tabs within a tab of the clan window.</summary>
public sealed class UnionSubTabs
{
    private static readonly Vec2 CELL = new(225, 0);

    private readonly SubTabControl _control = new();

    /// <param name="onSelected">Gets what is kept with the tab. The first one is selected at once.</param>
    public UnionSubTabs(IZephObject anchor, Action<GameItemIconBase> onSelected, params List<UnionWindowSubTabData> tabs)
    {
        _control.selectedIconHandlerCallback += onSelected;
        _control.init(anchor, new Table(1, tabs.Count));
        _control.setupCorrection(CELL);
        _control.createPanelPage<UnionWindowSubTabIcon>();
        _control.reloadPanelData(tabs);
        _control.objectsIcons![0].setup(tabs[0]);
        _control.objectsIcons[0].setSelected(true);
        _control.refreshPageContent();
    }

    public void refresh() => _control.refreshSubTabIcons();

    /// <summary>What is kept with the tab of an icon, when it is of that kind.</summary>
    public static T? dataOf<T>(GameItemIconBase? icon) where T : struct => (icon?.IconDataEntity as UnionWindowSubTabData)?.data is T data ? data : null;
}
