/*
 * Tells a guest whose farm he is on and what he can do there. initPanel adds the way home, the
 * stop button and the VIP badge to the strip that the base sets up. updateGuiOnChangeLocation then
 * fills in the owner's picture, name and VIP level and refreshes the strip, while
 * updateGuiPanelsOnAction renews the hint and, through the base, the friend requests. Both take
 * the owner from userManager.sceneOwner and leave his details alone while that is the player
 * himself.
 */
using larkmoor.businesslogic.users.models;
using larkmoor.businesslogic.vip.views;

namespace larkmoor.ui.panel;

/// <summary>The lower corners of the screen on a friend's farm: whose it is, who else there is to see, and the way home.</summary>
public sealed class GuiBottomPanelFriend() : FriendsHudPanel("GuiPanelBottomFriend")
{
    private const float PHOTO = 100;
    private const float BADGE = 70;

    /// <summary>More names than these nobody keeps in mind.</summary>
    private const int NAMED = 3;

    [Element("BackHome")] private readonly IZephObject _backHome = null!;
    [Element("ButtonHome")] private readonly IZephObject _buttonHome = null!;
    [Element("VipContainer")] private readonly IZephObject _containerVip = null!;
    [Element("ImageAnchor")] private readonly IZephObject _anchorFriendsAvatarImage = null!;
    [Element("FriendsAvatarImageDefault")] private readonly IZephObject _anchorFriendsAvatarDefault = null!;
    [Element("TextUserName")] private readonly ITextFieldZephObject _textUserName = null!;
    [Element("Hint/TextHint")] private readonly ITextFieldZephObject _textHint = null!;
    [Element("ButtonStopActions")] private readonly IZephObject _buttonStopActions = null!;

    private VipControl? _vipControl;
    private ImageItem? _friendsImage;

    public override string guiPath => "windows/GuiPanelBottomFriend.json";
    public override IZephObject storageMovie => _backHome;
    public override IZephObject? dropTarget(string itemName) => isInitialized ? _backHome : null;

    protected override void initPanel()
    {
        // Comes first: it sets isInitialized and prepares the strip, without which the calls at
        // the end would do nothing.
        base.initPanel();
        _buttons.add(_buttonHome, "btnHome", Align.UpperLeft, () => GameContext.gameManager.locationManager.returnOnPlayerCurrentLocation());
        HudButtons.label(_buttonHome, GameContext.text["btnHome"]);
        _buttons.add(_buttonStopActions, "btnCancel", Align.UpperRight, static () => GameActionProcessor.instance.stopGameActions());
        _buttonStopActions.active = false;
        _vipControl = new VipControl(_containerVip, null, BADGE, BADGE, false, true);
        rearrangeGuiPanel();
        updateGuiPanelsOnAction();
        resView!.active = true;
    }

    /// <summary>What is sent to the friend flies to his picture, once it is there.</summary>
    public void getFriendIconPos()
    {
        if (!isInitialized)
            return;
        // The end point is worked out from where the picture is at this moment, so it has to be
        // set again if the picture moves.
        var (x, y, z) = _anchorFriendsAvatarImage.getWorldPosition();
        GameContext.gameManager.giftManager.endPoint = new Vec3(x + ScreenHelper.getScaledValue(20), y + ScreenHelper.getScaledValue(40), z);
    }

    public override void updateGuiOnChangeLocation()
    {
        if (!isInitialized || GameContext.gameManager.userManager.sceneOwner is not LarkmoorGameUser { isPlayer: false } friend)
            return;
        // The default picture stands in until the photo has loaded, and stays if that doesn't
        // succeed.
        _anchorFriendsAvatarDefault.active = true;
        ImageItem.show(
            ref _friendsImage, friend.profile.photoUrl, PHOTO, PHOTO, _anchorFriendsAvatarImage, onSuccess: _ => _anchorFriendsAvatarDefault.active = false);
        // An empty name counts as a missing one: without a first name the general words are used,
        // and a second line appears only when there is a last name.
        string first = friend.profile.firstName is { Length: > 0 } name ? name : GameContext.text["your_friend"];
        _textUserName.text = friend.profile.lastName is { Length: > 0 } last ? $"{first}\n{last}" : first;
        // A negative level is shown as 0.
        _vipControl!.update(friend.vipExp, Math.Max(0, friend.vipLevel));
        _friends.refresh();
    }

    public override void updateGuiPanelsOnAction()
    {
        base.updateGuiPanelsOnAction();
        if (isInitialized && GameContext.gameManager.userManager.sceneOwner is { isPlayer: false } host)
            _textHint.text = whatToDo(host);
    }

    /// <summary>A guest may look, and find: what is hidden here comes first, then who else has something for him today.</summary>
    private static string whatToDo(GameUser host)
    {
        var neighbours = GameContext.gameManager.neighborsManager.realNeighbours;
        // Hidden things are named only if the host is among realNeighbours, and no more than
        // three: of five, the first three descriptions are listed. If nothing is left to name, the
        // text depends on whether any neighbour still has a visit reward.
        var sought = neighbours.Any(neighbour => neighbour.farmID == host.farmID) ? LarkmoorGameManager.instance.hiddenDecorManager.soughtHere.Take(NAMED).Select(thing => thing.description).ToList() : [];
        return sought.Count > 0 ? StringHelper.TryFormat(GameContext.text["guest_search"], LanguageHelper.listed(sought))
            : GameContext.text[neighbours.Any(neighbour => neighbour.visitRewardAvailable) ? "guest_next_door" : "guest_look"];
    }

    public override void destroy()
    {
        _vipControl?.destroy();
        base.destroy();
    }
}
