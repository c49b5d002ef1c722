/*
 * Adds a bar for the common expedition progress to the usual start page. The constructor sets up
 * the bar, its header and its tooltip once; each refresh lets the base do its part and then passes
 * on the current and total counts from ExpeditionManager.
 */
using larkmoor.businesslogic.traveller.controllers;

namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>The great journey, for which the whole route has to be known first.</summary>
public sealed class GrandioseWindowPart : StartExpeditionPart
{
    private const int USUALLY = 5;

    [Element] private readonly IZephObject ProgressBarView = null!;
    [Element] private readonly ITextFieldZephObject ProgressBarHeaderTextView = null!;

    private readonly ProgressBarBase _progressBar;

    public GrandioseWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _progressBar = new(ProgressBarView);
        // This range stands only until a refresh with data brings the real total.
        _progressBar.init(0, USUALLY);
        ProgressBarHeaderTextView.text = GameContext.text["expedition_find_all_treasures_text"];
        GameContext.popupsController?.creatPopupText(ProgressBarView, GameContext.text["expeditions_progress_tool_tip"], Align.UpperLeft, 0).attachPopup(UIContext.popups);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        // Without data the bar keeps what it last showed.
        if (_data == null)
            return;
        var route = ExpeditionManager.instance.commonExpeditionProgress;
        _progressBar.updateProgress(route.currentCount, route.totalCount);
    }
}
