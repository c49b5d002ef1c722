/*
 * Turns the light and counts timer ticks between shakes for as long as the gift waits; set starts
 * this or ends it, and stop ends it.
 */
namespace larkmoor.ui.controls;

/// <summary>A gift that can be taken: it shakes now and then, and light turns behind it.</summary>
public sealed class WaitingGift(IZephObject gift, IZephObject light)
{
    private const float AWARD_LIGHT_ROTATE_SPEED = 5;
    private const int SECONDS_TO_RESHUFFLE_OFFERS = 5;

    private int _tickTimeDelta = -1;

    public void set(bool isWaiting)
    {
        // Clears the earlier tick and rotation first, so that a repeated set(true) starts the
        // count afresh.
        stop();
        if (!isWaiting)
            return;
        _tickTimeDelta = SECONDS_TO_RESHUFFLE_OFFERS;
        GlobalCountDownTimer.instance.addMeOnTick(this, onTick);
        light.active = true;
        TweenAnimationHelper.startAroundRotation(light, speed: AWARD_LIGHT_ROTATE_SPEED);
    }

    public void stop()
    {
        _tickTimeDelta = -1;
        GlobalCountDownTimer.instance.removeMeFromTick(this, onTick);
        light.active = false;
        TweenAnimationHelper.stopAnimation(light);
    }

    private void onTick(GameFrameTimer timer)
    {
        // From 5, four ticks only count down to 1; the fifth reaches 0, shakes the gift and begins
        // again.
        if (--_tickTimeDelta > 0)
            return;
        _tickTimeDelta = SECONDS_TO_RESHUFFLE_OFFERS;
        TweenAnimationHelper.shake(gift, 1);
    }
}
