/*
 * Shows one clan of the ranking with its place and score, and opens the clan's info window from a
 * button that reads the row's data at the tap.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>A line of the best clans.</summary>
public sealed class TopUnionsListItemIcon : GameItemIconBase
{
    [Element("")] private readonly TopUnionView _clan = null!;
    [Element] private readonly IZephObject UnionInfoButton = null!;

    public TopUnionsListItemData? data { get; private set; }

    protected override void initResourcesIcon() =>
        ButtonHelper.setupButton(UnionInfoButton, () => GameContext.gameManager.unionManager!.openUnionInfoWindow(data?.union));

    public override void setup(object? data)
    {
        this.data = data as TopUnionsListItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // A negative totalScoreByRateItem stands for no separate score: -1 shows the clan's
        // totalScore, while 0 is a real score and shows as 0.
        if (data is { } line)
            _clan.show(line.union, line.currentPlace, line.totalScoreByRateItem >= 0 ? line.totalScoreByRateItem : line.union.totalScore, line.pointsIconUrl);
        base.onRefresh();
    }
}
