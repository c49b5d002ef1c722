/*
 * Shows one candidate and turns taps on its buttons into calls to the union manager. setup stores
 * the candidate, onRefresh copies level, photo, name, points and votes into the view, and
 * initResourcesIcon attaches the button handlers. Accept and delete end in unionProcessPendingUser
 * with true or false, like and dislike in unionProcessUserLike in the same way. Ownership of the
 * clan only changes the tint of accept and delete here; their handlers stay attached.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>Somebody who would like to come, what the others think of it, and what the owner says.</summary>
public sealed class UnionCandidatesListItemIcon : GameItemIconBase
{
    private const string GREY = "#666666";
    private const string PLAIN = "#FFFFFF";

    [Element] private readonly PictureSlot CandidatePhotoAnchor = null!;
    [Element] private readonly ITextFieldZephObject CandidateLevelText = null!;
    [Element] private readonly IZephObject OnlineCandidateStatusIcon = null!;
    [Element] private readonly IZephObject OfflineCandidateStatusIcon = null!;
    [Element] private readonly ITextFieldZephObject CandidateNameText = null!;
    [Element] private readonly ITextFieldZephObject UnionPointsText = null!;
    [Element] private readonly IZephObject CandidateAcceptButton = null!;
    [Element] private readonly IZephObject CandidateDeleteButton = null!;
    [Element] private readonly IZephObject CandidateDislikeButton = null!;
    [Element] private readonly ITextFieldZephObject CandidateDislikeCountText = null!;
    [Element] private readonly IZephObject CandidateLikeButton = null!;
    [Element] private readonly ITextFieldZephObject CandidateLikeCountText = null!;
    [Element] private readonly IZephObject CandidateInfoButton = null!;

    public UnionCandidatesListItemData? data { get; private set; }

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    protected override void initResourcesIcon()
    {
        OnlineCandidateStatusIcon.active = false; // nobody knows whether he is here
        // The handlers read data when tapped and not now, so they serve whichever candidate setup
        // stored last.
        ButtonHelper.setupButton(CandidateAcceptButton, () => manager.unionProcessPendingUser(data!.user, true));
        ButtonHelper.setupButton(CandidateDeleteButton, () => manager.unionProcessPendingUser(data!.user, false));
        ButtonHelper.setupButton(CandidateLikeButton, () => manager.unionProcessUserLike(data!.user, true));
        ButtonHelper.setupButton(CandidateDislikeButton, () => manager.unionProcessUserLike(data!.user, false));
        ButtonHelper.setupButton(CandidateInfoButton, () => manager.openUserInfoWindow(data!.user));
    }

    public override void setup(object? data)
    {
        // Anything but a UnionCandidatesListItemData becomes null here, which onRefresh treats as
        // no candidate. It is stored before base.setup, so that the base already meets the new
        // value.
        this.data = data as UnionCandidatesListItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without a user the fields keep their last contents, and the base refresh is skipped too.
        if (data?.user is not { } user)
            return;
        CandidateLevelText.text = user.levelString;
        // The online sign stays off, so an active player shows neither sign and an inactive one
        // shows the offline sign.
        OfflineCandidateStatusIcon.active = !user.isActivePlayer;
        CandidatePhotoAnchor.showFace(user);
        CandidateNameText.text = $"{user.profile.firstName}\n{user.profile.lastName}";
        UnionPointsText.text = text(user.unionScore);
        CandidateDislikeCountText.text = text(user.unionDisLike);
        CandidateLikeCountText.text = text(user.unionLike);
        // Others see that there is something to decide, and that it isn't theirs.
        foreach (var button in (ReadOnlySpan<IZephObject>)[CandidateAcceptButton, CandidateDeleteButton])
            (button as IImageZephObject)?.color = GameContext.gameManager.userManager.player.isUnionOwner ? PLAIN : GREY;
        base.onRefresh();

        // Invariant digits, whatever the device's language: 1200 is written "1200", without
        // separators.
        static string text(long number) => number.ToString(CultureInfo.InvariantCulture);
    }
}
