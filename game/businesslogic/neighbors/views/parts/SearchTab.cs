/*
 * Lets the player ask somebody by number, copy his own number, and choose among suggested players.
 * A refresh draws the manager's list and may start a reload; when the event for new suggestions
 * comes, onInvitablePlayersLoaded draws what is present. Both ways go through show, which also
 * restarts the countdown that tick carries on. Apart from this, accentOnItem waits frame by frame
 * for the card of one player and points an arrow at it. The countdown and the frame listener both
 * end when the tab leaves the scene.
 */
using larkmoor.businesslogic.neighbors.controllers;
using larkmoor.businesslogic.neighbors.views.icons;

namespace larkmoor.businesslogic.neighbors.views.parts;

/// <summary>Finding neighbours: by their number, or among those who are suggested.</summary>
public sealed class SearchTab : WindowPart
{
    private const int JAPANESE_TITLE = 32;
    private const int JAPANESE_DESCRIPTION = 18;
    private const float HIGHLIGHT = 0.05f;
    private const float ARROW_TIME = 1.5f;

    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly ITextFieldZephObject TextInputIdDescription = null!;
    [Element] private readonly ITextFieldZephObject TextYourIdDescription = null!;
    [Element] private readonly ITextFieldZephObject TextCheckbox = null!;
    [Element] private readonly ITextFieldZephObject TextNextRefreshIn = null!;
    [Element] private readonly ITextFieldZephObject TextTimer = null!;
    [Element] private readonly ITextFieldZephObject TextNothing = null!;
    [Element] private readonly IZephObject ButtonSearch = null!;
    [Element] private readonly IZephObject ButtonCopy = null!;
    [Element] private readonly PriceLabel ButtonBuy = null!;
    [Element] private readonly IZephObject TimerBlock = null!;
    [Element] private readonly IZephObject AnchorItems = null!;
    [Element] private readonly IZephObject CheckBoxDoNotInvite = null!;
    [Element("TextPlaceholder")] private readonly ITextFieldZephObject InputIdPlaceHolder = null!;
    [Element("TextInput")] private readonly ITextFieldZephObject InputIdText = null!;
    [Element("ButtonClear")] private readonly IZephObject InputIdClearButton = null!;
    [Element] private readonly ITextFieldZephObject TextYourId = null!;
    [Element] private readonly ITextFieldZephObject TextYourName = null!;
    [Element] private readonly IZephObject ButtonChangeName = null!;

    private readonly ScrollablePanelBase _searchPanel;
    private readonly Checkbox _doNotSuggestMeCheckbox;
    private readonly TextInput fieldInputID;
    private readonly PointArrow _arrow = new();
    /// <summary>
    /// A count of its own, taken from the manager's timer in setTimer and lowered by one in tick,
    /// which doesn't look at that timer again.
    /// </summary>
    private long _secondsUntilReloadInvitables;
    /// <summary>
    /// The player whose card is to be pointed at, or null when no search for a card is going on.
    /// </summary>
    private string? _socialUID;

    private static LarkmoorNeighborsManager manager => LarkmoorNeighborsManager.instance;
    private static GameUser player => GameContext.gameManager.userManager.player;

