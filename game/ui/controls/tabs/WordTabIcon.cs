namespace larkmoor.ui.controls.tabs;

/// <summary>A tab of words alone, which lights up under the pointer as if it were the open one.</summary>
public abstract class WordTabIcon<T> : LarkmoorWindowSimpleTabIcon where T : WindowTabData
{
    /// <summary>None for a tab of another kind of window.</summary>
    public T? tabData => TabDataEntity as T;

    public override string resourceClass => GetType().Name;
    public override IZephObject? onMouseOverObject => resourceView;

    public override void onRefresh()
    {
        if (tabData is null)
        {
            Log.w($"No data passed to {resourceClass}.", LogTag.UI);
            return;
        }
        showText();
        light(isSelected);
    }

    protected override void mouseOverGFX() => light(true);
    protected override void mouseOutGFX() => light(false);

    private void light(bool isOn)
    {
        (winTabsSelect.active, winTabsOff.active) = (isOn, !isOn);
        (winTabsSelectText.active, winTabsOffText.active) = (isOn, !isOn);
    }
}
