/*
 * Draws one step of the row in AdmobCinemaWindow. setup takes the state from the data, and
 * onRefresh turns the state and the place in the row into the one view that is shown, with a
 * number where it fits.
 */
using engine.core.managers.ads;

namespace larkmoor.businesslogic.ads.views.icons;

/// <summary>A step on the way to the bonus, which is the last one.</summary>
public sealed class AdmobCinemaWindowTabIcon : GameItemIconBase
{
    /// <summary>
    /// Must match the ICON_STATE constants of AdmobCinemaWindow, which come in as plain numbers.
    /// </summary>
    public const int STATE_LOCKED = 0;
    public const int STATE_ACTIVE = 1;
    public const int STATE_DONE = 2;

    [Element("Done")] private readonly IZephObject _doneView = null!;
    [Element("Active")] private readonly IZephObject _activeView = null!;
    [Element("ActiveOver")] private readonly IZephObject _activeOverView = null!;
    [Element("Locked")] private readonly IZephObject _lockedView = null!;
    [Element("LockedOver")] private readonly IZephObject _lockedOverView = null!;
    [Element("FirstDone")] private readonly IZephObject _firstDoneView = null!;
    [Element("FirstActive")] private readonly IZephObject _firstActiveView = null!;
    [Element("FirstActiveOver")] private readonly IZephObject _firstActiveOverView = null!;
    [Element("LastActive")] private readonly IZephObject _lastActiveView = null!;
    [Element("LastLocked")] private readonly IZephObject _lastLockedView = null!;

    private int _state;

    /// <summary>
    /// Indexes begin at 0 and the bonus follows the films, so its index equals their number: after
    /// 4 films, it would be 4.
    /// </summary>
    public bool isLastIconIndex => iconIndex == RewardedVideoManager.NUMBER_VIDEOS_BEFORE_REWARD;

    public override void setup(object? data)
    {
        // Set before the base's setup, so the state is in place for whatever that does. Data that
        // isn't an int counts as locked.
        _state = data is int state ? state : STATE_LOCKED;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // An icon can be refreshed with another state, so the view shown before must go first.
        foreach (var view in (IZephObject[])
        [
            _doneView, _activeView, _activeOverView, _lockedView, _lockedOverView, _firstDoneView, _firstActiveView, _firstActiveOverView, _lastActiveView, _lastLockedView,
        ])
            view.active = false;
        bool isFirst = iconIndex == 0;
        // First and last places have views of their own, though not for each state: a finished
        // last step uses the common done view, and a locked first step the common locked one.
        var current = _state switch
        {
            STATE_DONE => isFirst ? _firstDoneView : _doneView,
            STATE_ACTIVE => isLastIconIndex ? _lastActiveView : isFirst ? _firstActiveView : _activeView,
            _ => isLastIconIndex ? _lastLockedView : _lockedView,
        };
        // Steps are counted from 1 for the player, so index 0 reads 1. Finished steps and the
        // bonus get no number, and a view without a Text child is left alone.
        if (!isLastIconIndex && _state != STATE_DONE && current.findChildByName("Text") is ITextFieldZephObject number)
            number.text = (iconIndex + 1).ToString(CultureInfo.InvariantCulture);
        current.active = true;
        base.onRefresh();
    }
}
