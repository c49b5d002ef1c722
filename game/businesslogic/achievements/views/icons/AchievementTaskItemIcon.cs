/*
 * Shows one medal with its picture and, as a tooltip, the title of its task. The height at which
 * it stands depends on the medal's state.
 */
using engine.core.managers.achievements.uidata;

namespace larkmoor.businesslogic.achievements.views.icons;

/// <summary>A medal in the row of an achievement.</summary>
public sealed class AchievementTaskItemIcon : GameItemIconBase
{
    /// <summary>Medals that are larger than the others stand a little lower.</summary>
    private const float BIG_ICON_SHIFT_Y = -3;

    [Element] private readonly IZephObject ImageAnchor = null!;

    public override IZephObject imageHolder => ImageAnchor;
    public AchievementTaskIconData? data => IconDataEntity as AchievementTaskIconData;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        // The title is given as a function, since the icon may not have a medal yet and can get
        // another one later.
        setTooltip(ImageAnchor, () => data?.task.taskTitle ?? "", align: Align.UpperRight);
    }

    public override void onRefresh()
    {
        // Without a medal the base refresh is skipped, too.
        if (data is not { } medal)
            return;
        loadImage(medal.iconImagePath, medal.iconImageWidth, medal.iconImageHeight);
        base.onRefresh();
        // Set in both cases, so an icon that is used again doesn't keep the shift of its former
        // medal. The two simple states stand at 0, the others at -3.
        view.y = medal.state is AchievementTaskIconDataState.COMPLETED_SIMPLE or AchievementTaskIconDataState.DISABLED_SIMPLE ? 0 : BIG_ICON_SHIFT_Y;
    }
}
