/*
 * Shows one clan that the player has asked to join, with the time that the request still has.
 * setup stores the request, onRefresh fills emblem, summary and time, and the buttons open the
 * clan's details or cancel the request. timeLeft is shared with the invitation icon.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>A clan that thinks about whether the player may come.</summary>
public sealed class UnionRequestsListItemIcon : GameItemIconBase
{
    /// <summary>
    /// The limit itself is excluded in timeLeft: 61 seconds are formatted as a time, while 60, 0 or
    /// a date already past give "--:--".
    /// </summary>
    private const long LAST_MINUTE = 60;

    [Element] private readonly ITextFieldZephObject RequestTimerText = null!;
    [Element("")] private readonly UnionEmblemView _emblem = null!;
    [Element("")] private readonly UnionSummaryView _summary = null!;
    [Element] private readonly ITextFieldZephObject UnionTopPlaceText = null!;
    [Element] private readonly IZephObject UnionInfoButton = null!;
    [Element] private readonly IZephObject DeleteRequestButton = null!;

    public UnionRequestsListItemData? data { get; private set; }

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupButton(UnionInfoButton, () => manager.getUnionInfo(data!.union.unionId, data.union.unionCreatorId));
        // The clan is looked up at the tap, so it is the one that setup stored last.
        ButtonHelper.setupButton(DeleteRequestButton, () => manager.cancelUnionRequest(data!.union), GameContext.text["btnDelete"]);
    }

    public override void setup(object? data)
    {
        this.data = data as UnionRequestsListItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without a clan the earlier texts stay and the base refresh is left out.
        if (data?.union is not { } union)
            return;
        RequestTimerText.text = timeLeft(data.lifeTimeDate);
        _emblem.show(union.emblem);
        // The head count is handed over separately; here it is membersCount, whereas
        // UnionsListItemIcon gives the number of active users.
        _summary.show(union, union.membersCount);
        UnionTopPlaceText.text = GameContext.text["unionRequestNoPlaceText"];
        base.onRefresh();
    }

    /// <param name="lifeTimeDate">In seconds of the server's clock.</param>
    internal static string timeLeft(long lifeTimeDate) =>
        lifeTimeDate - TimeManager.instance.currentServerTimeInSeconds() is > LAST_MINUTE and var seconds ? Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.MISS_SEC) : "--:--";
}
