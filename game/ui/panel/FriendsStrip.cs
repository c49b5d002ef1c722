/*
 * Runs the foldable list of friends and neighbours with its tabs. The host panel calls init, which
 * starts it folded, wires the buttons, builds list and tabs and subscribes to two global events;
 * destroy ends the subscriptions. Choosing a tab, opening and either event lead to refresh, which
 * refills the list for currentTab or shows a block in its stead. Opening and closing animate
 * friendsExpanded and switch views on and off around the tween, so the state of folding is read
 * from the views and not from a flag.
 */
using engine.core.managers.neighbors;
using larkmoor.businesslogic.neighbors.views;
using larkmoor.ui.panel.icons;

namespace larkmoor.ui.panel;

/// <summary>
/// The friends along the lower edge, which fold away. The bar at home has it, and so has the one on a friend's farm.
/// </summary>
public sealed class FriendsStrip(IZephObject view) : ElementControl(view)
{
    private const int FRIENDS_PANEL_ITEMS_COUNT = 5;
    private const float CELL = 105;
    private const float SPACING = 14.5f;
    private const float OPENING = 0.4f;
    private const float CLOSING = 0.2f;

    [Element] private readonly IZephObject friendsContracted = null!;
    [Element] private readonly IZephObject expandFriendsButton = null!;
    [Element("expandFriendsButton/IncomingFriendRequestsNotificationIcon")] private readonly Badge _requestsWhileFolded = null!;
    [Element] private readonly IZephObject friendsExpanded = null!;
    [Element] private readonly IZephObject contractFriendsButton = null!;
    [Element] private readonly IZephObject neighboursButton1 = null!;
    [Element("neighboursButton1/IncomingFriendRequestsNotificationIcon")] private readonly Badge _requests = null!;
    [Element] private readonly IZephObject anchorFriends = null!;
    [Element] private readonly IZephObject anchorTabs = null!;
    [Element] private readonly IZephObject buttonLeft = null!;
    [Element] private readonly IZephObject buttonRight = null!;
    [Element] private readonly IZephObject noFriendsBlock = null!;
    [Element] private readonly IZephObject noNeighboursBlock = null!;
    [Element] private readonly ITextFieldZephObject? txtConnect = null;
    [Element] private readonly IZephObject connectButton = null!;
    [Element("noNeighboursBlock/textFindNeighbours")] private readonly ITextFieldZephObject textFindNeighbours = null!;
    [Element("noNeighboursBlock/findNeghboursButton")] private readonly IZephObject findNeghboursButton = null!;

    private InfiniteScrollablePanelBase _friends = null!;
    private ScrollablePanelBase _tabs = null!;

    /// <summary>It unfolds or has folded away.</summary>
    public event Action? onOpening;
    public event Action? onClosing;

    public FriendsTypes currentTab { get; private set; }
    public IZephObject expandButton => expandFriendsButton;
    /// <summary>
    /// False during both tweens, because friendsContracted stays active until unfolding ends and
    /// comes back as soon as folding starts.
    /// </summary>
    public bool isExpanded => friendsExpanded.active && !friendsContracted.active;
    public IZephObject? unfolded => friendsExpanded.active ? friendsExpanded : null;
    public bool shows(FriendsTypes tab) => friendsExpanded.active && _friends.active && currentTab == tab;

    private static NeighborsManager neighbours => GameContext.gameManager.neighborsManager;
    private bool isMoving => ZephTween.isTweening(friendsExpanded);

