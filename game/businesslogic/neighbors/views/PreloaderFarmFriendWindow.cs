/*
 * Presents one friend before a visit: name, face, level, VIP badge and the products he asks for.
 * initBeforeShow takes him from the parameters, and meet fills in what depends on him alone.
 * onRefreshWindow works out what also depends on the player's clan, namely which of two buttons is
 * shown and how the wish list is built. The buttons are set up once and read _friend when they are
 * tapped, so they follow whoever was met last.
 */
using larkmoor.businesslogic.neighbors.views.icons;
using larkmoor.businesslogic.users.models;
using larkmoor.businesslogic.vip.views;

namespace larkmoor.businesslogic.neighbors.views;

/// <summary>A friend at his gate: who he is, what he is short of, and the way in.</summary>
public sealed class PreloaderFarmFriendWindow : UIWindow
{
    private const int COLUMNS = 4;
    private const float BADGE = 50;

    [Element("ArrowRight")] private readonly IZephObject _arrowRight = null!;
    [Element("ArrowLeft")] private readonly IZephObject _arrowLeft = null!;
    [Element("ButtonClose")] private readonly IZephObject _buttonClose = null!;
    [Element("SendInviteToUnionButton")] private readonly IZephObject _sendInviteToUnionButtonView = null!;
    [Element("OpenUserInfoWindowButton")] private readonly IZephObject _openUserInfoWindowButtonView = null!;
    [Element("ButtonVisit")] private readonly IZephObject _buttonVisit = null!;
    [Element("AnchorAvatarImage/AnchorAvatar")] private readonly PictureSlot _avatarImageAnchor = null!;
    [Element("PanelAnchor")] private readonly IZephObject _anchorPanel = null!;
    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("TextUserName")] private readonly ITextFieldZephObject _textUserName = null!;
    [Element("TextPanelHeader")] private readonly ITextFieldZephObject _textPanelHeader = null!;
    [Element("LevelIcon/TextLevel")] private readonly ITextFieldZephObject _textLevel = null!;
    [Element("ContainerVip")] private readonly IZephObject _containerVip = null!;
    [Element("Inactive")] private readonly IZephObject _inactiveView = null!;

    private ScrollablePanelBase _panel = null!;
    private VipControl _vipControl = null!;
    /// <summary>
    /// Stays as it was when the window is shown without a "friend" parameter, and becomes null when
    /// that parameter holds something other than a LarkmoorGameUser.
    /// </summary>
    private LarkmoorGameUser? _friend;

    /// <summary>A present for somebody of one's clan counts for the clan.</summary>
    public bool isOpenFromUnion { get; private set; }

    private static UnionManager? unions => GameContext.gameManager.unionManager;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _textTitle.text = GameContext.text["uiVisitUserText"];
        _textPanelHeader.text = GameContext.text["uiUserAsksProducts"];
        ButtonHelper.setupButton(_buttonClose, closeWindowHandler);
        // _friend can't be null at a tap, since onRefreshWindow shows this button only when clan
        // is set, and that takes a friend.
        ButtonHelper.setupButton(_sendInviteToUnionButtonView, () => GameContext.uiContext.doAtHome(() => unions?.sendInviteToUnion(_friend!.farmID, false)));
        ButtonHelper.setupButton(_openUserInfoWindowButtonView, () => leadTo(LarkmoorWindowProvider.UserInfoWindow, new() { ["user"] = _friend }), "i");
        ButtonHelper.setupButton(_buttonVisit, visit, GameContext.text["btnVisit"]);
        _panel = new ScrollablePanelBase(this, new Table(1, COLUMNS), 1);
        _panel.attachArrows(_arrowLeft, _arrowRight);
        _panel.place<PreloaderFarmFriendIcon>(_anchorPanel, new Vec2(125, 180));
        _vipControl = new VipControl(_containerVip, null, BADGE, BADGE, false, true);
        GameContext.popupsController?.creatPopupText(_textLevel, () => GameContext.text["level"], Align.LowerRight, true, 0)?.attachPopup(loadedView!);
    }

    private void visit()
    {
        if (_friend != null)
            GameContext.gameManager.locationManager.viewFriendLocation(_friend);
    }

    protected override void initBeforeShow()
    {
        if (parameters?.GetValueOrDefault("friend") is { } friend)
            meet(friend as LarkmoorGameUser);
        // The presence of the key decides, not its value.
        isOpenFromUnion = parameters?.ContainsKey("isOpenFromUnion") == true;
        base.initBeforeShow();
    }

    private void meet(LarkmoorGameUser? friend)
    {
        _friend = friend;
        // Each space becomes a line break, so a name of two words stands on two lines.
        _textUserName.text = friend?.fullName.Replace(' ', '\n') ?? "";
        _avatarImageAnchor.showFace(friend);
        _textLevel.text = friend?.levelString ?? "";
        // A VIP level below zero is shown as 0, and so is a missing friend, with no experience.
        _vipControl.update(friend?.vipExp ?? 0, Math.Max(0, friend?.vipLevel ?? 0));
        // The mark is for a real player who is no longer active; a tutor never gets it, nor does a
        // missing friend.
        _inactiveView.active = friend is { isActivePlayer: false, isTutor: false };
    }

    protected override void onRefreshWindow()
    {
        // Null for a missing friend, for a tutor and when the player has no clan, and then neither
        // button is shown. Otherwise it is just one of them: the user's details for a member, the
        // invitation for anybody else.
        var clan = _friend is { isTutor: false } ? unions?.playerUnion : null;
        bool isMember = clan?.unionActiveUsers.Contains(_friend!) == true;
        _openUserInfoWindowButtonView.active = isMember;
        _sendInviteToUnionButtonView.active = clan != null && !isMember;
        // The list is built anew at each refresh because its rows depend on isMember, which can
        // change while the window is open.
        _panel.reloadPanelData(getWishListData(isMember), _friend);
        _panel.refreshPageContent();
        base.onRefreshWindow();
    }

    private List<object> getWishListData(bool isMember)
    {
        var rows = new List<object>();
        // Without a friend there is nothing to go through, so _friend is never null inside the
        // loop.
        foreach (int id in _friend?.wishItems ?? [])
        {
            // An id below 1 still gets a row, but without an item, while a positive id that has no
            // metadata is left out. If only 7 is known, the wishes 0, 7 and 9 give two rows: one
            // without an item and one for 7.
            if (id < 1 || ObjectManager.hasItemMeta(id))
                rows.Add(new PreloaderFarmFriendIconData(id < 1 ? null : ObjectManager.getMetaById(id), _friend!, isOpenFromUnion && isMember)); // the clan lists nobody else
        }
        return rows;
    }
}
