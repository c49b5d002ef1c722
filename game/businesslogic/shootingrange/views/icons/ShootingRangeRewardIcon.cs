/*
 * Draws a prize with its picture, quantity and needed score, and lights it up once the range's
 * score reaches that number. setup keeps the prize and the window's range, onRefresh draws from
 * both, and the light's rotation is stopped when the icon leaves the scene.
 */
using larkmoor.businesslogic.shootingrange.models;

namespace larkmoor.businesslogic.shootingrange.views.icons;

/// <summary>A prize of the shooting range, which shines when it is won.</summary>
public sealed class ShootingRangeRewardIcon : GameItemIconBase
{
    public const float AWARD_LIGHT_ROTATE_SPEED = 5;

    private const float PICTURE_SIZE = 100;

    [Element] private readonly IZephObject PromoYellowBg = null!;
    [Element("PromoYellowBg/Light")] private readonly IZephObject _light = null!;
    [Element] private readonly ITextFieldZephObject QuantityText = null!;
    [Element] private readonly IZephObject RewardAnchor = null!;
    [Element] private readonly ITextFieldZephObject NeedScoreText = null!;

    private ShotingRangeRewardItemData? _data;
    private ShootingRangeBase? _target;

    public override IZephObject imageHolder => RewardAnchor;
    public override int? itemID => _data?.itemID;

    public override void setup(object? data)
    {
        // Anything that isn't a prize becomes null here, and onRefresh then leaves the icon
        // hidden. Both fields are set before base.setup, so whatever it sets off finds the new
        // data.
        _data = data as ShotingRangeRewardItemData;
        _target = parentWindow?.target as ShootingRangeBase;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Everything is hidden first, so an icon that gets another prize doesn't keep the old
        // one's glow.
        loadedView!.active = PromoYellowBg.active = false;
        if (_data is not { shootingRangeRewardMeta: not null } prize)
            return;
        loadedView.active = true;
        loadImage(ResourcePaths.getItemBundleSpecificUrl(prize.reward?.meta?.iconName), PICTURE_SIZE, PICTURE_SIZE);
        NeedScoreText.text = $"{prize.requiredScore}";
        // The cast cuts off fractions, and a prize without a reward shows x0.
        QuantityText.text = $"x{(long)(prize.reward?.requiredQuantity ?? 0)}";
        // Reaching the score exactly is enough: 50 wins a prize for 50. A score of 0 wins nothing,
        // even where 0 is required.
        if (_target is { shootingRangeScore: > 0 and var score } && score >= prize.requiredScore)
        {
            PromoYellowBg.active = true;
            TweenAnimationHelper.startAroundRotation(_light, speed: AWARD_LIGHT_ROTATE_SPEED);
        }
        base.onRefresh();
    }

    public void stopBackgroundAnimation()
    {
        // _light may not be bound before the icon is initialized.
        if (initialized)
            TweenAnimationHelper.stopAnimation(_light);
    }

    public override void onRemoveFromScene()
    {
        stopBackgroundAnimation();
        base.onRemoveFromScene();
    }
}