    internal void init(IParentPanel host, HudButtons buttons)
    {
        (friendsContracted.active, friendsExpanded.active) = (true, false);
        txtConnect?.text = GameContext.text["connect_social_network"];
        textFindNeighbours.text = GameContext.text["find_neighbours_text_message"];
        buttons.add(expandFriendsButton, "UIFriendsWord", Align.UpperLeft, open);
        HudButtons.label(expandFriendsButton, GameContext.text["UIFriendsWord"]);
        buttons.add(contractFriendsButton, "btnCancel", Align.UpperRight, close);
        buttons.add(connectButton, null, Align.UpperRight, static () => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.SettingsWindow));
        buttons.add(findNeghboursButton, null, Align.UpperRight, findNeighbours);
        ButtonHelper.setupButtonLabel(connectButton, GameContext.text["btn_connect_social_network"]);
        ButtonHelper.setupButtonLabel(findNeghboursButton, GameContext.text["app_promo_find_neighbours_task"]);
        if (StaticConfig.disableIDsFriendsAdding)
        {
            // In this case the button gets neither handler nor label. Its children are hidden, the
            // badge for requests among them, while the button object itself is left as it is.
            foreach (var child in neighboursButton1.children)
                child.active = false;
        }
        else
        {
            buttons.add(neighboursButton1, "nw_title", Align.UpperRight, openNeighbours);
            HudButtons.label(neighboursButton1, GameContext.text["nw_title"]);
        }

