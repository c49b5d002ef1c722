using engine.core.social;
using engine.core.ui.panel.bases;
using larkmoor.businesslogic.users.models;
using larkmoor.businesslogic.vip.views;

namespace larkmoor.ui.panel;

/// <summary>The lower corners of the screen on a friend's farm: whose it is, who else there is to see, and the way home.</summary>
public sealed class GuiBottomPanelFriend : HUDPanel, IBottomPanelResourceDropTarget, IParentPanel
{
    private const float PHOTO = 100;
    private const float BADGE = 70;

    [Element] private readonly IZephObject pnlRight = null!;
    [Element("friends")] private readonly FriendsStrip _friends = null!;
    [Element("BackHome")] private readonly IZephObject _backHome = null!;
    [Element("ButtonHome")] private readonly IZephObject _buttonHome = null!;
    [Element("pnlLeft")] private readonly IZephObject _pnlLeft = null!;
    [Element("VipContainer")] private readonly IZephObject _containerVip = null!;
    [Element("ImageAnchor")] private readonly IZephObject _anchorFriendsAvatarImage = null!;
    [Element("FriendsAvatarImageDefault")] private readonly IZephObject _anchorFriendsAvatarDefault = null!;
    [Element("TextUserName")] private readonly ITextFieldZephObject _textUserName = null!;
    [Element("ButtonStopActions")] private readonly IZephObject _buttonStopActions = null!;

    private readonly HudButtons _buttons;
    private StorageDropCollector? _dropCollector;
    private VipControl? _vipControl;
    private ImageItem? _friendsImage;

    public GuiBottomPanelFriend() : base("GuiPanelBottomFriend") => _buttons = new HudButtons(this);

    public event Action? executeWhenRemoveFromScene { add { } remove { } }
    public event Action? executeWhenAddToScene { add { } remove { } }

    public override string guiPath => "windows/GuiPanelBottomFriend.json";
    public bool isActive => true;
    public IZephObject? resourceView => view;
    public IZephObject storageMovie => _backHome;
    public override IZephObject? dropTarget(string itemName) => isInitialized ? _backHome : null;
    public override IZephObject? expandFriendsPanelButtonView => isInitialized ? _friends.expandButton : null;

    protected override void initPanel()
    {
        isInitialized = true;
        _friends.init(this, _buttons);
        _buttons.add(_buttonHome, "btnHome", Align.UpperLeft, () => GameContext.gameManager.locationManager.returnOnPlayerCurrentLocation());
        HudButtons.label(_buttonHome, GameContext.text["btnHome"]);
        _buttons.add(_buttonStopActions, "btnCancel", Align.UpperRight, static () => GameActionProcessor.instance.stopGameActions());
        _buttonStopActions.active = false;
        _dropCollector = new StorageDropCollector(pnlRight);
        _vipControl = new VipControl(_containerVip, null, BADGE, BADGE, false, true);
        rearrangeGuiPanel();
        updateGuiPanelsOnAction();
        resView!.active = true;
    }

    public override void rearrangeGuiPanel()
    {
        if (!isInitialized)
            return;
        UiLayoutHelper.alignElementPosition(
            pnlRight, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner, 6 + UiLayoutHelper.rightSafeScreenShift, 1, true);
        UiLayoutHelper.alignElementPosition(
            _pnlLeft, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner, 4 + UiLayoutHelper.leftSafeScreenShift, 2, true);
    }

    /// <summary>What is sent to the friend flies to his picture.</summary>
    public void getFriendIconPos()
    {
        var (x, y, z) = _anchorFriendsAvatarImage.getWorldPosition();
        GameContext.gameManager.giftManager.endPoint = new Vec3(x + 20, y + 40, z);
    }

    public override void updateGuiPanelsOnAction()
    {
        if (isInitialized)
            _friends.updateRequests();
    }

    public override void updateGuiOnChangeLocation()
    {
        if (!isInitialized || GameContext.gameManager.userManager.sceneOwner is not LarkmoorGameUser { isPlayer: false } friend)
            return;
        _anchorFriendsAvatarDefault.active = true;
        ImageItem.show(
            ref _friendsImage, friend.profile.photoUrl, PHOTO, PHOTO, _anchorFriendsAvatarImage, onSuccess: _ => _anchorFriendsAvatarDefault.active = false);
        string first = friend.profile.firstName is { Length: > 0 } name ? name : GameContext.text["your_friend"];
        _textUserName.text = friend.profile.lastName is { Length: > 0 } last ? $"{first}\n{last}" : first;
        _vipControl!.update(friend.vipExp, Math.Max(0, friend.vipLevel));
        _friends.refresh();
    }

    public override void collectStorageDrop(string itemName, long quantity)
    {
        if (quantity > 0)
            _dropCollector?.collect(itemName, quantity);
    }

    public override void destroy()
    {
        _dropCollector?.destroy();
        _vipControl?.destroy();
        if (isInitialized)
            _friends.destroy();
        base.destroy();
    }
}
