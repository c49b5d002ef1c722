/*
 * Draws a tab with marks for done, new and under way. setup takes the FirTabData, and onRefresh
 * sets text and marks from it.
 */
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.tabs;

/// <summary>A tab with marks for what is done, new or under way behind it.</summary>
public sealed class FirTabIcon : TabIconBase
{
    [Element("done_icon")] private readonly IZephObject doneIcon = null!;
    [Element("warning_icon")] private readonly Plate notifyIcon = null!;
    [Element("time_icon")] private readonly IZephObject timeIcon = null!;

    public FirTabData? TabDataEntity { get; private set; }

    public override string resourceClass => "FirTabsIcon";
    protected override string? shownText => TabDataEntity?.tabText;

    public override void setup(object? data)
    {
        // Comes before base.setup, so that shownText answers from the new data if it is asked
        // there. Data of another type becomes null.
        TabDataEntity = data as FirTabData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without data it goes on after the warning: the patterns below fail on null, so no mark
        // is asked for.
        if (TabDataEntity is null)
            Log.w("No data passed to WindowTabIcon.", LogTag.UI);
        showText();
        doneIcon.active = TabDataEntity is { isEmpty: false, needDoneIcon: true };
        notifyIcon.show(TabDataEntity is { isEmpty: false, needNotifyIcon: true } ? "!" : null);
        timeIcon.active = TabDataEntity is { isEmpty: false, needTimeIcon: true };
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => selectWithSound();
}
