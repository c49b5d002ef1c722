namespace larkmoor.businesslogic.unions.views.controls;

/// <summary>Somebody of a clan: his place in it, his face, what he is there, and whether he is about.</summary>
public sealed class MemberView : ElementControl
{
    [Element("MemberPlaceContainer")] private readonly PlaceView _place = null!;
    [Element] private readonly PictureSlot MemberPhotoAnchor = null!;
    [Element] private readonly PictureSlot MemberRoleAnchor = null!;
    [Element] private readonly ITextFieldZephObject MemberLevelText = null!;
    [Element] private readonly ITextFieldZephObject MemberNameText = null!;
    [Element] private readonly IZephObject MemberUnionPointsContainer = null!;
    [Element] private readonly ITextFieldZephObject MemberUnionPointsText = null!;
    [Element] private readonly IZephObject OnlineMemberStatusIcon = null!;
    [Element] private readonly IZephObject OfflineMemberStatusIcon = null!;

    public MemberView(IZephObject view) : base(view)
    {
        UnionHelp.onClick(_place.view, "unionMemberPlaceText");
        UnionHelp.onClick(MemberUnionPointsContainer, "memberUnionPointsText");
    }

    public IZephObject role => MemberRoleAnchor.view;

    /// <param name="withPresence">Whether he is here is known only of one's own clan.</param>
    public void show(GameUser member, bool withPresence = true)
    {
        _place.show(member.topUnionMembersPlace);
        bool isHere = isPresent(member);
        (OnlineMemberStatusIcon.active, OfflineMemberStatusIcon.active) = (withPresence && isHere, withPresence && !isHere);
        MemberPhotoAnchor.showFace(member);
        MemberRoleAnchor.show(UnionPictures.role(member.unionStatus));
        MemberLevelText.text = member.levelString;
        UnionSummaryView.write(MemberNameText, member.originalFullName, member.fullName);
        MemberUnionPointsText.text = member.unionScore.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Who is in the clan's room of the chat is here.</summary>
    public static bool isPresent(GameUser user) => user.isPlayer || GameContext.gameManager.chatManager?.unionRoom.usersInRoom.Contains(user.farmID) == true;
}