    public SearchTab(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        UIAlignHelper.changeFontSizeForJapaneseLanguage(TextTitle, JAPANESE_TITLE);
        UIAlignHelper.changeFontSizeForJapaneseLanguage(TextInputIdDescription, JAPANESE_DESCRIPTION);
        UIAlignHelper.changeFontSizeForJapaneseLanguage(TextYourIdDescription, JAPANESE_DESCRIPTION);
        _searchPanel = new ScrollablePanelBase(this, new Table(3, 1));
        _searchPanel.place<NeighboursWindowIcon>(
            AnchorItems, new Vec2(NeighboursWindowIcon.WIDTH, NeighboursWindowIcon.HEIGHT), new Vec2(0, NeighboursWindowIcon.HEIGHT - 1));
        _doNotSuggestMeCheckbox = new Checkbox(CheckBoxDoNotInvite, false, HIGHLIGHT);
        // The box says the opposite of canBeInvited, so equal values mean that the player has
        // changed it. If he can be invited and ticks the box, both are true and the status is set
        // to false. When onRefresh sets the box from the player, the two differ and no request
        // goes out.
        _doNotSuggestMeCheckbox.onValueChanged += value =>
        {
            if (player.canBeInvited == value)
                manager.setInvitableStatus(!value);
        };
        TextInputIdDescription.text = GameContext.text["nw_input_id"];
        TextYourIdDescription.text = GameContext.text["nw_your_id"];
        TextCheckbox.text = GameContext.text["nw_do_not_suggest_me"];
        TextNextRefreshIn.text = GameContext.text["time_to_reload_invitable"];
        InputIdPlaceHolder.text = GameContext.text["nw_enter_id_placeholder"];
        (TextYourId.input, TextYourId.readOnly) = (true, true);
        parent.setTooltip(TextTimer, GameContext.text["time_to_reload_invitable"], Align.UpperLeft);
        parent.setTooltip(ButtonCopy, GameContext.text["copy"], Align.UpperLeft);
        parent.setTooltip(ButtonSearch, GameContext.text["send_request"], Align.UpperLeft);
        parent.setTooltip(ButtonBuy.view, GameContext.text["reload_invitable_now"], Align.UpperLeft);
        fieldInputID = new TextInput(InputIdText, InputIdPlaceHolder, InputIdClearButton);
        fieldInputID.onEnter += OnSubmitID;
        ButtonHelper.setupButton(ButtonSearch, () => OnSubmitID(fieldInputID.text), GameContext.text["btnAdd"]);
        ButtonHelper.setupButton(ButtonCopy, onCopyClick);
        ButtonHelper.setupButton(ButtonChangeName, static () => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.NameAndGenderWindow), GameContext.text["change"]);
        ButtonHelper.setupButton(ButtonBuy.view, () => manager.speedupInvitableRefresh(null));
        ButtonCopy.active = GameContext.apiManager.socialPlatform is SocialPlatform.NONE or SocialPlatform.LOCAL;
        GameEventManager.instance.onInvitablePlayersUpdated += onInvitablePlayersLoaded;
    }

    public override void initResources()
    {
        ButtonBuy.show(ObjectManager.getMetaByName("gold"), manager.speedUpCost);
        TextYourId.text = player.shortID ?? "";
    }

    public override void onRefresh()
    {
        // A hidden tab stops here, so it neither draws nor starts a reload of suggestions.
        if (!active)
            return;
        TextYourName.text = $"{GameContext.text["settingsYourName"]}: {player.profile.fullName}"; // strangers who search see it
        // Only a timer that exists but is undefined starts a reload; without a timer nothing is
        // asked for here.
        if (manager.timer is { isUndefined: true })
            manager.reloadInvitablePlayers();
        _doNotSuggestMeCheckbox.value = !player.canBeInvited;
        show(manager.invitablePlayers);
        bool hasRoom = manager.canAddNeighbour;
        manager.lookForOthers();
        TextTitle.text = GameContext.text[hasRoom ? "nw_add_neighbours" : "nw_limit_reached"];
        // The field is locked together with the button, because Enter in the field leads to the
        // same OnSubmitID.
        ButtonSearch.active = fieldInputID.enabled = hasRoom;
    }

    /// <summary>Only what there is: whoever asked for more here would ask for ever while the network is gone.</summary>
    private void onInvitablePlayersLoaded() => show(manager.presentInvitablePlayers);

    /// <summary>
    /// Draws any list of suggestions, whether from a refresh or from the event. If five players are
    /// suggested and all still have level 0, none is shown and TextNothing appears.
    /// </summary>
    private void show(IReadOnlyList<GameUser> suggested)
    {
        // The list has only their numbers. Who they are comes with the next answer.
        var known = suggested.Where(user => user.level > 0).ToList();
        _searchPanel.reloadPanelData(known);
        _searchPanel.refreshPageContent();
        TextNothing.active = known.Count == 0;
        ButtonBuy.view.active = manager.canSuggestOthers;
        // Only a list that has come can say that nobody is looking.
        TextNothing.text = GameContext.text[manager.isWaitServerData || !manager.noInvitablePlayersAvailable ? "uiLoadingGameData" : "have_no_invitables"];
        setTimer();
    }

    // ---- how long these are suggested ----

    private void setTimer()
    {
        // Set before the early return, so the block is also right when there is no timer or the
        // tab is off the scene. Otherwise tick sets it again with the remaining time taken into
        // account.
        TimerBlock.active = !manager.noInvitablePlayersAvailable;
        // Off the scene no tick is registered, since onRemoveFromScene, which would take it away,
        // has already run or is still to come with the next showing.
        if (manager.timer is not { } timer || !onScene)
            return;
        // Each call of show comes through here, so the handler is removed before it is added.
        // Without that, repeated refreshes could register it several times and the seconds would
        // run too fast.
        GlobalCountDownTimer.instance.removeMeFromTick(TimerBlock, onTickHandler);
        GlobalCountDownTimer.instance.addMeOnTick(TimerBlock, onTickHandler);
        _secondsUntilReloadInvitables = timer.evalSecondsToFinish;
        // Fills the text at once instead of waiting for the next tick. This call already takes one
        // off, so 90 seconds left are first shown as 89.
        tick();
    }

    private void onTickHandler(GameFrameTimer timer) => tick();

    private void tick()
    {
        // The count may go below zero while ticks continue. The text is held at 0 for that reason,
        // and the block is hidden as soon as less than 1 is left.
        _secondsUntilReloadInvitables--;
        TimerBlock.active = _secondsUntilReloadInvitables >= 1 && !manager.noInvitablePlayersAvailable;
        TextTimer.text = Date.getFormattedTimeTickString(Math.Max(_secondsUntilReloadInvitables, 0), DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
    }

    protected override void onRemoveFromScene()
    {
        GlobalCountDownTimer.instance.removeMeFromTick(TimerBlock, onTickHandler);
        // The frame listener hangs on the shared framesListener and not on this tab, so it would
        // go on being called if it weren't removed here.
        stopSearching();
        base.onRemoveFromScene();
    }

    // ---- by number ----

    private void OnSubmitID(string text)
    {
        // While an answer is awaited the typed text is left in place, so the player can submit it
        // again afterwards.
        if (text.Length == 0 || manager.isWaitServerData)
            return;
        // Covers both reading the number and sending the request. A FormatException or
        // ArgumentException from either is told to the player as nobody found; other exceptions
        // pass on.
        try
        {
            manager.sendNeighbourhoodRequest(GameContext.text.typedNumber(text));
            fieldInputID.clear(); // whatever came of it, the next number isn't typed behind it
        }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            logger.warn("Invalid farm id entered");
            fieldInputID.clear();
            GameContext.uiContext.showSingleNotification(GameContext.text["player_not_found"]);
        }
    }

    private static void onCopyClick()
    {
        GameContext.clipboard.value = player.shortID ?? "";
        GameContext.uiContext.showMessage(GameContext.text["copied"]);
    }

    // ---- pointing at one of them ----

    public void accentOnItem(string? socialUID)
    {
        // A later call replaces the player who is looked for. Removing the listener before adding
        // it keeps a single subscription however often this is called.
        _socialUID = socialUID;
        GameContext.framesListener.onUpdate -= iconsLoadedListener;
        GameContext.framesListener.onUpdate += iconsLoadedListener;
    }

    private void iconsLoadedListener(float seconds)
    {
        // The search is given up in the first frame in which the tab is inactive, so the tab has
        // to be active by the time the listener runs.
        if (string.IsNullOrEmpty(_socialUID) || !active)
        {
            stopSearching();
            return;
        }
        // If no card fits, the listener stays and tries again in the next frame, because the
        // suggestions may still be loading. A card counts only when it is initialized and visible,
        // so the arrow has something to point at.
        if (_searchPanel.objectsIcons!.Find(icon => icon is { initialized: true, visible: true } && (icon.IconDataEntity as GameUser)?.profile.socialUID == _socialUID) is not { } found)
            return;
        // Ends the search before the arrow is shown, so the next frame doesn't show it again.
        stopSearching();
        _arrow.showOnToDisplayElement(found.imageHolder, AlignPointArrow.Left, parent: movie);
        TimerHelper.setTimeout(_arrow.hide, ARROW_TIME, 1);
    }

    private void stopSearching()
    {
        _socialUID = null;
        GameContext.framesListener.onUpdate -= iconsLoadedListener;
    }
}
