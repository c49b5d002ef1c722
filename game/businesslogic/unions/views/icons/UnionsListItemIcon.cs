/*
 * Shows one clan as emblem and summary, grows a little under the pointer and opens the clan's
 * window when clicked. setup stores the clan and onRefresh draws it.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>A clan that one could join.</summary>
public sealed class UnionsListItemIcon : GameItemIconBase
{
    private const float RAISED = 1.05f;

    [Element] private readonly IZephObject SelectedUnionInfoBackground = null!;
    [Element("")] private readonly UnionSummaryView _summary = null!;
    [Element("")] private readonly UnionEmblemView _emblem = null!;

    public UnionData? data { get; private set; }

    public override IZephObject? onMouseOverObject => loadedView;

    public override void setup(object? data)
    {
        this.data = data as UnionData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Comes before the check, so that the highlight is off even without a clan.
        SelectedUnionInfoBackground.active = false;
        if (data?.union is not { } union)
            return;
        _emblem.show(union.emblem);
        // Counts the active users, not membersCount.
        _summary.show(union, union.unionActiveUsers.Count);
        base.onRefresh();
    }

    protected override void onMouseOver(IZephObject element) => element.setScale(RAISED, RAISED, 1);

    protected override void onMouseOut(IZephObject element) => element.setScale(1, 1, 1);

    /// <summary>
    /// An icon without a clan still makes the call, with null.
    /// </summary>
    protected override void onMouseClick(IZephObject element, float x, float y) => GameContext.gameManager.unionManager!.openUnionInfoWindow(data?.union);
}
