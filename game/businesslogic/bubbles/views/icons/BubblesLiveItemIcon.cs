/*
 * Shows one of two pictures, a life or its empty place; only a boxed true counts as a life, so
 * null or other data shows the empty place.
 */
namespace larkmoor.businesslogic.bubbles.views.icons;

/// <summary>A life, or the place of one.</summary>
public sealed class BubblesLiveItemIcon : GameItemIconBase
{
    [Element("LiveIcon")] private readonly IZephObject _liveIcon = null!;
    [Element("NoLiveIcon")] private readonly IZephObject _noLiveIcon = null!;

    public override void onRefresh()
    {
        bool isAvailable = IconDataEntity is true;
        (_liveIcon.active, _noLiveIcon.active) = (isAvailable, !isAvailable);
        base.onRefresh();
    }
}
