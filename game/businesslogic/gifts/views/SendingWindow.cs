using engine.core.managers.gift;

namespace larkmoor.businesslogic.gifts.views;

/// <summary>Something that can be sent, and all who could get it. A click on one of them sends it.</summary>
public abstract class SendingWindow : UIWindow
{
    [Element("title_text")] private readonly ITextFieldZephObject windowTitle = null!;
    [Element("wnd_description_text")] protected readonly ITextFieldZephObject windowDescriptionText = null!;
    [Element("close_button")] private readonly IZephObject closeButton = null!;
    [Element("text_input/TextInput")] private readonly ITextFieldZephObject textInput = null!;
    [Element("text_input/TextPlaceholder")] private readonly ITextFieldZephObject textPlaceHolder = null!;
    [Element("text_input/ButtonClear")] private readonly IZephObject buttonClear = null!;
    [Element("panel_anchor")] private readonly IZephObject friendsPanelAnchor = null!;
    [Element("left_arrow")] private readonly IZephObject leftArrow = null!;
    [Element("right_arrow")] private readonly IZephObject rightArrow = null!;

    protected InfiniteScrollablePanelBase friendsPanel { get; private set; } = null!;

    /// <summary>For whom it was opened; none when the player chooses.</summary>
    protected GameUser? user { get; set; }

    /// <summary>It goes to the player's clan rather than to his neighbours.</summary>
    protected bool isOpenFromUnion { get; private set; }

    protected void makeFriendsPanel(string titleKey, Type iconType, int scrollItems, int columns = 3, string searchKey = "UISearchWatermark")
    {
        windowTitle.text = GameContext.text[titleKey];
        textPlaceHolder.text = GameContext.text[searchKey];
        ButtonHelper.setupButton(closeButton, closeWindowHandler);
        friendsPanel = new(this, iconType, Orientation.Vertical, new Table(3, columns), scrollItems, new Vec2(0, 0), new Vec2(220, 120));
        friendsPanel.attachPanel(friendsPanelAnchor);
        friendsPanel.attachArrows(leftArrow, rightArrow);
        friendsPanel.applySearchMovie(new TextInput(textInput, textPlaceHolder, buttonClear));
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        isOpenFromUnion = parameters?.Get("isOpenFromUnion", isOpenFromUnion) ?? isOpenFromUnion;
        user = parameters?.GetValueOrDefault("user") as GameUser;
    }

    /// <summary>Before the neighbours there is a place that invites another one.</summary>
    protected List<GameUser?> getFriends(Func<GameUser, bool>? fits = null)
    {
        var friends = isOpenFromUnion ? GiftManager.unionMembers : GameContext.gameManager.neighborsManager.realNeighbours;
        return [.. isOpenFromUnion ? [] : (GameUser?[])[null], .. fits is null ? friends : friends.Where(fits)];
    }

    /// <param name="friends">To choose from.</param>
    /// <param name="gift">Where it is fixed: for another one the player looks from the start again.</param>
    protected void showFriends(IReadOnlyList<object?> friends, ItemMeta? gift = null)
    {
        friendsPanel.reloadPanelData(friends, (isOpenFromUnion, gift));
        friendsPanel.refreshPageContent();
    }

    /// <summary>When everybody has had something today, the list would be empty without a word.</summary>
    protected void showAllSent(IZephObject word, Predicate<GameUser> isServed)
    {
        var everybody = getFriends().OfType<GameUser>().ToList();
        word.active = everybody.Count > 0 && everybody.TrueForAll(isServed);
    }

    protected void searchUser() => friendsPanel.applySearchMovieText(user?.fullName ?? "");
}
