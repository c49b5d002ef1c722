/*
 * Draws one card for a person and offers the actions that fit his relation to the player, such as
 * add, cancel, accept, reject, visit and remove. The panel's data reaches setup, which keeps
 * either a FriendRequest together with its friend or a plain GameUser, and onRefresh works out
 * from these two fields which buttons show. The click handlers are attached in initResourcesIcon
 * and read the fields at the moment of the click, so they act on whoever the card shows by then.
 */
using engine.core.managers.notify;
using larkmoor.businesslogic.neighbors.controllers;

namespace larkmoor.businesslogic.neighbors.views.icons;

/// <summary>Somebody, and what can be done about being his neighbour.</summary>
public sealed class NeighboursWindowIcon : GameItemIconBase
{
    public const float WIDTH = 429;
    public const float HEIGHT = 135;

    [Element] private readonly ITextFieldZephObject TextName = null!;
    [Element] private readonly ITextFieldZephObject TextLevel = null!;
    [Element] private readonly IZephObject ButtonRedSmall = null!;
    [Element] private readonly IZephObject ButtonRedLarge = null!;
    [Element] private readonly IZephObject ButtonX = null!;
    [Element] private readonly IZephObject ButtonGreen = null!;
    [Element] private readonly IZephObject ButtonCyan = null!;
    [Element] private readonly IZephObject ButtonCyan2 = null!;
    [Element] private readonly IZephObject ButtonGrey = null!;
    [Element] private readonly IZephObject ButtonInfo = null!;
    [Element("InactiveIcon")] private readonly IZephObject _inactiveIconView = null!;
    [Element("Avatar/AvatarImageMask/AnchorAvatar")] private readonly PictureSlot AnchorPhoto = null!;
    [Element("Wish")] private readonly ItemCell _wish = null!;

    private GameUser? _user;

    /// <summary>He is a neighbour already, and would like to have something.</summary>
    private FriendRequest? _request;

    protected override PictureSlot picture => AnchorPhoto;
    public override IZephObject? onMouseOverObject => null;

    private static LarkmoorNeighborsManager manager => LarkmoorNeighborsManager.instance;
    /// <summary>
    /// Falls back to an empty string when there is no user or he has no shortID, so the manager's
    /// methods get a string and not null.
    /// </summary>
    private string number => _user?.shortID ?? "";

    protected override void initResourcesIcon()
    {
        setup(ButtonX, () => askToRemove(_user!));
        setup(ButtonCyan2, () => GameContext.gameManager.locationManager.viewFriendLocation(_user!), "btnVisit");
        setup(ButtonRedLarge, () => manager.cancelNeighbourhoodRequest(number), "btnCancel");
        setup(ButtonRedSmall, () => answer(static request => request.discard(), manager.rejectNeighbourhoodRequest), "btnReject");
        setup(ButtonGreen, () => answer(static request => request.accept(), manager.acceptNeighbourhoodRequest), "btnAccept");
        // Calls the same manager method as the green button. The empty first callback is for a
        // FriendRequest, but onRefresh counts such a request as having room and so keeps the grey
        // button hidden for it.
        setup(ButtonGrey, () => answer(static _ => { }, manager.acceptNeighbourhoodRequest), "btnAccept");
        ButtonGrey.showReady(false);
        setup(ButtonCyan, () => manager.sendNeighbourhoodRequest(number), "btnAdd");
        ButtonHelper.setupButton(ButtonInfo, () => GameContext.gameManager.unionManager?.openUserInfoWindow(_user!), "i");

        static void setup(IZephObject button, Action onClick, string? label = null) =>
            ButtonHelper.setupButton(button, onClick, label is null ? null : GameContext.text[label]);
    }

    /// <summary>While the player thinks about it the card may come to show somebody else.</summary>
    private static void askToRemove(GameUser neighbour) => GameContext.uiContext.askAreYouSure(
        StringHelper.TryFormat(GameContext.text["shure_remove_neighbor"], neighbour.fullName), () => manager.removeNeighbour(neighbour.shortID ?? ""));

    /// <summary>Elsewhere nobody decides whom he lives beside.</summary>
    private void answer(Action<FriendRequest> toRequest, Action<string> toNeighbour)
    {
        // The check comes before either kind of answer, and a missing sceneOwner fails it too and
        // ends in the message.
        if (GameContext.gameManager.userManager.sceneOwner is not { isPlayer: true })
            GameContext.uiContext.showMessage(GameContext.text["impossibleToProcessFriendRequestText"]);
        else if (_request != null)
            toRequest(_request);
        else
            toNeighbour(number);
    }

    public override void setup(object? data)
    {
        // The request must be read first, because the user is taken from it when there is one.
        // Data of another type leaves both fields null, and onRefresh then hides the card.
        _request = data as FriendRequest;
        _user = _request?.friend ?? data as GameUser;
        base.setup(data);
    }

    public override void onRefresh()
    {
        loadedView!.active = _user != null;
        if (_user is { } user)
        {
            AnchorPhoto.showFace(user);
            (TextLevel.text, TextName.text) = (user.levelString, user.fullName);
            // A FriendRequest overrides the rest: its sender isn't treated as a neighbour here, so
            // visit and remove stay hidden, and it needs no free place. With a full list, a
            // FriendRequest still shows green and small red, while a plain user who has asked
            // shows grey and small red.
            bool wishes = _request != null, isNeighbour = user.isGameNeighbour && !wishes, hasRoom = manager.canAddNeighbour || wishes;
            bool asks = user.neighbourhoodRequestReceived || wishes, isAsked = user.neighbourhoodRequestSent;
            _wish.active = wishes;
            _wish.show(_request?.item);
            ButtonHelper.setupButtonLabel(ButtonGreen, GameContext.text[wishes ? "btnCompliment" : "btnAccept"]);
            ButtonX.active = isNeighbour;
            ButtonCyan2.active = isNeighbour;
            ButtonRedLarge.active = isAsked;
            ButtonRedSmall.active = asks;
            (ButtonGreen.active, ButtonGrey.active) = (asks && hasRoom, asks && !hasRoom);
            // Adding is offered only to somebody with no tie to the player yet, and only while
            // there is room. A stranger met with a full list gets neither this button nor a grey
            // one.
            ButtonCyan.active = !asks && !isAsked && !isNeighbour && hasRoom;
            // Reads the state that the line before has just given to ButtonCyan, so the two must
            // stay in this order.
            ButtonInfo.active = (ButtonCyan.active || isNeighbour) && GameContext.gameManager.unionManager != null;
            _inactiveIconView.active = !user.isActivePlayer;
        }
        base.onRefresh();
    }

    /// <summary>
    /// Name, shortID and socialUID go to isNamed as one string, so the same search text can find a
    /// person by any of them. Data that isn't a GameUser never matches.
    /// </summary>
    public override bool onFilter(string text, object? data) => data is GameUser user
        && LanguageHelper.isNamed(text, $"{user.fullName}{user.shortID}{user.profile.socialUID}");
}
