/*
 * Fills the panel of the super prize while the range has a promotion, and keeps its light and
 * countdown going. tryActiveSuperPrizeBonus can be called again whenever the range changes: it
 * rewrites the texts, or stops light and countdown through stopSuperPrize when there is no
 * promotion.
 */
namespace larkmoor.businesslogic.shootingrange.views;

// Days on which the first prize is worth more.
public sealed partial class ShootingRangeWindow
{
    [Element] private readonly IZephObject SuperPrizeContainer = null!;
    [Element("SuperPrizeContainer/SuperPrizeText")] private readonly ITextFieldZephObject _superPrize = null!;
    [Element("SuperPrizeContainer/SuperPrizeValueText")] private readonly ITextFieldZephObject _superPrizeValue = null!;
    [Element("SuperPrizeContainer/SuperScoreValueText")] private readonly ITextFieldZephObject _superScore = null!;
    [Element("SuperPrizeContainer/Light")] private readonly IZephObject _light = null!;
    [Element("SuperPrizeContainer/TimerBg")] private readonly IZephObject _timerBg = null!;
    [Element("SuperPrizeContainer/TimerBg/TimerText")] private readonly ITextFieldZephObject _timer = null!;

    private void tryActiveSuperPrizeBonus()
    {
        // Needs a range in _target. The panel follows hasPromotion, its contents follow the
        // promotion object.
        SuperPrizeContainer.active = _target!.hasPromotion;
        if (_target.promotion is not { } promotion)
        {
            stopSuperPrize();
            return;
        }
        // The multiplier picks which of the three word forms goes with the number.
        string times = LanguageHelper.getPluralForm(promotion.multiplier, [GameContext.text["times1"], GameContext.text["times2"], GameContext.text["times3"]]);
        _superPrize.text = StringHelper.TryFormat(GameContext.text["shooting_range_super_prize_text"], $"{promotion.multiplier}", times);
        _superPrizeValue.text = StringHelper.TryFormat(GameContext.text["shooting_range_super_prize_value_text"], $"{_target.superPrizeCount}");
        _superScore.text = $"{_target.meta.maxScore}";
        TweenAnimationHelper.startAroundRotation(_light);
        // With no time left the badge is hidden and no countdown starts, though the light still
        // turns.
        _timerBg.active = _target.getTimeToFinishPromotion > 0;
        if (_timerBg.active)
        {
            // When time runs out, the badge and the light go, but the panel stays until
            // tryActiveSuperPrizeBonus runs again.
            CountDown.start(_timer, promotion.offerDeadline, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN, onEnd: () =>
            {
                _timerBg.active = false;
                TweenAnimationHelper.stopAnimation(_light);
            });
        }
    }

    private void stopSuperPrize()
    {
        CountDown.stop(_timer);
        TweenAnimationHelper.stopAnimation(_light);
    }
}
