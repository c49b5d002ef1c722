/*
 * Shows a friend with face, name and level, or a place for an invitation when the data holds no
 * friend. A click either calls the subclass's invite or its send, and a successful send puts a
 * done mark on the icon. The mark lives on a timer that renews itself while LarkmoorGiftManager
 * says the gift is still waiting. An icon can be set up again with another friend, so setup and
 * the click handler both check that the mark stays with the friend who was served.
 */
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.ui.panel;

namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>A friend who gets something at a click; or, first in the list, a place that invites another one.</summary>
public abstract class GiftFriendIconBase : GameItemIconBase
{
    private const float DONE_TIME = 0.7f;
    private const float UNDER_POINTER = 1.05f;

    [Element("add_friend_state")] private readonly IZephObject addFriendStateGroup = null!;
    [Element("add_friend_text")] private readonly ITextFieldZephObject addFriendText = null!;
    [Element("real_friend_state")] private readonly IZephObject realFriendStateGroup = null!;
    [Element("friend_avatar_anchor")] private readonly PictureSlot friendAvatarAnchor = null!;
    [Element("done_icon")] private readonly IZephObject _doneIcon = null!;
    [Element("level_star_icon_small")] private readonly IZephObject starLevelIcon = null!;
    [Element("friend_name")] private readonly ITextFieldZephObject friendName = null!;
    [Element("level_text")] private readonly ITextFieldZephObject levelText = null!;

    /// <summary>
    /// The running timer of the done mark, or null when no mark is shown. onRefresh draws the mark
    /// from this field alone, so a refresh during the delay does not lose it.
    /// </summary>
    private string? _doneTimeout;

    public override string resourceClass => "GiftFreeSendFriendIcon";
    public override IZephObject? onMouseOverObject => loadedView;
    public override IZephObject? imageHolder => friendAvatarAnchor.view;
    public IZephObject doneIcon => _doneIcon;

    /// <summary>None for the place that invites.</summary>
    public GameUser? playerFriend { get; private set; }

    protected override void initResourcesIcon() => addFriendText.text = GameContext.text["invitation_title"];

    public override void setup(object? data)
    {
        // Compared before playerFriend is overwritten: another friend must not inherit the mark,
        // while the same friend set up again keeps his.
        if (playerFriend != friendOf(data))
            hideDone();
        playerFriend = friendOf(data);
        base.setup(data);
    }

    public override void onRefresh()
    {
        (addFriendStateGroup.active, realFriendStateGroup.active) = (playerFriend is null, playerFriend != null);
        if (playerFriend is { } friend)
        {
            friendName.text = friend.fullName;
            starLevelIcon.active = friend.profile.appInstalled;
            levelText.text = friend.levelString;
            friendAvatarAnchor.showFace(friend);
        }
        _doneIcon.active = _doneTimeout != null;
        base.onRefresh();
    }

    protected override void onMouseOver(IZephObject element) => scale(UNDER_POINTER);
    protected override void onMouseOut(IZephObject element) => scale(1);
    protected override void onMouseDown(IZephObject element, float x, float y) => scale(1);

    private void scale(float size) => loadedView!.setScale(size, size, 1);

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // The friend is remembered as served before send() runs, because sending may refresh the
        // list and give this icon to someone else. If A was clicked and the icon holds B when send
        // returns true, no mark appears.
        if (playerFriend is null)
        {
            scale(1);
            invite();
        }
        else if (playerFriend is var served && send() && playerFriend == served)
        {
            showDone();
        }
    }

    /// <summary>It stays at least until the gift goes off.</summary>
    private void showDone()
    {
        // Only one timer may run, so the former one goes first. When the new one fires it asks
        // isWaiting afresh and either starts another round or hides the mark. With a delay of 0.7
        // and a gift that goes off at 1.0, the check at 0.7 renews the mark and the one at 1.4
        // removes it.
        TimerHelper.clearTimeout(_doneTimeout);
        _doneTimeout = TimerHelper.setTimeout(() => (isWaiting ? (Action)showDone : hideDone)(), DONE_TIME, 1);
        _doneIcon.active = true;
    }

    private bool isWaiting => playerFriend is { } friend && LarkmoorGiftManager.instance.isWaiting(friend);

    private void hideDone()
    {
        // Without a mark it returns before scale, which needs a loaded view; so setup may call
        // this on an icon whose view is not there yet.
        if (_doneTimeout is null)
            return;
        TimerHelper.clearTimeout(_doneTimeout);
        _doneTimeout = null;
        _doneIcon.active = false;
        scale(1);
    }

    /// <summary>
    /// The one place where data becomes a friend, used by setup and onFilter alike; a subclass
    /// whose data wraps the user overrides it. Null means the place that invites.
    /// </summary>
    protected virtual GameUser? friendOf(object? data) => data as GameUser;

    protected abstract void invite();

    /// <param name="settings">Where one connects to a network.</param>
    protected static void invite(string settings)
    {
        // With a network, the configuration chooses between a plain message and the invitation
        // window. Without one, the search for neighbours opens if their panel is active or the
        // platform can have no network at all; otherwise the player is asked to connect first.
        if (GameContext.apiManager.socialPlatform is not (SocialPlatform.LOCAL or SocialPlatform.NONE))
        {
            if (StaticConfig.disableIDsFriendsAdding)
                MessageBoxUtil.showMessage(GameContext.text["add_social_friend_and_play"], GameContext.text["btnOk"]);
            else
                GameContext.gameManager.neighborsManager.showInviteWindow(null, "send_mail_window");
        }
        // Where there is no network, one finds neighbours by their numbers.
        else if (UIContext.currentBottomHUD is { isNeighboursPanelActive: true } || GameContext.apiManager.platform.isOnlyNoneSocialPlatform)
        {
            FriendsStrip.findNeighbours();
        }
        else
        {
            // The settings window opens from the callback given to the dialog, not at the click
            // itself.
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["connect_social_network"], () => LarkmoorWindowProvider.instance.showWindow(settings));
        }
    }

    /// <returns>Whether it is on its way.</returns>
    protected abstract bool send();

    /// <summary>
    /// It judges the data passed in, not playerFriend, so it does not depend on what the icon shows
    /// at the moment. The place that invites and empty users match no text.
    /// </summary>
    public override bool onFilter(string text, object? data) => friendOf(data) is { isEmpty: false } friend
        && LanguageHelper.isNamed(text, friend.fullName, friend.profile.socialUID);
}
