/*
 * Shows one invitation with the clan's emblem and name, the time left and the user who belongs to
 * it. setup stores the data, onRefresh fills the view from it, and the two buttons delete the
 * invitation or ask the manager about the clan. The time comes from
 * UnionRequestsListItemIcon.timeLeft, so a change there shows in both kinds of item.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>A clan that would like to have the player, and who of it has said so.</summary>
public sealed class UnionInvitationsListItemIcon : GameItemIconBase
{
    [Element] private readonly IZephObject UnionLevelBackground = null!;
    [Element] private readonly ITextFieldZephObject InvitationTimerText = null!;
    [Element] private readonly IZephObject DeleteInvitationButton = null!;
    [Element("")] private readonly UnionEmblemView _emblem = null!;
    [Element] private readonly ITextFieldZephObject UnionNameText = null!;
    [Element] private readonly PictureSlot UserPhotoAnchor = null!;
    [Element] private readonly ITextFieldZephObject UserLevelText = null!;
    [Element] private readonly ITextFieldZephObject InvitationSentByText = null!;
    [Element] private readonly ITextFieldZephObject UserNameText = null!;
    [Element] private readonly IZephObject UnionInfoButton = null!;

    public UnionInvitationsListItemData? data { get; private set; }

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupButton(DeleteInvitationButton, () => manager.deleteUnionInvitation(data!.union));
        // Clan and creator are read at the tap, so the handler follows whatever setup stored last.
        ButtonHelper.setupButton(UnionInfoButton, () => manager.getUnionInfo(data!.union.unionId, data.union.unionCreatorId), GameContext.text["btnLookAt"]);
    }

    public override void setup(object? data)
    {
        this.data = data as UnionInvitationsListItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Switched off before the check, so it is hidden even when there is no invitation to show.
        UnionLevelBackground.active = false;
        // Clan and user are both needed; if one is missing, nothing below is written.
        if (data is not { union: { } union, user: { } user })
            return;
        // Worked out at this moment only; the text moves on when onRefresh runs again.
        InvitationTimerText.text = UnionRequestsListItemIcon.timeLeft(data.lifeTimeDate);
        _emblem.show(union.emblem);
        UnionSummaryView.write(UnionNameText, union.fullUnionName, union.unionName);
        UserPhotoAnchor.showFace(user);
        UserLevelText.text = user.levelString;
        InvitationSentByText.text = GameContext.text["invitationSentByText"];
        UserNameText.text = $"{user.profile.firstName}\n{user.profile.lastName}";
        base.onRefresh();
    }
}
