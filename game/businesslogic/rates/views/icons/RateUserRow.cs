/*
 * Shared behaviour of a row that shows a player's place, level, name, score, avatar and rate
 * symbol. setup unpacks a RateUserItem into fields, and onRefresh hides the place marks and passes
 * the fields to draw, which fills the row. Subclasses provide the four text fields and may extend
 * draw. Avatar loading finishes later through callbacks, so the avatar mask stays hidden until a
 * picture has arrived.
 */
using engine.core.managers.rates;

namespace larkmoor.businesslogic.rates.views.icons;

/// <summary>A player with his place and his score.</summary>
public abstract class RateUserRow(string warningName) : GameItemIconBase
{
    private const float USER_AVATAR_WIDTH = 62;
    private const float USER_AVATAR_HEIGHT = 62;
    private const float RATE_SYMBOL_WIDTH = 63;
    private const float RATE_SYMBOL_HEIGHT = 62;
    /// <summary>
    /// The first score written in short form: 99,999 is printed in full, 100,000 goes through
    /// formatToShortForm.
    /// </summary>
    private const int SHORT_FROM = 100_000;

    [Element] private readonly IZephObject FirstPlaceImage = null!;
    [Element] private readonly IZephObject SecondPlaceImage = null!;
    [Element] private readonly IZephObject ThirdPlaceImage = null!;
    [Element] private readonly IZephObject UserAvatarMask = null!;
    [Element("UserAvatarMask/UserAvatarImageAnchor")] private readonly IZephObject _avatarAnchor = null!;
    [Element] private readonly IZephObject RateSymbolImageAnchor = null!;
    [Element] private readonly IZephObject VisitButton = null!;
    [Element] private readonly IZephObject OwnCard = null!;
    [Element] private readonly IZephObject NeighbourMark = null!;

    /// <summary>
    /// Filled together by setup and read by draw and visit; null until a RateUserItem has been
    /// passed.
    /// </summary>
    private GameUser? _user;
    private long _placeNumber;
    private RateItem? _rateItem;
    private ImageItem? _symbol;

    protected abstract ITextFieldZephObject place { get; }
    protected abstract ITextFieldZephObject level { get; }
    protected abstract ITextFieldZephObject fullName { get; }
    protected abstract ITextFieldZephObject score { get; }

    public override IZephObject imageHolder => _avatarAnchor;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        // Wired once here, while draw only switches visibility; the handler reads _user at the
        // click, so the button follows whatever player the row holds by then.
        ButtonHelper.setupButton(VisitButton, visit, GameContext.text["btnVisit"]);
    }

    public override void setup(object? data)
    {
        // The fields must be set before the base call, so that a refresh started from there would
        // already find the new player.
        if (data is RateUserItem line)
            (_user, _placeNumber, _rateItem) = (line.user, line.placeNumber, line.rateItem);
        else
            Log.w($"Invalid data passed to {warningName}.", LogTag.UI);
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Cleared first, so that a row without data shows neither a place nor a visit button; draw
        // turns the right ones on again.
        FirstPlaceImage.active = SecondPlaceImage.active = ThirdPlaceImage.active = place.active = VisitButton.active = false;
        if (_user is { } user && _rateItem is { } rate)
            draw(user, rate);
        else
            Log.w($"No data passed to {warningName}.", LogTag.UI);
        base.onRefresh();
    }

    /// <summary>
    /// Places 1 to 3 show a picture instead of a number, and from 4 on the number shows: place 2
    /// lights SecondPlaceImage alone, place 7 shows the text "7". A place of 0 or less shows none
    /// of the four. The player's own row gets OwnCard in place of the visit button.
    /// </summary>
    protected virtual void draw(GameUser user, RateItem rate)
    {
        (VisitButton.active, OwnCard.active, NeighbourMark.active) = (!user.isPlayer, user.isPlayer, user.isGameNeighbour || user.isSocialFriend);
        level.text = user.levelString;
        fullName.text = user.profile.fullName;
        (FirstPlaceImage.active, SecondPlaceImage.active, ThirdPlaceImage.active, place.active) = (_placeNumber == 1, _placeNumber == 2, _placeNumber == 3, _placeNumber > 3);
        place.text = $"{_placeNumber}";
        long points = rate.getTopUserScore(user);
        score.text = points < SHORT_FROM ? $"{points}" : NumberHelper.formatToShortForm(points);
        // Must be hidden before the load starts, since the success callback is what turns it on.
        UserAvatarMask.active = false;
        loadAvatar(user.profile);
        setTooltip(RateSymbolImageAnchor, rate.rateTooltipText, 1, align: Align.LowerLeft);
        ImageItem.show(ref _symbol, rate.rateSymbolUrl, RATE_SYMBOL_WIDTH, RATE_SYMBOL_HEIGHT, RateSymbolImageAnchor);
    }

    /// <summary>
    /// On failure it writes the default picture's address into the profile and calls itself again,
    /// so the second try reads the new address. When the address that failed is already the default
    /// one, it logs and stops, which keeps a missing default picture from being requested for ever.
    /// </summary>
    private void loadAvatar(SocialProfile profile) => loadImage(
        profile.photoUrl, USER_AVATAR_WIDTH, USER_AVATAR_HEIGHT, _ => UserAvatarMask.active = true, _ =>
        {
            if (profile.photoUrl?.Contains(SocialProfile.DEFAULT_AVATAR_PHOTO_URL, StringComparison.Ordinal) == true)
            {
                Log.w($"Unable to load avatar image for user {profile.socialUID}.", LogTag.UI);
                return;
            }
            profile.photoUrl = ResourcePaths.getUsersUrl(SocialProfile.DEFAULT_AVATAR_PHOTO_NAME);
            loadAvatar(profile);
        });

    private void visit()
    {
        // Opens another player's location; a row without a player, or with the current player,
        // does nothing.
        if (_user is { } user && user != GameContext.gameManager.userManager.player)
            GameContext.gameManager.locationManager.viewFriendLocation(user);
    }
}
