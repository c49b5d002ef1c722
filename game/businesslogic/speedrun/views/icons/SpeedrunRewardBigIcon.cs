/*
 * Draws one prize of the selected stage from its RewardData, with picture, name, quantity such as
 * x5 and a tooltip, each time it is refreshed.
 */
namespace larkmoor.businesslogic.speedrun.views.icons;

/// <summary>One thing that a stage of a race brings.</summary>
public sealed class SpeedrunRewardBigIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 100;

    [Element] private readonly IZephObject ImageAnchorView = null!;
    [Element] private readonly ITextFieldZephObject ItemNameTextView = null!;
    [Element] private readonly ITextFieldZephObject ItemQuantityTextView = null!;
    [Element] private readonly IZephObject IconDoneView = null!;

    public override string resourceClass => "SpeedrunBigRewardIcon";
    public override IZephObject imageHolder => ImageAnchorView;

    public override void onRefresh()
    {
        // With no data, or data of another type, the icon keeps what it shows.
        if (IconDataEntity is not RewardData reward)
            return;
        loadImage(reward.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
        ItemNameTextView.text = reward.description;
        ItemQuantityTextView.text = $"x{reward.quantity}";
        // Whether a stage is taken is shown on its small icon; here the mark stays off.
        IconDoneView.active = false;
        setTooltip(imageHolder, reward.about, align: Align.LowerLeft);
        base.onRefresh();
    }
}
