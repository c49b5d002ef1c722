/*
 * Shows a player from a rating as avatar and name. setup keeps the row and onRefresh draws it;
 * data of another type counts as no row and hides both.
 */
using engine.core.managers.rates;

namespace larkmoor.businesslogic.shootingrange.views.icons;

/// <summary>Somebody who has hit everything that there is.</summary>
public sealed class ShootingRangeTopIcon : GameItemIconBase
{
    [Element("Avatar")] private readonly IZephObject _avatar = null!;
    [Element("Avatar/AvatarImageMask/AnchorAvatar")] private readonly IZephObject _anchorAvatar = null!;
    [Element("Avatar/NoAvatar")] private readonly IZephObject _noAvatar = null!;
    [Element] private readonly ITextFieldZephObject TextName = null!;

    private RateUserItem? _row;

    public override IZephObject imageHolder => _anchorAvatar;

    public override void setup(object? data)
    {
        _row = data as RateUserItem;
        base.setup(data);
    }

    public override void onRefresh()
    {
        _avatar.active = TextName.active = _row != null;
        _noAvatar.active = false;
        // A row without a user keeps its avatar frame visible, but gets neither name nor photo,
        // and base.onRefresh is skipped.
        if (_row is not { user: { } user })
            return;
        // A missing or empty first name is replaced by a general text.
        TextName.text = user.profile?.firstName is { Length: > 0 } name ? name : GameContext.text["your_friend"];
        // The tutor's photo isn't loaded here.
        if (!user.isTutor)
            loadImage(user.profile?.photoUrl, _anchorAvatar.width, _anchorAvatar.height, static photo => photo.view.enable = false);
        base.onRefresh();
    }
}
