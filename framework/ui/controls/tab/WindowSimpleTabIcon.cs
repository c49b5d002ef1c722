namespace engine.core.ui.controls.tab;

/// <summary>A tab with a text. Hosts that don't select it themselves derive from it.</summary>
public abstract class WindowSimpleTabIcon : TabIconBase
{
    public WindowTabData? TabDataEntity { get; private set; }

    public override string resourceClass => "WinSimpleTabIcon";
    protected virtual string lockedText => GameContext.text["featureWillBeLater"];
    protected override string? shownText => TabDataEntity?.tabText;

    public override void setup(object? data)
    {
        TabDataEntity = data as WindowTabData;
        base.setup(data);
    }

    /// <summary>Makes the tab as large as its cell, and so what takes the press.</summary>
    protected virtual void resizeContent()
    {
        if (panel?.itemsCellSize is not { } cell)
            return;
        (loadedView!.width, loadedView.height) = (cell.x, cell.y);
        (winTabsSelect.width, winTabsSelect.height) = (cell.x, cell.y);
        (winTabsOff.width, winTabsOff.height) = (cell.x, cell.y);
        winTabsSelectText.width = winTabsOffText.width = cell.x;
    }
}
