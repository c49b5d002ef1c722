/*
 * Shows a clan with its emblem, summary and members, and lets the player join it or ask to. The
 * clan comes through the parameters and is kept in _union; onRefreshWindow draws it or the
 * not-found notice, and showJoinButtons picks the buttons. Both join buttons pass through
 * isRefused and end in sendRequest, which tells the manager whether the clan is full or closed and
 * then closes the window.
 */
using larkmoor.businesslogic.unions.views.icons;
using larkmoor.businesslogic.unions.views.parts;

namespace larkmoor.businesslogic.unions.views;

/// <summary>A clan that one looks at, and may want to join.</summary>
public sealed class UnionInfoWindow : UIWindow
{
    private const int HELP_LINES = 3;

    [Element] private readonly ITextFieldZephObject Title = null!;
    [Element] private readonly IZephObject RightTopButtonsContainer = null!;
    [Element("RightTopButtonsContainer/HelpButton")] private readonly IZephObject HelpButton = null!;
    [Element("RightTopButtonsContainer/CloseButton")] private readonly IZephObject CloseButton = null!;
    [Element] private readonly IZephObject UnionInfoContainer = null!;
    /// <summary>
    /// Bound to the same container as the summary, so two views work on one element.
    /// </summary>
    [Element("UnionInfoContainer")] private readonly UnionEmblemView _emblem = null!;
    [Element("UnionInfoContainer")] private readonly UnionSummaryView _summary = null!;
    [Element("UnionInfoContainer/SendRequestButton")] private readonly IZephObject SendRequestButton = null!;
    [Element("UnionInfoContainer/DisableSendRequestButton")] private readonly IZephObject DisableSendRequestButton = null!;
    [Element("UnionInfoContainer/EnterButton")] private readonly IZephObject EnterButton = null!;
    [Element("UnionInfoContainer/DisableEnterButton")] private readonly IZephObject DisableEnterButton = null!;
    [Element("UnionInfoContainer/UnionMembersListAnchor")] private readonly IZephObject UnionMembersListAnchor = null!;
    [Element("UnionInfoContainer/UnionMembersListTopArrow")] private readonly IZephObject UnionMembersListTopArrow = null!;
    [Element("UnionInfoContainer/UnionMembersListBottomArrow")] private readonly IZephObject UnionMembersListBottomArrow = null!;
    [Element] private readonly IZephObject NotFoundContainer = null!;
    [Element("NotFoundContainer/NotFoundText")] private readonly ITextFieldZephObject NotFoundText = null!;

    private UnionList _unionMembersList = null!;
    private Union? _union;

    public override bool needCloseWindowOnShadowClick => true;

    private static UnionManager manager => GameContext.gameManager.unionManager!;
    private static engine.core.social.GameUser player => GameContext.gameManager.userManager.player;
    /// <summary>
    /// Needs a clan in _union. The click handlers can rely on one, as their buttons lie in
    /// UnionInfoContainer, which is inactive without a clan.
    /// </summary>
    private bool isOwn => _union!.uniqUnionID == player.uniqUnionID;

    protected override void initWindowResources()
    {
        Title.text = GameContext.text["hudUnions"];
        _summary.explain();
        NotFoundText.text = GameContext.text["unionWasNotFounded"];
        _unionMembersList = new(
            this, typeof(UnionMembersListItemIcon), Orientation.Vertical, UnionInfoWindowPart.UNION_MEMBERS_LIST, UnionInfoWindowPart.UNION_MEMBERS_LIST_ICON_SIZE, UnionMembersListAnchor,
            UnionMembersListTopArrow, UnionMembersListBottomArrow);
        // The keys run from unionInfoWindowHelpText1 to unionInfoWindowHelpText3; a further line
        // needs its text and a higher HELP_LINES.
        ButtonHelper.setupButton(HelpButton, () => LarkmoorWindowProvider.instance.showDidozoDialogWindow(
            [.. Enumerable.Range(1, HELP_LINES).Select(line => GameContext.text[$"unionInfoWindowHelpText{line}"])]));
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(SendRequestButton, sendRequestButtonClickHandler, GameContext.text["btnConnectWithRequest"]);
        // The disabled twins carry the same caption but no handler; showJoinButtons shows them
        // where the player may not join.
        ButtonHelper.setupButton(DisableSendRequestButton, null, GameContext.text["btnConnectWithRequest"]);
        ButtonHelper.setupButton(EnterButton, enterButtonClickHandler, GameContext.text["btnConnect"]);
        ButtonHelper.setupButton(DisableEnterButton, null, GameContext.text["btnConnect"]);
        DisableSendRequestButton.showReady(false);
        DisableEnterButton.showReady(false);
        screenFrame.pin(RightTopButtonsContainer, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without the key the clan from the last showing stays. A key whose value is null or of
        // another type gives null, and with it the not-found notice.
        if (parameters?.ContainsKey("union") == true)
            _union = parameters["union"] as Union;
    }

    protected override void onRefreshWindow()
    {
        UnionInfoContainer.active = _union != null;
        NotFoundContainer.active = _union is null;
        if (_union is not { } union)
            return;
        // The summary gets the count of this same list, so its number agrees with the members
        // shown below.
        var members = union.unionActiveUsers;
        _emblem.show(union.emblem);
        _summary.show(union, members.Count);
        showJoinButtons(union);
        _unionMembersList.show(members.ConvertAll(member => new UnionMembersListItemData(member, union)), of: union);
    }

    private void showJoinButtons(Union union)
    {
        // With a minimum level of 10, a player of level 12 gets the request button for another's
        // closed clan and the enter button for an open one with free places; at level 8 both give
        // the disabled twins. The player's own closed clan is barred whatever the level.
        bool isTooLow = player.level < union.unionMemberMinLevel, isClosed = union.isClosedUnion, isBarred = isTooLow || (isClosed && isOwn);
        SendRequestButton.active = !isBarred && (isClosed || union.isFullUnion);
        DisableSendRequestButton.active = isClosed && isBarred;
        EnterButton.active = !isClosed && !isTooLow;
        DisableEnterButton.active = !isClosed && isTooLow;
    }

    private void sendRequestButtonClickHandler()
    {
        if (isRefused())
            return;
        // A clan already among the manager's requests gives a message instead of a second request.
        // Otherwise the player is asked to confirm, which the enter button does not do.
        if (manager.unionsRequests.ContainsKey(_union!.uniqUnionID))
            GameContext.uiContext.showMessage(GameContext.text["unionAlreadySendRequestMsg"]);
        else
            GameContext.uiContext.askAreYouSure(StringHelper.TryFormat(GameContext.text["unionConnectAsRequestSure"], _union.unionName), sendRequest);
    }

    private void enterButtonClickHandler()
    {
        if (!isRefused())
            sendRequest();
    }

    /// <summary>Nobody is in two clans.</summary>
    private bool isRefused()
    {
        // The own clan is tested first, since its member has a clan too and would get the less
        // exact message. The reason is shown here, so callers only have to stop.
        string? reason = isOwn ? "isYourUnionMsg" : player.hasUnion ? "unionAlreadyConnectedMsg" : null;
        if (reason != null)
            GameContext.uiContext.showMessage(GameContext.text[reason]);
        return reason != null;
    }

    private void sendRequest()
    {
        manager.sendConnect(_union!.unionCreatorId, _union.unionId, _union.isFullUnion || _union.isClosedUnion);
        closeWindow();
    }
}