        _friends = new(host, typeof(FriendPanelIcon), Orientation.Horizontal, new Table(1, FRIENDS_PANEL_ITEMS_COUNT), FRIENDS_PANEL_ITEMS_COUNT, new Vec2(0, 0), new Vec2(CELL + SPACING, 150));
        _friends.attachPanel(anchorFriends);
        _friends.attachArrows(buttonLeft, buttonRight);
        _tabs = new(host, new Table(1, 2), 1, name: "scrollFriendsPanelTabs");
        _tabs.place<FriendPanelTabIcon>(anchorTabs, new Vec2(217, 77), new Vec2(-100, 0));
        _tabs.selectedIconHandlerCallback += tab =>
        {
            // The data is the boxed FriendsTypes that reloadPanelData gets below. It has to be
            // stored before refresh, which reads currentTab.
            currentTab = (FriendsTypes)tab.IconDataEntity!;
            refresh();
        };
        currentTab = neighbours.getFriendsPanelTabs().FirstOrDefault();
        Log.i($"GuiBottomPanelHome > _currentFriendTab {currentTab}", LogTag.NEIGHBOURS);
        _tabs.reloadPanelData([.. neighbours.getFriendsPanelTabs().Select(tab => (object)tab)]);
        _tabs.refreshPageContent();
        _tabs.objectsIcons![0].setSelected(true);
        GameEventManager.instance.onAllSocialFriednsLoaded += refresh;
        GameEventManager.instance.onNeighboursUpdated += refresh;
    }

    private static void openNeighbours() => showNeighbours(null);

    /// <summary>Where one meets others than those that are neighbours already.</summary>
    public static void findNeighbours() => showNeighbours(new() { ["tab"] = NeighboursWindowTabs.TAB_SEARCH });

    /// <summary>Elsewhere the window could do nothing.</summary>
    private static void showNeighbours(ParametersCollection? parameters) =>
        GameContext.uiContext.doAtHome(() => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.NeighboursWindow, parameters));

    // ---- what it shows ----

    public void refresh()
    {
        bool hasNetwork = GameContext.apiManager.socialPlatform != SocialPlatform.NONE;
        bool isForNeighbours = currentTab == FriendsTypes.Neighbours;
        // A platform of this kind counts as having neighbours even when there are none, so its tab
        // keeps the list and not the block that leads to the search.
        bool hasNeighbours = neighbours.gameNeighbours.Any() || GameContext.apiManager.platform is { isOnlyNoneSocialPlatform: true, isOnlyOneSocialPlatform: false };
        noFriendsBlock.active = !isForNeighbours && !hasNetwork;
        noNeighboursBlock.active = isForNeighbours && !hasNeighbours;
        // The two blocks differ: without neighbours the list disappears, without a network it
        // stays active but can't be scrolled.
        _friends.active = !noNeighboursBlock.active;
        _friends.scrollEnabled = !noFriendsBlock.active;
        // Empty places belong to the friends' tab with a network, and to the neighbours' tab when
        // there are neighbours and disableIDsFriendsAdding is off.
        bool withRoom = !noFriendsBlock.active && (!isForNeighbours || (hasNeighbours && !StaticConfig.disableIDsFriendsAdding));
        _friends.reloadPanelData(getItemsData(withRoom), currentTab);
        _friends.refreshPageContent();
        updateRequests();
    }

    /// <param name="withRoom">Empty places follow, at least one, so that the last page is full.</param>
    private List<FriendPanelIcon.Data> getItemsData(bool withRoom)
    {
        bool isNeighbour = currentTab == FriendsTypes.Neighbours;
        var users = isNeighbour ? neighbours.sortedNeighbours : neighbours.sortedSocialFriendsAndDidozo;
        // Fills up whole pages of 5: 7 users leave 5 - 2 = 3 places, 10 in all; 5 users leave 5 -
        // 0 = 5, a further page of empty places; no users give 5 as well.
        int room = withRoom ? FRIENDS_PANEL_ITEMS_COUNT - users.Count % FRIENDS_PANEL_ITEMS_COUNT : 0;
        return [.. users.Select(user => new FriendPanelIcon.Data(user, isNeighbour)), .. Enumerable.Range(0, room).Select(_ => new FriendPanelIcon.Data(null, isNeighbour))];
    }

    public void updateRequests()
    {
        int count = neighbours.waitingCount;
        _requests.show(count);
        _requestsWhileFolded.show(count);
    }

    // ---- folding ----

    public void open()
    {
        // A second tween on the same view would fight with the first over alpha and active states,
        // so a call while one runs is dropped.
        if (isMoving || isExpanded)
            return;
        // Listeners go first, while the strip is still folded, so that they can clear the room
        // before it shows.
        onOpening?.Invoke();
        refresh();
        (friendsExpanded.active, contractFriendsButton.active, expandFriendsButton.active) = (true, true, false);
        ZephTween.to(friendsExpanded, tween =>
        {
            float scale = tween.getTweenValue(0.85f, 1, ZephTween.EaseType.easeOutBack);
            friendsExpanded.setScale(scale, scale, 1);
            // easeOutBack runs past its end value before it settles; the scale may overshoot 1,
            // but the alpha is capped there.
            friendsExpanded.alpha = Math.Min(1, tween.getTweenValue(0.5f, 1, ZephTween.EaseType.easeOutBack));
        }, OPENING, () => (friendsContracted.active, expandFriendsButton.active) = (false, true));
    }

    public void close()
    {
        if (isMoving || !friendsExpanded.active)
            return;
        (friendsContracted.active, contractFriendsButton.active) = (true, false);
        // At the end the view is switched off and its alpha set back to 1, so that it isn't left
        // transparent for the next use; contractFriendsButton comes back for the same reason.
        ZephTween.to(friendsExpanded, tween => friendsExpanded.alpha = tween.getTweenValue(1, 0, ZephTween.EaseType.linear), CLOSING,
            () => (friendsExpanded.active, friendsExpanded.alpha, contractFriendsButton.active) = (false, 1, true));
        // Raised when the fade begins, while friendsExpanded is still active.
        onClosing?.Invoke();
    }

    /// <summary>Something else needs the room, also while it still unfolds.</summary>
    public void makeRoom()
    {
        if (!friendsExpanded.active)
            return;
        // close drops calls during a tween, so the running one has to end first. It may have
        // stopped at a scale in between, which close doesn't touch, and before its last step
        // turned expandFriendsButton on again; both are set here.
        ZephTween.killAllOf(friendsExpanded);
        friendsExpanded.setScale(1, 1, 1);
        expandFriendsButton.active = true;
        close();
    }

    /// <summary>
    /// GameEventManager is shared and would go on calling refresh on a strip that is gone; a tween
    /// still running would go on changing its view.
    /// </summary>
    public void destroy()
    {
        GameEventManager.instance.onAllSocialFriednsLoaded -= refresh;
        GameEventManager.instance.onNeighboursUpdated -= refresh;
        ZephTween.killAllOf(friendsExpanded);
    }
}
