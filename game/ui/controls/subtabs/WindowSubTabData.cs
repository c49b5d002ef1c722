using engine.core.ui.icons.bases;

namespace larkmoor.ui.controls.subtabs;

/// <summary>One tab of the second row; without a text an empty one.</summary>
public class WindowSubTabData(string? tabText = null, object? tabData = null) : GameItemIconBaseDataEntity
{
    public string? tabText { get; } = tabText;
    public object? data { get; } = tabData;
    public bool isEmpty => tabText is null;
}
