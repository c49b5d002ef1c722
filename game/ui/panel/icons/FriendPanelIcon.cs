/*
 * Draws one place of the friends' strip from a Data record and decides what a click on it does.
 * setup keeps the record and onRefresh reads it: first it chooses which elements are visible, then
 * it fills in name, level and face. The same pass picks one of two backs and remembers it in
 * _back, which the hover handlers enlarge and shrink. A click looks at the record and the scene's
 * owner anew, so it follows the farm that is on show at that moment.
 */
namespace larkmoor.ui.panel.icons;

/// <summary>A friend in the strip, or a free place that invites to find one.</summary>
public sealed class FriendPanelIcon : GameItemIconBase
{
    private const float NORMAL_SIZE_X = 105;
    private const float NORMAL_SIZE_Y = 117;
    /// <summary>
    /// Added to both sides of the back under the pointer: 105 by 117 becomes 111 by 123.
    /// </summary>
    private const float HOVER = 6;

    [Element] private readonly IZephObject BackNormal = null!;
    [Element] private readonly IZephObject BackHost = null!;
    [Element] private readonly IZephObject Bg = null!;
    [Element] private readonly PictureSlot ZedudAvatar = null!;
    [Element] private readonly IZephObject Avatar = null!;
    [Element("Avatar/AvatarImageMask/AnchorAvatar")] private readonly PictureSlot AnchorAvatar = null!;
    [Element] private readonly IZephObject NoAvatar = null!;
    [Element] private readonly IZephObject ButtonAddFriend = null!;
    [Element] private readonly IZephObject Level = null!;
    [Element("Inactive")] private readonly IZephObject _inactiveView = null!;
    /// <summary>
    /// May be missing from the layout: each use of it and of TextName allows for null.
    /// </summary>
    [Element] private readonly ITextFieldZephObject? TextLevel = null;
    [Element] private readonly ITextFieldZephObject? TextName = null;
    [Element("Plaque")] private readonly IZephObject _plaque = null!;

    /// <summary>
    /// Null until setup, and after a setup with anything but a Data. The place then looks free.
    /// </summary>
    private Data? _data;
    /// <summary>
    /// The back that is on show, BackHost or BackNormal. Hovering resizes this one only.
    /// </summary>
    private IZephObject _back = null!;

    /// <param name="user">None for a free place.</param>
    /// <param name="isNeighbour">It stands among the neighbours.</param>
    public sealed record Data(GameUser? user, bool isNeighbour, bool isInvitablePlayer = false);

    public override string resourceClass => "FriendItemIcon";
    public override string resourcePath => "windows/FriendPanelIcon.json";
    public override IZephObject? onMouseOverObject => Bg;
    public override IZephObject? imageHolder => AnchorAvatar.view;

    /// <summary>
    /// Asked anew at each use, since the owner of the scene changes when the player travels.
    /// </summary>
    private static GameUser? host => GameContext.gameManager.userManager.sceneOwner;
    private static bool isAtHome => host == GameContext.gameManager.userManager.player;

    protected override void initResourcesIcon()
    {
        // Gives the hover handlers a back to resize even before the first refresh.
        _back = BackNormal;
        // These lie over the icon and must not catch the pointer, which is meant for Bg.
        foreach (var element in (ReadOnlySpan<IZephObject?>)[ZedudAvatar.view, Avatar, AnchorAvatar.view, NoAvatar, Level, ButtonAddFriend, TextLevel, TextName, _plaque])
            element?.mouseEnabled = false;
        if (TextName?.textFormat is { } format)
        {
            format.resizeTextMinSize = 1; // however long a name is, it keeps off the next plate
            TextName.textFormat = format;
        }
    }

    public override void setup(object? data)
    {
        // Stored before the base call, so that whatever the base sets off already sees the new
        // record.
        _data = data as Data;
        base.setup(data);
    }

    public override void onRefresh()
    {
        updateElementsVisibility();
        if (_data?.user is { } user)
        {
            // A null or empty first name gives way to a general text.
            TextName?.text = user.profile.firstName is { Length: > 0 } name ? name : GameContext.text["your_friend"];
            TextLevel?.text = user.levelString;
            (user.isTutor ? ZedudAvatar : AnchorAvatar).showFace(user);
        }
        base.onRefresh();
    }

    private void updateElementsVisibility()
    {
        var user = _data?.user;
        // Marks the friend whose farm is being visited. At home nobody is marked, not even the
        // player, who is the scene's owner there.
        bool isHost = user != null && user == host && !isAtHome;
        (BackHost.active, BackNormal.active) = (isHost, !isHost);
        _back = isHost ? BackHost : BackNormal;
        // The back may have just changed, so the chosen one starts from its resting size.
        resize(0);
        // Both patterns fail for null, so a free place shows neither face and gets NoAvatar with
        // the add button instead.
        ZedudAvatar.active = user is { isTutor: true };
        Avatar.active = user is { isTutor: false };
        NoAvatar.active = ButtonAddFriend.active = user is null;
        Level.active = _plaque.active = user != null;
        TextName?.active = user != null;
        // A tutor is left out, however inactive his account is.
        _inactiveView.active = user is { isActivePlayer: false, isTutor: false };
    }

    protected override void onMouseOver(IZephObject element) => resize(HOVER);
    protected override void onMouseOut(IZephObject element) => resize(0);

    /// <summary>
    /// Counts from the constants and not from the present size, so repeated hovering does not add
    /// up.
    /// </summary>
    private void resize(float by) => (_back.width, _back.height) = (NORMAL_SIZE_X + by, NORMAL_SIZE_Y + by);

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // The order of the cases matters. Anyone but the scene's owner opens the way to his farm.
        // After that, a record outside the neighbours invites, and a free neighbour's place or a
        // missing record starts the search. Only the owner among the neighbours is left for the
        // notification.
        if (_data?.user is { } user && user != host)
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.PreloaderFarmFriendWindow, new ParametersCollection { ["friend"] = user });
        else if (_data is { isNeighbour: false })
            invite();
        else if (_data?.user is null)
            FriendsStrip.findNeighbours();
        else
            GameContext.uiContext.showSingleNotification(GameContext.text["youAreAlreadyAtFriendsFarm"]);
    }

    private static void invite()
    {
        // An open neighbours' panel goes before the configuration. Without a social network the
        // last case does nothing.
        if (UIContext.currentBottomHUD is { isNeighboursPanelActive: true })
            FriendsStrip.findNeighbours();
        else if (StaticConfig.disableIDsFriendsAdding)
            MessageBoxUtil.showMessage(GameContext.text["add_social_friend_and_play"], GameContext.text["btnOk"]);
        else
            GameContext.apiManager.social?.showInviteGameInterface(null, ApiManager.INVITE_FROM_OTHER);
    }
}
