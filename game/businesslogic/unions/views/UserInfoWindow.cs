/*
 * Shows one person's profile and, below it, what is known of his clan. He comes in as the "user"
 * parameter, is kept in _user by initBeforeShow, and is read from there by the refresh, the
 * buttons and the help on his role. onRefreshWindow fills in what everybody has, then either calls
 * showUnion or hides the place. A clan can be known in full, by its name only, or not exist, and
 * the containers are switched for these three cases.
 */
using larkmoor.businesslogic.users.models;
using larkmoor.businesslogic.vip.views;

namespace larkmoor.businesslogic.unions.views;

/// <summary>Somebody, and the clan that he is in.</summary>
public sealed class UserInfoWindow : UIWindow
{
    private const float USER_VIP_LEVEL_SIZE = 76;

    [Element] private readonly ITextFieldZephObject WindowTitleText = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element("UnionTopPlaceContainer")] private readonly PlaceView _place = null!;
    [Element] private readonly PictureSlot UserAvatarAnchor = null!;
    [Element] private readonly ITextFieldZephObject UserLevelText = null!;
    [Element] private readonly IZephObject OnlineUserStatusIcon = null!;
    [Element] private readonly IZephObject OfflineUserStatusIcon = null!;
    [Element] private readonly ITextFieldZephObject UserNameText = null!;
    [Element] private readonly IZephObject UserUnionPointsIcon = null!;
    [Element] private readonly ITextFieldZephObject UserUnionPointsText = null!;
    [Element] private readonly PictureSlot UnionRoleAnchor = null!;
    [Element] private readonly IZephObject VipLevelAnchor = null!;
    [Element] private readonly IZephObject VisitUserFarmButton = null!;
    [Element] private readonly IZephObject SendInviteToUnionFirstButton = null!;
    [Element] private readonly ITextFieldZephObject LeagueAchievementsTitleText = null!;
    [Element] private readonly IZephObject LeagueAchievementsListLeftArrow = null!;
    [Element] private readonly IZephObject LeagueAchievementsListRightArrow = null!;
    [Element] private readonly IZephObject LeagueAchievementsNotFoundContainer = null!;
    [Element] private readonly ITextFieldZephObject LeagueAchievementsNotFoundTitleText = null!;
    [Element] private readonly ITextFieldZephObject LeagueAchievementsNotFoundDescriptionText = null!;
    [Element] private readonly IZephObject UserHasNotUnionContainer = null!;
    [Element("UserHasNotUnionContainer/UserHasNotUnionMessageText")] private readonly ITextFieldZephObject UserHasNotUnionMessageText = null!;
    [Element("UserHasNotUnionContainer/SendInviteToUnionSecondButton")] private readonly IZephObject SendInviteToUnionSecondButton = null!;
    [Element] private readonly IZephObject DistantClan = null!;
    [Element] private readonly IZephObject UserUnionInfoContainer = null!;
    [Element("UserUnionInfoContainer")] private readonly UnionEmblemView _emblem = null!;
    /// <summary>
    /// On the left of each pair is the name that the control looks for, on the right the one in
    /// this layout. Without them the summary's place would ask for UnionTopPlaceContainer, the name
    /// under which this window keeps the person's own place.
    /// </summary>
    [Element("UserUnionInfoContainer", names = "UnionTopPlaceContainer=UnionScoreContainer UnionTopPlaceText=UnionScoreText")] private readonly UnionSummaryView _summary = null!;
    [Element("UserUnionInfoContainer/UnionNameText")] private readonly ITextFieldZephObject UnionNameText = null!;

    private IZephObject[] _clanSigns = [];
    private VipControl _userVipLevel = null!;
    /// <summary>
    /// Not set until the window is first shown with a user, so code that runs during initialization
    /// may only read it inside callbacks.
    /// </summary>
    private LarkmoorGameUser _user = null!;

    public override bool needCloseWindowOnShadowClick => true;

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    protected override void initWindowResources()
    {
        foreach (var (field, key) in new[]
        {
            (WindowTitleText, "userInfoWindowTitleText"), (LeagueAchievementsTitleText, "achievement"), (LeagueAchievementsNotFoundTitleText, "toolTipComingSoon"),
            (LeagueAchievementsNotFoundDescriptionText, "leagueAchievementsNotFoundDescriptionText"), (UserHasNotUnionMessageText, "userHasNotUnionMessageText"),
        })
            field.text = GameContext.text[key];
        // Everything directly in the clan's container but its name, which must stay visible when
        // the name is all that is known.
        _clanSigns = [.. UserUnionInfoContainer.children.Where(sign => sign != UnionNameText)];
        _userVipLevel = new VipControl(VipLevelAnchor, null, USER_VIP_LEVEL_SIZE, USER_VIP_LEVEL_SIZE, false, true);
        _summary.explain();
        UnionHelp.onClick(_place.view, "unionMemberPlaceText");
        UnionHelp.onClick(UserUnionPointsIcon, "memberUnionPointsText");
        // Given as a function because _user is still null here; it is asked at the click, and so
        // speaks of whoever is shown then.
        UnionHelp.onClick(UnionRoleAnchor.view, () => manager.getRoleDescription(_user.unionStatus, false));
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        // This too reads _user at the click, so a window shown again for somebody else leads to
        // that person's farm.
        ButtonHelper.setupButton(
            VisitUserFarmButton, () => leadTo(LarkmoorWindowProvider.PreloaderFarmFriendWindow, new() { ["friend"] = _user, ["isOpenFromUnion"] = true }),
            GameContext.text["btnVisit"]);
        ButtonHelper.setupButton(SendInviteToUnionFirstButton, invite);
        ButtonHelper.setupButton(SendInviteToUnionSecondButton, invite, GameContext.text["btnInvite"]);
    }

    /// <summary>
    /// Serves both invitation buttons. Whether an invitation makes sense is decided by their
    /// visibility in onRefreshWindow and isn't tested again here.
    /// </summary>
    private void invite() => manager.sendInviteToUnion(_user.farmID, false);

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without a fitting parameter the person from the last showing stays; the first showing
        // has to bring one, as the refresh reads him without a test.
        if (parameters?.GetValueOrDefault("user") is LarkmoorGameUser user)
            _user = user;
    }

    protected override void onRefreshWindow()
    {
        // Needs somebody other than the player, and a clan of the player's to invite into. Whether
        // the other has a clan already doesn't count.
        bool mayInvite = !_user.isPlayer && GameContext.gameManager.userManager.player.hasUnion;
        UserLevelText.text = _user.levelString;
        LanguageHelper.setCorrectNotTranslatedProperty(UserNameText, _user.originalFullName);
        // Written after the helper has had the whole name, so that the form in two lines is the
        // one that stays.
        UserNameText.text = $"{_user.profile.firstName}\n{_user.profile.lastName}";
        UserUnionPointsText.text = _user.unionScore.ToString(CultureInfo.InvariantCulture);
        // The player himself always counts as here; others only while they are in the clan's chat
        // room, so without a chat manager they appear as offline.
        bool isHere = MemberView.isPresent(_user);
        (OnlineUserStatusIcon.active, OfflineUserStatusIcon.active) = (isHere, !isHere);
        UserAvatarAnchor.showFace(_user);
        // A level below zero is shown as 0: -1 becomes 0, while 3 stays 3.
        _userVipLevel.update(_user.vipExp, Math.Max(_user.vipLevel, 0));
        VisitUserFarmButton.active = !_user.isPlayer;
        SendInviteToUnionFirstButton.active = mayInvite;
        LeagueAchievementsNotFoundContainer.active = true;
        LeagueAchievementsListLeftArrow.active = LeagueAchievementsListRightArrow.active = false;

        // No clan: only the message container shows. A clan with its union loaded: role and clan
        // info. A clan whose union is null: the same two, and DistantClan as well.
        UnionRoleAnchor.active = UserUnionInfoContainer.active = _user.hasUnion;
        UserHasNotUnionContainer.active = !_user.hasUnion;
        DistantClan.active = _user is { hasUnion: true, union: null };
        // It lies within UserHasNotUnionContainer, so it is seen only for somebody without a clan,
        // whatever is set here.
        SendInviteToUnionSecondButton.active = mayInvite;
        if (_user.hasUnion)
            showUnion();
        else
            _place.hide();
    }

    private void showUnion()
    {
        // PlaceView would print a 0 as a number, so an unknown place has to be hidden instead.
        if (_user.topUnionMembersPlace > 0)
            _place.show(_user.topUnionMembersPlace);
        else
            _place.hide(); // nobody has told it yet
        // A status that has no picture of its own gets the beginner's, so the role is never left
        // empty here.
        UnionRoleAnchor.show(UnionPictures.role(_user.unionStatus) ?? UnionPictures.of("beginner.png"));
        // Of a neighbour's clan often nothing but the name is known.
        foreach (var sign in _clanSigns)
            sign.active = _user.union != null;
        // The loop above has also switched the signs on again, in case the person shown before had
        // a clan known only by name.
        if (_user.union is { } union)
        {
            _emblem.show(union.emblem);
            _summary.show(union, union.membersCount);
        }
        else
        {
            // The name comes from the person's own data. A null becomes an empty text, which also
            // wipes the name of the clan shown before.
            UnionNameText.text = LanguageHelper.getCorrectEditTextForDisplay(_user.unionName) ?? "";
        }
    }
}
